#include "liveops/renovation/RenovateController.h"

#include "analytics/events/AnalyticStrings.h"
#include "engine/base/Time.h"
#include "engine/flow/Waits.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "liveops/common/ChallengeReporter.h"
#include "liveops/renovation/RenovateHomeButton.h"
#include "liveops/renovation/RenovateViewMain.h"
#include "liveops/renovation/RenovateViews.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/time/AppTime.h"
#include "screens/popups/PopupManager.h"

namespace LiveOps {

using Analytics::AnalyticStrings;
using Engine::Text::Format;
using Quillon::Debug;

void RenovateController::Initialise(Screens::ButtonScreenManager* home,
                                    Screens::ButtonScreenManager* results) {
  if (Initialised) return;
  Data().properties = &GetCastProperties();
  loader->OnContentLoaded.Add(this, &RenovateController::UpdateEventData);
  BaseChallengeController::Initialise(home, results);
  if (!Report().HasPeriod()) Report().SetState(AnalyticStrings::NOT_VISIBLE);
  FollowDays();
  Metagame::LoomwickEventsManager::Get()->OnLevelWonRuntimeDataEvent.Add(
      this, [this](Play::LevelRuntimeData&) {
        if (IsUnlocked() && !Data().eventActivated) UpdateDateData();
      });
  FollowLevels(*this);
}

// --- schedule and theme ---

// A clock that may be wrong neither anchors the cycle nor moves it on: the stored period stays.
void RenovateController::UpdateDateData() {
  if (!IsUnlocked()) {
    EndOfEventTime = {};
  } else if (ClockIsTrusted()) {
    FollowCycle();
  } else {
    EndOfEventTime = DateTime(Data().eventEndTime);
  }
  const bool isActive = Data().GetState() == RenovateState::Active;
  if (isActive) LoadTheme();
  WaitForContentLoadInSplashScreen(isActive);
  DateDataUpdated = true;
  UpdateEventData();
}

EventWindow RenovateController::CurrentRun() const {
  return GetCastProperties().DynamicLevelActivation.WindowOn(Now(), Data().properActivationDate);
}

void RenovateController::FollowCycle() {
  const DateTime today = Now().Date();
  Data().GetProperActivationDate(today);
  const RenovateState state = Data().UpdateState(GetCastProperties().DynamicLevelActivation, today);
  if (state == RenovateState::Active && Data().GetSelectedEvent().empty()) PickTheme(CurrentRun().start);
  Data().Save();
  ApplyWindow(CurrentRun());
}

bool RenovateController::TryCloseLastPeriod() {
  return !Data().isExpired && !IsVisible() && BaseChallengeController::TryCloseLastPeriod();
}

void RenovateController::PickTheme(DateTime runStart) {
  const DateTime today = Now().Date();
  if (const int days = Data().GetDaysInSameState(today); days != 0) {
    const Engine::Error late(Format("Days in state: {0}, Date: {1}, Activation Date: {2}", days,
                                    today.ToString(), Data().properActivationDate.ToString()));
    Debug::LogHandledException({std::make_exception_ptr(late), GetChallengeName()});
  }
  const int index = Data().GetLastEventIndex();
  const std::string theme = GetCastProperties().GetEventName(runStart, index, _eventPicker);
  if (theme.empty()) Debug::LogBreadcrumb("Get event name returned null");
  Data().SetLastEventIndex(index + 1);
  Data().SetSelectedEvent(theme);
}

// Never without need: while a theme loads, the event has neither popups nor tokens.
void RenovateController::LoadTheme() {
  const std::string reference = GetCastProperties().GetCurrentEventTheme(Data().GetSelectedEvent());
  const bool oldPlaceIsShown = mainView->IsOnScreen() && !IsEventPeriodActive();
  if (!loader->Holds(reference) && !oldPlaceIsShown) loader->LoadAssetsForEvent(reference);
}

void RenovateController::WaitForContentLoadInSplashScreen(bool wait) {
  if (!wait) _canProceedToGameplay = true;
  if (!_canProceedToGameplay && !_contentWait.IsRunning()) _contentWait = StartRoutine(WaitForContent());
}

Engine::Routine RenovateController::WaitForContent() {
  const double end = Engine::Time::UnscaledNow() + WaitForContentLoadMaxSeconds;
  while (!loader->DidDoFirstLoad() && Engine::Time::UnscaledNow() < end)
    co_await Engine::NextFrame();
  _canProceedToGameplay = true;
  if (loader->DidDoFirstLoad()) co_return;
  const Engine::Error late(Format(WaitedTooLongMessage, WaitForContentLoadMaxSeconds));
  Debug::LogError(late.what());
  Debug::LogHandledException({std::make_exception_ptr(late), GetChallengeName()});
}

// --- buttons and panels ---

void RenovateController::UpdateEventData() {
  if (IsLockedAnsShouldSkip()) return;
  IsEventPeriodActive() ? ShowRunningPeriod() : SettlePeriodThatIsOver();
}

bool RenovateController::IsLockedAnsShouldSkip() {
  if (!IsLocked()) return false;
  Properties().isEnabled ? EnableButtonsOnScreen() : DisableButtonsOnScreen();
  DevelopmentReset();
  return true;
}

void RenovateController::ShowRunningPeriod() {
  if (Data().isCompleted || !Properties().isEnabled || !loader->DidDoFirstLoad())
    return DisableButtonsOnScreen();
  for (auto* button : Buttons<RenovateHomeButton>())
    button->UpdateButtonImageBasedOnEvent();
  SetButtonsWaitingStart(Data().waitingStart);
  RefreshAttentionIcon();
  Data().firstTimeShowing ? DisableButtonsOnScreen() : EnableButtonsOnScreen();
}

void RenovateController::SettlePeriodThatIsOver() {
  DisableButtonsOnScreen();
  if (mainView->IsOnScreen()) {
    mainView->CustomOnCloseJustInCase = Engine::Callback<>(this, &RenovateController::OnExpired);
  } else if (!IsVisible() && !Data().isExpired && MayReset()) {
    DevelopmentReset();
    Report().SetState(AnalyticStrings::NOT_VISIBLE);
  }
}

void RenovateController::SetButtonsWaitingStart(bool waiting) {
  for (auto* button : Buttons<RenovateHomeButton>())
    button->SetWaitingStart(waiting);
}

void RenovateController::RefreshAttentionIcon() {
  for (auto* button : Buttons<RenovateHomeButton>())
    button->CheckForAttentionIcon();
}

Presentation::IPopup* RenovateController::HandlePopupToShow() {
  if (IsLockedAnsShouldSkip() || !IsUnlocked()) return nullptr;
  CatchUpWithCalendar();
  if (Data().isExpired && IsOver()) return GetEndedPanel();
  if (loader->IsLoading() && !_lateOffer.IsRunning()) _lateOffer = StartRoutine(OfferPopupOnceLoaded());
  if (!loader->DidDoFirstLoad() || !GetAppTime().OnlineTimeConnected()) return nullptr;
  if (CanActivatorBeShown()) return GetActivatorPanel();
  return Data().forceOpenView && IsActive() ? GetMainPanel() : nullptr;
}

// A period that begins while the game is open gets its theme a frame after the screen has asked for popups.
Engine::Routine RenovateController::OfferPopupOnceLoaded() {
  while (loader->IsLoading())
    co_await Engine::NextFrame();
  Presentation::IPopup* popup = IsVisible() ? nullptr : HandlePopupToShow();
  if (!popup) co_return;
  Screens::PopupManager::Instance().ForceAddToQueue(popup);
  Screens::PopupManager::Instance().ShowNextPopup();
}

void RenovateController::OnShowButtonClick() {
  if (IsLocked()) return ShowActivatorPanel();
  if (!IsEventPeriodActive()) return ShowEndedPanel();
  CanActivatorBeShown() || Data().waitingStart ? ShowActivatorPanel() : ShowMainPanel();
}

// --- start and end of a period ---

void RenovateController::OnActivatorShown() {
  Data().waitingStart = true;
  Data().firstTimeShowing = Data().forceOpenView = false;
  Data().Save();
  EnableButtonsOnScreen();
  SetButtonsWaitingStart(true);
  Report().SetState(AnalyticStrings::VISIBLE_BUT_INACTIVE);
}

void RenovateController::ActivateRenovate() {
  if (IsLocked() || !Data().waitingStart) return;
  if (!IsEventPeriodActive()) return LogEvent(GetChallengeName() + " has ended and can't be started");
  Data().firstTimeShowing = Data().forceOpenView = Data().waitingStart = false;
  Data().isExpired = true;
  ++Data().amountOfTimesActivated;
  Data().Save();
  SetButtonsWaitingStart(false);
  Screens::PopupManager::Instance().ForceAddToQueue(GetMainPanel(), 0);
  Report().SetState(AnalyticStrings::ACTIVE);
}

void RenovateController::OnComplete() {
  Data().isExpired = false;
  Data().SetIsCompleted(true);
  DisableButtonsOnScreen();
  ReportEnd(AnalyticStrings::COMPLETED);
}

void RenovateController::OnExpired() {
  if (IsOver()) {
    if (Data().isExpired) ReportEnd(AnalyticStrings::EXPIRED);
    DevelopmentReset();
  }
  ForceUpdateDates();
}

void RenovateController::DevelopmentReset() {
  Data().Reset();
  _stepOfIconVariation.clear();
  for (auto* button : Buttons<RenovateHomeButton>())
    button->ForgetTokens();
  SetButtonsWaitingStart(true);
  RefreshAttentionIcon();
}

// --- analytics ---

std::string RenovateController::FindCurrentActivePeriod() const {
  if (!CurrentRun().Holds(Now()))
    throw Engine::Error("i should get an activation date here for " + GetChallengeName());
  return PeriodId(Data().properActivationDate);
}

// Once a period is over, the record has gone on to the next theme or to none.
ChallengeReporter RenovateController::Report() const {
  return {AnalyticStrings::RENOVATE_STATE, AnalyticStrings::RENOVATE_NAME,
          IsEventPeriodActive() ? Data().GetSelectedEvent() : Data().GetLastSelectedEvent()};
}

void RenovateController::ReportClaim(int stepId) {
  const ChallengeReporter report = Report();
  if (stepId == RenovateProperties::OpeningStep && CurrentRun().Holds(Now())) {
    report.SetPeriod(FindCurrentActivePeriod());
    report.SetState(stepId);
    report.Start();
  }
  if (!report.HasPeriod()) return;
  Data().currentAnalyticsStep = std::max(Data().currentAnalyticsStep, stepId);
  report.SetState(Data().currentAnalyticsStep);
}

void RenovateController::ReportEnd(const std::string& reason) const {
  const ChallengeReporter report = Report();
  if (!report.HasPeriod()) return;
  report.SetState(Data().currentAnalyticsStep);
  report.End(1, std::to_string(Data().currentAnalyticsStep), reason);
  report.SetState(AnalyticStrings::NOT_VISIBLE);
}

}  // namespace LiveOps
