/*
 * Keeps the records of periods that were left in a list beside the present record. PutAside moves
 * the present record there, FindAside looks one up without changing anything, and BringBack makes
 * it the present one and takes it off the list. KeepCopy and DropCopy use the same list while the
 * period goes on.
 */
#include <algorithm>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/storage/Preferences.h"
#include "liveops/ChallengeDataManager.h"
#include "liveops/SavedFields.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/time/AppTime.h"

// A wrong clock leads into another period and, once it is right, back again.
namespace LiveOps {

using Engine::Preferences;
using Metagame::SavedRecords;

namespace {

struct LeftPeriod {
  std::int64_t end = 0, leftAt = 0;  // the second in UTC
  std::string record;
};
BOOST_DESCRIBE_STRUCT(LeftPeriod, (), (end, leftAt, record))

struct LeftPeriods {
  std::vector<LeftPeriod> periods;  // the latest last
  std::vector<std::int64_t> also;   // ends of others that the present record is of, too

  static std::int64_t Now() { return Metagame::AppTime::Get().CurrentMoment().Ticks(); }
  static std::string KeyOf(const std::string& recordKey) { return recordKey + "_LEFT"; }

  static LeftPeriods Read(const std::string& recordKey) {
    constexpr int Most = 3;
    auto left = SavedRecords::Read<LeftPeriods>(KeyOf(recordKey)).value_or(LeftPeriods());
    // With 5 stored, tooMany is 2 and the two oldest go; with 2 stored it is 0, not -1. Writers
    // may exceed the limit, since the next Read trims.
    const auto tooMany = std::max<std::ptrdiff_t>(0, std::ssize(left.periods) - Most);
    left.periods.erase(left.periods.begin(), left.periods.begin() + tooMany);
    KeepAtMost(left.also, Most);
    return left;
  }
  void Write(const std::string& recordKey) const { SavedRecords::Write(KeyOf(recordKey), *this); }
  void Forget(std::int64_t end) {
    std::erase_if(periods, [end](const LeftPeriod& period) { return period.end == end; });
  }
};
BOOST_DESCRIBE_STRUCT(LeftPeriods, (), (periods, also))

}  // namespace

bool ChallengeDataManager::IsOf(const EventWindow& window) const {
  return !HasPeriods() || window.Owns(eventEndTime) ||
         std::ranges::any_of(LeftPeriods::Read(SaveKey()).also,
                             [&](std::int64_t end) { return window.Owns(end); });
}

void ChallengeDataManager::PutAside() {
  if (eventEndTime == 0) return;
  // Comes first, for the loop takes the record from Preferences and not from the fields.
  Save();
  LeftPeriods left = LeftPeriods::Read(SaveKey());
  left.also.push_back(eventEndTime);
  // The same record goes in once for each end: with 10 and 20 in also and 30 as eventEndTime there
  // are three entries, 30 the last. Forget leaves no second entry for an end.
  for (const std::int64_t end : std::exchange(left.also, {})) {
    left.Forget(end);
    left.periods.push_back({end, LeftPeriods::Now(), Preferences::GetString(SaveKey())});
  }
  left.Write(SaveKey());
  SetEventEndTime(0);
}

std::optional<std::string> ChallengeDataManager::FindAside(const EventWindow& window) const {
  const std::vector<LeftPeriod> periods = LeftPeriods::Read(SaveKey()).periods;
  const bool leadsOn = !IsOf(window) && window.end.Ticks() >= eventEndTime;
  // If the last period was left at 500 and it is now 400, the clock has gone back, and an earlier
  // window may get its record too.
  const bool clockWentBack = !periods.empty() && LeftPeriods::Now() < periods.back().leftAt;
  if (!leadsOn && !clockWentBack) return std::nullopt;
  for (const LeftPeriod& period : periods) {
    if (window.Owns(period.end)) return period.record;
  }
  return std::nullopt;
}

void ChallengeDataManager::BringBack(const EventWindow& window, const std::string& aside) {
  // Overwrites the present record, so one that is to survive must be put aside before.
  Preferences::SetString(SaveKey(), aside);
  Load();
  LeftPeriods left = LeftPeriods::Read(SaveKey());
  std::erase_if(left.periods, [&](const LeftPeriod& period) { return window.Owns(period.end); });
  left.Write(SaveKey());
}

void ChallengeDataManager::TakeAlong() {
  LeftPeriods left = LeftPeriods::Read(SaveKey());
  left.also.push_back(eventEndTime);
  left.Write(SaveKey());
}

void ChallengeDataManager::KeepCopy() {
  // PutAside sets eventEndTime to 0, so the end is remembered and set again afterwards.
  const std::int64_t end = eventEndTime;
  PutAside();
  SetEventEndTime(end);
}

void ChallengeDataManager::DropCopy() {
  LeftPeriods left = LeftPeriods::Read(SaveKey());
  left.Forget(eventEndTime);
  left.Write(SaveKey());
}

}  // namespace LiveOps
