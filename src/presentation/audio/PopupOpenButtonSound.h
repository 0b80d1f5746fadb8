#pragma once

#include "engine/objects/Component.h"

namespace Presentation {

// Gives the button of its object the sound of opening a popup.
class PopupOpenButtonSound final : public Engine::Component {
 public:
  void OnCreate() override;
  void OnDestroy() override;

 private:
  void Play();
};

}  // namespace Presentation
