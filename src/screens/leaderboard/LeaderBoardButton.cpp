#include "screens/leaderboard/LeaderBoardButton.h"

#include "engine/motion/Moves.h"
#include "engine/ui/Button.h"
#include "metagame/DataManager.h"
#include "screens/leaderboard/LWKLeaderBoardController.h"

namespace Screens {
namespace {

bool LeaderboardIsUnlocked() {
  return Metagame::DataManager::Get()->GlobalLevelIndex() >= LeaderBoardButton::UnlockLevel;
}

}  // namespace

void LeaderBoardButton::OnCreate() {
  leaderboardToolkit->SetLocalScale(0.f);
  Need<Engine::Button>().onClick.AddOnce(this, &LeaderBoardButton::TryOpenLeaderBoard);
}

void LeaderBoardButton::OnEnable() {
  const float light = LeaderboardIsUnlocked() ? 1 : 0.5f;
  leaderboardImage->color = {light, light, light, 1};
}

void LeaderBoardButton::TryOpenLeaderBoard() {
  using Controller = LWKLeaderBoardController;
  if (LeaderboardIsUnlocked()) {
    Controller::Get()->ShowLeaderBoard(Controller::TimeScope::AllTime, Controller::UserScope::Public);
  } else {
    ShowTooltip();
  }
}

void LeaderBoardButton::ShowTooltip() {
  Engine::SceneObject& bubble = *leaderboardToolkit;
  Engine::KillTweens(bubble);
  bubble.SetLocalScale(0.f);
  Engine::Sequence()
      .Append(Engine::Scale(bubble, 1.1f, 0.3f))
      .Append(Engine::Scale(bubble, 1.f, 0.1f))
      .AppendInterval(1)
      .Append(Engine::Scale(bubble, 0.f, 0.2f))
      .Target(bubble);
}

}  // namespace Screens
