/*
 * Answers from the live scene what a finger could press and what state the game shows, and keeps
 * nothing between calls. Pressables walks the trees of all scenes, while the narrower lists search
 * for one kind of component; both pass through AddIfReached, which decides what becomes a target.
 * The yes-or-no questions at the end combine the flow state with what is on screen, because the
 * state alone does not tell whether something lies on top.
 */
#include "Sight.h"

#include "engine/draw/Screen.h"
#include "engine/ui/Interface.h"
#include "engine/ui/ScrollView.h"
#include "liveops/BaseChallengeController.h"
#include "liveops/ChallengeShowButton.h"
#include "metagame/DataManager.h"
#include "presentation/common/BasePanel.h"
#include "presentation/modals/AbstractShowable.h"
#include "puzzle/LevelController.h"
#include "screens/LoomwickView.h"
#include "screens/booster/BoosterSelectionToggle.h"
#include "screens/chest/RewardAnimationCanvas.h"
#include "screens/lives/LivesPanel.h"
#include "screens/startup/LoomwickController.h"
#include "support/WholeGame.h"

namespace Sight {

using namespace Engine;
using Metagame::DataManager;
using Metagame::GameFlowState;

namespace {

// A view that turns pages is no list here, so its buttons are held to the same demands as those
// outside a list.
bool IsInList(const SceneObject& object) {
  const auto* view = object.GetInParents<ScrollView>();
  return view && !view->turnsPages;
}

// What each event must have, but this one never opens, and an offer that has nothing to sell yet.
constexpr std::string_view OnlyInTheGallery[] = {
    "DailyRewardCalendar/Activator", "DailyRewardCalendar/Ended",        "DailyRewardVideos/Activator",
    "DailyRewardVideos/Ended",       "FortuneWheelController/Activator", "FortuneWheelController/Ended",
    "MonthlyPassController/Ended",   "WeeklyChallengeController/Ended",  "SaleController/Activator",
    "SaleController/Ended",          "RenovateController/Extend"};

void AddIfReached(const SceneObject& object, std::vector<Target>& targets) {
  // The name is tested here, where every target is made, so the exception holds for each of the
  // lists.
  if (object.Name() != "ConfirmDeletion" && Finger::Reaches(object))
    targets.push_back({Finger::PathOf(object), Finger::PointOf(object), IsInList(object)});
}

void CollectPressables(const SceneObject& object, std::vector<Target>& targets) {
  // An inactive object ends the descent, and nothing below it is looked at.
  if (!object.IsActive()) return;
  if (object.Get<IPointerClick>() && object.Get<Rectangle>()) AddIfReached(object, targets);
  // Goes on below an object that was itself added, so a button inside another gets its own entry.
  for (const SceneObject* child : object.Children())
    CollectPressables(*child, targets);
}

// None stands for a game without its data, so LevelRuns and IsAtHome are simply false that early.
GameFlowState FlowState() {
  return DataManager::Get() ? DataManager::Get()->CurrentState() : GameFlowState::None;
}

}  // namespace

std::vector<Target> Pressables() {
  std::vector<Target> targets;
  for (const SceneObject* root : Scenes::AllRoots())
    CollectPressables(*root, targets);
  return targets;
}

std::vector<Target> EventButtons() {
  std::vector<Target> targets;
  for (const auto* button : Scenes::FindAll<LiveOps::ChallengeShowButton>()) {
    // A button component may have no openButton set; it is passed over.
    if (button->openButton) AddIfReached(button->openButton->Object(), targets);
  }
  return targets;
}

std::vector<Target> Boosters() {
  std::vector<Target> targets;
  for (const auto* booster : Scenes::FindAll<Screens::BoosterSelectionToggle>())
    AddIfReached(booster->Object(), targets);
  return targets;
}

std::vector<std::string> Events() {
  std::vector<std::string> names;
  for (const auto* event : Scenes::FindAll<LiveOps::BaseChallengeController>())
    names.push_back(event->GetChallengeName());
  return names;
}

std::vector<std::string> EventsOnScreen() {
  std::vector<std::string> names;
  for (const auto* event : Scenes::FindAll<LiveOps::BaseChallengeController>()) {
    if (event->IsVisible()) names.push_back(event->GetChallengeName());
  }
  return names;
}

std::vector<std::string> Panels() {
  std::vector<std::string> paths;
  for (const auto* panel : Scenes::FindAll<LoomwickCommon::Panels::BasePanel>(true)) {
    // A panel without a container is left out, while the windows below are taken without such a
    // test.
    if (panel->container) paths.push_back(Finger::PathOf(panel->Object()));
  }
  for (const auto* window : Scenes::FindAll<Modals::AbstractShowable>(true))
    paths.push_back(Finger::PathOf(window->Object()));
  // Compared by the end of the path, so it does not matter where in the scene the object hangs:
  // any path ending in "SaleController/Ended" goes.
  std::erase_if(paths, [](const std::string& path) {
    return std::ranges::any_of(OnlyInTheGallery, [&](auto end) { return path.ends_with(end); });
  });
  return paths;
}

bool GameHasStarted() {
  const auto start = Screens::LoomwickController::Get();
  return start && start->HasStarted();
}

bool LevelRuns() {
  const GameFlowState state = FlowState();
  // Either state will do, but the board must take drags too, or a popup over a running level would
  // go unnoticed.
  return (state == GameFlowState::LevelOpened || state == GameFlowState::LevelTimerRunning) &&
         WholeGame::BoardTakesDrags();
}

// False also when there is no board, so a caller that means an unfinished level has to ask whether
// one is active, as Referee::BeforeTheEnd does.
bool TrayIsClear() {
  const auto board = Scenes::Find<RUV::Core::LevelController>();
  return board && board->IsCleared();
}

bool LivesPanelIsOpen() {
  const auto view = Screens::LoomwickView::Get();
  // An open panel counts only while the lives do not allow play.
  return view && view->livesPanel && view->livesPanel->IsOpen() && !DataManager::Get()->LivesAllowPlay();
}

bool ChestIsOpen() {
  // The view and its canvas have to exist by the time this is asked.
  return Screens::LoomwickView::Get()->rewardAnimationCanvas->IsPresenting();
}

bool IsAtHome() {
  // The state is tested first, which spares the walk through all scenes elsewhere. Pressables
  // holds only what a finger reaches, so a covered play button makes this false.
  return FlowState() == GameFlowState::Home && std::ranges::any_of(Pressables(), [](const Target& one) {
           return one.path.ends_with("/PlayButton");
         });
}

}  // namespace Sight
