/*
 * Wires the core panel's buttons to the game's data and keeps its readouts current. Setup adds the
 * handlers, hides buttons the running game has no use for and ends in FollowTheGame, which shows
 * the present state and subscribes to the event hub. From then on UpdateView redraws the labels
 * and token rows when the panel opens, when a level has opened or ended, and after GoToLevel. The
 * rows in _collectablesList hold the amounts picked until CompleteLevel hands them to the active
 * level.
 */
#include "debug/floating/DebugFloatingCore.h"

#include <array>
#include <limits>

#include "debug/controls/ButtonControls.h"
#include "debug/floating/CoreDebugViewCollectable.h"
#include "debug/menu/DebugMenuSystem.h"
#include "engine/base/EnumName.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"
#include "engine/values/TimeSpan.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryItemsDatabase.h"
#include "screens/economy/AppTimeDebugMenu.h"
#include "screens/startup/LwkVersion.h"

#include "metagame/level/AGameplayManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/segmentation/PlayerCategorization.h"
#include "metagame/streak/WinningStreakController.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "screens/chest/RewardAnimationTest.h"
#include "screens/leaderboard/LWKLeaderBoardController.h"
#include "store/shop/UserProfile.h"

namespace DebugMenu {

using Engine::Text::Format;
using Metagame::DataManager;
using Metagame::GameConfiguration;

namespace {

bool IsPaidByPurchases() {
  return GameConfiguration::Get().MonetizationStrategy == Metagame::MonetizationStrategy::IAP;
}

// Null when no level is active, so callers test the result before using it. It is asked for at
// each use and not kept, as levels come and go while the panel lives on.
Metagame::LevelRuntimeData* ActiveLevel() {
  return DataManager::Get()->LevelIsActive() ? DataManager::Get()->CurrentLevelRuntimeData().get() : nullptr;
}

// The pointer form of dynamic_cast yields null for another kind of streak, where a cast to a
// reference would throw.
Metagame::WinningStreakTierAndTimeBehaviour* TieredStreak() {
  return dynamic_cast<Metagame::WinningStreakTierAndTimeBehaviour*>(
      &DataManager::Get()->WinningStreakController().WinningStreakBehaviour());
}

// The handler is added even when the button isn't offered; an inactive button simply can't be
// pressed.
void OfferIf(bool offered, Engine::Button& button, Engine::Callback<> action) {
  button.Object().SetActive(offered);
  button.onClick.Add(std::move(action));
}

}  // namespace

void DebugFloatingCore::Setup() {
  txtLWKVersion->text = Format("LWK {0}", Screens::LwkVersion::SemanticVersion());
  AddItemButtons();
  SetupLevel();
  SetupLivesAndStreak();
  SetupSections();
  SetupStars();
  debugMenu->onClick.Add(this, [this] {
    auto& menu = *QuillonCore::DebugSystem::DebugMenuSystem::Instance();
    menu.OpenMenuWithProductionSecurity();
    // The call above may leave the menu shut, and then the panel stays as it is.
    if (menu.IsOpened()) OpenClose();  // it would lie over the menu
  });
  appTimeMenu->onClick.Add([] { Screens::AppTimeDebugMenu::Instance()->ShowPopup(); });
  FollowTheGame();
}

void DebugFloatingCore::AddItemButtons() {
  for (const auto& item : GameConfiguration::Get().InventoryDatabase->AllInventoryItemsOfCurrentGame) {
    if (!IsOffered(*item)) continue;
    // The buttons become children of the section's parent, so the check box of that section shows
    // and hides them together.
    Engine::Instantiate<QuillonCore::DebugSystem::ButtonControl>(buttonTemplate, debugButtons.parent)
        .Setup(Format("+{0} {1}", item->increaseAmount, item->ItemKey), [item] {
          DataManager::Get()->DebugChangeInventoryItemAmount(item->ItemKey, item->increaseAmount);
        });
  }
}

// An item in neither list, or in both, is offered whatever the strategy. One listed only under
// iapInventoryItems needs a game paid by purchases: true == false fails, then true ==
// IsPaidByPurchases() decides. One listed only under adInventoryItems needs the opposite. An item
// without showInDebugMenu is never offered.
bool DebugFloatingCore::IsOffered(const Metagame::GameInventoryItem& item) const {
  const bool ofPurchases = std::ranges::count(iapInventoryItems, item.ItemKey) > 0;
  const bool ofAds = std::ranges::count(adInventoryItems, item.ItemKey) > 0;
  return item.showInDebugMenu && (ofPurchases == ofAds || ofPurchases == IsPaidByPurchases());
}

void DebugFloatingCore::SetupLevel() {
  constexpr int Seconds = 30;
  const bool countsDown = Metagame::GameFeatures::CountdownTimeEnabled();
  OfferIf(countsDown, *increaseLevelTime, [] {
    // The button stays pressable between levels, so the press itself checks that there is a timer
    // to change.
    if (ActiveLevel()) DataManager::Get()->IncreaseTimer(Seconds);
  });
  OfferIf(countsDown, *decreaseLevelTime, [] {
    if (ActiveLevel()) DataManager::Get()->DecreaseTimer(Seconds);
  });
  btnGoToLevel->onClick.Add(this, &DebugFloatingCore::GoToLevel);
  completeLevel->onClick.Add(this, &DebugFloatingCore::CompleteLevel);
  collectCollectables->onClick.Add(this, [this] { collectablesListParent->SetActive(true); });
}

void DebugFloatingCore::SetupLivesAndStreak() {
  constexpr const char* lives = Metagame::ConstantsLWK::LIVES_KEY;
  const bool hasLives = IsPaidByPurchases();
  OfferIf(hasLives, *addLives, [] { DataManager::Get()->DebugChangeInventoryItemAmount(lives, 1); });
  OfferIf(hasLives, *removeLives, [] { DataManager::Get()->DebugChangeInventoryItemAmount(lives, -1); });
  OfferIf(hasLives, *addUnlimitedLives, [] {
    DataManager::Get()->DebugChangeUnlimitedItemState(lives, Engine::TimeSpan::FromMinutes(15));
  });
  // Offered only where lives are not in play and the streak is a tiered one. Both are looked at
  // once, during Setup.
  OfferIf(!hasLives && TieredStreak(), *increaseStreakProgress, [] {
    // The win that announces the streak has to be a real one.
    if (!TieredStreak()->DebugWillShowActivationPopupOnNextWin())
      DataManager::Get()->WinningStreakController().IncreaseStreak();
  });
}

void DebugFloatingCore::SetupSections() {
  // The list holds copies of the sections, but their references lead to the same scene objects.
  // The handler captures the parent by value because the copy is gone after the loop.
  for (const Section& section : {debugButtons, userCat, collectables, animations, leaderboard}) {
    // Brings the part in line with its check box at once, since onChange tells only of later
    // changes.
    section.parent->SetActive(section.toggle->IsOn());
    section.toggle->onChange.Add(this, [parent = section.parent](bool on) { parent->SetActive(on); });
  }
  for (int index = 0; index < AnimationCount; ++index) {
    // The button's place in the array is the number of its Animation, so the order of the one must
    // match the other.
    animationButtons[index]->onClick.Add(this, [this, index] { PlayAnimation(Animation(index)); });
  }
}

void DebugFloatingCore::SetupStars() {
  const auto wire = [this](Engine::Button& button, int stars) {
    // The number of stars is captured by value, as the handler outlives this call of wire.
    button.onClick.Add(this, [this, stars] {
      Screens::LWKLeaderBoardController::Get()->IncreaseStarsAndAddThemToLeaderBoard(stars);
      ShowStars();
    });
  };
  wire(*plus1Stars, 1);
  wire(*plus50Stars, 50);
  wire(*plus200Stars, 200);
  // Stars can also be won in play, so the total is read again whenever this section is switched.
  leaderboard.toggle->onChange.Add(this, [this](bool) { ShowStars(); });
}

void DebugFloatingCore::FollowTheGame() {
  const auto showState = [this](Metagame::GameFlowState state) {
    txtGameFlowState->text = Engine::EnumName(state);
    // What holds the level, such as the pause panel or a lesson, would stay over the results.
    completeLevel->interactable = state == Metagame::GameFlowState::LevelTimerRunning;
  };
  // The event reports changes only; without this first call the label and the complete button
  // would be wrong until the next one.
  showState(DataManager::Get()->CurrentState());
  const auto hub = Metagame::LoomwickEventsManager::Get();
  hub->OnGameFlowStateChangedEvent.Add(this, showState);
  hub->OnLevelVisuallyOpenedEvent.Add(this, [this](Metagame::LevelRuntimeData&) { UpdateView(); });
  hub->OnLevelActiveChangedEvent.Add(this, [this](bool active) {
    // The start of a level is left to the event above, which comes when it has opened visually;
    // here only its end counts.
    if (!active) UpdateView();
  });
}

void DebugFloatingCore::UpdateView() {
  txtLevelName->text = ActiveLevel() ? DataManager::Get()->DebugGetLevelName() : "N/A";
  txtLevelIndex->text = Format("Level {0}", DataManager::Get()->GlobalLevelIndex());
  ShowStars();
  ShowCollectables();
  ShowProfiles();
  OnUpdateViewAction();
}

// Rebuilds the rows from the active level's starting tokens. Amounts picked in the old rows are
// lost, and so are they at each opening of the panel, because UpdateView comes through here.
void DebugFloatingCore::ShowCollectables() {
  // The list is emptied before the rows are destroyed, so it never holds a row that is gone.
  for (CoreDebugViewCollectable* row : std::exchange(_collectablesList, {})) {
    Engine::DestroyNow(&row->Object());
  }
  if (const Metagame::LevelRuntimeData* level = ActiveLevel()) {
    for (const Metagame::CollectableData& collectable : level->GetStartingCollectables()) {
      auto& row = Engine::Instantiate<CoreDebugViewCollectable>(collectableTemplate, collectablesListParent);
      row.Setup(collectable);
      _collectablesList.emplace_back(row);
    }
  }
  // Without an active level, or with one that has no tokens, there is nothing to pick and both the
  // button and the list are put away.
  collectCollectables->interactable = !_collectablesList.empty();
  collectablesListParent->SetActive(!_collectablesList.empty());
}

void DebugFloatingCore::ShowStars() {
  totalStars->text = Format("Total Stars: {0}", Screens::LWKLeaderBoardController::TrackedStars());
}

void DebugFloatingCore::ShowProfiles() {
  txtUserProfile->text = Format("Store Prof: {0}", Engine::EnumName(Store::UserProfile::GetUserCategory()));
  engagementProfileTMP->text =
      Format("Eng Prof: {0}", Metagame::PlayerCategorization::Get().DebugGetEngagementCategorizationName());
}

// Takes whole numbers from 1 to 2147483646. Text that is no number raises FormatError and a number
// outside the range OutOfRangeError, both before anything has been changed.
void DebugFloatingCore::GoToLevel() {
  const std::optional<int> level = Engine::Text::TryParseInt(inpLevelIndex->Text());
  if (!level) throw Engine::FormatError();
  // Such a number could be neither played nor counted on from, and the next save would keep it.
  if (*level < 1 || *level == std::numeric_limits<int>::max()) throw Engine::OutOfRangeError("level");
  DataManager::Get()->DebugSetGlobalLevelIndex(*level);
  UpdateView();
}

// Wins the level as if it had been played, with the tokens picked in the rows. The button works
// only in the state LevelTimerRunning; anyone else calling this has to see to a running level
// first.
void DebugFloatingCore::CompleteLevel() {
  for (const CoreDebugViewCollectable* row : _collectablesList) {
    // The tokens have to be handed over before the level is closed, because ActiveLevel gives null
    // once no level is active.
    ActiveLevel()->OnCollectCollectable(row->CollectableData(), row->AmountSelected());
  }
  Metagame::AGameplayManager::Get()->DebugCloseLevel();
  DataManager::Get()->OnLevelWon();
  DataManager::Get()->OnLevelVisualyCompleted();
  Metagame::LoomwickEventsManager::Get()->OnEnableInput(this);
}

void DebugFloatingCore::PlayAnimation(Animation animation) {
  // OpenClose toggles, so a closed panel would be opened here without the second check.
  if (hideDebugToggle->IsOn() && IsOpen()) OpenClose();
  using enum Metagame::AnimationOrigin;
  // Must follow the order of Animation from StarChest on. GemBronze is 4, and 4 - 1 = 3 finds
  // GEM_BRONZE, the fourth entry; T5 is 11 and finds the last, at 10.
  constexpr std::array Chests{STAR_CHEST,    LEVEL_CHEST,   GENERIC_CHEST, GEM_BRONZE,
                              GEM_SILVER,    GEM_GOLD,      TOURNAMENT_T1, TOURNAMENT_T2,
                              TOURNAMENT_T3, TOURNAMENT_T4, TOURNAMENT_T5};
  const auto test = Screens::RewardAnimationTest::Instance();
  // The weekly reward has no chest and number 0, which would fall before the start of the table.
  animation == WeeklyReward ? test->TestWeeklyReward() : test->TestChest(Chests.at(animation - StarChest));
}

}  // namespace DebugMenu
