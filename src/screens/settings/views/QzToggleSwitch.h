#pragma once

#include "engine/ui/Picture.h"
#include "engine/ui/Toggle.h"
#include "presentation/common/ComponentReferenceMonoBehaviour.h"

namespace Screens {

// Slides a knob and colours a track after the toggle of its object.
class QzToggleSwitch final : public Loomwick::Utilities::ComponentReferenceMonoBehaviour<Engine::Toggle> {
 public:
  Engine::Ref<Engine::Picture> switchTrack;
  Engine::Ref<Engine::Rectangle> thumbBall;
  float animDuration = 0.1f;  // seconds for the whole way
  Engine::Color activeColor = Engine::Color::Hex(0x68dd51), inactiveColor = Engine::Color::Hex(0xd7d7d7);

  void OnCreate() override;
  void SetIsOnWithoutNotify(bool on);

 private:
  float KnobX(bool on) const { return thumbBall->Width() * 0.95f * (on ? 0.5f : -0.5f); }
  void StopMoving() const;
  void Slide(bool on);
};

}  // namespace Screens
