#pragma once

#include "engine/objects/Component.h"

namespace Engine {
class Camera;
class Canvas;
}  // namespace Engine
namespace Ads {
class ConsentPanelView;
}

namespace Screens {

class SplashscreenManager;

// The first scene: the logo, the terms until the player has accepted them, and then the framework's start.
class SplashscreenController final : public Engine::Component {
 public:
  Engine::Ref<Engine::Canvas> splashscreenParent;
  Engine::Ref<Engine::Camera> sceneCamera;
  Engine::Ref<Ads::ConsentPanelView> consentPanelView;

  void OnCreate() override;

 private:
  void OnTitleShown();
  void OnTermsAccepted();
  Engine::Routine InitializeQuillon();

  Engine::Ref<SplashscreenManager> _splashscreen;
  bool _logoShown = false;
};

}  // namespace Screens
