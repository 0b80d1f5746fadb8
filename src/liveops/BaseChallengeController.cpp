/*
 * Runs what the challenges have in common: start, buttons, panels, the text of the time left, and
 * rewards. Initialise loads the data, makes buttons and panels, and only then listens for changes
 * of configuration, cloud data and online time. Panels and buttons may be missing, and the methods
 * that show, close or update them check for it. GrantRewards, ShowPurchase and ShowChest share one
 * cache of received rewards.
 */
#include "liveops/BaseChallengeController.h"

#include "framework/Debug.h"
#include "framework/TestDevice.h"
#include "liveops/BaseChallengeProperties.h"
#include "liveops/ChallengeDataManager.h"
#include "liveops/ChallengeShowButton.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeDevMenu.h"
#include "liveops/views/ChallengeEndedPanel.h"
#include "liveops/views/ChallengeInfoPanel.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "metagame/DataManager.h"
#include "metagame/config/LWKConfigsUpdater.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/popups/PopupManager.h"
#include "metagame/rewards/InventoryExtensions.h"
#include "metagame/segmentation/PlayerCategorization.h"
#include "metagame/time/AppTime.h"
#include "presentation/localization/CountdownText.h"
#include "presentation/localization/LocalizationController.h"
#include "screens/LoomwickView.h"

