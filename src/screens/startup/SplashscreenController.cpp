/*
 * Leads from the logo to the home scene. OnCreate shows the logo and, if the terms are already
 * accepted, starts InitializeQuillon; otherwise the terms panel takes the logo's place and its
 * continue event starts that routine. The routine brings up the framework and then hands the
 * splash canvas and the progress bar to LoomwickController.
 */
#include "screens/startup/SplashscreenController.h"

#include "ads/consent/ConsentManager.h"
#include "ads/consent/ConsentPanelView.h"
#include "engine/draw/Camera.h"
#include "engine/flow/Waits.h"
#include "engine/sound/Audio.h"
#include "engine/ui/Canvas.h"
#include "framework/QuillonInitializer.h"
#include "framework/screen/DeviceNotchUtility.h"
#include "framework/screen/StatusBarAndroid.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/PrefabFactory.h"
#include "presentation/audio/GameSoundsConfiguration.h"
#include "screens/startup/LoomwickController.h"
#include "screens/startup/SplashscreenManager.h"

namespace Screens {

namespace {

// The audio manager comes with the home scene, and so does the switch that could forbid this.
void ClickWithoutAudioManager() {
  const auto& sounds = Metagame::GameConfiguration::Get().SoundsConfiguration;
  const auto& click = sounds->actionButtonAudioClip;
  Engine::Audio::SetVolume(sounds->globalAudioListenerVolume);
  Engine::Audio::PlayOneShot(click.audioToPlay, click.Volume);
}

}  // namespace

void SplashscreenController::OnCreate() {
  consentPanelView->Object().SetActive(false);
  consentPanelView->OnContinueLoading.Add(this, &SplashscreenController::OnTermsAccepted);
  if (Quillon::DeviceNotchUtility::HasTopNotch()) {
    Quillon::StatusBarAndroid::Applier().SetStatusBarVisibility(true).Apply();
  }
  _splashscreen = Engine::Instantiate<SplashscreenManager>(
      Metagame::GameConfiguration::Get().Prefabs->splashscreenPrefab, &splashscreenParent->Object());
  // ShowLogo calls OnTitleShown before it returns, so _splashscreen must be set already, and
  // _logoShown is true before the routine starts.
  _splashscreen->ShowLogo(*sceneCamera, {this, &SplashscreenController::OnTitleShown});
  if (Ads::ConsentManager::Instance().AreTermsAccepted()) StartRoutine(InitializeQuillon());
}

void SplashscreenController::OnTitleShown() {
  _logoShown = true;
  // With the terms accepted the logo stays up while the framework starts.
  if (Ads::ConsentManager::Instance().AreTermsAccepted()) return;
  _splashscreen->HideLogo();
  consentPanelView->Object().SetActive(true);
}

void SplashscreenController::OnTermsAccepted() {
  ClickWithoutAudioManager();
  // Once unhooked, a second press cannot start the routine again.
  consentPanelView->OnContinueLoading.Remove(this, &SplashscreenController::OnTermsAccepted);
  consentPanelView->Object().SetActive(false);
  StartRoutine(InitializeQuillon());
  // Shown without a callback this time, since _logoShown is already set.
  _splashscreen->ShowLogo(*sceneCamera);
}

Engine::Routine SplashscreenController::InitializeQuillon() {
  co_await Engine::NextFrame();  // the logo is on the screen before the work begins
  const auto framework = Quillon::QuillonInitializer::Instance();
  // A framework that is already up is left as it is; otherwise its modules are collected before it
  // is initialized.
  if (!framework->Initialized()) {
    framework->CollectModules();
    framework->Initialize();
  }
  co_await Engine::EndOfFrame();
  co_await Engine::Until([this] { return _logoShown; });
  LoomwickController::Get()->GoToHomeScene(*splashscreenParent, *_splashscreen);
}

}  // namespace Screens
