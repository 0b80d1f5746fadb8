/*
 * Builds the two scenes of the start-up through the make function that the caller passes in. The
 * terms scene gets the managers and the LoomwickController first, then the camera, canvases and
 * terms panel that SplashscreenController works with. The home scene gets sound, haptics and the
 * presenters before the screens, and LoomwickView is given references to the parts it works with.
 * Panels and popups come from templates looked up by name, so these have to be registered
 * beforehand.
 */
#include "screens/startup/look/StartScenes.h"

#include <algorithm>

#include "ads/consent/ConsentPanelView.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Records.h"
#include "framework/QuillonInitializer.h"
#include "kit/Kit.h"
#include "metagame/challenges/Challenges.h"
#include "metagame/collectables/CollectablesManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/LWKConfigsUpdater.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/notifications/LwkNotificationsManager.h"
#include "presentation/HapticsManager.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/common/PoolManager.h"
#include "presentation/settings/SettingsBooleanEntry.h"
#include "presentation/settings/SettingsEntries.h"
#include "screens/LoomwickView.h"
#include "screens/booster/BoosterPanel.h"
#include "screens/chest/RewardAnimationCanvas.h"
#include "screens/chest/WeeklyRewardAnimationCanvas.h"
#include "screens/home/HomeScreenPanel.h"
#include "screens/leaderboard/LWKLeaderBoardController.h"
#include "screens/lives/LivesPanel.h"
#include "screens/startup/LoomwickController.h"
#include "screens/startup/SplashscreenController.h"
#include "screens/startup/SplashscreenManager.h"
#include "screens/startup/look/Splash.h"
#include "screens/tutorial/TutorialManager.h"
#include "screens/tutorial/TutorialMessagesModule.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanel.h"
#include "store/panels/ConsumablesStorePanel.h"

namespace Screens::Look {

using namespace Engine;

namespace {

Presentation::LwkAudioManager& AddGameSounds(SceneObject& object) {
  auto& sounds = object.Add<Presentation::LwkAudioManager>();
  // Each kind of sound gets an AudioSource of its own on the same object, so a loop and a short
  // sound don't share one.
  for (auto* source : {&sounds.simpleAudioSource, &sounds.pitchedAudioSource, &sounds.musicLoopAudioSource,
                       &sounds.freezeLoopAudioSource, &sounds.carRaceLoopAudioSource}) {
    *source = object.Add<AudioSource>();
  }
  sounds.SetSounds(Metagame::GameConfiguration::Get().SoundsConfiguration.Get());
  // True when an entry has Music as its record name or its title; without entries it is false.
  sounds.hasMusicSettingsEntry = std::ranges::any_of(
      Metagame::GameConfiguration::Get().settingsEntries->entries,
      [](const auto& entry) { return entry->recordName == "Music" || entry->title == "Music"; });
  return sounds;
}

// They wake before the screens, which register their targets with them.
void AddPresenters(SceneObject& object) {
  object.Add<Loomwick::LWKPoolManager::Scripts::PoolManager>();
  // These three are made for their own sake: no reference to them is kept here.
  for (const char* name : {"Flights", "GenericMessagePopup", "Toast"})
    Instantiate(Templates::Get(name), &object);
  object.Add<TutorialManager>().tutorialMessagesModule =
      Instantiate<TutorialMessagesModule>(Templates::Get("TutorialMessages"), &object);
}

}  // namespace

// They wake in this order: the data manager, which the controller makes, reads its settings and speaks on the
// hub at once.
void BuildTermsScene(SceneObject& (*make)(std::string name)) {
  make("Events").Add<Metagame::LoomwickEventsManager>();
  make("Quillon").Add<Quillon::QuillonInitializer>();
  make("Remote values").Add<Metagame::LWKConfigsUpdater>();
  // SplashscreenController reaches this one through Get() when the framework is up, so it has to
  // exist by then.
  make("Loomwick").Add<LoomwickController>();

  SceneObject& camera = make("Camera");
  SceneObject& splashCanvas = make("Splash");
  SceneObject& terms = make("Terms");
  // Its references are filled in below, and its OnCreate uses the panel, the camera and the
  // canvas, so all three must be set before it wakes.
  auto& splash = make("Start").Add<SplashscreenController>();
  splash.sceneCamera = camera.Add<Camera>();
  splash.splashscreenParent = Kit::AddCanvas(splashCanvas);
  Kit::AddCanvas(terms, 1);
  splash.consentPanelView =
      Instantiate<Ads::ConsentPanelView>(Templates::Get(Ads::ConsentPanelView::TemplateName), &terms);
  // Needs the camera set above, whose aspect decides where the logo goes on a phone.
  AddLogoToTerms(splash.consentPanelView->Object(), *splash.sceneCamera);
}

void BuildHomeScene(SceneObject& (*make)(std::string name)) {
  // Sounds and haptics are made first because the view takes references to them.
  auto& sounds = AddGameSounds(make("Sounds"));
  auto& haptics = make("Haptics").Add<Presentation::HapticsManager>();
  make("Collectables").Add<Metagame::CollectablesManager>();
  make("Reminders").Add<Metagame::LwkNotificationsManager>();
  make("Leaderboard").Add<LWKLeaderBoardController>();

  AddPresenters(make("Presenters"));

  SceneObject& screens = make("Screens");
  auto& view = screens.Add<LoomwickView>();
  view.audioManagerBase = sounds;
  view.hapticsManager = haptics;
  view.challenges = make("Challenges").Add<Metagame::Challenges>();
  // The type argument names the component wanted from the template, so the template behind the
  // name must carry it to fill the view's field.
  view.homeScreenPanel = Instantiate<HomeScreenPanel>(Templates::Get("HomeScreenPanel"), &screens);
  Instantiate(Templates::Get("CommunityUnlockedPanel"), &screens);
  view.consumablesStorePanel =
      Instantiate<Store::ConsumablesStorePanel>(Templates::Get("ConsumablesStorePanel"), &screens);
  // The view is given no reference to these; like the community panel above and the settings
  // below, they are only put under the screens.
  for (const char* name : {"NeedMoreCoinsPanel", "StoreLoadingScreen", "UserProfile"})
    Instantiate(Templates::Get(name), &screens);
  view.boosterPanel = Instantiate<BoosterPanel>(Templates::Get("BoosterPanel"), &screens);
  view.livesPanel = Instantiate<LivesPanel>(Templates::Get("LivesPanel"), &screens);
  view.rewardAnimationCanvas = Instantiate<RewardAnimationCanvas>(Templates::Get("ChestCanvas"), &screens);
  view.weeklyRewardAnimationCanvas =
      Instantiate<WeeklyRewardAnimationCanvas>(Templates::Get("WeeklyRewardCanvas"), &screens);
  Instantiate(Templates::Get("SettingsModal"), &screens);
  view.miniStore =
      Instantiate<Quillon::CrossPromotion::UiMiniStoreIconsPanel>(Templates::Get("MiniStore"), &screens);
  // The three switches are records found by name, so a record renamed elsewhere must be renamed
  // here too.
  view.music = Records::Get<Presentation::SettingsBooleanEntry>("Music");
  view.sound = Records::Get<Presentation::SettingsBooleanEntry>("Sound");
  view.vibration = Records::Get<Presentation::SettingsBooleanEntry>("Vibration");
}

}  // namespace Screens::Look
