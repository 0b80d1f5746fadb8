/*
 * Passes news on in two ways. Callback lists are told through TellAll, under one common failure
 * text, and channels of HubChannels are invoked with the caller's invoker. The object keeps itself
 * as the one hub across scenes and, while enabled, also relays inventory changes to its own list.
 * The methods store none of what they pass on, so a listener added later does not hear earlier
 * news.
 */
#include "metagame/events/LoomwickEventsManager.h"

#include "engine/base/Run.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Scenes.h"
#include "framework/Guarded.h"
#include "metagame/events/HubChannels.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/level/LevelRuntimeData.h"

namespace Metagame {

using Quillon::TellAll;

namespace {

// The same text serves all lists, so it does not tell which of them had the failing listener.
constexpr auto ListenerFailed = "A listener of the event hub failed";

}  // namespace

// The found hub is remembered for the run. A scene search happens just when nothing is remembered
// or the remembered one is gone; if it finds nothing, the next call searches again.
Engine::Ref<LoomwickEventsManager> LoomwickEventsManager::Get() {
  static Engine::RunLocal<Engine::Ref<LoomwickEventsManager>> instance;
  if (!*instance) *instance = Engine::Scenes::Find<LoomwickEventsManager>();
  return *instance;
}

// InputLock raises these same two channels. The pointers are inherited members, set here so that
// code which knows just the base class reaches the hub's channels.
void LoomwickEventsManager::OnAttached() {
  onEnableInput = &HubChannels::Get().onEnableInput;
  onDisableInput = &HubChannels::Get().onDisableInput;
}

void LoomwickEventsManager::OnCreate() {
  // Get() yields the hub already remembered, or else finds one now. A second hub therefore sees
  // another object here, destroys its own and returns before it could be kept across scenes.
  if (Get() != this) {
    Engine::Destroy(&Object());
    return;
  }
  Engine::KeepAcrossScenes(Object());
}

// Paired with OnDisable, so a disabled hub relays no inventory changes. Removal must name the same
// owner and method as the subscription.
void LoomwickEventsManager::OnEnable() {
  InventoryManager::InventoryItemChanged().AddOnce(this, &LoomwickEventsManager::InventoryChanged);
}

void LoomwickEventsManager::OnDisable() {
  InventoryManager::InventoryItemChanged().Remove(this, &LoomwickEventsManager::InventoryChanged);
}

void LoomwickEventsManager::OnLevelWonStars(int stars) {
  TellAll(ListenerFailed, OnLevelWonStarsEvent, stars);
}

void LoomwickEventsManager::OnCalculateWisdom(Level& level) {
  TellAll(ListenerFailed, OnCalculateWisdomEvent, level);
}

void LoomwickEventsManager::OnLevelWonRuntimeData(Level& level) {
  TellAll(ListenerFailed, OnLevelWonRuntimeDataEvent, level);
}

void LoomwickEventsManager::OnGameFlowChanged(GameFlowState state) {
  TellAll(ListenerFailed, OnGameFlowStateChangedEvent, state);
}

void LoomwickEventsManager::OnLevelOpening() {
  TellAll(ListenerFailed, OnLevelOpeningEvent);
}

void LoomwickEventsManager::OnLevelActiveChanged(bool value) {
  TellAll(ListenerFailed, OnLevelActiveChangedEvent, value);
}

void LoomwickEventsManager::OnDataUpdatedFromCloud(bool calledFromAppLaunch) {
  TellAll(ListenerFailed, OnDataUpdatedFromCloudEvent, calledFromAppLaunch);
}

void LoomwickEventsManager::OnResultsOpenBeforeAnimations() {
  TellAll(ListenerFailed, OnResultsOpenBeforeAnimationsEvent);
}

void LoomwickEventsManager::OnStartedLookingForRewardedVideo() {
  TellAll(ListenerFailed, OnStartedLookingForRewardedVideoEvent);
}

void LoomwickEventsManager::OnRewardedVideoFoundFromPopup() {
  TellAll(ListenerFailed, OnRewardedVideoFoundFromPopupEvent);
}

void LoomwickEventsManager::OnRewardedVideoNotFoundFromPopup() {
  TellAll(ListenerFailed, OnRewardedVideoNotFoundFromPopupEvent);
}

// Here the method and its list have different names: loading is announced through
// OnUserProgressionLoaded.
void LoomwickEventsManager::OnGameLoaded(const UserData::Data& data) {
  TellAll(ListenerFailed, OnUserProgressionLoaded, data);
}

// Runs as a listener of InventoryManager and repeats the change to this hub's own list, so
// subscribers need to know just the hub.
void LoomwickEventsManager::InventoryChanged(GameInventoryItem& item) {
  TellAll(ListenerFailed, OnInventoryChanged, item);
}

// The general list is told on each call, the one for challenges just when asked, and then second.
// With false, challenges that listen to their own list hear nothing of it.
void LoomwickEventsManager::OnLevelAbandoned(bool triggerForChallenges) {
  TellAll(ListenerFailed, OnLevelAbandonedEvent);
  if (triggerForChallenges) TellAll(ListenerFailed, OnLevelAbandonedForChallengesEvent);
}

void LoomwickEventsManager::OnLevelVisuallyOpened(Level& level, Invoker invoker) {
  // The level must already be owned by a shared_ptr, or shared_from_this throws std::bad_weak_ptr.
  // The channel gets a share in it, while the list below gets a plain reference that keeps nothing
  // alive.
  HubChannels::Get().onLevelOpened.Invoke(level.shared_from_this(), invoker);
  TellAll(ListenerFailed, OnLevelVisuallyOpenedEvent, level);
}

// No queue is kept here: the call raises the channel at once, and any waiting is up to its
// listeners.
void LoomwickEventsManager::AddWinningStreakActivationPopupToQueue(Invoker invoker) {
  HubChannels::Get().openWinningStreakActivationPopup.Invoke(invoker);
}

void LoomwickEventsManager::OnClaimDailyGift(Invoker invoker) {
  HubChannels::Get().onClaimDailyGift.Invoke(invoker);
}

void LoomwickEventsManager::OnCloseLevel(Invoker invoker) {
  HubChannels::Get().onCloseLevel.Invoke(invoker);
}

void LoomwickEventsManager::OnShowSettings(Invoker invoker) {
  HubChannels::Get().onShowSettings.Invoke(invoker);
}

void LoomwickEventsManager::OnCloseSettings(Invoker invoker) {
  HubChannels::Get().onCloseSettings.Invoke(invoker);
}

void LoomwickEventsManager::OpenHomeScreen(Invoker invoker) {
  HubChannels::Get().openHomeScreen.Invoke(invoker);
}

void LoomwickEventsManager::OpenWinningStreakInfoPopup(Invoker invoker) {
  HubChannels::Get().openWinningStreakInfoPopup.Invoke(invoker);
}

void LoomwickEventsManager::OnStarsScreenShow(Invoker invoker) {
  HubChannels::Get().OnStarsScreenShowEvent.Invoke(invoker);
}

void LoomwickEventsManager::StartCollectablesHandlers(Invoker invoker) {
  HubChannels::Get().startCollectableHandlers.Invoke(invoker);
}

void LoomwickEventsManager::StopCollectablesHandlers(Invoker invoker) {
  HubChannels::Get().stopCollectableHandlers.Invoke(invoker);
}

void LoomwickEventsManager::OpenChestsPanel(const std::string& chestKey, IChestDataManager* chestDataManager,
                                            Invoker invoker) {
  // The braces build the pair that the channel carries. The key is copied into it; the manager
  // goes along as the bare pointer, so it must live as long as a listener uses it.
  HubChannels::Get().openChestsPanel.Invoke({chestKey, chestDataManager}, invoker);
}

void LoomwickEventsManager::ShowGenericMessagePopup(const LoomwickCommon::Panels::GenericModal& genericModal,
                                                    Invoker invoker) {
  HubChannels::Get().onShowGenericModal.Invoke(genericModal, invoker);
}

// Nothing is checked here, neither coins nor origin: each call raises the channel, so the caller
// decides whether the popup is due.
void LoomwickEventsManager::TryShowNeedMoreCoinsPopup(Store::StoreOpenOrigin origin, Invoker invoker) {
  HubChannels::Get().openNeedMoreCoinsPopup.Invoke(origin, invoker);
}

void LoomwickEventsManager::OnProductPurchaseSucceedOrFailedPopup(bool success, Invoker invoker) {
  HubChannels::Get().onProductPurchaseSucceedOrFailedPopup.Invoke(success, invoker);
}

void LoomwickEventsManager::OnProductPurchaseSucceedOrFailedPopupCallback(Engine::Callback<> onClosed,
                                                                          bool success, Invoker invoker) {
  // The callback is moved into the channel and not called here. Someone who listens has to call
  // it, or whoever waits for the closing waits on.
  HubChannels::Get().onActionProductPurchaseSucceedOrFailedPopup.Invoke(std::move(onClosed), success,
                                                                        invoker);
}

}  // namespace Metagame
