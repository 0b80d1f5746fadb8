/*
 * Keeps the saved progress of the renovation and the rules for changing it. UpdateState turns the
 * date into a state and ends the theme when a run is over; the controller then picks the next
 * theme and saves. Step records are made when first asked for and found by their type. Beside them
 * lies an unsaved map of the amounts before the latest tokens, from which a view can show growth.
 */
#include "liveops/renovation/RenovateDataManager.h"

#include <algorithm>
#include <utility>

#include "framework/Debug.h"
#include "liveops/SavedFields.h"
#include "liveops/renovation/RenovateProperties.h"

namespace LiveOps {

using Engine::DateTime;

void RenovateDataManager::Describe(SavedFields& fields) {
  DescribePeriod(fields)
      .Add("TierSave", tierSave)
      .Add("CurrentAnalyticsStep", currentAnalyticsStep)
      .Add("ProperActivationDate", properActivationDate)
      .Add("EventActivated", eventActivated)
      .AddCount("AmountOfTimesActivated", amountOfTimesActivated)
      .Add("RenovateState", _state)
      .AddTicks("DateStateUpdated", _dateStateUpdated)
      .AddCount("LastEventIndex", _lastEventIndex)
      .Add("SelectedEvent", _selectedEvent)
      .Add("LastSelectedEvent", _lastSelectedEvent);
}

void RenovateDataManager::Load() {
  // The remembered amounts belong to the progress that loading replaces.
  SyncTierDataWithPrevStepAmount();
  CycleDataManager::Load();
  // These are counted on from.
  constexpr int Most = 1'000'000;
  // The bound leaves room for adding: a saved 2147483647 would overflow at the next increase, and
  // becomes 1000000 here.
  tierSave.tierNumber = std::clamp(tierSave.tierNumber, 0, Most);
  for (RenovateTierStepSaveData& step : tierSave.stepData)
    step.currentAmount = std::clamp(step.currentAmount, 0, Most);
  // Lookups stop at the first record of a type, so a second one would never receive tokens or a
  // claim.
  KeepFirstOfEach(tierSave.stepData, &RenovateTierStepSaveData::stepType);
}

void RenovateDataManager::ForgetProgress() {
  currentAnalyticsStep = -1;
  tierSave = {};
  SyncTierDataWithPrevStepAmount();
}

// --- cycle and theme ---

RenovateState RenovateDataManager::UpdateState(const DynamicLevelActivation& settings, DateTime currentDate) {
  using enum RenovateState;
  const EventWindow run =
      settings.WindowOn(currentDate, CycleStart(currentDate, settings.GetCycleLengthDays()));
  // For a run that starts on the 10th and ends on the 17th, the 8th is StartingOffset, the 12th
  // Active and the 20th Cooldown.
  const RenovateState next = currentDate < run.start  ? StartingOffset
                             : run.Holds(currentDate) ? Active
                                                      : Cooldown;
  // Catches a player who was away through the whole cooldown. Stamped on the 12th and back on the
  // 31st, in a run from the 30th, the state is Active both times, yet the theme must change.
  const bool isLaterRun = next == Active && _dateStateUpdated < run.start.Ticks();
  if (next == _state && !isLaterRun) return _state;

  EndTheme();
  _dateStateUpdated = currentDate.Ticks();
  // After EndTheme, which may itself have set the state to Cooldown.
  return _state = next;
}

void RenovateDataManager::EndTheme() {
  // Without this, a second call would overwrite the last theme's name with an empty one.
  if (_selectedEvent.empty()) return;
  _lastSelectedEvent = std::exchange(_selectedEvent, {});
  // Leaves Active, so the next UpdateState within a run sees a change and stamps the date anew.
  _state = RenovateState::Cooldown;
}

int RenovateDataManager::GetDaysInSameState(DateTime currentDate) const {
  return (currentDate - DateTime(_dateStateUpdated)).Days();
}

void RenovateDataManager::PatchSetStateToCooldown(DateTime now) {
  Quillon::Debug::Log("Patch State");
  _state = RenovateState::Cooldown;
  _dateStateUpdated = now.Date().Ticks();
}

// --- steps ---

RenovateTierStepSaveData& RenovateDataManager::StepOf(int step) {
  const auto found = std::ranges::find(tierSave.stepData, step, &RenovateTierStepSaveData::stepType);
  if (found != tierSave.stepData.end()) return *found;
  const int required =
      step == RenovateProperties::OpeningStep ? 0 : properties->GetStepBasedOnStepIndex(step).RequiredAmount;
  tierSave.stepData.push_back({.stepType = step, .requiredAmount = required});
  Save();
  // The reference points into the vector: asking for another new step can move the records and
  // leave it dangling.
  return tierSave.stepData.back();
}

int RenovateDataManager::GetAmountOfStep(int step) const {
  const auto found = std::ranges::find(tierSave.stepData, step, &RenovateTierStepSaveData::stepType);
  return found == tierSave.stepData.end() ? 0 : found->currentAmount;
}

int RenovateDataManager::GetPreviousAmountOfStep(int step) const {
  const auto found = _stepIndexWithPreviousAmount.find(step);
  // A step without new tokens falls back to its current amount, and so shows no growth.
  return found == _stepIndexWithPreviousAmount.end() ? GetAmountOfStep(step) : found->second;
}

void RenovateDataManager::IncreaseStepAmount(int step, int amount) {
  RenovateTierStepSaveData& data = StepOf(step);
  // Noted before the change. A step at 8 of 10 that gets 5 remembers 8 and stops at 10; the
  // surplus is dropped.
  if (amount > 0) _stepIndexWithPreviousAmount[step] = data.currentAmount;
  data.currentAmount = std::min(data.currentAmount + amount, data.requiredAmount);
  if (data.IsClaimable()) forceOpenView = true;
  Save();
}

void RenovateDataManager::SetStepAsClaimed(int step) {
  // Does not go through StepOf, which would quietly make the missing record.
  const auto found = std::ranges::find(tierSave.stepData, step, &RenovateTierStepSaveData::stepType);
  if (found == tierSave.stepData.end())
    throw Engine::Error("how are you claiming when it doesn't exist yet, INVESTIGATE");
  Set(found->claimed, true);
}

void RenovateDataManager::SetTierData(RenovateTierSaveData tierData) {
  SyncTierDataWithPrevStepAmount();
  Set(tierSave, std::move(tierData));
}

// --- for testers ---

void RenovateDataManager::AddFive() {
  for (RenovateTierStepSaveData& step : tierSave.stepData)
    step.currentAmount = std::min(step.currentAmount + 5, step.requiredAmount);
  SyncTierDataWithPrevStepAmount();
  Save();
}

void RenovateDataManager::CompleteSteps() {
  // Fills the steps but does not claim them, so claims and rewards still take their usual way.
  for (RenovateTierStepSaveData& step : tierSave.stepData)
    step.currentAmount = step.requiredAmount;
  Save();
}

}  // namespace LiveOps
