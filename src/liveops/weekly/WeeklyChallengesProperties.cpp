/*
 * Looks up the theme of a week and the reward of a tier in the configured lists, checks that the
 * themes exist as records, and logs the week number. Both lookups go through EntryOrFirst and
 * return references into the lists, which hold only as long as those stay unchanged.
 */
#include "liveops/weekly/WeeklyChallengesProperties.h"

#include <set>

#include "engine/storage/Records.h"
#include "framework/Debug.h"
#include "liveops/weekly/WeeklyChallengeContent.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

namespace {

template <class T>
const T& EntryOrFirst(const std::vector<T>& list, int index) {
  // Entry 0 stands in for an index outside the list, but at(0) still throws std::out_of_range when
  // the list is empty.
  return list.at(index >= 0 && index < std::ssize(list) ? static_cast<std::size_t>(index) : 0);
}

}  // namespace

const std::string& WeeklyChallengesProperties::GetCurrentWeeklyChallenge(int weekIndex) const {
  // Week 1 gives entry 0; with 52 themes, week 53 becomes index 52 and falls back to the first.
  return EntryOrFirst(weeklyChallengesThemes, weekIndex - 1);
}

const WeeklyChallengeReward& WeeklyChallengesProperties::GetTierReward(int tier) const {
  return EntryOrFirst(rewardsIndexedByTier, tier);
}

// The themes themselves are read when their week comes. Few serve the whole year, so each is looked up once.
void WeeklyChallengesProperties::Check() const {
  DateChallengeProperties::Check();
  for (const std::string& theme : std::set(weeklyChallengesThemes.begin(), weeklyChallengesThemes.end())) {
    if (!Engine::Records::Exists<WeeklyChallengeContent>(theme))
      Quillon::Debug::LogError(challengeName + ": no theme of a week is called \"" + theme + "\"");
  }
}

void WeeklyChallengesProperties::LogCurrentWeekNumber() {
  const Engine::DateTime now = Metagame::AppTime::Get().CurrentDateTime();
  Quillon::Debug::Log(
      std::to_string(now.WeekOfYear(Engine::WeekRule::FirstFullWeek, Engine::DayOfWeek::Friday)));
}

}  // namespace LiveOps
