/*
 * Works out which window an event is in, moves the player's record from one period to the next,
 * and decides whether the event may be seen. A derived event's UpdateDateData hands over a window,
 * ApplyWindow sets the dates in memory, and GoTo and TryLeavePeriod change the record. The gates
 * then read dates, properties and record, so an update has to come first. The end lives both in
 * EndOfEventTime and in the record, and the first may be zero while the record still holds an
 * ended period.
 */
#include "engine/values/Format.h"
#include "framework/RemoteConfig.h"
#include "liveops/BaseChallengeController.h"
#include "liveops/BaseChallengeProperties.h"
#include "liveops/ChallengeDataManager.h"
#include "metagame/DataManager.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

using Engine::DateTime;
using Engine::Text::Format;

Metagame::AppTime& BaseChallengeController::GetAppTime() {
  return Metagame::AppTime::Get();
}

DateTime BaseChallengeController::Now() {
  return GetAppTime().CurrentDateTime();
}

DateTime BaseChallengeController::HomeNow() {
  return GetAppTime().CurrentHomeTime();
}

bool BaseChallengeController::HasOnlineTime() {
  return GetAppTime().OnlineTimeConnected();
}

// --- windows ---

bool BaseChallengeController::ApplyWindow(const EventWindow& window) {
  TakeDatesOf(window);
  if (!CalendarIsTrusted()) {
    // The stored end stands in for the calendar's, so a period stored until Friday runs until
    // Friday whatever window was passed in.
    EndOfEventTime = DateTime(challengeDataManager->eventEndTime);
  } else if (window.Holds(Now()) && GoTo(window)) {
    LogEvent(Format("setting new endtime {0} for {1}", window.end.ToString(), GetChallengeName()));
    SetNewEndTime(window.end);
  } else {
    EndOfEventTime = {};
  }
  // IsPeriodOver asks for a trusted calendar again. Without one, a past end only makes the event
  // inactive and the record stays as it is.
  if (!IsEventPeriodActive() && IsPeriodOver()) TryLeavePeriod();
  return IsEventPeriodActive();
}

// Each period has a record of its own: whoever comes back to one finds it as they have left it.
bool BaseChallengeController::GoTo(const EventWindow& window) {
  ChallengeDataManager& record = *challengeDataManager;
  if (!record.IsOf(window)) {
    // A later end leads forward, and the old period must be closed first. With an equal or earlier
    // end, as after the clock was set back, the current record is put aside only if the window has
    // one of its own to return to; otherwise this same record is carried into it.
    const bool leadsOn = window.end.Ticks() > record.eventEndTime;
    if (leadsOn && !TryLeavePeriod()) return false;
    if (!leadsOn && record.HasLeft(window)) PutPeriodAside(HasEndToShow());
    record.ReturnTo(window);
  }
  record.TakeCopyIfEarlier();
  if (!window.Owns(record.eventEndTime)) record.GoOnUntil(window.end.Ticks());
  return true;
}

// The first period begins as all others do, unless the player is in it already.
bool BaseChallengeController::TryLeavePeriod() {
  if (HasEndToShow()) return false;
  if (challengeDataManager->eventEndTime != 0 || challengeDataManager->firstTimeShowing) EndPeriod();
  // Closing one period can bring back an older record whose end wasn't seen. The call then repeats
  // on that record: with an end to show it stays loaded and the answer is false, else it is closed
  // too, until none is left.
  return !challengeDataManager->ReturnToUnseenEnd(Now()) || TryLeavePeriod();
}

void BaseChallengeController::PutPeriodAside(bool endIsToShow) {
  // ForgetPeriod has to come last: it resets the live record, and run earlier it would leave
  // PutAside an emptied one to store.
  PayWhatIsOwed();
  challengeDataManager->PutAside(endIsToShow);
  ForgetPeriod();
}

bool BaseChallengeController::ApplyWeeklyWindow(const DateHandler& settings, WeekShift shift) {
  return ApplyWindow(EventWindow::Weekly(settings, Now(), shift));
}

// Between the windows of a list the last end stays.
bool BaseChallengeController::ApplyWeeklyWindows(const std::vector<DateHandler>& list, WeekShift shift) {
  // The first window that holds now wins, so the order of the list counts where windows overlap.
  // If none does, the dates are those of the last entry and the record isn't touched.
  for (const DateHandler& settings : list) {
    const EventWindow window = EventWindow::Weekly(settings, Now(), shift);
    if (window.Holds(Now())) return ApplyWindow(window);
    TakeDatesOf(window);
  }
  DateDataUpdated = true;
  return false;
}

void BaseChallengeController::TakeDatesOf(const EventWindow& window) {
  EventStartDate = window.start.Date();
  ActivationTime = window.start;
  MinimumStartHours = window.minimumStartHours;
  DateDataUpdated = true;
}

void BaseChallengeController::SetNewEndTime(DateTime newEnd) {
  EndOfEventTime = newEnd;
  challengeDataManager->SetEventEndTime(newEnd.Ticks());
}

