#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"

namespace Kit {

// Answers every tap on the interface, so that no control has to: it gives way under the finger and clicks,
// unless its listener has chosen another button sound. One that is locked knocks and shakes its head. What
// the back key closes is heard too. One for the run.
class TapAnswer final : public Engine::Component {
 public:
  static void Install();

  void OnCreate() override;
  void LateUpdate() override;

 private:
  enum class Kind { None, Accept, Refuse };

  Kind KindOfAnswer(const Engine::SceneObject& target) const;
  void OnPress(Engine::SceneObject* touched);
  void Sound(Kind kind);
  void Move();

  Engine::Ref<Engine::SceneObject> _target, _moved;  // of the last press; what is seen of it
  Kind _kind = Kind::None;
  bool _clicked = false;    // in this frame
  bool _closed = false;     // in this frame, something by the back key
  bool _sinking = false;    // the briefest tap goes all the way down
  float _down = 0;          // 0 to 1
  float _shakeLeft = 0;     // 1 to 0
  double _lastClickAt = 0;  // that was accepted
};

}  // namespace Kit
