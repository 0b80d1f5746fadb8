/*
 * Runs the magnet, the splinters of crates and the shaking on simulated time and checks when they
 * begin and end. The first two are taken from a played board, the shakes work on a bare stage.
 * Each test starts an effect, plays a stretch of time, and reads whether objects are active or
 * where they are.
 */
#include <gtest/gtest.h>

#include "engine/draw/Camera.h"
#include "puzzle/effects/CrateBreakEffectController.h"
#include "puzzle/effects/ExplosionShake.h"
#include "puzzle/effects/MagnetEffectController.h"
#include "puzzle/elements/Piece.h"
#include "support/Levels.h"
#include "support/PlayedBoard.h"

using Engine::Vector3;

namespace {

// A field full of loose cells.
Puzzle::LevelDataScriptable Field() {
  Puzzle::LevelDataScriptable level;
  level.gridSize = {7, 7};
  for (int i = 0; i < 10; ++i) {
    // Ten pieces in two rows of five: number 7, for instance, stands at 3, 2.
    level.pieces.push_back(Levels::Piece({1 + i % 5, 1 + i / 5}, Puzzle::ElementColor::Red));
  }
  Levels::Fence(level);
  return level;
}

}  // namespace

TEST(Effects, TheMagnetTakesItsTimeForEachPiece) {
  PlayedBoard board(Field());
  auto& magnet = dynamic_cast<Puzzle::MagnetEffectController&>(*board.controller->magnetEffectController);
  magnet.liftDelay = 0;
  magnet.floatDuration = 2;
  struct Case {
    std::size_t pieces;
    double seconds;  // until the last one has arrived
  };
  // More pieces take longer, but not by a fixed amount each: three more add 0.45 seconds, nine
  // more add 0.9. With no pieces the callback has to come within the call, and nothing is shown.
  for (const Case& now : {Case{0, 0}, Case{1, 2.6}, Case{4, 3.05}, Case{10, 3.5}}) {
    const auto& all = board.controller->GetPieces();
    bool ended = false;
    magnet.PlayMagnetEffect([&] { ended = true; },
                            {all.begin(), all.begin() + static_cast<long>(now.pieces)});
    EXPECT_EQ(ended, now.pieces == 0);
    EXPECT_NE(magnet.magnetEffectParent->IsActive(), now.pieces == 0);
    if (now.pieces > 0) {
      // Looks 0.05 seconds before and after the expected moment, so the effect may end neither
      // early nor late.
      board.stage.Play(now.seconds - 0.05);
      EXPECT_FALSE(ended) << now.pieces;
      board.stage.Play(0.1);
      EXPECT_TRUE(ended) << now.pieces;
    }
    EXPECT_FALSE(magnet.magnetEffectParent->IsActive());
  }
}

TEST(Effects, EveryBrokenCrateHasSplintersWhileThereAreAny) {
  PlayedBoard board(Field());
  auto& crates =
      dynamic_cast<Puzzle::CrateBreakEffectController&>(*board.controller->crateBreakEffectController);
  auto countFlying = [&] {
    return std::count_if(crates.breakEffects.begin(), crates.breakEffects.end(),
                         [](const auto& effect) { return effect->IsActive(); });
  };
  const auto all = static_cast<std::ptrdiff_t>(crates.breakEffects.size());
  // Goes one past the number of prepared effects. That last crate gets no splinters of its own,
  // and the count stays at its maximum.
  for (std::ptrdiff_t broken = 1; broken <= all + 1; ++broken) {
    crates.PlayCrateBreakEffect({});
    EXPECT_EQ(countFlying(), std::min(broken, all));
  }
  board.stage.Play(Puzzle::CrateBreakEffectController::SecondsInUse + 0.1);
  EXPECT_EQ(countFlying(), 0);
}

TEST(Effects, ShakesLeaveTheirTargetWhereOthersPutIt) {
  Stage stage;
  auto& target = stage.Make("Eye");
  for (const char* name : {"Bomb", "Hammer"}) {
    auto& shake = stage.Add<Puzzle::ExplosionShake>(name);
    shake.shakeAmount = 2;
    shake.shakeDuration = 0.5f;
    shake.SetTarget(target);
    // The second shake begins while the first, 0.2 of its 0.5 seconds old, still moves the same
    // target.
    shake.Shake();
    stage.Play(0.2);
  }
  EXPECT_GT(target.Position().Length(), 0.001f);
  // Moves the target while both shakes are running. Each may take back only its own displacement;
  // one that restored a remembered position would undo the 5 units.
  target.SetPosition(target.Position() + Vector3{5, 0, 0});
  stage.Play(1);
  EXPECT_LT((target.Position() - Vector3{5, 0, 0}).Length(), 0.001f);
}
