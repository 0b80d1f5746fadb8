#pragma once

#include "debug/floating/DebugFloatingPage.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

namespace Play {

// For testers: which board the level plays, a vibration to try out, and the grid in the log.
class DebugFloatingRUV final : public DebugMenu::DebugFloatingPage {
 public:
  Engine::Ref<Engine::Label> txtDebug, txtDuration, txtIntensity, txtSharpness;
  Engine::Ref<Engine::Slider> durationScrollbar, intensityScrollbar, sharpnessScrollbar;  // from 0 to 1
  Engine::Ref<Engine::Button> btnVibrate, btnLogGridManager;

  float DurationInSeconds() const { return durationScrollbar->Value() * 5; }

 protected:
  void Setup() override;
  void UpdateView() override;

 private:
  void OnLevelOpening();
  void Vibrate();
  void LogGridManager();
};

}  // namespace Play
