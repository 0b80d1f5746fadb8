/*
 * Tests which power-up is in hand, seen through the bar's hint, with the board driven directly
 * instead of through a level's flow. The fixture opens the gameplay scene and puts a board on it;
 * tests then tap a button, tap a piece and count what is left.
 */
#include "play/PowerUpBar.h"

#include <gtest/gtest.h>

#include "engine/draw/Camera.h"
#include "play/BoardDriver.h"
#include "play/RuvGamePlayManager.h"
#include "puzzle/elements/Piece.h"
#include "support/Finger.h"

using namespace Engine;
using Puzzle::PowerUpType;

namespace {

class PowerUpBar : public testing::Test {
 protected:
  PowerUpBar() {
    stage.Open("Gameplay");
    // The manager would run its own level flow beside the test, so it goes before a board is put
    // up.
    Destroy(&stage.Find<Play::RuvGamePlayManager>());  // no level flow here
    stage.Find<Play::BoardDriver>().PutOnBoard(1);
    stage.Frames(3);
  }

  void TapButton(const std::string& name) { finger.Tap("PowerUps/" + name); }
  void TapPiece(int index) {
    const Vector3 place = Board().GetPieces().at(static_cast<std::size_t>(index))->Object().Position();
    // No time is played here, so a test can see the hint vanish before the struck piece is gone.
    finger.Tap(Camera::Main()->WorldToScreen(place + Vector3{0.5f, -0.5f}).XY());
  }
  RUV::Core::LevelController& Board() { return stage.Find<RUV::Core::LevelController>(); }
  bool ShowsHint() { return stage.Find<Play::PowerUpBar>().hint->Object().IsActive(); }

  Stage stage;
  Finger finger{stage};
};

}  // namespace

TEST_F(PowerUpBar, TakesOneInHandForTheNextTap) {
  const auto pieces = Board().GetPieces().size();
  TapButton("hammer");
  EXPECT_TRUE(ShowsHint());
  TapPiece(0);
  EXPECT_FALSE(ShowsHint());
  stage.Play(0.5);
  EXPECT_EQ(Board().GetPieces().size(), pieces - 1);
}

TEST_F(PowerUpBar, PutsItBackAtASecondPress) {
  TapButton("magnet");
  // Choosing another one swaps what is in hand; only pressing the same button again empties it.
  TapButton("bomb");
  EXPECT_TRUE(ShowsHint());
  TapButton("bomb");
  EXPECT_FALSE(ShowsHint());
  const auto pieces = Board().GetPieces().size();
  TapPiece(0);
  stage.Play(1);
  EXPECT_EQ(Board().GetPieces().size(), pieces);
}

TEST_F(PowerUpBar, ANewLevelEmptiesTheHand) {
  TapButton("hammer");
  stage.Find<Play::BoardDriver>().PutOnBoard(2);
  stage.Frames(2);
  EXPECT_FALSE(ShowsHint());
}