bool BaseChallengeController::IsPeriodOver() const {
  return CalendarIsTrusted() && challengeDataManager->eventEndTime <= Now().Ticks();
}

bool BaseChallengeController::IsOffline() const {
  return Properties().requireInternet && !HasOnlineTime();
}

bool BaseChallengeController::CalendarIsTrusted() const {
  return GetAppTime().IsSettled() && !IsOffline() && Quillon::RemoteConfig::Instance().IsSettled();
}

// --- the gate ---

std::string BaseChallengeController::WhyNotEnabled() const {
  const std::string& name = GetChallengeName();
  const std::string challenge = "challenge " + name;
  const double hoursLeft = TimeUntilEndOfEvent().TotalHours();
  // The first check that fails gives the reason; an empty text means enabled.
  if (!Initialised) return challenge + " not initialised so didnt show";
  if (!DateDataUpdated) return challenge + " data not updated so didnt show";
  if (!Properties().isEnabled) return challenge + " is disabled from RC so didnt show";
  if (IsOffline()) return challenge + " requires internet and we are not connected so didnt show";
  if (!IsEventPeriodActive()) return challenge + " check active event period failed";
  if (Now() < ActivationTime) {
    return Format("now: {0} is not yet activation time:{1} so {2} didnt show", Now().ToString(),
                  ActivationTime.ToString(), name);
  }
  // Binds newcomers only: with a minimum of 12 and 11.5 hours left, a player who hasn't met the
  // event is refused, while one who has may go on.
  if (hoursLeft < MinimumStartHours && challengeDataManager->firstTimeShowing) {
    return Format("only {0} hours left and the minimum is {1} so challenge {2} didnt show", hoursLeft,
                  MinimumStartHours, name);
  }
  if (!IsUnlocked()) return "current level is less than RC required level so " + challenge + " didnt show";
  if (challengeDataManager->isCompleted) return "current " + challenge + " didnt show because its completed";
  return {};
}

bool BaseChallengeController::IsEnabled() const {
  const std::string reason = WhyNotEnabled();
  if (!reason.empty()) LogEvent(reason);
  return reason.empty();
}

bool BaseChallengeController::IsActive() const {
  if (!IsEnabled()) return false;
  if (!challengeDataManager->firstTimeShowing) return true;
  LogEvent("challenge " + GetChallengeName() + " hasn't been activated yet");
  return false;
}

bool BaseChallengeController::CanActivatorBeShown() const {
  if (!IsEnabled()) return false;
  if (challengeDataManager->firstTimeShowing) return true;
  LogEvent("challenge " + GetChallengeName() + " has already been activated");
  return false;
}

bool BaseChallengeController::CanEndedBeShown() const {
  // IsEnabled can't serve here, as it demands a period that is still active.
  return Initialised && DateDataUpdated && !IsEventPeriodActive() && !challengeDataManager->isCompleted;
}

bool BaseChallengeController::IsUnlocked() const {
  return Metagame::DataManager::Get()->GlobalLevelIndex() >= Properties().minimumLevel;
}

bool BaseChallengeController::IsLocked() const {
  return Properties().showAsLockedUnderMinLevel && !IsUnlocked();
}

// --- when the schedule is worked out again ---

void BaseChallengeController::CatchUpWithCalendar() {
  if (!IsEventPeriodActive()) UpdateDateData();
}

void BaseChallengeController::FollowDays() {
  GetAppTime().OnDayChangedEvent.AddOnce(this, &BaseChallengeController::OnDayChanged);
}

// At midnight the hour is told with the old date, so the day is needed too.
void BaseChallengeController::FollowHours() {
  // Shares the handler with FollowDays, so an override of OnDayChanged runs every hour as well.
  GetAppTime().OnHourChangedEvent.AddOnce(this, &BaseChallengeController::OnDayChanged);
  FollowDays();
}

void BaseChallengeController::OnApplicationFocusCallback(bool hasFocus) {
  if (guardsFocus && FocusIsTooFrequent(hasFocus)) return;
  if (hasFocus && Initialised) UpdateDateData();
}

bool BaseChallengeController::FocusIsTooFrequent(bool hasFocus) {
  // A change that is passed over restarts the wait: after a focus handled at 0 s, changes at 4 s
  // and 8 s are both dropped. A loss of focus that isn't too frequent leaves the time alone, so a
  // quick return after it still updates.
  const bool tooFrequent = _lastOnAppFocus.AddSeconds(5) >= Now();
  if (tooFrequent || (hasFocus && Initialised)) _lastOnAppFocus = Now();
  if (tooFrequent) LogEvent("on app focus for " + GetChallengeName() + " was too frequent");
  return tooFrequent;
}

void BaseChallengeController::ChangeConnectivityStatus(bool connected) {
  // Must be read before _knowsTheTime is renewed, or a first failure that settles the time would
  // be missed.
  const bool isNews = connected || !_knowsTheTime;  // else one more attempt has failed
  _knowsTheTime = GetAppTime().IsSettled();
  if (isNews) UpdateDateData();
}

}  // namespace LiveOps
