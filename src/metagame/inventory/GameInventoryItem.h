#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/events/GameEvents.h"
#include "engine/draw/Image.h"
#include "metagame/inventory/InventoryItemId.h"
#include "metagame/progress/IDataPersistable.h"

namespace Engine {
class Label;
class Tween;
}  // namespace Engine

namespace Metagame {

class BaseTimerController;
class RewardAmountString;
struct TutorialStep;

// A designer record: something that the player can own. It also holds and saves how much of it they do.
// Change it through InventoryManager, which saves it and tells the game.
class GameInventoryItem : public IDataPersistable, public Engine::Mortal {
 public:
  std::string ItemKey;        // the beginning of its preference keys
  std::string ConsumableKey;  // the page of the store that sells it
  std::vector<Engine::Record<InventoryItemId>> possibleAssetIds;
  int StartingAmount = 0;
  Engine::Image ItemIcon;
  bool CanHaveUnlimitedState = false;
  Engine::Record<RewardAmountString> AmountStringLogicForUnlimitedItem, AmountStringLogicForLimitedItem;
  Engine::Record<TutorialStep> TutorialForThisItem, TutorialForThisItemUnlimited;
  bool showInDebugMenu = false;
  int increaseAmount = 1;  // a tester's step

  std::string recordName;
  bool Active = false;  // a booster that is chosen, until the player takes it back
  Engine::Ref<BaseTimerController> UnlimitedTimerCountdown;  // absent when it can't be unlimited
  LoomwickCommon::ScriptableEventSystem::GameEvents::IntEvent OnItemAmountChanged{"OnItemAmountChanged"};
  LoomwickCommon::ScriptableEventSystem::GameEvents::BoolEvent OnItemUnlimitedStateChanged{
      "OnItemUnlimitedStateChanged"};

  int Amount() const { return _amount; }
  bool IsOn() const { return _unlimited; }
  bool WasOn() const { return _wasUnlimited; }  // when the game was closed

  virtual void Setup();
  virtual void ChangeBy(int delta, bool notify);
  virtual void ChangeUnlimitedItem(Engine::TimeSpan span, bool notify);
  void Save() override;
  void Load() override;

  void InvokeOnItemAmountChanged() { OnItemAmountChanged.Invoke(_amount, this); }
  void SetCollectableUnlimitedStateTo(bool on);
  void DisableUnlimitedItem() { SetCollectableUnlimitedStateTo(false); }
  // Both tell nobody.
  void SetToInitialAmount();
  void SetToAmount(int amount);

  std::string GetAmountForRewardFormatted(bool unlimited, int amount) const;
  Engine::Tween GetAmountForRewardedFormattedAnimation(bool unlimited, Engine::Label& target, int newAmount,
                                                       int previousAmount, float duration) const;

  // --- for testers ---
  void ChangeByDebugValue();
  void SetUnlimitedFor1Minute() { ChangeUnlimitedItem(Engine::TimeSpan::FromMinutes(1), true); }
  void SetUnlimitedFor30Minutes() { ChangeUnlimitedItem(Engine::TimeSpan::FromMinutes(30), true); }
  void SetUnlimitedForMinus5Minutes() { ChangeUnlimitedItem(Engine::TimeSpan::FromMinutes(-5), true); }
  void SetUnlimitedForMinus1Minutes() { ChangeUnlimitedItem(Engine::TimeSpan::FromMinutes(-1), true); }

 protected:
  std::string SaveKey() const { return ItemKey + "_InventoryItem"; }
  void SaveOwnRecord() const;  // without the timers, which may not be loaded yet
  static void ReportDamage(const std::string& message);

 private:
  const RewardAmountString& AmountString(bool unlimited) const;

  int _amount = 0;
  bool _unlimited = false, _wasUnlimited = false;
};
BOOST_DESCRIBE_STRUCT(GameInventoryItem, (),
                      (ItemKey, ConsumableKey, possibleAssetIds, StartingAmount, ItemIcon,
                       CanHaveUnlimitedState, AmountStringLogicForUnlimitedItem,
                       AmountStringLogicForLimitedItem, TutorialForThisItem, TutorialForThisItemUnlimited,
                       showInDebugMenu, increaseAmount))

}  // namespace Metagame
