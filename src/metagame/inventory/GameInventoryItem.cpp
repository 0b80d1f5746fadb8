/*
 * Holds how much of an item the player owns and whether its use is unlimited for a time. Setup
 * makes the countdown, Load then restores the item's own record before the timer's, and the
 * timer's events switch the unlimited state off. The amount and the flag go into one record while
 * the timer saves itself, so Load has to reconcile the two.
 */
#include "metagame/inventory/GameInventoryItem.h"

#include "engine/objects/ObjectTemplate.h"
#include "framework/Debug.h"
#include "framework/firebase/Firebase.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/rewards/RewardAmountString.h"
#include "metagame/time/BaseTimerController.h"

namespace Metagame {
namespace {

constexpr int MostOfAnItem = 999'999'999;  // so that no sum runs over

// What SaveOwnRecord writes and Load reads back.
struct SavedItem {
  int CurrentAmount = 0;
  bool UserCurrentlyHasUnlimited = false;
  bool Active = false;
};
BOOST_DESCRIBE_STRUCT(SavedItem, (), (CurrentAmount, UserCurrentlyHasUnlimited, Active))

}  // namespace

void GameInventoryItem::Setup() {
  Quillon::Debug::Log("Setup timer: " + recordName);
  _unlimited = false;
  if (!CanHaveUnlimitedState) return;

  // The record outlives an InventoryManager, so Setup can run again for the next one; the timer of
  // the earlier run has to go before a new one takes the same key.
  if (UnlimitedTimerCountdown) Engine::DestroyNow(&UnlimitedTimerCountdown->Object());
  UnlimitedTimerCountdown = BaseTimerController::MakeKeptAlive(ItemKey + "_timer", ItemKey + "_Timer");
  const auto end = [this](int, std::int64_t) { DisableUnlimitedItem(); };
  // Hooked up before Load runs, so that the timer's loading can already end the unlimited state.
  UnlimitedTimerCountdown->onLoad.Add(this, end);
  UnlimitedTimerCountdown->onTimerComplete.Add(this, end);
}

void GameInventoryItem::SetToInitialAmount() {
  Active = false;
  _amount = StartingAmount;
}

void GameInventoryItem::SetToAmount(int amount) {
  // Keeps amounts from storage or the cloud in range: -3 becomes 0.
  _amount = std::clamp(amount, 0, MostOfAnItem);
}

void GameInventoryItem::ChangeBy(int delta, bool notify) {
  if (delta == 0) {
    Quillon::Debug::LogError(
        "Probably should not be happening investigate why we trying to change by 0. If we want to get the "
        "value use the Amount() instead");
  }
  // Added in 64 bits, because the sum may not fit an int: 5 + 2,147,483,647 gives 2,147,483,652,
  // which is then cut to 999,999,999.
  _amount = static_cast<int>(std::min(std::int64_t{_amount} + delta, std::int64_t{MostOfAnItem}));
  if (notify) InvokeOnItemAmountChanged();
}

void GameInventoryItem::ChangeByDebugValue() {
  _amount += increaseAmount;
  InvokeOnItemAmountChanged();
}

// Needs the timer, which Setup makes only for items with CanHaveUnlimitedState. A running
// countdown takes the span on top; otherwise a positive span starts one, and a zero or negative
// span does nothing.
void GameInventoryItem::ChangeUnlimitedItem(Engine::TimeSpan span, bool notify) {
  Quillon::Debug::Log(ItemKey + " unlimited for " + span.ToString());
  BaseTimerController& timer = *UnlimitedTimerCountdown;
  if (_unlimited && timer.IsRunning()) {
    timer.IncreaseCurrentTimer(span);
  } else if (span > Engine::TimeSpan::Zero()) {
    _unlimited = true;
    timer.StartTimer(span);
  } else {
    return;
  }
  SaveOwnRecord();  // with the timer, or a crash would leave one without the other
  if (notify) OnItemUnlimitedStateChanged.Invoke(true, this);
}

// Switching on only sets the flag, with no save and no event. Switching off also stops the timer,
// saves and tells the listeners; the flag is cleared first, so both the record and the listeners
// get the new state.
void GameInventoryItem::SetCollectableUnlimitedStateTo(bool on) {
  _unlimited = on;
  if (on) return;
  if (UnlimitedTimerCountdown) UnlimitedTimerCountdown->StopTimer();
  SaveOwnRecord();
  OnItemUnlimitedStateChanged.Invoke(false, this);
}

void GameInventoryItem::SaveOwnRecord() const {
  SavedRecords::Write(SaveKey(), SavedItem{_amount, _unlimited, Active});
}

void GameInventoryItem::Save() {
  SaveOwnRecord();
  if (UnlimitedTimerCountdown) UnlimitedTimerCountdown->Save();
}

void GameInventoryItem::Load() {
  // Without a record the amount stays as it was, which is why InventoryManager sets the starting
  // amount before loading.
  if (const auto saved = SavedRecords::Read<SavedItem>(SaveKey())) {
    SetToAmount(saved->CurrentAmount);
    if (_amount != saved->CurrentAmount)
      ReportDamage("The stored amount of " + ItemKey + " can't be: " + std::to_string(saved->CurrentAmount));
    // Set before the timer loads, since its events may clear _unlimited; _wasUnlimited still keeps
    // the saved state.
    _unlimited = _wasUnlimited = saved->UserCurrentlyHasUnlimited;
    Active = saved->Active;
  }
  if (!UnlimitedTimerCountdown) return;

  const bool hadTimer = UnlimitedTimerCountdown->Load();
  // Time that was paid for outlasts a lost record.
  if (UnlimitedTimerCountdown->IsRunning()) _unlimited = true;
  // A flag that is on without any stored timer has no end to wait for, so it is switched off and
  // reported.
  if (hadTimer || !_unlimited) return;
  DisableUnlimitedItem();
  ReportDamage("We did not have stored data for inventory item with timer " +
               UnlimitedTimerCountdown->Name() + " but the state was on.");
}

void GameInventoryItem::ReportDamage(const std::string& message) {
  Quillon::Debug::LogError(message);
  Quillon::Firebase::Crashlytics().LogExceptionAsync(std::make_exception_ptr(Engine::Error(message)));
}

const RewardAmountString& GameInventoryItem::AmountString(bool unlimited) const {
  // The flag describes the reward to be shown, not the state that the item is in.
  return unlimited ? *AmountStringLogicForUnlimitedItem : *AmountStringLogicForLimitedItem;
}

std::string GameInventoryItem::GetAmountForRewardFormatted(bool unlimited, int amount) const {
  return AmountString(unlimited).RewardString(amount);
}

Engine::Tween GameInventoryItem::GetAmountForRewardedFormattedAnimation(bool unlimited, Engine::Label& target,
                                                                        int newAmount, int previousAmount,
                                                                        float duration) const {
  return AmountString(unlimited).UpdateRewardStringAnimation(target, previousAmount, newAmount, duration);
}

}  // namespace Metagame
