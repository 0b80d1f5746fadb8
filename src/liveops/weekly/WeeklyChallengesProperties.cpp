#include "liveops/weekly/WeeklyChallengesProperties.h"

#include "framework/Debug.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

namespace {

template <class T>
const T& EntryOrFirst(const std::vector<T>& list, int index) {
  return list.at(index >= 0 && index < std::ssize(list) ? static_cast<std::size_t>(index) : 0);
}

}  // namespace

const std::string& WeeklyChallengesProperties::GetCurrentWeeklyChallenge(int weekIndex) const {
  return EntryOrFirst(weeklyChallengesThemes, weekIndex - 1);
}

const WeeklyChallengeReward& WeeklyChallengesProperties::GetTierReward(int tier) const {
  return EntryOrFirst(rewardsIndexedByTier, tier);
}

void WeeklyChallengesProperties::LogCurrentWeekNumber() {
  const Engine::DateTime now = Metagame::AppTime::Get().CurrentDateTime();
  Quillon::Debug::Log(
      std::to_string(now.WeekOfYear(Engine::WeekRule::FirstFullWeek, Engine::DayOfWeek::Friday)));
}

}  // namespace LiveOps
