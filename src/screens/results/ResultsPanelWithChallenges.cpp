/*
 * Sets up the results screen that leads on to the next level: its buttons, coin counter, booster
 * badges, event buttons and progress indicator. OnCreate wires all of it once, and the
 * subscriptions then last across showings. Event buttons and indicators are sorted by the parts
 * they carry into lists for the animations. Closing goes through DisablePanel, which leaves the
 * level flow's callback alone, or through ReturnToHome, which calls it.
 */
#include "screens/results/ResultsPanelWithChallenges.h"

#include "engine/storage/LoadLater.h"
#include "framework/RemoteConfig.h"
#include "framework/TestDevice.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/config/PrefabFactory.h"
#include "metagame/events/Listen.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/time/AppTime.h"
#include "presentation/holidays/HolidayThemeController.h"
#include "presentation/shared/IHomeAsynchronousAnimation.h"
#include "presentation/shared/IHomeAutoRewardAnimation.h"
#include "presentation/shared/IHomeSynchronousAnimation.h"
#include "screens/flights/CoinsAnimationController.h"
#include "screens/flights/RewardsAnimationController.h"
#include "screens/home/ButtonScreenManager.h"
#include "screens/home/HomeProgressIndicator.h"
#include "screens/home/IWeeklyAnimation.h"
#include "screens/home/PlayButtonWithStreakCrown.h"
#include "screens/home/SideButton.h"
#include "screens/home/TopHudCoins.h"
#include "screens/results/ResultsLimitedTimeRewardView.h"
#include "screens/results/UnlimitedPreGameBoosterInfoPanel.h"

