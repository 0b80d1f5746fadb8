/*
 * Builds the home screen's parts, shows and hides it, and takes in the buttons that others add.
 * Initialize makes the play button and the progress indicator and subscribes to the events; the
 * first showing waits until the player's progress is loaded. EnablePanel refreshes what is seen
 * and starts the dispatch when the fade is over. Hide sets _leaving, which the dispatch reads
 * between its steps, so that no further step begins once a level opens. AddButtonToHome files
 * buttons by their animation interfaces in the members that the dispatch goes through.
 */
#include "screens/home/HomeScreenPanel.h"

#include "engine/storage/LoadLater.h"
#include "framework/RemoteConfig.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/config/PrefabFactory.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/progress/UserData.h"
#include "metagame/time/AppTime.h"
#include "metagame/welcomeback/WelcomeBackBonusController.h"
#include "presentation/holidays/HolidayThemeController.h"
#include "presentation/shared/IHomeAutoRewardAnimation.h"
#include "presentation/shared/IHomeSynchronousAnimation.h"
#include "screens/flights/RewardsAnimationController.h"
#include "screens/home/APlayButton.h"
#include "screens/home/ButtonScreenManager.h"
#include "screens/home/FooterController.h"
#include "screens/home/HomeProgressIndicator.h"
#include "screens/home/IWeeklyAnimation.h"
#include "screens/home/SideButton.h"
#include "screens/home/TopHudPanel.h"

namespace Screens {

using namespace Engine;
using namespace Metagame;

namespace {

constexpr Color BackgroundWithoutTheme = Color::Hex(0x2b2b41);

Rectangle& ParentFor(const ButtonScreenManager& places, HomeScreenPanel::Placement placement) {
  using enum HomeScreenPanel::Placement;
  if (placement == AbovePlayButton) return *places.abovePlayButtonParent;
  if (placement == Weekly) return *places.weeklyParent;
  // Whatever is none of the three placements named here lands on the right side.
  return placement == Left ? *places.leftSide : *places.rightSide;
}

}  // namespace

// Unseen but awake until the player's progress is there, so that pages and events can set themselves up.
void HomeScreenPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  container->SetActive(true);
}

void HomeScreenPanel::Initialize() {
  topHudPanel->Initialize(Presentation::RewardsScreenOrigin::Home);
  footerController->Initialize(GameFeatures::BottomNavigationEnabled());

  const PrefabFactory& prefabs = *GameConfiguration::Get().Prefabs;
  SceneObject* parent = &homeButtonScreenManager->weeklyParent->Object();
  _homePlayButton = Instantiate<APlayButton>(prefabs.homePlayButtonPrefab, parent);
  _homePlayButton->Initialize([] { DataManager::Get()->OpenLevel(); });
  homeButtonScreenManager->Initialize(*_homePlayButton);
  // The plain indicator is needed even with a holiday theme: the themed one is loaded later and
  // replaces it, and until then ShowProgress must have something to write to.
  TakeProgressIndicator(Instantiate(prefabs.homeProgressIndicatorPrefab, parent));
  TryCreateThemeProgressIndicator();
  RewardsAnimationController::Instance()->AddAnimationTarget(_homePlayButton->RewardAnimationParticles(),
                                                             *rewardsTargetAnimation);
  // Last, because the handlers use the play button and the indicator made above.
  Subscribe();
}

void HomeScreenPanel::Subscribe() {
  const auto hub = LoomwickEventsManager::Get();
  hub->OnLevelOpeningEvent.Add(this, [this] { Hide({}, -1); });
  hub->OnUserProgressionLoaded.Add(this, &HomeScreenPanel::OnUserProgressionLoaded);
  Listen(HubChannels::Get().onDisableInput, this, &HomeScreenPanel::FollowInputLock);
  Listen(HubChannels::Get().onEnableInput, this, &HomeScreenPanel::FollowInputLock);
  Listen(HubChannels::Get().openHomeScreen, this, &HomeScreenPanel::EnablePanel);
  Listen(AppTime::Get().dayChangedTimeEvent, this, &HomeScreenPanel::OnDayChange);
  Listen(AppTime::Get().hourChangedTimeEvent, this, &HomeScreenPanel::OnHourChange);
  AppTime::Get().RegisterToOnlineAppTimeStatusChange(this);
  AppTime::Get().OnSettled.Add(this, &HomeScreenPanel::OnLateNews);
  DataManager::Get()->WelcomeBackBonusController().OnGiftIsDue.Add(this, &HomeScreenPanel::OnLateNews);
  // Without them no event has begun, and none had a popup.
  auto& remoteValues = Quillon::RemoteConfig::Instance();
  if (!remoteValues.IsSettled()) remoteValues.OnConfigFetched.Add(this, &HomeScreenPanel::OnLateNews);
}

void HomeScreenPanel::OnUserProgressionLoaded(const UserData::Data&) {
  // Takes itself off the event, so the first showing happens once. From then on, data from the
  // cloud refreshes the button, number and theme in place, with no new fade or dispatch.
  LoomwickEventsManager::Get()->OnUserProgressionLoaded.Remove(this,
                                                               &HomeScreenPanel::OnUserProgressionLoaded);
  LoomwickEventsManager::Get()->OnDataUpdatedFromCloudEvent.Add(this, [this](bool) {
    // Away from home nothing is lost by returning, as EnablePanel refreshes the same three at the
    // next showing.
    if (DataManager::Get()->CurrentState() != Metagame::GameFlowState::Home) return;
    _homePlayButton->SetupBeforeShow();
    ShowProgress();
    ShowLevelTheme();
  });
  container->SetActive(false);  // the first showing enables its parts like every later one
  EnablePanel();
}

