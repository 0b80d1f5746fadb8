/*
 * Holds the number of lives between 0 and the maximum, and runs a timer that gives lives back over
 * time. A loss starts the timer if it is idle, a full count stops it, and finished periods end up
 * in RefreshLivesOnLoadTimer, which adds the lives and starts the next period. Setup has to run
 * before the other calls that use the timer, since it creates it.
 */
#include "metagame/inventory/LivesInventoryItem.h"

#include <algorithm>
#include <climits>

#include "engine/objects/ObjectTemplate.h"
#include "engine/storage/Preferences.h"
#include "metagame/config/ScriptableValues.h"
#include "metagame/time/AppTime.h"
#include "metagame/time/BaseTimerController.h"

namespace Metagame {
namespace {

constexpr const char* RefillTimerName = "Lives_Refresh_Timer";
constexpr const char* StakeIsBackKey = "lives-stake-is-back";  // the minute, in UTC
constexpr int UsualRefillMinutes = 30;

// Takes 64 bits so that adding two ints can't overflow before the clamp.
int WithinLives(std::int64_t amount) {
  return static_cast<int>(std::clamp<std::int64_t>(amount, 0, LivesInventoryItem::LIVES_MAX_AMOUNT));
}

int MinuteIn(Engine::TimeSpan time) {
  const std::int64_t ticks = AppTime::Get().CurrentDeviceMoment().Ticks() + time.Ticks();
  return static_cast<int>(ticks / Engine::TimeSpan::TicksPerMinute);
}

}  // namespace

int LivesInventoryItem::GetMinutesForRefreshTimer() const {
  const int minutes = minutesForRefreshTimer->intValue;
  // A configured value below 1 falls back to 30, so the interval is never zero or negative.
  return minutes < 1 ? UsualRefillMinutes : minutes;
}

void LivesInventoryItem::Setup() {
  GameInventoryItem::Setup();
  // A repeated Setup removes the old timer before making another under the same name.
  if (RefreshLivesTimer) Engine::DestroyNow(&RefreshLivesTimer->Object());
  RefreshLivesTimer = BaseTimerController::MakeKeptAlive(RefillTimerName, RefillTimerName);
  RefreshLivesTimer->onLoad.Add(this, &LivesInventoryItem::RefreshLivesOnLoadTimer);
  RefreshLivesTimer->onTimerComplete.Add(this, &LivesInventoryItem::AddLifeToUser);
}

void LivesInventoryItem::StartDefaultTimer() {
  RefreshLivesTimer->StartTimer(Interval());
}

void LivesInventoryItem::PutOneAtStake() const {
  const auto next = RefreshLivesTimer->IsRunning() ? RefreshLivesTimer->TimeRemaining() : Interval();
  // Stores the minute at which all lives would be back if one were lost now. With 3 of 5 lives, 10
  // minutes left and an interval of 30, that is 10 + 30 * 2 = 70 minutes ahead.
  Engine::Preferences::SetInt(StakeIsBackKey, MinuteIn(next + Interval() * (LIVES_MAX_AMOUNT - Amount())));
}

bool LivesInventoryItem::StakeIsBack() const {
  // INT_MAX stands in when nothing was stored, so the stake then doesn't count as back.
  return Amount() == LIVES_MAX_AMOUNT && MinuteIn({}) >= Engine::Preferences::GetInt(StakeIsBackKey, INT_MAX);
}

void LivesInventoryItem::ChangeBy(int delta, bool notify) {
  const int before = Amount();
  SetToAmount(WithinLives(std::int64_t{before} + delta));
  if (Amount() == LIVES_MAX_AMOUNT) {
    // A running timer is left alone on a further loss, so losing a second life doesn't restart the
    // wait for the first.
    RefreshLivesTimer->StopTimer();
  } else if (Amount() < before && !RefreshLivesTimer->IsRunning()) {
    StartDefaultTimer();
  }
  if (notify) InvokeOnItemAmountChanged();
}

void LivesInventoryItem::AddLifeToUser(int times, std::int64_t ticksLeft) {
  // The interval may have been shortened from afar while the period ran.
  if (Amount() < LIVES_MAX_AMOUNT) {
    // Turns time left into time elapsed: 20 of 30 minutes left means 10 have passed. If the
    // interval is now 15, the result would be -5 and is raised to 0.
    RefreshLivesOnLoadTimer(times, std::max<std::int64_t>(0, Interval().Ticks() - ticksLeft));
  }
}

// The next life comes one interval after the last, however late this is noticed.
void LivesInventoryItem::RefreshLivesOnLoadTimer(int times, std::int64_t ticksElapsed) {
  SetToAmount(WithinLives(std::int64_t{Amount()} + times));
  SaveOwnRecord();
  if (Amount() == LIVES_MAX_AMOUNT) {
    RefreshLivesTimer->StopTimer();
  } else {
    RefreshLivesTimer->StartTimer(Interval(), Engine::TimeSpan(ticksElapsed));
  }
  InvokeOnItemAmountChanged();  // listeners read the new period
}

void LivesInventoryItem::Save() {
  GameInventoryItem::Save();
  RefreshLivesTimer->Save();
}

void LivesInventoryItem::Load() {
  // The amount is loaded and clamped before the timer, because the timer's onLoad handler adds
  // lives to it.
  GameInventoryItem::Load();
  SetToAmount(WithinLives(Amount()));  // the designer's starting amount, too
  if (RefreshLivesTimer->Load() || Amount() >= LIVES_MAX_AMOUNT) return;
  StartDefaultTimer();
  ReportDamage("Loading lives timer with no save state but lives is less than 5.");
}

}  // namespace Metagame
