#pragma once

#include "engine/draw/Camera.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Canvas.h"

namespace Presentation {

// Names the camera that a canvas belongs to.
class SetMainCameraToCanvas final : public Engine::Component {
 public:
  Engine::Ref<Engine::Canvas> targetCanvas;
  Engine::Ref<Engine::Camera> targetCamera;

  void OnStart() override;
};

}  // namespace Presentation
