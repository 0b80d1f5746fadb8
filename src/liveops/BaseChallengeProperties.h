#pragma once

#include <string>
#include <vector>

#include "liveops/schedule/EventWindow.h"
#include "metagame/config/ListedProperties.h"
#include "metagame/segmentation/ChallengeCategory.h"
#include "presentation/shared/ChallengeButtonPlacement.h"

namespace LiveOps {

// The designer record of an event. One that takes remote values is a Metagame::IRemoteConfigurable too.
struct BaseChallengeProperties : Metagame::ListedChallenge {
  Metagame::ChallengeCategory challengeCategory = Metagame::ChallengeCategory::DAILY_REWARD;
  std::string challengeName;  // in logs
  bool isEnabled = false;
  bool requireInternet = false;
  int minimumLevel = 0;
  bool showAsLockedUnderMinLevel = false;

  Engine::ObjectTemplate homeButtonPrefab;  // both may be empty
  Presentation::ChallengeHomeButtonPlacement homeButtonPlacement{};
  int homeButtonPriority = 0;  // the smaller stands higher in its column
  Engine::ObjectTemplate resultsButtonPrefab;
  Presentation::ChallengeResultsButtonPlacement resultsButtonPlacement{};
  int resultsButtonPriority = 0;

  void UpdateStartingLevelFromRemoteConfig(int startingLevel) { minimumLevel = startingLevel; }
  bool HasRemoteValue(const std::string& key) const;  // a key without one is reported
  // Without a value the level stays.
  void TakeMinimumLevelFromRemote(const std::string& key);

 protected:
  // Reports one that can't run as it is written.
  void CheckWindow(const DateHandler& settings, WeekShift shift) const;
};
BOOST_DESCRIBE_STRUCT(BaseChallengeProperties, (Metagame::ListedChallenge),
                      (challengeCategory, challengeName, isEnabled, requireInternet, minimumLevel,
                       showAsLockedUnderMinLevel, homeButtonPrefab, homeButtonPlacement, homeButtonPriority,
                       resultsButtonPrefab, resultsButtonPlacement, resultsButtonPriority))

// One window a week.
struct DateChallengeProperties : BaseChallengeProperties {
  Engine::DayOfWeek activationDay = Engine::DayOfWeek::Sunday;
  int activationTimeHour = 0, minimumStartHours = 0, durationHours = 0;

  LiveOps::DateHandler DateHandler() const {
    return {activationDay, activationTimeHour, minimumStartHours, durationHours};
  }
  void Check() const { CheckWindow(DateHandler(), WeekShift::OnSunday); }
};
BOOST_DESCRIBE_STRUCT(DateChallengeProperties, (BaseChallengeProperties),
                      (activationDay, activationTimeHour, minimumStartHours, durationHours))

struct MultipleDateChallengeProperties : BaseChallengeProperties {
  std::vector<DateHandler> dateSettings;

  void Check(WeekShift shift = WeekShift::None) const {
    for (const DateHandler& settings : dateSettings)
      CheckWindow(settings, shift);
  }
};
BOOST_DESCRIBE_STRUCT(MultipleDateChallengeProperties, (BaseChallengeProperties), (dateSettings))

struct MonthlyChallengeProperties : BaseChallengeProperties {
  int activationDayOfMonth = 0, activationTimeHour = 0;
};
BOOST_DESCRIBE_STRUCT(MonthlyChallengeProperties, (BaseChallengeProperties),
                      (activationDayOfMonth, activationTimeHour))

}  // namespace LiveOps
