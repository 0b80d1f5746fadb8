/*
 * Keeps the wheel's offer in step with the calendar, the clock and VIP. A new day or a VIP answer
 * sets a flag and calls UpdateDateData, which switches the home buttons and starts
 * UpdateEventData. That coroutine waits until the view holds no updates, hands the day's counts to
 * the wheel and rebuilds the prizes if a flag was set.
 */
#include "liveops/wheel/FortuneWheelController.h"

#include <utility>

#include "engine/flow/Waits.h"
#include "liveops/wheel/FortuneWheelViewMain.h"
#include "liveops/wheel/FortuneWheelViews.h"
#include "store/vip/Vip.h"

namespace LiveOps {

using Store::Vip;

void FortuneWheelController::Initialise(Screens::ButtonScreenManager* home,
                                        Screens::ButtonScreenManager* results) {
  if (Initialised) return;
  BaseChallengeController::Initialise(home, results);
  FollowDays();
  WaitForVip().Detach();
}

FortuneWheelViewMain& FortuneWheelController::View() const {
  return dynamic_cast<FortuneWheelViewMain&>(*challengeMainPanel);
}

// --- the calendar ---

void FortuneWheelController::OnDayChanged(DateTime) {
  _dayChanged = true;
  UpdateDateData();
}

void FortuneWheelController::UpdateDateData() {
  // Off first, and on again through OfferToday: an early return below therefore leaves the buttons
  // off.
  DisableButtonsOnScreen();
  if (!Properties().isEnabled || !CalendarIsTrusted()) return;
  if (ApplyWeeklyWindows(GetCastProperties().dateSettings)) OfferToday();
  UpdateEventData().Detach();
}

void FortuneWheelController::OfferToday() {
  if (Data().IsNewDay(Now())) {
    Data().MakeDueOn(Now());
    _dayChanged = true;
  }
  if (IsUnlocked()) EnableButtonsOnScreen();
}

Engine::Task<void> FortuneWheelController::UpdateEventData() {
  // Everything below reads the data after the wait, so a spin that ends first is already in the
  // counts. Several calls may wait here together; the first to go on takes both flags and the
  // others find them false.
  co_await Engine::Until([this] { return !View().HoldsUpdates(); }, DestroyToken());
  if (HasOnlineTime() && Data().FollowClock(Now())) _dayChanged = true;

  FortuneWheelViewMain& view = View();
  const bool chestCollected = WinsToday(GetCastProperties().GetChestIndex()) > 0;
  view.generator->SetCurrentSpin(SpinsToday(), chestCollected, VipSpinsToday());
  view.ShowNextFreeSpinTime(HasAvailableSpins());
  // Both flags are taken before the test. With the two exchanges inside the || a new day would
  // leave _vipChanged set and cause a second rebuild later.
  const bool newDay = std::exchange(_dayChanged, false), newChest = std::exchange(_vipChanged, false);
  if (newDay || newChest) view.Reset();
  UpdateButtonsView();
}

void FortuneWheelController::DevelopmentReset() {
  // Makes the next update rebuild the prizes although the day is still the same.
  _dayChanged = true;
  Data().ForgetCounts();
  Data().SetLastTimeTokenCollected(0);
  Data().SetFirstTimeShowing(true);
  UpdateDateData();
  CloseMainPanel(false);
}

// --- VIP ---

bool FortuneWheelController::HasVip() {
  const auto vip = Vip::UnsafeInstance();
  return vip && vip->IsActive();
}

Engine::Task<void> FortuneWheelController::WaitForVip() {
  const auto hasAnswered = [this] {
    const auto vip = Vip::UnsafeInstance();
    // Any status that sorts after Initializing counts as an answer; FollowVip then acts on Ready
    // alone.
    return vip && vip->Status() > Quillon::ModuleStatus::Initializing && DateDataUpdated;
  };
  co_await Engine::Until(hasAnswered, DestroyToken());
  Vip::Instance()->OnVipStatusReady.Add(this, &FortuneWheelController::FollowVip);  // the store may come late
  Vip::Instance()->OnVipGranted.Add(this, [this](const std::string&, bool) { FollowVip(); });
  // The status may have become Ready before the handlers were added, so it is looked at once by
  // hand.
  FollowVip();
}

void FortuneWheelController::FollowVip() {
  if (Vip::Instance()->Status() != Quillon::ModuleStatus::Ready) return;
  _vipChanged = true;
  UpdateDateData();
}

// --- the day's spins ---

bool FortuneWheelController::HasAvailableFreeSpins() const {
  return SpinsToday() < GetCastProperties().configuration.freeSpinsPerDay;
}

bool FortuneWheelController::HasAvailableVipSpins() const {
  return HasVip() && VipSpinsToday() < GetCastProperties().configuration.vipSpinsPerDay;
}

bool FortuneWheelController::HasAvailableSpins() const {
  // VIP spins have a count of their own. With 1 free spin and a maximum of 5, four video spins
  // remain after the free one, whether or not the VIP spin is used.
  return HasAvailableVipSpins() || SpinsToday() < GetCastProperties().configuration.maxSpinsPerDay;
}

void FortuneWheelController::SetCurrentSpin(int currentSpin) {
  Data().currentSpin = currentSpin;
  // This also writes the win and the day of the spin, which the view has noted just before without
  // saving the count.
  Data().Save();
  UpdateButtonsView();
}

void FortuneWheelController::SetVipSpinsUsed(int vipSpinsUsed) {
  Data().vipSpinsUsed = vipSpinsUsed;
  Data().Save();
  UpdateButtonsView();
}

// --- showing ---

void FortuneWheelController::SetFirstTimeShowing(bool firstTime) {
  if (Data().firstTimeShowing != firstTime) Data().SetFirstTimeShowing(firstTime);
}

Presentation::IPopup* FortuneWheelController::HandlePopupToShow() {
  LogEvent("will now ask " + GetChallengeName() + " for popup");
  UpdateDateData();  // the last win may have unlocked it, and at midnight the home screen hears first
  if (!CanActivatorBeShown()) return nullptr;
  EnableButtonsOnScreen();
  LogEvent("will now show activator of " + GetChallengeName());
  return GetMainPanel();
}

void FortuneWheelController::UpdateButtonsView() {
  // Video spins don't matter here: once the free and the VIP spin are used the button gets false,
  // even while HasAvailableSpins is true.
  for (auto* button : Buttons<FortuneWheelHomeButton>())
    button->UpdateView(HasAvailableFreeSpins() || HasAvailableVipSpins());
}

}  // namespace LiveOps
