#pragma once

#include <vector>

#include "liveops/renovation/RenovationObject.h"
#include "presentation/audio/RenovateSound.h"

namespace LiveOps {

enum class SubStepAnimationCategory { Show = 0, ShowWithAnimation = 1, Hide = 2, HideWithAnimation = 3 };
enum class SubStepFinalState { Show = 0, Hide = 1 };

struct RenovationStepSubstep {
  SubStepAnimationCategory animationCategory = SubStepAnimationCategory::ShowWithAnimation;
  Engine::Ref<RenovationObjectBase> renovationObject;
  float delay = 0;  // after the one before it
  std::vector<Presentation::RenovateSound> soundsToPlay;
  SubStepFinalState finalStateOnShow = SubStepFinalState::Show, finalStateOnHide = SubStepFinalState::Hide;

  void Play() const;
  void BringToFinalState(bool show) const;
};

// Turns a place from its old look to the new one, for one step.
class RenovationStepObjectController final : public Engine::Component {
 public:
  int stepId = 0;  // 0: the untouched place
  float animationDuration = 0;
  std::vector<RenovationStepSubstep> renovationSubsteps;

  void Show(bool useAnimation);
  void Hide() { BringToFinalState(false); }

 private:
  void BringToFinalState(bool show);
  Engine::Routine ShowObjectsSequence();

  Engine::RoutineHandle _sequence;
};

}  // namespace LiveOps
