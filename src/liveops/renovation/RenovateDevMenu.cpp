/*
 * Lets testers change the tokens of single steps, move tiers, fill steps, reset and choose a
 * theme. Its buttons call the controller, which changes the data and refreshes the views, and then
 * the menu rebuilds its rows or closes. Each row holds a copy of its step's values, so it has to
 * be set up again after a change.
 */
#include "liveops/renovation/RenovateDevMenu.h"

#include "engine/values/Format.h"
#include "liveops/renovation/RenovateController.h"

namespace LiveOps {

void RenovateStepDevButton::OnCreate() {
  increaseButton->onClick.Add(this, [this] { Change(1); });
  decreaseButton->onClick.Add(this, [this] { Change(-1); });
}

void RenovateStepDevButton::Setup(const RenovateTierStepSaveData& step, Engine::Callback<> onClick) {
  _stepType = step.stepType;
  _onClick = std::move(onClick);
  stepTitle->text = Engine::Text::Format("Step {0}", step.stepType);
  activeStep->text = Engine::Text::Format("{0}/{1}", step.currentAmount, step.requiredAmount);
  collectableImage->image = RenovateController::Get()->Content().GetSprite(step.stepType);
}

void RenovateStepDevButton::Change(int amount) {
  RenovateController& renovation = *RenovateController::Get();
  const RenovateTierStepSaveData step = renovation.Data().GetStepData(_stepType);
  // Claimed steps stay as they are. IncreaseStepAmount caps only at the required amount, so going
  // below zero is stopped here.
  if (step.claimed || (amount > 0 ? step.IsFull() : step.currentAmount == 0)) return;
  renovation.Data().IncreaseStepAmount(_stepType, amount);
  renovation.ResetRenovateView();
  // Runs a copy, because the callback leads back to Setup, which replaces _onClick while the call
  // is still under way.
  Engine::Callback<>{_onClick}();  // it sets this row up anew
}

void RenovateDevMenu::OnInitialize() {
  AddButton("Change theme", [this] { ChangeTheme(); });
  AddButton("Increase tier", [this] {
    GetController<RenovateController>()->DebugMoveToNextTier();
    Close();
  });
  AddButton("Add five", [this] {
    GetController<RenovateController>()->AddFive();
    ReloadDevButtons();
  });
  AddButton("Complete all steps", [this] {
    GetController<RenovateController>()->CompleteAllSteps();
    ReloadDevButtons();
  });
  AddButton("Reset", [this] {
    Controller->CloseAllPanels(true);
    Controller->DevelopmentReset();
    Close();
  });
}

void RenovateDevMenu::OnBeforeOpen() {
  ReloadDevButtons();
  const std::vector<std::string>& themes = GetProperties<RenovateProperties>()->renovateEvents.normalEvents;
  const auto selected =
      std::ranges::find(themes, GetController<RenovateController>()->Data().GetSelectedEvent());
  themeDropdown->options = themes;
  // A theme that is not in the list, or none between periods, shows the first entry. Setting it
  // without notice keeps this from passing for a tester's choice.
  themeDropdown->SetValueWithoutNotice(
      selected == themes.end() ? 0 : static_cast<int>(selected - themes.begin()));
}

void RenovateDevMenu::ReloadDevButtons() {
  const std::vector<RenovateTierStepSaveData> open = GetController<RenovateController>()->StepsOfTier();
  for (std::size_t row = 0; row < steps.size(); ++row) {
    // The number of rows is fixed: spare ones are hidden, and steps beyond the last row are not
    // listed.
    steps[row]->Object().SetActive(row < open.size());
    if (row < open.size()) steps[row]->Setup(open[row], {this, &RenovateDevMenu::ReloadDevButtons});
  }
}

void RenovateDevMenu::ChangeTheme() {
  if (themeDropdown->options.empty()) return;
  RenovateController& renovation = *GetController<RenovateController>();
  renovation.Data().SetLastEventIndex(themeDropdown->Value());
  // FollowCycle picks a theme only when none is selected, so this choice holds for as long as the
  // run stays active.
  renovation.Data().SetSelectedEvent(
      themeDropdown->options.at(static_cast<std::size_t>(themeDropdown->Value())));
  Close();
  renovation.CloseAllPanels(true);
  renovation.ForceUpdateDates();
}

}  // namespace LiveOps
