/*
 * Runs the calendar side of the pass: which window is current, whether the buttons are on, what is
 * reported at its start and end, and how VIP changes reach the views. UpdateDateData compares the
 * stored end with today, applies the window from ThisMonth when the month differs, and finishes in
 * UpdateEventData, which brings buttons and views in line with the saved state. WaitForVip runs
 * beside this and refreshes the same views when the VIP state becomes known or is granted. The
 * stars and claims read here are changed by the ladder methods of the same class.
 */
#include "liveops/pass/MonthlyPassController.h"

#include <algorithm>

#include "ads/VipHelper.h"
#include "analytics/Analytics.h"
#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "liveops/pass/MonthlyPassHomeButton.h"
#include "liveops/pass/MonthlyPassViewMain.h"
#include "liveops/pass/MonthlyPassViews.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "store/vip/Vip.h"

namespace LiveOps {

void MonthlyPassController::Initialise(Screens::ButtonScreenManager* home,
                                       Screens::ButtonScreenManager* results) {
  // A second call would subscribe to the level event again and count each win twice.
  if (Initialised) return;
  // Goes before the base call because loading trims the tier records and clamps the tier by this
  // count; with the default of 1 a longer ladder would lose its progress.
  Data().tierCount = GetCastProperties().TierCount();
  BaseChallengeController::Initialise(home, results);
  Metagame::LoomwickEventsManager::Get()->OnLevelWonStarsEvent.Add(this, &MonthlyPassController::OnLevelWon);
  FollowDays();
  WaitForVip().Detach();
}

MonthlyPassViewMain& MonthlyPassController::MainView() const {
  // Throws std::bad_cast if the main panel is of another type.
  return dynamic_cast<MonthlyPassViewMain&>(*challengeMainPanel);
}

void MonthlyPassController::UpdateDateData() {
  if (!Properties().isEnabled) return DisableButtonsOnScreen();
  const DateTime now = Now(), storedEnd(Data().eventEndTime);
  // An end of zero ticks lies in another year, so a record without a period takes this branch too.
  if (now.Year() != storedEnd.Year() || now.Month() != storedEnd.Month()) {
    const EventWindow month = ThisMonth();
    Data().TakeOver(month);
    ApplyWindow(month);
  }
  EventStartDate = DateTime(Data().eventStartTime).Date();
  ActivationTime = {};  // also while a late start day is still to come
  DateDataUpdated = true;
  UpdateEventData();
}

EventWindow MonthlyPassController::ThisMonth() const {
  const MonthlyPassProperties& pass = GetCastProperties();
  const DateTime now = Now(), first(now.Year(), now.Month(), 1);
  const int days = DateTime::DaysInMonth(now.Year(), now.Month());
  // The day is clamped to the month: 31 in a month of 30 days becomes 30, which is 29 days after
  // the first. Zero or less gives the first.
  const DateTime start =
      first.AddDays(std::clamp(pass.activationDayOfMonth, 1, days) - 1).AddHours(pass.activationTimeHour);
  // The window is as long as the month itself. Starting on the first at hour 0 with 30 days, it
  // ends at 23:59:59 on the 30th.
  return {first, start, start.AddDays(days).AddSeconds(-1)};
}

void MonthlyPassController::SetNewEndTime(DateTime newEnd) {
  // ActivationTime has to be set by now, as UpdateDateData clears it later and reads the start
  // date back from this field.
  Data().eventStartTime = ActivationTime.Ticks();
  BaseChallengeController::SetNewEndTime(newEnd);
}

void MonthlyPassController::ForgetPeriod() {
  // ReportEnd builds its period id from EventStartDate, so the date of the old period is restored
  // first.
  EventStartDate = DateTime(Data().eventStartTime).Date();
  // Must come before the reset, which clears the stars, tiers and claims being reported. A period
  // that has no start, has not begun or was already reported as completed is left out.
  if (EventStartDate != DateTime() && EventStartDate <= Now() && !Data().isCompleted) ReportEnd("expired");
  Data().firstTimeShowing = true;
  Data().isCompleted = false;
  Data().Reset();
  MainView().CancelIfAnimating();
  for (auto* button : Buttons<MonthlyPassHomeButton>())
    button->ForgetFlight();
}

void MonthlyPassController::UpdateEventData() {
  // A completed month keeps its buttons off until isCompleted is cleared.
  if (Data().isCompleted) return DisableButtonsOnScreen();
  IsUnlocked() ? EnableButtonsOnScreen() : DisableButtonsOnScreen();
  MainView().UpdateView();
  UpdateButtonsView();
}

Presentation::IPopup* MonthlyPassController::HandlePopupToShow() {
  LogEvent("will now ask " + GetChallengeName() + " for popup");
  // Brings the period up to date first, so that the check below does not judge by an old month.
  CatchUpWithCalendar();
  if (!CanActivatorBeShown()) return nullptr;
  EnableButtonsOnScreen();
  LogEvent("will now show activator of " + GetChallengeName());
  return GetActivatorPanel();
}

void MonthlyPassController::Activate() {
  Data().SetFirstTimeShowing(false);
  Analytics::Analytics::SendMonthlyPassStartEvent(GetEventPeriodForAnalytics());
}

void MonthlyPassController::OnComplete() {
  ReportEnd("completed");
  // Also keeps ForgetPeriod from reporting the same month again as expired.
  Data().SetIsCompleted(true);
  DisableButtonsOnScreen();
}

void MonthlyPassController::ReportEnd(const std::string& reason) const {
  Analytics::Analytics::SendMonthlyPassEndEvent(GetEventPeriodForAnalytics(), GetLastTierReached(),
                                                Data().totalStars, reason, Data().GetRewardsCollected(false),
                                                Data().GetRewardsCollected(true));
}

void MonthlyPassController::DevelopmentReset() {
  Data().lastTimeTokenCollected = 0;
  Data().firstTimeShowing = true;
  Data().isCompleted = false;
  Data().DebugReset();
  MainView().DebugCloseOnReset();
  UpdateDateData();
  ShowActivatorPanel();
}

Engine::Task<void> MonthlyPassController::WaitForVip() {
  if (!Ads::VipHelper::VipEnabledInDeclination()) co_return;
  // The wait is tied to this object's destroy token, and Vip::Instance is used only after it.
  co_await Ads::VipHelper::WaitForVipModuleReady(DestroyToken());
  const auto vip = Store::Vip::Instance();
  if (!vip->AllowVip()) co_return;
  // Whatever the state is now: a store that has failed may come up later, and a subscription may run out.
  OnVipStatusReady();
  vip->OnVipStatusReady.Add(this, &MonthlyPassController::OnVipStatusReady);
  vip->OnVipGranted.Add(this, [this](const std::string&, bool isRestore) { OnVipGranted(isRestore); });
  using QuillonCore::VipGrantedViewClosedEvent;
  // The second half of OnVipGranted for a purchase: the panel is refreshed when the thanks view
  // closes, and only if it is on screen.
  QuillonCore::MediatorLocator::ResolveOrRegister<QuillonCore::IVipEvent>(false)
      .Subscribe<VipGrantedViewClosedEvent>(this, [this](const VipGrantedViewClosedEvent&) {
        if (MainView().IsOnScreen()) MainView().UpdateView();
      });
}

void MonthlyPassController::OnVipStatusReady() {
  if (!Ads::VipHelper::IsVipActive()) return;
  MainView().UpdateView();
  UpdateButtonsView();
}

// The locks come off when the thanks for the purchase have gone; a restored subscription gets none.
void MonthlyPassController::OnVipGranted(bool isRestore) {
  MainView().SetRemoveLocksAnimation(true);
  UpdateButtonsView();
  if (isRestore) MainView().UpdateView();
}

}  // namespace LiveOps