namespace LiveOps {

using Screens::ButtonScreenManager;

void LogEvent(const std::string& message) {
  Quillon::Debug::Log("[QHXLOGGER] " + message);
}

BaseChallengeProperties& BaseChallengeController::Properties() const {
  // Fetched at the first use and kept, so this const method fills a cache and later calls get the
  // same object.
  if (!_properties) _properties = GetPropertiesFromConfiguration();
  return *_properties;
}

const std::string& BaseChallengeController::GetChallengeName() const {
  return Properties().challengeName;
}

// --- start ---

void BaseChallengeController::Initialise(ButtonScreenManager* home, ButtonScreenManager* results) {
  // The flag is set before any work, so a second call does nothing, even one that comes from
  // within the first. Otherwise buttons and listeners would be there twice.
  if (std::exchange(Initialised, true)) return;
  challengeDataManager->Initialise();
  // Read after the data manager has been initialised, since the end time comes from it.
  EndOfEventTime = DateTime(challengeDataManager->eventEndTime);
  AddButtons(home, results);
  InitialisePanels();
  // Closed without an animation, once they know their controller.
  CloseAllPanels(true);
  UpdateDateData();
  if (Quillon::TestDevice::Instance().IsEnabled()) MakeDevMenu();
  // Comes after panels and dates, because from here on the popup manager knows this controller and
  // may turn to it.
  SendMyselfToPopup();
  Metagame::LWKConfigsUpdater::Instance()->OnRemoteConfigUpdated.Add(
      this, &BaseChallengeController::UpdateDateData);
  // Progress from the cloud may have taken the player past the event's level.
  Metagame::LoomwickEventsManager::Get()->OnDataUpdatedFromCloudEvent.Add(this,
                                                                          [this](bool) { UpdateDateData(); });
  GetAppTime().RegisterToOnlineAppTimeStatusChange(this);
}

void BaseChallengeController::AddButtons(ButtonScreenManager* home, ButtonScreenManager* results) {
  const BaseChallengeProperties& properties = Properties();
  const auto view = Screens::LoomwickView::Get();
  // Needs both a screen to belong to and a prefab; an event without either simply has no button
  // there.
  if (home && properties.homeButtonPrefab) {
    _homeButton = view->AddButtonToHome<ChallengeShowButton>(properties.homeButtonPrefab,
                                                             properties.homeButtonPlacement);
    _homeButton->Initialise(*this, *home, properties.homeButtonPriority);
  }
  if (results && properties.resultsButtonPrefab && view->ResultsSupportsChallengeButtons()) {
    // The view can support such buttons and still return none, hence the check before it is
    // initialised.
    _resultsButton = view->AddButtonToResults<ChallengeShowButton>(properties.resultsButtonPrefab,
                                                                   properties.resultsButtonPlacement);
    if (_resultsButton) _resultsButton->Initialise(*this, *results, properties.resultsButtonPriority);
  }
}

void BaseChallengeController::InitialisePanels() {
  if (challengeMainPanel) challengeMainPanel->Initialise(*this);
  if (challengeActivatorPanel) challengeActivatorPanel->Initialise(*this);
  if (challengeEndedPanel) challengeEndedPanel->Initialise(*this);
}

void BaseChallengeController::MakeDevMenu() {
  // Does nothing when the menu exists already or has no prefab or parent, so it can be called
  // again.
  if (DevMenu || !devMenuPrefab || !devMenuParent) return;
  DevMenu = Engine::Instantiate<ChallengeDevMenu>(devMenuPrefab, devMenuParent);
  DevMenu->Initialise(*this, Properties());
}

void BaseChallengeController::OpenDevMenu() {
  // Initialise makes the menu only on a test device; elsewhere it is made when it is first opened.
  MakeDevMenu();
  DevMenu->Open();
}

void BaseChallengeController::SendMyselfToPopup() {
  LogEvent(GetChallengeName() + " was just assigned to popup handler");
  Metagame::PopupManager::Instance().AddPopupHandler(this);
}

int BaseChallengeController::Priority() const {
  // Asked anew each time and not stored, so the order of popups follows the player's current
  // category.
  return Metagame::PlayerCategorization::Get().GetChallengePriority(Properties().challengeCategory);
}

// --- the time that is left ---

void BaseChallengeController::UpdateChallengeTimeRemaining() {
  // The text is kept as well as sent, so others can read it without working it out again.
  TimeRemainingString = ChangeTimeRemaining(GetTimeUntilEndOfEventForRemainingTime());
  UpdateTimeRemainingOnButtons(TimeRemainingString);
}

std::string BaseChallengeController::ChangeTimeRemaining(TimeSpan time) const {
  using Brisoka::Localization::Core::LocalizationController;
  using namespace Brisoka::Localization::Helpers;
  // Comes before the test for the end, so without a connection the offline text wins even if the
  // time is up.
  if (IsOffline()) return LocalizationController::Get(OfflineLocalizationKey, OfflineLocalizationFallback);
  // Exactly zero counts as ended too; the countdown only gets times above it.
  if (time <= TimeSpan()) return LocalizationController::Get(EndedLocalizationKey, EndedLocalizationFallback);
  return CountdownText::Of(time, CountdownStyle::DaysToSeconds);
}

void BaseChallengeController::UpdateTimeRemainingOnButtons(const std::string& text) {
  if (_homeButton) _homeButton->UpdateTimeRemaining(text);
  if (_resultsButton) _resultsButton->UpdateTimeRemaining(text);
}

// --- panels and buttons ---

void BaseChallengeController::DisableButtonsOnScreen() {
  if (_homeButton) _homeButton->DisableOnScreen();
  if (_resultsButton) _resultsButton->DisableOnScreen();
}

// The flag is only passed on; which restrictions there are is up to the buttons.
void BaseChallengeController::EnableButtonsOnScreen(bool ignoreRestrictions) {
  if (_homeButton) _homeButton->EnableOnScreen(ignoreRestrictions);
  if (_resultsButton) _resultsButton->EnableOnScreen(ignoreRestrictions);
}

bool BaseChallengeController::IsVisible() const {
  // A panel that doesn't exist counts as not shown. The info view is not asked, so it alone
  // doesn't make the challenge visible.
  const auto shows = [](const ChallengePanel* panel) { return panel && panel->IsOnScreen(); };
  return shows(GetMainPanel()) || shows(GetActivatorPanel()) || shows(GetEndedPanel());
}

bool BaseChallengeController::IsOpenNow() const {
  // Stricter than IsVisible: a challenge that lacks one of the three panels doesn't count as open,
  // even while another is on the screen.
  return challengeActivatorPanel && challengeMainPanel && challengeEndedPanel && IsVisible();
}

void BaseChallengeController::ShowActivatorPanel() {
  if (challengeActivatorPanel) challengeActivatorPanel->Show();
}

void BaseChallengeController::ShowMainPanel() {
  if (challengeMainPanel) challengeMainPanel->Show();
}

void BaseChallengeController::ShowEndedPanel() {
  if (challengeEndedPanel) challengeEndedPanel->Show();
}

void BaseChallengeController::ShowInfoView(bool animated) {
  // This view is not among those that CloseAllPanels closes.
  if (infoView) infoView->OnShow(animated);
}

void BaseChallengeController::CloseActivatorPanel(bool instant) {
  if (challengeActivatorPanel) challengeActivatorPanel->Close(instant);
}

void BaseChallengeController::CloseMainPanel(bool instant) {
  if (challengeMainPanel) challengeMainPanel->Close(instant);
}

void BaseChallengeController::CloseEndedPanel(bool instant) {
  if (challengeEndedPanel) challengeEndedPanel->Close(instant);
}

void BaseChallengeController::CloseAllPanels(bool instant) {
  // Each of these checks its own panel, so this works for a challenge with only some of them, and
  // already from Initialise.
  CloseActivatorPanel(instant);
  CloseMainPanel(instant);
  CloseEndedPanel(instant);
}

// --- rewards ---

void BaseChallengeController::GrantRewards(const Metagame::Rewards& rewards) {
  // The inventory changes at once; the cache only remembers what was received and gives nothing
  // itself.
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(rewards);
  CacheReceivedRewards(rewards);
}

void BaseChallengeController::ShowPurchase(const Metagame::Rewards& rewards) {
  // The inventory is not touched here. While a panel of this challenge is on the screen the
  // purchase only goes to the cache; otherwise the change of coins is announced right away.
  if (IsVisible()) return CacheReceivedRewards(rewards);
  Metagame::DataManager::Get()->InvokeItemChangedEvent(Metagame::ConstantsLWK::COINS_KEY);
}

void BaseChallengeController::CacheReceivedRewards(const Metagame::Rewards& rewards) {
  // Merged and not replaced, so that several rewards in a row add up.
  Metagame::InventoryExtensions::MergeRewardsLists(_rewardsReceivedCache, rewards);
}

// Both parameters are taken by value, because the routine may go on after the caller's own
// variables are gone.
Engine::Task<void> BaseChallengeController::ShowChest(Metagame::AnimationOrigin chest,
                                                      Metagame::Rewards rewards) {
  // The controller may be destroyed while the chest is playing. After the wait members may be
  // reached only through this reference, once it has been checked.
  const Engine::Ref<BaseChallengeController> self = this;
  const Metagame::Rewards shown =
      co_await Screens::LoomwickView::Get()->ShowChestAnimation(chest, rewards, false);
  // What goes to the cache is what the animation returned, not the list that was passed in. As in
  // ShowPurchase, the inventory is left alone.
  if (self) self->CacheReceivedRewards(shown);
}

}  // namespace LiveOps
