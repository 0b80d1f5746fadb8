#include "screens/startup/SplashscreenManager.h"

#include "engine/draw/Camera.h"
#include "engine/motion/Views.h"
#include "framework/native/Native.h"

namespace Screens {

void SplashscreenManager::ShowLogo(const Engine::Camera& sceneCamera,
                                   const Engine::Callback<>& onTitleShown) {
  constexpr double TallAspect = 0.56;  // a little narrower than 9:16
  const bool isTablet = Quillon::Native::IsTablet();
  const bool isTall = sceneCamera.Aspect() <= TallAspect;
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
  _filling =
      Engine::Fill(*progressBarImage, percentage, (percentage - _lastTargetPercentage) * SecondsForAll);
  _lastTargetPercentage = percentage;
}

}  // namespace Screens
