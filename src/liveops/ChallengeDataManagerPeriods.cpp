#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/base/Errors.h"
#include "engine/storage/Preferences.h"
#include "liveops/ChallengeDataManager.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/time/AppTime.h"

// Each period has one record. The present one stands under the event's key, and here are the last others: a
// wrong clock leads into another period and, once it is right, back again.
namespace LiveOps {

using Engine::Preferences;
using Metagame::SavedRecords;

namespace {

// What a record doesn't say of itself.
struct Notes {
  std::vector<std::int64_t> also;  // ends of the other periods that it is of
  std::string copy;                // from before the calendar ended something in it
  std::int64_t copiedAt = 0;       // in UTC
};
BOOST_DESCRIBE_STRUCT(Notes, (), (also, copy, copiedAt))

struct LeftPeriod : Notes {
  std::int64_t end = 0;
  std::string record;
  bool endIsToShow = false;
};
BOOST_DESCRIBE_STRUCT(LeftPeriod, (Notes), (end, record, endIsToShow))

struct LeftPeriods : Notes {        // on the present record
  std::vector<LeftPeriod> periods;  // the latest last

  static std::string KeyOf(const std::string& recordKey) { return recordKey + "_LEFT"; }
  static LeftPeriods Read(const std::string& recordKey) {
    return SavedRecords::Read<LeftPeriods>(KeyOf(recordKey)).value_or(LeftPeriods());
  }
  void Write(const std::string& recordKey) const { SavedRecords::Write(KeyOf(recordKey), *this); }
};
BOOST_DESCRIBE_STRUCT(LeftPeriods, (Notes), (periods))

bool IsAnyOf(const EventWindow& window, const std::vector<std::int64_t>& ends) {
  return std::ranges::any_of(ends, [&](std::int64_t end) { return window.Owns(end); });
}

auto FindIn(std::vector<LeftPeriod>& periods, const EventWindow& window) {
  return std::ranges::find_if(periods, [&](const LeftPeriod& period) {
    return window.Owns(period.end) || IsAnyOf(window, period.also);
  });
}

// The list forgets its first.
template <class T>
void AddAsLast(std::vector<T>& list, T one) {
  constexpr std::ptrdiff_t Most = 4;
  list.push_back(std::move(one));
  list.erase(list.begin(), list.end() - std::min(Most, std::ssize(list)));
}

std::int64_t Moment() {
  return Metagame::AppTime::Get().CurrentMoment().Ticks();
}

}  // namespace

bool ChallengeDataManager::IsOf(const EventWindow& window) const {
  return !HasPeriods() || window.Owns(eventEndTime) || IsAnyOf(window, LeftPeriods::Read(SaveKey()).also);
}

bool ChallengeDataManager::HasLeft(const EventWindow& window) const {
  auto periods = LeftPeriods::Read(SaveKey()).periods;
  return FindIn(periods, window) != periods.end();
}

void ChallengeDataManager::PutAside(bool endIsToShow) {
  if (eventEndTime == 0) return;
  Save();
  LeftPeriods left = LeftPeriods::Read(SaveKey());
  // An earlier release has kept copies among them.
  std::erase_if(left.periods, [this](const LeftPeriod& period) { return period.end == eventEndTime; });
  Notes& notes = left;
  AddAsLast(left.periods,
            {std::exchange(notes, {}), eventEndTime, Preferences::GetString(SaveKey()), endIsToShow});
  left.Write(SaveKey());
  SetEventEndTime(0);
}

void ChallengeDataManager::AddAside(std::int64_t end, std::string record) {
  LeftPeriods left = LeftPeriods::Read(SaveKey());
  AddAsLast(left.periods, {{}, end, std::move(record)});
  left.Write(SaveKey());
}

// The present one has been put aside.
template <class Find>
bool ChallengeDataManager::ReturnToOne(Find find) {
  LeftPeriods left = LeftPeriods::Read(SaveKey());
  const auto found = find(left.periods);
  if (found == left.periods.end()) return false;
  Preferences::SetString(SaveKey(), found->record);
  static_cast<Notes&>(left) = std::move(*found);
  left.periods.erase(found);
  left.Write(SaveKey());
  Load();
  return true;
}

bool ChallengeDataManager::ReturnTo(const EventWindow& window) {
  return ReturnToOne([&](auto& periods) { return FindIn(periods, window); });
}

bool ChallengeDataManager::ReturnToUnseenEnd(Engine::DateTime now) {
  return ReturnToOne([&](auto& periods) {
    return std::ranges::find_if(
        periods, [&](const LeftPeriod& period) { return period.endIsToShow && period.end <= now.Ticks(); });
  });
}

bool ChallengeDataManager::ActIn(const EventWindow& window, const std::function<void()>& act) {
  LeftPeriods left = LeftPeriods::Read(SaveKey());
  const auto found = FindIn(left.periods, window);
  if (found == left.periods.end()) return false;
  Save();
  const auto read = [this](const std::string& record) {
    Preferences::SetString(SaveKey(), record);
    Load();
  };
  const Engine::Finally back([&, present = Preferences::GetString(SaveKey())] { read(present); });
  read(found->record);
  act();
  found->record = Preferences::GetString(SaveKey());
  left.Write(SaveKey());
  return true;
}

// Whoever comes back to a period that is known by another end has it there as well. One in which the player
// hasn't met the event is new when its time comes.
void ChallengeDataManager::GoOnUntil(std::int64_t end) {
  if (HasPeriods() && eventEndTime != 0 && HasBegun()) {
    LeftPeriods left = LeftPeriods::Read(SaveKey());
    std::erase(left.also, eventEndTime);
    AddAsLast(left.also, eventEndTime);
    left.Write(SaveKey());
  }
  SetEventEndTime(end);
}

void ChallengeDataManager::KeepCopy() {
  Save();
  LeftPeriods left = LeftPeriods::Read(SaveKey());
  left.copy = Preferences::GetString(SaveKey());
  left.copiedAt = Moment();
  left.Write(SaveKey());
}

void ChallengeDataManager::DropCopy() {
  LeftPeriods left = LeftPeriods::Read(SaveKey());
  if (std::exchange(left.copy, {}).empty()) return;
  left.Write(SaveKey());
}

void ChallengeDataManager::TakeCopyIfEarlier() {
  LeftPeriods left = LeftPeriods::Read(SaveKey());
  if (left.copy.empty() || Moment() >= left.copiedAt) return;
  Preferences::SetString(SaveKey(), std::exchange(left.copy, {}));
  left.Write(SaveKey());
  Load();
}

}  // namespace LiveOps
