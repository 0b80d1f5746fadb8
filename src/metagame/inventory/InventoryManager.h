#pragma once

#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/base/OrderedMap.h"
#include "engine/objects/Ref.h"
#include "engine/values/TimeSpan.h"
#include "framework/firebase/Parameter.h"
#include "metagame/rewards/BaseReward.h"

namespace Engine {
class Image;
class Label;
class ObjectTemplate;
class Tween;
}  // namespace Engine

namespace Metagame {

class BaseTimerController;
class GameInventoryItem;
class LivesInventoryItem;
struct InventoryItemsDatabase;
struct RewardAssetReferenceScriptable;
class RewardViewDatabase;
struct TutorialStep;

// What the player owns. DataManager makes and holds it. A key is any id of an item; an unknown one is a
// KeyNotFoundError unless the operation says otherwise.
class InventoryManager final : public Engine::Mortal {
 public:
  using ItemId = Engine::Record<InventoryItemId>;

  static constexpr const char* ParamCoinsRemaining = "coins_remaining";
  static constexpr const char* ParamPowerUp1Remaining = "power_up_1_remaining";
  static constexpr const char* ParamPowerUp2Remaining = "power_up_2_remaining";
  static constexpr const char* ParamPowerUp3Remaining = "power_up_3_remaining";
  static constexpr const char* ParamPowerUp4Remaining = "power_up_4_remaining";

  // Loads every item; their timers catch up with the time in which the game was closed.
  InventoryManager(const InventoryItemsDatabase& items, RewardViewDatabase& rewardViews);

  static Engine::Ref<InventoryManager> Current();  // the one made last; absent before
  static Engine::CallbackList<GameInventoryItem&>& InventoryItemChanged();

  // --- amounts ---
  GameInventoryItem& Item(const std::string& key) const { return *_items.at(key); }
  LivesInventoryItem& Lives() const;
  GameInventoryItem* TryGetItemById(const std::string& key) const;  // nullptr when unknown
  const std::string& GetConstantItemKey(const std::string& key) const;
  int GetAmountOf(const std::string& key) const;                                  // unknown: logged, and 0
  int ChangeInventoryItemAmount(const std::string& key, int delta, bool notify);  // gives the new amount
  bool Consume(const std::string& key, int amount);                               // free while unlimited
  void InvokeItemChangedEvent(const std::string& key);
  void UpdateItemAmountFromCloudData(const std::string& key, int amount);  // silent; ignores the unknown
  void Save();

  // --- time ---
  bool GetUnlimitedState(const std::string& key) const;
  void AddTimeSpanForUnlimited(const std::string& key, Engine::TimeSpan span, bool notify);
  Engine::Ref<BaseTimerController> GetUnlimitedTimerOf(const std::string& key) const;
  Engine::Ref<BaseTimerController> GetSpecialTimerOfLives() const;

  // --- tutorials ---
  int GetLevelToShowTutorialForItem(const InventoryItemId& id) const;
  std::string GetTutorialStepLocalizationKeyForItem(const InventoryItemId& id) const;
  bool IsTutorialCompleteForItem(const InventoryItemId& id) const;
  void SetItemTutorialToCompleted(const InventoryItemId& id);

  // --- rewards ---
  // Unknown items are skipped. All is the player's before anybody hears of it. Coins are announced only when
  // asked: their flight updates the counter.
  void Grant(const Rewards& rewards, bool updateCoinsAmountOnUI = false);
  void Grant(const BaseReward& reward, bool updateCoinsAmountOnUI = false) {
    Grant(Rewards{reward}, updateCoinsAmountOnUI);
  }
  // For a reward without an entry: reported, and one that shows its first item.
  const RewardAssetReferenceScriptable& GetRewardReferenceFor(const BaseReward& reward) const;
  Engine::Image GetRewardIconFor(const BaseReward& reward) const;
  Engine::ObjectTemplate GetRewardViewPrefabFor(const BaseReward& reward) const;
  std::string GetAmountForRewardFormattedText(const BaseReward& reward) const;
  Engine::Tween GetAmountForRewardedFormattedAnimation(const BaseReward& reward, Engine::Label& target,
                                                       int previousAmount, float duration) const;

  // Over all lines of the id's item, also those of its other ids.
  static int GetTotalAmountOfItemsInABaseRewardsList(const ItemId& id, const Rewards& rewards);
  static int GetTotalAmountOfItemsInABaseRewardsList(const std::vector<ItemId>& ids, const Rewards& rewards);
  // One reward of one line an id, in the order of first meeting; sums below 1 are dropped.
  static Rewards GroupItemsInABaseRewardsList(const std::vector<ItemId>& idsToKeep, const Rewards& rewards);
  static Rewards GroupTwoBaseRewardsLists(const Rewards& a, const Rewards& b);

  std::vector<Quillon::Parameter> AnalyticsLevelEndInventoryParameters() const;

 private:
  static void TellOfChange(GameInventoryItem& item);
  TutorialStep& TutorialOf(const InventoryItemId& id) const;

  Engine::OrderedMap<std::string, GameInventoryItem*> _items;  // records, which live as long as the run
  RewardViewDatabase& _rewardViews;
};

}  // namespace Metagame
