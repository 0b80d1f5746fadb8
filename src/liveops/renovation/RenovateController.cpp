/*
 * Runs the period of the renovation: it follows the player's cycle, picks and loads a theme, holds
 * the splash screen for it and reports to analytics. FollowCycle settles state and theme in the
 * data manager, and OnScheduled reads that state to decide whether to load. Popups and buttons
 * depend on the loaded content, so a theme that comes late gets its popup from a routine. What
 * must outlast a session lies in Data(), while the routines and the splash screen's flag are of
 * this session.
 */
#include "liveops/renovation/RenovateController.h"

#include "analytics/events/AnalyticStrings.h"
#include "engine/flow/Waits.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "framework/firebase/Firebase.h"
#include "liveops/renovation/RenovateHomeButton.h"
#include "liveops/renovation/RenovateViewMain.h"
#include "liveops/renovation/RenovateViews.h"
#include "metagame/popups/PopupManager.h"

namespace LiveOps {

using Analytics::AnalyticStrings;
using Engine::Text::Format;
using Quillon::Debug;

void RenovateController::Initialise(Screens::ButtonScreenManager* home,
                                    Screens::ButtonScreenManager* results) {
  if (Initialised) return;
  // Set before the base class starts, as the data manager looks up a new step's required amount
  // through this pointer.
  Data().properties = &GetCastProperties();
  loader->OnContentLoaded.Add(this, [this] { UpdateEventData(); });
  CycleController::Initialise(home, results);
}

// --- schedule and theme ---

void RenovateController::OnScheduled() {
  const bool isActive = Data().GetState() == RenovateState::Active;
  if (isActive) LoadTheme();
  WaitForContentLoadInSplashScreen(isActive);
}

void RenovateController::FollowCycle() {
  const DateTime today = Now().Date();
  // A change of state or a later run empties the selected theme, which is what makes the next line
  // pick one. Neither step saves, so one Save at the end covers both.
  const RenovateState state = Data().UpdateState(GetCastProperties().DynamicLevelActivation, today);
  if (state == RenovateState::Active && Data().GetSelectedEvent().empty()) PickTheme(CurrentRun().start);
  Data().Save();
}

void RenovateController::PickTheme(DateTime runStart) {
  const DateTime today = Now().Date();
  // UpdateState stamps the day on which a run is entered, so a pick normally finds 0 days. Any
  // other number means that the theme was missing later in the run; it is logged, and the pick
  // goes on.
  if (const int days = Data().GetDaysInSameState(today); days != 0) {
    Debug::LogHandledException({nullptr, Format("Days in state: {0}, Date: {1}, Activation Date: {2}", days,
                                                today.ToString(), Data().properActivationDate.ToString())});
  }
  const int index = Data().GetLastEventIndex();
  const std::string theme = GetCastProperties().GetEventName(runStart, index, _eventPicker);
  if (theme.empty()) Quillon::Firebase::Crashlytics().LogAsync("Get event name returned null");
  // The index moves on even when no name was found. The theme is then still empty, so the next
  // FollowCycle in an active run tries again with the next index.
  Data().SetLastEventIndex(index + 1);
  Data().SetSelectedEvent(theme);
}

// Never without need: while a theme loads, the event has neither popups nor tokens.
void RenovateController::LoadTheme() {
  const std::string reference = GetCastProperties().GetCurrentEventTheme(Data().GetSelectedEvent());
  if (!loader->Holds(reference)) loader->LoadAssetsForEvent(reference);
}

void RenovateController::WaitForContentLoadInSplashScreen(bool wait) {
  // Once true, the flag stays true for the session, so a theme that loads later does not hold the
  // player up again.
  if (!wait) _canProceedToGameplay = true;
  if (!_canProceedToGameplay && !_contentWait.IsRunning()) _contentWait = StartRoutine(WaitForContent());
}

Engine::Routine RenovateController::WaitForContent() {
  const bool inTime = co_await Engine::Within(
      WaitForContentLoadMaxSeconds, [this] { return loader->DidDoFirstLoad(); }, DestroyToken());
  // Set in time or not: after 5 seconds the player goes on without the content, and only the log
  // tells of it.
  _canProceedToGameplay = true;
  if (inTime) co_return;
  const std::string late = Format(WaitedTooLongMessage, WaitForContentLoadMaxSeconds);
  Debug::LogError(late);
  Debug::LogHandledException({nullptr, late});
}

// --- buttons and panels ---

void RenovateController::ShowProgress() {
  for (auto* button : Buttons<RenovateHomeButton>())
    button->UpdateButtonImageBasedOnEvent();
  RefreshAttentionIcon();
}

void RenovateController::SettlePeriodThatIsOver() {
  DisableButtonsOnScreen();
  // An open view is not torn away from the player; the expiry waits until it closes.
  if (mainView->IsOnScreen()) mainView->CustomOnCloseJustInCase = {this, [this] { OnExpired(); }};
}

void RenovateController::ForgetPeriod() {
  // Moves the theme to the last selected one, from which Report() below still gets its name.
  Data().EndTheme();
  CycleController::ForgetPeriod();
  Report().SetState(AnalyticStrings::NOT_VISIBLE);
}

void RenovateController::RefreshAttentionIcon() {
  for (auto* button : Buttons<RenovateHomeButton>())
    button->CheckForAttentionIcon();
}

Presentation::IPopup* RenovateController::HandlePopupToShow() {
  if (Presentation::IPopup* popup = CycleController::HandlePopupToShow()) return popup;
  // The handle keeps repeated requests for popups during one load from starting several offers.
  if (loader->IsLoading() && !_lateOffer.IsRunning()) _lateOffer = StartRoutine(OfferPopupOnceLoaded());
  return nullptr;
}

// A period that begins while the game is open gets its theme a frame after the screen has asked for popups.
Engine::Routine RenovateController::OfferPopupOnceLoaded() {
  co_await Engine::Until([this] { return !loader->IsLoading(); });
  // Asked anew, since the event may have come on screen during the wait. Loading is over by now,
  // so this call starts no further offer.
  Presentation::IPopup* popup = IsVisible() ? nullptr : HandlePopupToShow();
  if (!popup) co_return;
  Metagame::PopupManager::Instance().ForceAddToQueue(popup);
  Metagame::PopupManager::Instance().ShowNextPopup();
}

void RenovateController::OnReset() {
  // With no variations left, tokens that land after the reset are ignored by
  // NotifyCollectableObtained.
  _stepOfIconVariation.clear();
  for (auto* button : Buttons<RenovateHomeButton>())
    button->ForgetTokens();
  RefreshAttentionIcon();
}

// --- analytics ---

// Between two periods there is no theme, and what is told is of the last.
ChallengeReporter RenovateController::Report() const {
  const std::string& theme = Data().GetSelectedEvent();
  return {AnalyticStrings::RENOVATE_STATE, AnalyticStrings::RENOVATE_NAME,
          theme.empty() ? Data().GetLastSelectedEvent() : theme};
}

void RenovateController::ReportClaim(int stepId) {
  const ChallengeReporter report = Report();
  // Only the opening step, claimed within the run, starts a report; other claims need one that has
  // a period.
  if (stepId == RenovateProperties::OpeningStep && CurrentRun().Holds(Now())) {
    report.SetPeriod(FindCurrentActivePeriod());
    report.SetState(stepId);
    report.Start();
  }
  if (!report.HasPeriod()) return;
  // Steps can be claimed out of order, and the reported state never falls: step 7 and then step 5
  // reports 7 twice.
  Data().currentAnalyticsStep = std::max(Data().currentAnalyticsStep, stepId);
  report.SetState(Data().currentAnalyticsStep);
}

}  // namespace LiveOps