namespace Screens {

using namespace Engine;
using namespace Metagame;

namespace {

// Whether the object plays that part.
template <class Part>
bool Enlist(std::vector<Ref<Part>>& players, SceneObject& object) {
  // An object without the part is simply not listed; the result lets the caller try another list.
  Part* part = object.Get<Part>();
  if (part) players.emplace_back(part);
  return part != nullptr;
}

}  // namespace

void ResultsPanelWithChallenges::OnCreate() {
  AResultsPanel::OnCreate();
  WireButtons();
  if (GameFeatures::HasCoins()) MakeCoinCounter();
  WireBoosterBadges();
  resultsButtonScreenManager->Initialize(*playButton);
  winningStreakTopBannerPopup->Initialize();

  const PrefabFactory& prefabs = *GameConfiguration::Get().Prefabs;
  // A game without an indicator of its own for the results gets the one from the home screen.
  TakeProgressIndicator(prefabs.resultsProgressIndicatorPrefab ? prefabs.resultsProgressIndicatorPrefab
                                                               : prefabs.homeProgressIndicatorPrefab);
  // Comes after the ordinary indicator, which stays in place until the themed one has loaded, or
  // for good if there is none.
  TryCreateThemeProgressIndicator();
  RewardsAnimationController::Instance()->AddAnimationTarget(playButton->RewardAnimationParticles(),
                                                             *rewardsTargetAnimation);
  Subscribe();
}

void ResultsPanelWithChallenges::WireButtons() {
  continueButton->onClick.Add(this, [this] {
    HideMrecAd();
    // The next level starts only in the callback of the hiding, not at the click.
    DisablePanel({this, [] { DataManager::Get()->ContinueToNextLevel(); }}, false);
  });
  closeButton->onClick.Add(this, [this] {
    HideMrecAd();
    ReturnToHome({});
  });
  closeButton->Object().SetActive(false);  // the next level is the only way on

  debugRunAppearingSequence->Object().SetActive(false);
  if (Quillon::TestDevice::Instance().IsEnabled())
    debugRunAppearingSequence->onClick.Add(this, [this] { DebugRunAppearSequence().Detach(); });
}

// Called only in a game with coins. Elsewhere _topHudCoins stays empty, which is why the other
// methods test it.
void ResultsPanelWithChallenges::MakeCoinCounter() {
  _topHudCoins = Instantiate<TopHudCoins>(topHudCoins, coinsParent);
  _topHudCoins->Initialize(Store::StoreOpenOrigin::ResultsScreen);
  CoinsAnimationController::Instance()->AddAnimationOrigin(Presentation::RewardsScreenOrigin::Results,
                                                           _topHudCoins->CoinsTargetAnimation());
  Listen(DataManager::Get()->GetInventoryManager().Item(ConstantsLWK::COINS_KEY).OnItemAmountChanged, this,
         &ResultsPanelWithChallenges::OnCoinsChanged);
}

void ResultsPanelWithChallenges::WireBoosterBadges() {
  unlimitedPreGameBoosterInfoPanel->Initialize(*parentCanvas);
  const auto wire = [this](Ref<ResultsLimitedTimeRewardView> badge, Button& button,
                           UnlimitedPreGameBoosterInfoPanel::Texts texts) {
    // Fetches the timer that the click handler below dereferences, so each of these badges needs
    // an item that has one.
    badge->Initialize();
    // Badge and texts are captured by value, because the parameters of wire are gone when the
    // click comes.
    button.onClick.Add(this, [this, badge, texts] {
      unlimitedPreGameBoosterInfoPanel->Show(texts, badge->Icon(), badge->Timer());
    });
  };
  wire(unlimitedBooster1RewardView, *unlimitedBooster1Button,
       {"lwk_pregame_booster1_title", "SUPERLIGHTNING", "lwk_pregame_booster1_description",
        "Strikes one block\nas the level begins!"});
  wire(unlimitedBooster2RewardView, *unlimitedBooster2Button,
       {"lwk_pregame_booster2_title", "EXTRA TIME", "lwk_pregame_booster2_description",
        "Adds 30 seconds to the clock!"});
}

void ResultsPanelWithChallenges::Subscribe() {
  // Something other than this screen's own buttons may open a level. The panel stays subscribed
  // while hidden, hence the check.
  LoomwickEventsManager::Get()->OnLevelOpeningEvent.Add(this, [this] {
    if (IsShowing()) DisablePanel({}, true);
  });
  Listen(AppTime::Get().dayChangedTimeEvent, this, &ResultsPanelWithChallenges::OnDayChange);
  Listen(AppTime::Get().hourChangedTimeEvent, this, &ResultsPanelWithChallenges::OnHourChange);
  AppTime::Get().RegisterToOnlineAppTimeStatusChange(this);
  AppTime::Get().OnSettled.Add(this, &ResultsPanelWithChallenges::OnLateNews);
  // Without them no event has begun, and none had a popup.
  auto& remoteValues = Quillon::RemoteConfig::Instance();
  // Once the values have settled there is nothing left to wait for.
  if (!remoteValues.IsSettled())
    remoteValues.OnConfigFetched.Add(this, &ResultsPanelWithChallenges::OnLateNews);
  Listen(DataManager::Get()
             ->GetInventoryManager()
             .Item(ConstantsLWK::WINNING_STREAK_KEY)
             .OnItemUnlimitedStateChanged,
         this, &ResultsPanelWithChallenges::OnUnlimitedStreakChanged);
}

void ResultsPanelWithChallenges::OnCoinsChanged(int value) {
  if (_topHudCoins) _topHudCoins->UpdateAmount(value);
}

void ResultsPanelWithChallenges::OnUnlimitedStreakChanged(bool active) {
  // Only the end of the unlimited streak matters here; its beginning changes nothing on the
  // button.
  if (!active) playButton->HideCrown();
}

// --- events' buttons ---

Rectangle& ResultsPanelWithChallenges::ContainerFor(Placement placement) const {
  switch (placement) {
    case Placement::Left:
      return *leftButtonContainer;
    case Placement::Weekly:
      return *weeklyContainer;
    case Placement::Chest:
      return *chestContainer;
    case Placement::AbovePlayButton:
      return *middleObjectsContainer;
    case Placement::Right:
      // Leaves the switch for the return below it, which also catches a value that has no case.
      break;
  }
  return *rightButtonContainer;
}

SceneObject* ResultsPanelWithChallenges::AddButtonToResults(const ObjectTemplate& button,
                                                            Placement placement) {
  SceneObject& parent = ContainerFor(placement).Object();
  // A container is switched on with the first button it receives.
  parent.SetActive(true);
  SceneObject& made = Instantiate(button, &parent);
  made.SetLocalScale(buttonsScale);
  // The copy takes the template's own name, so that it can be recognised in the scene.
  made.SetName(button.Name());

  // Stays empty if the object made for this place has no weekly animation.
  if (placement == Placement::Weekly) _weeklyChallengeHomeBanner = made.Get<IWeeklyAnimation>();
  // A button that plays synchronously is not listed as asynchronous as well, so it can't be played
  // twice. The two lists below are independent of this choice.
  if (!Enlist(_synchronousAnimButtonsHome, made)) Enlist(_asynchronousAnimButtonsHome, made);
  Enlist(_autoRewardAnimations, made);
  Enlist(_appearAnimations, made);
  if (auto* event = made.Get<SideButton>())
    resultsButtonScreenManager->PopulateRightAndLeftSide(*event, placement);
  return &made;
}

// --- the progress indicator ---

// The one that it replaces drops out of the sequence's lists by being gone.
void ResultsPanelWithChallenges::TakeProgressIndicator(const ObjectTemplate& indicator) {
  auto& taken = Instantiate<HomeProgressIndicator>(indicator, progressIndicatorParent);
  // The new indicator exists before the old one goes, so a template is always instantiated first
  // and the reference is then moved over.
  if (_progressIndicator) DestroyNow(&_progressIndicator->Object());
  _progressIndicator = taken;
  taken.Initialize();
  taken.SetProgress(HomeProgressIndicator::ProgressOfThePlayer());
  // Each indicator enters the lists itself, as the entries of its predecessor don't carry over.
  Enlist(_appearAnimations, taken.Object());
  Enlist(_asynchronousAnimButtonsHome, taken.Object());
}

void ResultsPanelWithChallenges::TryCreateThemeProgressIndicator() {
  using Loomwick::HolidayThemes::Scripts::HolidayThemesAssetTarget;
  const auto reference = GameConfiguration::Get().HolidayThemeController().GetAssetReference(
      HolidayThemesAssetTarget::ResultsWisdom);
  // Without a themed asset the indicator from OnCreate remains.
  if (reference) LoadThemeProgressIndicator(reference.key).Detach();
}

// The key is taken by value because the task outlives the caller's reference, from which it was
// read.
Task<void> ResultsPanelWithChallenges::LoadThemeProgressIndicator(std::string key) {
  // The token ties the wait to this panel's life.
  TakeProgressIndicator(co_await LoadLater<ObjectTemplate>(key, DestroyToken()));
}

// --- closing ---

void ResultsPanelWithChallenges::DisablePanel(Callback<> callback, bool fromExternalEvent) {
  // The buttons have already hidden the advertisement in their own handlers; a close from outside
  // has not.
  if (fromExternalEvent) HideMrecAd();
  // When the panel has been hidden, the counter is first set to the amount in the inventory and
  // only then does the caller's callback run. The next showing thus starts from the true number,
  // whatever an animation had displayed.
  HidePanel({this, [this, callback] {
               if (_topHudCoins)
                 OnCoinsChanged(DataManager::Get()->GetInventoryAmountOf(ConstantsLWK::COINS_KEY));
               callback();
             }});
}

void ResultsPanelWithChallenges::ReturnToHome(Callback<> callback) {
  // The callback belongs to the end of the hiding, while the level flow is told as soon as the
  // hiding has been started.
  HidePanel(std::move(callback));
  ResultsPanelClose();
}

}  // namespace Screens
