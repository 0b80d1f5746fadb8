/*
 * Declares one object with two kinds of outlet. Methods without an invoker tell the callback
 * lists, which are members and so end with this object; methods with one raise the channels, which
 * live outside it. OnLevelVisuallyOpened does both. Subscribers should come through Get() and
 * expect that it may be absent.
 */
#pragma once

#include <string>

#include "core/events/BaseEventsManager.h"
#include "engine/base/Callback.h"

namespace Store {
// A scoped enum has int as its underlying type unless told otherwise, so this declaration is
// enough to pass it by value, and the header need not include the store's.
enum class StoreOpenOrigin;
}

namespace Metagame {

// Complete enough for the list and method below, for the same reason as StoreOpenOrigin.
enum class GameFlowState;
class GameInventoryItem;
class IChestDataManager;
class LevelRuntimeData;

namespace UserData {
class Data;
}

// The hub through which level flow, screens, store and events tell each other what happened. Code subscribes
// to its lists; templates are wired to its channels (HubChannels.h). One is kept across scenes.
class LoomwickEventsManager final : public LoomwickCommon::Events::BaseEventsManager {
 public:
  using Level = LevelRuntimeData;

  // Absent while there is none.
  static Engine::Ref<LoomwickEventsManager> Get();

  // Told by the private InventoryChanged, so it is silent while the hub is disabled. Listeners get
  // the item itself, not a copy.
  Engine::CallbackList<GameInventoryItem&> OnInventoryChanged;
  Engine::CallbackList<int> OnLevelWonStarsEvent;
  Engine::CallbackList<Level&> OnLevelWonRuntimeDataEvent, OnCalculateWisdomEvent;
  // Whoever is on the second list hears just those abandonments that are meant to count for
  // challenges; the first list hears them all. Being on both means being told twice.
  Engine::CallbackList<> OnLevelAbandonedEvent, OnLevelAbandonedForChallengesEvent;
  Engine::CallbackList<GameFlowState> OnGameFlowStateChangedEvent;
  Engine::CallbackList<> OnLevelOpeningEvent;
  Engine::CallbackList<Level&> OnLevelVisuallyOpenedEvent;
  Engine::CallbackList<bool> OnLevelActiveChangedEvent;
  // The flag goes to listeners as the caller gave it; the hub does not work it out.
  Engine::CallbackList<bool /*calledFromAppLaunch*/> OnDataUpdatedFromCloudEvent;
  Engine::CallbackList<> OnResultsOpenBeforeAnimationsEvent;
  Engine::CallbackList<> OnStartedLookingForRewardedVideoEvent;
  Engine::CallbackList<> OnRewardedVideoFoundFromPopupEvent, OnRewardedVideoNotFoundFromPopupEvent;
  // Told by OnGameLoaded. The data is lent as a const reference, so a listener can read but not
  // change it through this.
  Engine::CallbackList<const UserData::Data&> OnUserProgressionLoaded;

  void OnAttached() override;
  // A surplus hub destroys its object here.
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

  // --- the lists: a listener that throws is reported; the others, and the step that told them, go on ---
  void OnLevelWonStars(int stars);
  void OnCalculateWisdom(Level& level);
  void OnLevelWonRuntimeData(Level& level);
  void OnLevelAbandoned(bool triggerForChallenges);
  void OnGameFlowChanged(GameFlowState state);
  void OnLevelOpening();
  void OnLevelVisuallyOpened(Level& level, Invoker invoker);  // the channel first
  void OnLevelActiveChanged(bool value);
  void OnDataUpdatedFromCloud(bool calledFromAppLaunch);
  void OnResultsOpenBeforeAnimations();
  void OnStartedLookingForRewardedVideo();
  void OnRewardedVideoFoundFromPopup();
  void OnRewardedVideoNotFoundFromPopup();
  void OnGameLoaded(const UserData::Data& data);

  // --- the channels ---
  void AddWinningStreakActivationPopupToQueue(Invoker invoker);
  void OnClaimDailyGift(Invoker invoker);
  void OnCloseLevel(Invoker invoker);
  void OnShowSettings(Invoker invoker);
  void OnCloseSettings(Invoker invoker);
  void OpenHomeScreen(Invoker invoker);
  // The manager stays the property of the caller; the hub neither keeps nor deletes it.
  void OpenChestsPanel(const std::string& chestKey, IChestDataManager* chestDataManager, Invoker invoker);
  void ShowGenericMessagePopup(const LoomwickCommon::Panels::GenericModal& genericModal, Invoker invoker);
  void OpenWinningStreakInfoPopup(Invoker invoker);
  void TryShowNeedMoreCoinsPopup(Store::StoreOpenOrigin origin, Invoker invoker);
  void OnStarsScreenShow(Invoker invoker);
  void OnProductPurchaseSucceedOrFailedPopup(bool success, Invoker invoker);
  // Taken by value so that it can be moved on into the channel.
  void OnProductPurchaseSucceedOrFailedPopupCallback(Engine::Callback<> onClosed, bool success,
                                                     Invoker invoker);
  void StartCollectablesHandlers(Invoker invoker);
  void StopCollectablesHandlers(Invoker invoker);

 private:
  // Private, since it answers InventoryManager and is not meant to be called by other code.
  void InventoryChanged(GameInventoryItem& item);
};

}  // namespace Metagame
