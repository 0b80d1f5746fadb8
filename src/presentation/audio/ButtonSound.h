#pragma once

#include "engine/objects/Component.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Presentation {

// Base of what gives the button of its object a sound.
class ButtonSound : public Engine::Component {
 public:
  void OnCreate() override;

 protected:
  virtual void Play(LwkAudioManager& manager) = 0;

 private:
  void OnClick();
};

}  // namespace Presentation
