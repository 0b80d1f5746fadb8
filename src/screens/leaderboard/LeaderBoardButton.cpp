/*
 * Sends a tap to the leaderboard or to the lock hint, depending on the player's level, which is
 * read afresh at each tap and each time the button is enabled.
 */
#include "screens/leaderboard/LeaderBoardButton.h"

#include "engine/ui/Button.h"
#include "metagame/DataManager.h"
#include "screens/home/LockHint.h"
#include "screens/leaderboard/LWKLeaderBoardController.h"

namespace Screens {
namespace {

bool LeaderboardIsUnlocked() {
  // The limit itself counts as unlocked: index 19 is still locked, 20 is open.
  return Metagame::DataManager::Get()->GlobalLevelIndex() >= LeaderBoardButton::UnlockLevel;
}

}  // namespace

void LeaderBoardButton::OnCreate() {
  // At scale zero the bubble is invisible until a tap on the locked button shows it.
  leaderboardToolkit->SetLocalScale(0.f);
  Need<Engine::Button>().onClick.AddOnce(this, &LeaderBoardButton::TryOpenLeaderBoard);
}

void LeaderBoardButton::OnEnable() {
  LockHint::Tint(*leaderboardImage, LeaderboardIsUnlocked());
}

void LeaderBoardButton::TryOpenLeaderBoard() {
  using Controller = LWKLeaderBoardController;
  if (LeaderboardIsUnlocked()) {
    Controller::Get()->ShowLeaderBoard(Controller::TimeScope::AllTime, Controller::UserScope::Public);
  } else {
    LockHint::Show(*leaderboardToolkit);
  }
}

}  // namespace Screens
