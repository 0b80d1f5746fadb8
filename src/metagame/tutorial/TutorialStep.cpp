/*
 * Stores the completion flag of a step and reads it back, wrapped in a small record.
 */
#include "metagame/tutorial/TutorialStep.h"

#include "metagame/progress/SavedRecords.h"

namespace Metagame {
namespace {

struct TutorialStepSaveData {
  bool IsTutorialComplete = false;
};
BOOST_DESCRIBE_STRUCT(TutorialStepSaveData, (), (IsTutorialComplete))

}  // namespace

void TutorialStep::Save() const {
  // The key comes from recordName, so steps of the same name would share one record.
  SavedRecords::Write(save_key(), TutorialStepSaveData{IsTutorialComplete});
}

void TutorialStep::Load() {
  if (const auto saved = SavedRecords::Read<TutorialStepSaveData>(save_key())) {
    IsTutorialComplete = saved->IsTutorialComplete;
  }
}

}  // namespace Metagame
