#pragma once

#include <map>
#include <string>

#include "engine/values/DateTime.h"
#include "liveops/cycle/CycleDataManager.h"
#include "liveops/renovation/RenovateTierSaveData.h"

namespace LiveOps {

struct DynamicLevelActivation;
struct RenovateProperties;

enum class RenovateState { LevelNotReached = 0, StartingOffset = 1, Active = 2, Cooldown = 3 };
BOOST_DESCRIBE_ENUM(RenovateState, LevelNotReached, StartingOffset, Active, Cooldown)

// What the renovation remembers: where the player's cycle stands, the period's theme, and its steps.
class RenovateDataManager final : public CycleDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "RENOVATE_SAVE_KEY";

  const RenovateProperties* properties = nullptr;  // a record: it lives as long as the run

  RenovateTierSaveData tierSave;
  int currentAnalyticsStep = 0;  // the highest claimed one

  void Load() override;

  // --- cycle and theme; the caller saves ---
  // The state is what the cycle says of that midnight. A theme lasts for one active run.
  RenovateState UpdateState(const DynamicLevelActivation& settings, Engine::DateTime currentDate);
  void EndTheme();  // its period is left, and the next gets another
  int GetDaysInSameState(Engine::DateTime currentDate) const;
  void PatchSetStateToCooldown(Engine::DateTime now);
  RenovateState GetState() const { return _state; }
  const std::string& GetSelectedEvent() const { return _selectedEvent; }
  void SetSelectedEvent(std::string theme) { _selectedEvent = std::move(theme); }
  const std::string& GetLastSelectedEvent() const { return _lastSelectedEvent; }
  int GetLastEventIndex() const { return _lastEventIndex; }
  void SetLastEventIndex(int index) { _lastEventIndex = index; }

  // --- steps, by their types ---
  RenovateTierStepSaveData GetStepData(int step) { return StepOf(step); }  // makes a missing one
  int GetAmountOfStep(int step) const;
  void IncreaseStepAmount(int step, int amount);  // never beyond what the step requires
  void SetStepAsClaimed(int step);
  void SetTierData(RenovateTierSaveData tierData);
  void SetTier(int tierNumber) { tierSave.tierNumber = tierNumber; }  // the caller saves
  void IncreaseTier() { Set(tierSave.tierNumber, tierSave.tierNumber + 1); }

  // --- what a step showed before its latest tokens came; not saved ---
  int GetPreviousAmountOfStep(int step) const;
  void SyncTierDataWithPrevStepAmount() { _stepIndexWithPreviousAmount.clear(); }
  void SyncStepPreviousAmountWithCurrentAmount(int step) { _stepIndexWithPreviousAmount.erase(step); }

  // --- for testers ---
  void AddFive();
  void CompleteSteps();

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;
  void ForgetProgress() override;  // the theme stays

 private:
  RenovateTierStepSaveData& StepOf(int step);

  std::map<int, int> _stepIndexWithPreviousAmount;  // only those that have got tokens since
  RenovateState _state = RenovateState::LevelNotReached;
  std::int64_t _dateStateUpdated = 0;
  int _lastEventIndex = 0;  // how many themes have been picked
  std::string _selectedEvent, _lastSelectedEvent;
};

}  // namespace LiveOps
