#pragma once

#include <vector>

#include "engine/flow/Task.h"
#include "engine/ui/Button.h"

namespace Screens {

class LevelBadgeView;
class PlayButtonText;

// The one control that starts a level, as the home and the results screen know it.
class APlayButton : public Engine::Component {
 public:
  Engine::Ref<PlayButtonText> playButtonText;
  int overrideSiblingIndex = -1;  // below 0: it stays where it was made
  Engine::Ref<LevelBadgeView> levelBadge;
  Engine::Ref<Engine::Button> playButton;
  std::vector<Engine::Ref<Engine::Rectangle>> boundaries;  // the columns of events keep out of these
  Engine::Ref<Engine::SceneObject> rewardAnimationParticles;

  const std::vector<Engine::Ref<Engine::Rectangle>>& Boundaries() const { return boundaries; }
  Engine::SceneObject& RewardAnimationParticles() const {
    return *rewardAnimationParticles;
  }  // rewards land here

  virtual void Initialize(Engine::Callback<> onPressPlay);
  virtual void SetupBeforeShow();
  virtual Engine::Task<void> AnimationAfterShow() { return Engine::Task<void>::Finished(); }
  void SetInteractable(bool interactable) { playButton->SetInteractable(interactable); }
};

}  // namespace Screens
