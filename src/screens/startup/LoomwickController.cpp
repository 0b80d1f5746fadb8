/*
 * Leads the start-up from the splash screen to play and feeds the app's clock every frame.
 * GoToHomeScene keeps the splash and its progress bar and loads the home scene; RegisterView then
 * starts StartPlay, which loads the gameplay scene, waits for the gates, initializes the data
 * manager and removes the splash. GoToHomeScene must therefore run before RegisterView, since
 * StartPlay uses the bar stored there.
 */
#include "screens/startup/LoomwickController.h"

#include "ads/AdVisibilityBanManager.h"
#include "engine/base/Application.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/flow/Waits.h"
#include "engine/motion/Views.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "engine/values/Format.h"
#include "framework/QuillonInitializer.h"
#include "kit/CanvasOrder.h"
#include "metagame/DataManager.h"
#include "metagame/ILoomwickView.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/LWKConfigsUpdater.h"
#include "metagame/config/PrefabFactory.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "metagame/time/AppTime.h"
#include "screens/startup/FirstOpenRemoteConfigFetchMonitor.h"
#include "screens/startup/IProgressBarHolder.h"

namespace Screens {

using Engine::RealSeconds;
using Engine::Ref;
using Engine::Task;

void LoomwickController::OnCreate() {
  // The controller has to outlive the change to the home scene, along with the data manager
  // created under it.
  Engine::KeepAcrossScenes(Object());
  Engine::Application::Current().targetFrameRate = 60;
  Engine::Time::SetScale(1);
  Log("Instantiating app declination");
  // Banners stay banned until RemoveSplash lifts the ban with the same _termsSceneBan.
  Ads::AdVisibilityBanManager::AddBan(Quillon::QZAdType::Banner, _termsSceneBan);

  const Metagame::PrefabFactory& prefabs = *Metagame::GameConfiguration::Get().Prefabs;
  Log("Instantiating data manager");
  // Only created here; StartPlay initializes it once the gates are open.
  _dataManager = Engine::Instantiate<Metagame::DataManager>(prefabs.dataManagerPrefab, &Object());
  _adUnitsAvailabilityController.emplace();
  Metagame::Listen(Metagame::HubChannels::Get().openHomeScreen, this, &LoomwickController::OnGoToHome);
  // A new remote config is handled like a request for the home screen.
  Metagame::LWKConfigsUpdater::Instance()->OnRemoteConfigUpdated.Add(this, &LoomwickController::OnGoToHome);
  Log("Instantiating home button debug menu");
  // The debug view is optional, so an unset prefab is skipped.
  if (prefabs.homeButtonsDebugView) Engine::Instantiate(prefabs.homeButtonsDebugView, &Object());
  SetUpAppTime();
}

void LoomwickController::SetUpAppTime() {
  Metagame::AppTime::Get().Initialize();
}

void LoomwickController::Update() {
  Metagame::AppTime::Get().Tick();
}

void LoomwickController::OnApplicationFocus(bool focus) {
  if (!focus) return;
  Metagame::AppTime::Get().Tick();  // those who hear of the focus next must not see the moment of leaving
  Metagame::AppTime::Get().RefreshOnlineTimeOnAppFocus();
}

const std::string& LoomwickController::GamePlaySceneName() {
  return Metagame::GameConfiguration::Get().GamePlaySceneName;
}

void LoomwickController::GoToHomeScene(Engine::Canvas& splashscreenParent,
                                       IProgressBarHolder& progressBarHolder) {
  Log("Going to home scene");
  _splashscreenParent = splashscreenParent;
  _progressBarHolder = progressBarHolder;
  // With its own canvas order and kept across scenes, the splash can cover the loading that
  // follows.
  splashscreenParent.order = Kit::CanvasOrder::Splash;
  Engine::KeepAcrossScenes(splashscreenParent.Object());
  progressBarHolder.ShowProgressBar();
  progressBarHolder.UpdateProgressBar(0.1f);
  progressBarHolder.UpdateProgressBar(0.2f);
  // Doesn't wait for the scene; the start-up goes on when a view calls RegisterView.
  Engine::Scenes::LoadAsync(HomeSceneName).Detach();
}

void LoomwickController::RegisterView(Metagame::ILoomwickView& view) {
  StartPlay(view).Detach();
}

// Takes the view as a Ref by value, because the coroutine goes on after RegisterView has returned.
Task<void> LoomwickController::StartPlay(Ref<Metagame::ILoomwickView> view) {
  _progressBarHolder->UpdateProgressBar(0.4f);
  Log("Loading GamePlayScene");
  // Loads on top, so the scene already there stays; the view is still needed below.
  co_await Engine::Scenes::LoadAsync(GamePlaySceneName(), Engine::LoadMode::OnTop);
  co_await RealSeconds(0.5, DestroyToken());

  _progressBarHolder->UpdateProgressBar(0.6f);
  // The data manager is initialized only after this, so that it doesn't start ahead of the remote
  // values on a first launch.
  co_await WaitForGates(view);

  _progressBarHolder->UpdateProgressBar(0.9f);
  Log("Initialing data manager");
  co_await _dataManager->Initialize(*view);

  _progressBarHolder->UpdateProgressBar(0.95f);
  // At a global level index of 0 or 1 the splash stays one second longer; from 2 on it goes at
  // once.
  if (_dataManager->GlobalLevelIndex() <= 1) co_await RealSeconds(1, DestroyToken());
  RemoveSplash();
}

// Asks all three gates again every 0.1 seconds and returns without a pause if they are open at the
// first look. There is no time limit here, so each gate must see to it that it opens in the end.
Task<void> LoomwickController::WaitForGates(Ref<Metagame::ILoomwickView> view) {
  using Engine::Text::Format;
  Log("Waiting for QuillonInitializer.Instance.CanProceedToGameplay");
  while (true) {
    const bool framework = Quillon::QuillonInitializer::Instance()->CanProceedToGameplay();
    const bool firstOpen = FirstOpenRemoteConfigFetchMonitor::CanProceedToGameplay();
    const bool home = view->CanProceedToGameplay();
    const std::string gates = Format("CanProceedToGameplay {0}, {1}", framework, firstOpen);
    if (framework && firstOpen && home) {
      Log(gates);
      co_return;
    }
    Log(Format("{0}, {1}", gates, home));
    co_await RealSeconds(0.1, DestroyToken());
  }
}

void LoomwickController::RemoveSplash() {
  _progressBarHolder->UpdateProgressBar(1);
  Ads::AdVisibilityBanManager::RemoveBan(Quillon::QZAdType::Banner, _termsSceneBan);
  _progressBarHolder->HideProgressBar();
  constexpr float FadeSeconds = 0.25f;
  // Lets touches through while the splash is still fading.
  _splashscreenParent->touchable = false;
  Engine::Fade(_splashscreenParent->Object().GetOrAdd<Engine::Group>(), 0, FadeSeconds);
  // The delay equals the fade time, so the object goes only when it has faded out.
  Engine::Destroy(&_splashscreenParent->Object(), FadeSeconds);
  _hasStarted = true;
}

void LoomwickController::Log(const std::string& message) {
  Engine::Log::Info("[LoomwickController]: " + message);
}

}  // namespace Screens
