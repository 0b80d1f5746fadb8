/*
 * Switches the splash's logo boards and its progress bar on and off. ShowLogo picks one of three
 * boards from the kind of device and the camera's aspect.
 */
#include "screens/startup/SplashscreenManager.h"

#include "engine/draw/Camera.h"
#include "engine/motion/Views.h"
#include "framework/native/Native.h"

namespace Screens {

bool SplashscreenManager::IsTall(const Engine::Camera& sceneCamera) {
  constexpr double TallAspect = 0.56;  // a little narrower than 9:16
  // 9:16 is 0.5625 and so not tall; 9:18 is 0.5 and is.
  return sceneCamera.Aspect() <= TallAspect;
}

void SplashscreenManager::ShowLogo(const Engine::Camera& sceneCamera,
                                   const Engine::Callback<>& onTitleShown) {
  const bool isTablet = Quillon::Native::IsTablet();
  const bool isTall = IsTall(sceneCamera);
  // A tablet gets its board whatever the aspect, so exactly one board is active.
  iPadBoard->SetActive(isTablet);
  iPhoneBoard->SetActive(!isTablet && !isTall);
  iPhoneXBoard->SetActive(!isTablet && isTall);
  logoParent->SetActive(true);
  onTitleShown();
}

void SplashscreenManager::HideLogo() {
  logoParent->SetActive(false);
}

void SplashscreenManager::ShowProgressBar() {
  progressBarParent->SetActive(true);
}

void SplashscreenManager::HideProgressBar() {
  _filling.Kill();
  progressBarParent->SetActive(false);
}

void SplashscreenManager::UpdateProgressBar(float percentage) {
  constexpr float SecondsForAll = 10;
  _filling.Kill();
  progressBarImage->fillAmount = _lastTargetPercentage;
  // The time follows the distance: from 0.2 to 0.5 takes 0.3 * 10 = 3 seconds.
  _filling =
      Engine::Fill(*progressBarImage, percentage, (percentage - _lastTargetPercentage) * SecondsForAll);
  _lastTargetPercentage = percentage;
}

}  // namespace Screens
