#pragma once

#include "engine/motion/Animator.h"
#include "engine/ui/Picture.h"

namespace LiveOps {

// A part of a place that the renovation brings or takes away.
class RenovationObjectBase : public Engine::Component {
 public:
  virtual void Show(bool useAnimation) = 0;
  virtual void Hide(bool useAnimation) = 0;
};

// A thing that pops in, or goes up in dust.
class RenovationObject final : public RenovationObjectBase {
 public:
  Engine::Ref<Engine::Picture> targetImage;
  Engine::Ref<Engine::Animator> targetAnim;  // "Appear", "Appear_Immediately", "Disappear"
  Engine::Ref<Engine::SceneObject> appearParticles, disappearParticles;  // either may be absent

  void Show(bool useAnimation) override;
  void Hide(bool useAnimation) override;

 private:
  void Rest(bool visible);
  Engine::Routine Disappear();

  Engine::RoutineHandle _disappearing;
};

// A surface that is gone over with a tool.
class CleanAnimationController final : public RenovationObjectBase {
 public:
  Engine::Ref<Engine::Animator> anim, animOverlay;  // "Show", "Animate", "Hide"; either may be absent

  void Show(bool useAnimation) override { Fire(useAnimation ? "Animate" : "Show"); }
  void Hide(bool /*useAnimation*/) override { Fire("Hide"); }

 private:
  void Fire(const std::string& trigger);
};

}  // namespace LiveOps
