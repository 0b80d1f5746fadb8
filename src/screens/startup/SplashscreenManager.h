#pragma once

#include "engine/base/Callback.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Picture.h"
#include "screens/startup/IProgressBarHolder.h"

namespace Engine {
class Camera;
}

namespace Screens {

// The logo and the progress bar that cover the start-up.
class SplashscreenManager final : public Engine::Component, public IProgressBarHolder {
 public:
  Engine::Ref<Engine::SceneObject> logoParent;
  Engine::Ref<Engine::SceneObject> iPhoneBoard, iPhoneXBoard, iPadBoard;  // phones, tall phones, tablets
  Engine::Ref<Engine::SceneObject> progressBarParent;
  Engine::Ref<Engine::Picture> progressBarImage;

  static bool IsTall(const Engine::Camera& sceneCamera);  // of a phone
  void ShowLogo(const Engine::Camera& sceneCamera, const Engine::Callback<>& onTitleShown = {});
  void HideLogo();

  void ShowProgressBar() override;
  void HideProgressBar() override;
  // Jumps to the last target and creeps on to this one.
  void UpdateProgressBar(float percentage) override;

 private:
  Engine::Tween _filling;
  float _lastTargetPercentage = 0;
};

}  // namespace Screens
