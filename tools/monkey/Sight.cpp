#include "Sight.h"

#include "engine/draw/Screen.h"
#include "engine/ui/Interface.h"
#include "liveops/BaseChallengeController.h"
#include "liveops/ChallengeShowButton.h"
#include "metagame/DataManager.h"
#include "puzzle/LevelController.h"
#include "screens/LoomwickView.h"
#include "screens/chest/RewardAnimationCanvas.h"
#include "screens/lives/LivesPanel.h"
#include "screens/startup/LoomwickController.h"
#include "support/WholeGame.h"

namespace Sight {

using namespace Engine;
using Metagame::DataManager;
using Metagame::GameFlowState;

namespace {

void AddIfReached(const SceneObject& object, std::vector<Target>& targets) {
  if (object.Name() != "ConfirmDeletion" && Finger::Reaches(object))
    targets.push_back({Finger::PathOf(object), Finger::PointOf(object)});
}

void CollectPressables(const SceneObject& object, std::vector<Target>& targets) {
  if (!object.IsActive()) return;
  if (object.Get<IPointerClick>() && object.Get<Rectangle>()) AddIfReached(object, targets);
  for (const SceneObject* child : object.Children())
    CollectPressables(*child, targets);
}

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
    if (button->openButton) AddIfReached(button->openButton->Object(), targets);
  }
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

bool GameHasStarted() {
  const auto start = Screens::LoomwickController::Get();
  return start && start->HasStarted();
}

bool LevelRuns() {
  const GameFlowState state = FlowState();
  return (state == GameFlowState::LevelOpened || state == GameFlowState::LevelTimerRunning) &&
         WholeGame::BoardTakesDrags();
}

bool TrayIsClear() {
  const auto board = Scenes::Find<RUV::Core::LevelController>();
  return board && board->IsCleared();
}

bool LivesPanelIsOpen() {
  const auto view = Screens::LoomwickView::Get();
  return view && view->livesPanel && view->livesPanel->IsOpen() && !DataManager::Get()->LivesAllowPlay();
}

bool ChestIsOpen() {
  return Screens::LoomwickView::Get()->rewardAnimationCanvas->IsPresenting();
}

bool IsAtHome() {
  return FlowState() == GameFlowState::Home && std::ranges::any_of(Pressables(), [](const Target& one) {
           return one.path.ends_with("/PlayButton");
         });
}

}  // namespace Sight
