#pragma once

#include "engine/ui/Picture.h"
#include "screens/booster/BoosterToggles.h"

namespace Screens {

class TutorialBoosterArrow;

// Teaches a booster once it is unlocked: darkens all but its toggle, until the player has pressed that.
class BoosterTutorial final : public Engine::Component {
 public:
  static constexpr float FADE_IN_TUTORIAL_DURATION = 0.2f, BACKGROUND_ALPHA_FADE_IN = 0.85f;

  Engine::Ref<BoosterToggles> boosterToggles;
  Engine::Ref<Engine::Picture> tutorialBlackBackground;
  Engine::Ref<TutorialBoosterArrow> tutorialBoosterArrow;
  Engine::Ref<Engine::Rectangle> highlightParent;  // above the dark, exactly where `boosterToggles` is
  Engine::Ref<Engine::Rectangle> rectMessagePosition;

  void SetupTutorial();  // the first booster that is due, if any
  void ContinueTutorial();
  bool IsRunning() const { return bool(_taught); }

 private:
  void Start(BoosterSelectionToggle& toggle);
  void PutToggleBack();

  Engine::Ref<BoosterSelectionToggle> _taught;
};

}  // namespace Screens
