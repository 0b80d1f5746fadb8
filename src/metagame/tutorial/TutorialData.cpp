/*
 * Tells which tutorials are done and stores it. Each configured step has its own flag and record,
 * while the tutorials of items are kept by InventoryManager. Save writes all steps and then a
 * common mark, which Load reads first to decide whether flags are reset.
 */
#include "metagame/tutorial/TutorialData.h"

#include <algorithm>

#include "metagame/config/GameConfiguration.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/progress/UserData.h"
#include "metagame/tutorial/TutorialStep.h"

namespace Metagame {
namespace {

struct SavedTutorialMark {};  // that it is there says that the steps were saved
BOOST_DESCRIBE_STRUCT(SavedTutorialMark, (), ())

const std::vector<Engine::Record<TutorialStep>>& AllSteps() {
  return GameConfiguration::Get().TutorialStepsOfGame;
}

}  // namespace

bool TutorialData::IsTutorialCompleted() const {
  // Also true when no steps are configured.
  return std::ranges::all_of(AllSteps(), [](const auto& step) { return step->IsTutorialComplete; });
}

void TutorialData::CompleteStep(TutorialStep& step) {
  step.IsTutorialComplete = true;
  step.Save();
}

bool TutorialData::IsStepCompleted(const InventoryItemId& itemId) const {
  return _inventory.IsTutorialCompleteForItem(itemId);
}

bool TutorialData::IsStepCompletedOrExceedsConfiguredLevel(const InventoryItemId& itemId) const {
  // The comparison is strict: for a tutorial of level 5, index 5 isn't past it yet, index 6 is.
  return IsStepCompleted(itemId) ||
         _inventory.GetLevelToShowTutorialForItem(itemId) < _progression.CurrentLevelIndex();
}

void TutorialData::OnCompleteStepForInventoryItem(const InventoryItemId& itemId) {
  if (IsStepCompleted(itemId)) return;
  _inventory.SetItemTutorialToCompleted(itemId);
  Save();
}

void TutorialData::Save() {
  for (const auto& step : AllSteps())
    step->Save();
  // Written last, so that the mark isn't there before the steps' records.
  SavedRecords::Write(TutorialDataCacheKey, SavedTutorialMark());
}

// A step's own record counts with or without the mark: one that was just taught isn't taught again.
void TutorialData::Load() {
  const bool wereSaved = SavedRecords::Read<SavedTutorialMark>(TutorialDataCacheKey).has_value();
  for (const auto& step : AllSteps()) {
    // Must come before the step's Load, which keeps the present flag when it finds no record.
    if (!wereSaved) step->IsTutorialComplete = false;
    step->Load();
  }
}

void TutorialData::DebugCompleteAllTutorial() {
  for (const auto& step : AllSteps())
    CompleteStep(*step);
}

}  // namespace Metagame
