/*
 * Carries the part of the results screen that its concrete forms share: the state of one showing,
 * the celebration, the interstitial and the room for the medium rectangle. A form calls
 * BeginShowing first, then either ShowCongratulations or its own opening, and both lead to
 * AfterShowPanel. Celebration and interstitial end later, when the screen may have been closed, so
 * they check IsShowing before they go on. EndShowing undoes what BeginShowing and the celebration
 * hold.
 */
#include "screens/results/AResultsPanel.h"

#include "ads/AdVisibilityBanManager.h"
#include "ads/Ads.h"
#include "ads/InterstitialMediator.h"
#include "analytics/Analytics.h"
#include "metagame/challenges/Challenges.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/time/TimeUtilities.h"
#include "presentation/audio/LwkAudioManager.h"
#include "screens/LoomwickView.h"
#include "screens/results/GoalReachedSFX.h"

namespace Screens {

using namespace Engine;
using namespace Metagame;

void AResultsPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  // Without a template the reference stays empty, and ShowCongratulations goes straight on to the
  // results.
  if (const ObjectTemplate& effect = GameConfiguration::Get().GoalReachedSfxPrefab)
    GoalReachedObject = Instantiate<GoalReachedSFX>(effect, goalReachedParent);
  Listen(HubChannels::Get().onDisableInput, this, &AResultsPanel::FollowInputLock);
  Listen(HubChannels::Get().onEnableInput, this, &AResultsPanel::FollowInputLock);
}

void AResultsPanel::OnDestroy() {
  SequenceLock.reset();
  _isShowing = false;
}

void AResultsPanel::BeginShowing(const Metagame::LevelRuntimeData& levelRuntimeData,
                                 Callback<> onResultsPanelClose) {
  _isShowing = true;
  // Keeps the level's data alive for the callbacks that read it after Show has returned. The
  // object must already be owned by a shared_ptr, or shared_from_this throws.
  CurrentLevelRuntimeData = levelRuntimeData.shared_from_this();
  ResultsPanelClose = std::move(onResultsPanelClose);
  Ads::AdVisibilityBanManager::AddBan(Ads::QZAdType::Banner, ResultsFooterBan);
  MakeRoomForMrec();
  timeNumberText->SetText(TimeUtilities::GetTimeFormatFromSeconds(GameFeatures::CountdownTimeEnabled()
                                                                      ? levelRuntimeData.TimeRemaining()
                                                                      : levelRuntimeData.CompletionTime()));
  Analytics::Analytics::ShowScreen(Analytics::AppScreen::EndRound);
  Analytics::Analytics::ShowScreen(Analytics::AppScreen::EndGame);
}

void AResultsPanel::EndShowing() {
  SequenceLock.reset();
  // The exchange lets only the first call after BeginShowing remove the ban; hiding twice does no
  // harm.
  if (std::exchange(_isShowing, false))
    Ads::AdVisibilityBanManager::RemoveBan(Ads::QZAdType::Banner, ResultsFooterBan);
}

void AResultsPanel::HidePanel(Callback<> callback, float duration) {
  // Comes before the hiding, so that anything still waiting already finds the screen closed.
  EndShowing();
  PanelWithBackground::HidePanel(std::move(callback), duration);
}

void AResultsPanel::ForceCloseResults() {
  HidePanel();
  HideMrecAd();
}

Task<void> AResultsPanel::ShowCongratulations() {
  // The panel is active during the celebration with its content invisible; AfterShowPanel has to
  // raise the alpha again.
  mainResultScreenCanvas->alpha = 0;
  ShowPanel();
  // Input stays locked for the length of the celebration. EndShowing releases the lock too, in
  // case the screen closes before the animation ends.
  SequenceLock.emplace();
  if (GoalReachedObject) co_await GoalReachedObject->PlayAnimation();
  SequenceLock.reset();
  if (!IsShowing()) co_return;
  AnnounceOpening();
  ShowInterstitial({this, [this] { AfterShowPanel(*CurrentLevelRuntimeData); }},
                   Ads::InterstitialShowEvent::EndGameBeforeResults);
}

void AResultsPanel::AnnounceOpening() {
  Presentation::LwkAudioManager::Get()->LevelCompletePopupOpened();
  LoomwickEventsManager::Get()->OnResultsOpenBeforeAnimations();
}

void AResultsPanel::ShowInterstitial(Callback<> callback, Ads::InterstitialShowEvent interstitialShowEvent) {
  // With nothing to show, the callback runs before this method returns.
  if (!Ads::InterstitialMediator::IsInterstitialAvailable()) return callback();
  const Callback<> goOn(this, [this, callback] {
    if (IsShowing()) callback();
  });
  const Callback<> onShown(this, [] { LoomwickView::Get()->challenges->OnInterstitialBeforeResults(); });
  Ads::InterstitialMediator::ShowInterstitial(goOn, interstitialShowEvent, onShown);
}

// Follows the window's size.
void AResultsPanel::LateUpdate() {
  // A height of zero means that no room was made at the opening, and it stays so for this showing.
  if (_isShowing && _mrecHeight > 0) MakeRoomForMrec();
}

// One that came into the game since the screen opened waits for the next win: nothing has made room for it.
void AResultsPanel::ShowMrecAd() {
  Ads::MrecAd* ad = Ads::Ads::MrecIfAny();
  if (ad && _mrecHeight > 0) ad->ShowOnBottom();
}

void AResultsPanel::HideMrecAd() {
  if (Ads::MrecAd* ad = Ads::Ads::MrecIfAny()) ad->Hide();
}

// Also while it loads anew: it must never appear under a finger that aims at a button.
void AResultsPanel::MakeRoomForMrec() {
  const Ads::MrecAd* ad = Ads::Ads::MrecIfAny();
  // Pixels become canvas units: 500 pixels at a scale factor of 2 take 250 units. Without an
  // advertisement the height is 0 and the room is given back.
  const float height = ad ? ad->SizeInPixels().y / parentCanvas->ScaleFactor() : 0;
  if (std::exchange(_mrecHeight, height) != height) roomAboveMrec->Put(Place::Fill(0, height, 0, 0));
}

void AResultsPanel::FollowInputLock() {
  blockerForAnimations->SetActive(InputLock::IsOn());
}

}  // namespace Screens
