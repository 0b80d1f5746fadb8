#pragma once

#include <string>

#include "engine/base/Describe.h"

namespace Metagame {

// A designer record: one thing that is taught once.
struct TutorialStep {
  bool IsTutorialComplete = false;  // all that is saved
  int TutorialLevelWantsToBeShown = 0;
  std::string StepLocalizationString;

  std::string recordName;
  bool IsTutorialStepRunning = false;

  std::string save_key() const { return recordName + "_Tutorial_step"; }
  void Save() const;
  void Load();  // without a readable record it stays as it is
};
BOOST_DESCRIBE_STRUCT(TutorialStep, (),
                      (IsTutorialComplete, TutorialLevelWantsToBeShown, StepLocalizationString))

}  // namespace Metagame