void HomeScreenPanel::EnablePanel() {
  topHudPanel->UpdateView();
  _homePlayButton->SetupBeforeShow();
  ShowProgress();
  ShowLevelTheme();
  // Reset before the fade begins, so that a Hide during the fade sets it again and the callback
  // below starts no dispatch.
  _leaving = false;
  // A level that opens meanwhile cuts the fade short; no popup may open over it.
  ShowPanel(-1, true, {this, [this] {
                         if (!_leaving) TryDispatchFirst().Detach();
                       }});
}

void HomeScreenPanel::ForceOpenPanel(Callback<> onBeforeOpen) {
  onBeforeOpen();
  // EnablePanel alone leaves this to the end of the first dispatch. Set here, it lets OnLateNews
  // start one as soon as IsOpen() holds.
  _panelIsEnabled = true;
  EnablePanel();
}

void HomeScreenPanel::ForceClosePanel(Callback<> onBeforeClose, Callback<> onAfterClose, float hideSpeed) {
  onBeforeClose();
  Hide(std::move(onAfterClose), hideSpeed);
}

void HomeScreenPanel::Hide(Callback<> onHidden, float duration) {
  // Set before the panel starts to hide, so that a dispatch that goes on meanwhile begins no
  // further step.
  _leaving = true;
  _panelIsEnabled = false;
  // The dispatch may still be waiting inside a step, so its input lock is given up here and not at
  // its end. Its own reset then finds the optional empty and does nothing.
  _dispatchLock.reset();
  HidePanel(std::move(onHidden), duration);
  canvasGroup->blocksTouches = false;  // a first drag on the board must not turn a page that is fading
}

void HomeScreenPanel::ShowLevelTheme() {
  const auto& theme = DataManager::Get()->GetLevelInformationForCurrentLevel().LevelTheme;
  themedBackground->color = theme ? Color() : BackgroundWithoutTheme;
  if (!theme) return;
  themedBackground->image = theme->BackgroundTexture();
  // Without an image there is no size to divide, and the fitter keeps its old aspect. Otherwise
  // that is width over height: 0.5 for a texture of 1000 by 2000.
  if (const Image& texture = themedBackground->image) {
    themedBackgroundAspectRatioFitter->aspect = texture.Size().x / texture.Size().y;
  }
}

void HomeScreenPanel::ShowProgress() {
  _progressIndicator->SetProgress(HomeProgressIndicator::ProgressOfThePlayer());
}

void HomeScreenPanel::TakeProgressIndicator(SceneObject& indicator) {
  auto& taken = indicator.Need<HomeProgressIndicator>();
  // True when the themed indicator arrives after the plain one. The new one must be stored before
  // ShowProgress, which writes to the member.
  if (_progressIndicator) Destroy(&_progressIndicator->Object());
  _progressIndicator = taken;
  taken.Initialize();
  ShowProgress();
}

void HomeScreenPanel::TryCreateThemeProgressIndicator() {
  using Loomwick::HolidayThemes::Scripts::HolidayThemesAssetTarget;
  const auto reference = GameConfiguration::Get().HolidayThemeController().GetAssetReference(
      HolidayThemesAssetTarget::HomeWisdom);
  if (reference) LoadThemeProgressIndicator(reference.key).Detach();
}

Task<void> HomeScreenPanel::LoadThemeProgressIndicator(std::string key) {
  // Initialize does not wait for this load. The token ties it to the life of this screen, whose
  // members are used as soon as it is done.
  const auto themed = co_await LoadLater<ObjectTemplate>(key, DestroyToken());
  TakeProgressIndicator(Instantiate(themed, &homeButtonScreenManager->weeklyParent->Object()));
}

SceneObject& HomeScreenPanel::AddButtonToHome(const ObjectTemplate& button, Placement placement) {
  SceneObject& made = Instantiate(button, &ParentFor(*homeButtonScreenManager, placement).Object());
  made.SetName(button.Name());
  // A weekly button without this interface leaves the banner empty, and AnimateWeekly then has
  // nothing to do.
  if (placement == Placement::Weekly) _weeklyChallengeHomeBanner = made.Get<IWeeklyAnimation>();
  // These checks don't exclude each other: a button with both animation interfaces joins both
  // lists, and takes part in two steps of the dispatch. The lists keep the order in which buttons
  // were added.
  if (auto* together = made.Get<Presentation::IHomeSynchronousAnimation>())
    _concurrentAnimButtonsHome.emplace_back(together);
  if (auto* rewarding = made.Get<Presentation::IHomeAutoRewardAnimation>())
    _autoRewardAnimations.emplace_back(rewarding);
  if (auto* event = made.Get<SideButton>())
    homeButtonScreenManager->PopulateRightAndLeftSide(*event, placement);
  return made;
}

void HomeScreenPanel::OnClickMoreLivesPopup() {
  topHudPanel->OnClickMoreLivesPopup();
}

void HomeScreenPanel::UpdateTopHudCoinsAndLives() {
  topHudPanel->UpdateView();
}

}  // namespace Screens
