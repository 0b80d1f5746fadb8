/*
 * Declares a tester's menu with a dropdown for the theme and a list of rows, each with a pair of
 * buttons for one step. A row is handed its step and a callback in Setup; of the step it has a
 * field for the type alone, not for the token count.
 */
#pragma once

#include <vector>

#include "engine/ui/Dropdown.h"
#include "engine/ui/Picture.h"
#include "liveops/renovation/RenovateTierSaveData.h"
#include "liveops/views/ChallengeDevMenu.h"

namespace LiveOps {

// A tester's row for one step: a token more or less.
class RenovateStepDevButton final : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> collectableImage;
  Engine::Ref<Engine::Label> stepTitle, activeStep;
  Engine::Ref<Engine::Button> increaseButton, decreaseButton;

  void Setup(const RenovateTierStepSaveData& step, Engine::Callback<> onClick);
  void OnCreate() override;

 private:
  void Change(int amount);

  int _stepType = 0;
  Engine::Callback<> _onClick;
};

class RenovateDevMenu final : public ChallengeDevMenu {
 public:
  Engine::Ref<Engine::Dropdown> themeDropdown;
  std::vector<Engine::Ref<RenovateStepDevButton>> steps;

 protected:
  void OnInitialize() override;
  void OnBeforeOpen() override;

 private:
  void ReloadDevButtons();
  void ChangeTheme();
};

}  // namespace LiveOps
