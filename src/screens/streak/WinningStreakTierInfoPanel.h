/*
 * Declares the info panel, which switches between a view for a finished streak and one for a
 * streak under way. One timer feeds the countdowns of both.
 */
#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/values/TimeSpan.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "metagame/time/BaseTimerController.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "screens/streak/StreakTierProgress.h"

namespace Screens {

// Where the streak stands: the way to the next crown, and how long its gifts last.
class WinningStreakTierInfoPanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  Engine::Ref<Engine::Button> closeButton;
  // The first shows once the last tier is done; the other two show until then.
  Engine::Ref<Engine::SceneObject> completedView, inProgressView, activeBoostersView;
  // Setup activates exactly one of them, by whether the timer runs.
  Engine::Ref<Engine::SceneObject> activeBoosterRunning, noActiveBooster;
  Engine::Ref<Engine::Label> timeRemainingTMP, activeBoosterTimeRemainingTMP;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> descriptionTMP;
  StreakTierProgress progress;
  Engine::ObjectTemplate debugPrefab;

  void OnCreate() override;
  void OnBackButtonPressed() override { closeButton->Click(); }
  void EnablePanel();

 private:
  void Setup();
  void ShowTime(Engine::TimeSpan left);
  // The arguments aren't needed, since Setup reads the timer and the rule again.
  void OnTimeOver(int /*timesPassed*/, std::int64_t /*ticksLeft*/) { Setup(); }
  void Close();

  // Null under another rule, which keeps EnablePanel from opening.
  Engine::Ref<Metagame::WinningStreakTierAndTimeBehaviour> _rule;
  Engine::Ref<Metagame::BaseTimerController> _timer;
};

}  // namespace Screens
