/*
 * Keeps track of which tutorial steps were seen, in two ways: a flag on each configured step, and
 * a per-item mark that the inventory holds. Save writes all steps and then a shared mark under
 * TutorialDataCacheKey, and Load looks for that mark to decide whether the flags start from false.
 */
#include "screens/tutorial/TutorialData.h"

#include <algorithm>

#include "metagame/config/GameConfiguration.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/progress/UserData.h"
#include "screens/tutorial/TutorialStep.h"

namespace Screens {
namespace {

struct SavedTutorialMark {};  // that it is there says that the steps were saved
BOOST_DESCRIBE_STRUCT(SavedTutorialMark, (), ())

const std::vector<Engine::Record<TutorialStep>>& AllSteps() {
  return Metagame::GameConfiguration::Get().TutorialStepsOfGame;
}

}  // namespace

// With no steps configured this is true, as all_of is for an empty list.
bool TutorialData::IsTutorialCompleted() const {
  return std::ranges::all_of(AllSteps(), [](const auto& step) { return step->IsTutorialComplete; });
}

void TutorialData::CompleteStep(TutorialStep& step) {
  step.IsTutorialComplete = true;
  step.Save();
}

bool TutorialData::IsStepCompleted(const Metagame::InventoryItemId& itemId) const {
  return _inventory.IsTutorialCompleteForItem(itemId);
}

// The level comparison is strict: a step set for level 5 is still open at index 5 and counts as
// passed from 6.
bool TutorialData::IsStepCompletedOrExceedsConfiguredLevel(const Metagame::InventoryItemId& itemId) const {
  return IsStepCompleted(itemId) ||
         _inventory.GetLevelToShowTutorialForItem(itemId) < _progression.CurrentLevelIndex();
}

void TutorialData::OnCompleteStepForInventoryItem(const Metagame::InventoryItemId& itemId) {
  if (IsStepCompleted(itemId)) return;
  _inventory.SetItemTutorialToCompleted(itemId);
  Save();
}

void TutorialData::Save() {
  for (const auto& step : AllSteps())
    step->Save();
  Metagame::SavedRecords::Write(TutorialDataCacheKey, SavedTutorialMark());
}

// A step's own record counts with or without the mark: one that was just taught isn't taught again.
void TutorialData::Load() {
  const bool wereSaved = Metagame::SavedRecords::Read<SavedTutorialMark>(TutorialDataCacheKey).has_value();
  for (const auto& step : AllSteps()) {
    // The flag is cleared before the step loads, so that the clearing can't overwrite what the
    // load brings.
    if (!wereSaved) step->IsTutorialComplete = false;
    step->Load();
  }
}

void TutorialData::DebugCompleteAllTutorial() {
  for (const auto& step : AllSteps())
    CompleteStep(*step);
}

}  // namespace Screens
