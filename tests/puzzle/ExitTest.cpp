/*
 * Checks when an exit lets pieces through, which color it takes next and what it shows. Exits are
 * built from records, and departures are reported to the board, which passes them on to the exits.
 * Gate, ice, locks and color react to such a departure, while the look of gate and color waits
 * until the exit rises again. The last test asks directly whether a piece could leave through an
 * exit, on a grid with walls and gates in its way.
 */
#include "engine/draw/PictureRenderer.h"
#include "puzzle/Utilities.h"
#include "support/ElementsTest.h"

using namespace Puzzle;
using RUV::Core::RemainingColor;
using RUV::Core::Utilities;
using enum ElementColor;

class ExitTest : public ElementsTest {
 protected:
  // The record is changed before the exit is built from it. A plain function pointer is enough for
  // that, but it means the lambdas passed in can't capture anything.
  Exit& PutLeft(
      std::vector<ElementColor> colors, void (*change)(ExitConfiguration&) = [](auto&) {}) {
    ExitConfiguration record = Levels::Exit(ExitTypes::Left, {0, 3}, 2, std::move(colors));
    change(record);
    return Put(record);
  }
  // Reports a departure in the two steps the board knows, in this order. A null exit stands for a
  // piece that didn't leave through any of them, and left lists the colors still on the board. The
  // piece itself stays, so a test can let it depart again.
  void Depart(Piece& piece, Exit* exit, const std::vector<RemainingColor>& left = {}) {
    board.OnPieceRemovedFromBoard(piece, exit);
    board.OnPieceRemovedAndBoardUpdated(piece, exit, left);
  }
  // What the exit animation does when the exit comes up again.
  static void Rise(Exit& exit) {
    // Empties the list before running it, so each callback runs once and one that is added
    // meanwhile waits for the next rise.
    for (const auto& callback : std::exchange(exit.OnExitAboutToMoveUp, {})) {
      callback();
    }
  }
  Piece& plain = Put(Levels::Piece({5, 5}, Red));
};

TEST_F(ExitTest, AGateTurnsAtEveryDepartureUntilItIsDestroyed) {
  Exit& exit = PutLeft({Red}, [](auto& r) { r.exitHasBlockingLoop = r.IsBlockingLoopOn = true; });
  EXPECT_FALSE(exit.ExitIsAllowingPiecesToGoThrough());
  // Any departure turns the gate, also one that has nothing to do with this exit: closed, open,
  // closed. After its destruction, a further departure must not close it again.
  Depart(plain, nullptr);
  EXPECT_TRUE(exit.ExitIsAllowingPiecesToGoThrough());
  Depart(plain, &exit);
  EXPECT_FALSE(exit.ExitIsAllowingPiecesToGoThrough());
  exit.DestroyMetallicGate();
  EXPECT_TRUE(exit.ExitIsAllowingPiecesToGoThrough());
  Depart(plain, nullptr);
  EXPECT_TRUE(exit.ExitIsAllowingPiecesToGoThrough());
}

TEST_F(ExitTest, IceMeltsBeforeLocksOpen) {
  Exit& exit = PutLeft({Red}, [](auto& r) { r.iceCount = 2, r.lockCount = 1; });
  auto record = Levels::Piece({6, 6}, Blue);
  record.hasKeyForLock = true;
  Piece& key = Put(record);
  // Two keys melt the two layers of ice, and neither counts for the lock. The renderer has its
  // normal material again, but the exit stays shut until a key departs after the ice has gone; a
  // plain piece doesn't help.
  Depart(key, nullptr);
  Depart(key, nullptr);
  EXPECT_EQ(exit.MeshRenderers.front()->material, theme.pieceMaterial);
  EXPECT_FALSE(exit.ExitIsAllowingPiecesToGoThrough());
  Depart(plain, nullptr);
  EXPECT_FALSE(exit.ExitIsAllowingPiecesToGoThrough());
  Depart(key, nullptr);
  EXPECT_TRUE(exit.ExitIsAllowingPiecesToGoThrough());
}

TEST_F(ExitTest, TakesTheNextColorThatIsStillNeeded) {
  struct Case {
    const char* what;
    bool hasStar, throughIt;
    // The flag beside a color says that its pieces carry a star.
    std::vector<RemainingColor> left;
    ElementColor after;
  };
  // The exit holds Red, Blue, Green and starts with Red. After a piece of its own it looks past
  // Red first, so with Red and Blue left it turns to Blue; after a departure elsewhere it keeps
  // Red as long as Red is wanted. With nothing left, only its own piece moves it on.
  const Case cases[] = {
      {"the next wanted one", false, true, {{Green, false}}, Green},
      {"its own is still wanted", false, false, {{Red, false}, {Blue, false}}, Red},
      {"moves on although its own is wanted", false, true, {{Red, false}, {Blue, false}}, Blue},
      {"no other is wanted", false, true, {{Red, false}}, Red},
      {"its own is over", false, false, {{Blue, false}}, Blue},
      {"stars don't need a plain exit", false, false, {{Blue, true}, {Green, false}}, Green},
      {"stars need a star exit", true, false, {{Blue, true}, {Green, false}}, Blue},
      {"nothing wanted after its own piece", false, true, {}, Blue},
      {"nothing wanted elsewhere", false, false, {}, Red},
  };
  for (const Case& one : cases) {
    ExitConfiguration record = Levels::Exit(ExitTypes::Left, {0, 3}, 2, {Red, Blue, Green});
    record.hasStar = one.hasStar;
    Exit& exit = Put(record);
    Depart(plain, one.throughIt ? &exit : nullptr, one.left);
    EXPECT_EQ(exit.ElementColor(), one.after) << one.what;
    // Removed at once, so that the exit of the next case stands alone at this place.
    Engine::DestroyNow(&exit.Object());
  }
}

TEST_F(ExitTest, ShowsGateAndColorOnlyWhenItRisesAgain) {
  Exit& exit = PutLeft({Red, Blue}, [](auto& r) { r.exitHasBlockingLoop = true; });
  const auto shown = [&] { return exit.MeshRenderers.front()->color; };
  // The departure switches the gate on and the color to Blue, yet 0.6 seconds later the exit still
  // looks red and its gate small. Both changes become visible only after Rise.
  Depart(plain, &exit, {{Blue, false}});
  stage.Play(0.6);
  EXPECT_EQ(shown(), Utilities::GetGridElementColor(Red, 1));
  EXPECT_FLOAT_EQ(exit.metallicGates.front()->LocalScale().x, 0.3f);
  Rise(exit);
  stage.Play(0.6);
  EXPECT_EQ(shown(), Utilities::GetGridElementColor(Blue, 1));
  EXPECT_FLOAT_EQ(exit.metallicGates.front()->LocalScale().x, 1);
}

TEST_F(ExitTest, TakesAPieceOfItsColorWithAFreeWay) {
  struct Case {
    const char* what;
    ExitConfiguration exit;
    PieceConfiguration piece;
    bool passes;
  };
  auto star = [](auto record) {
    record.hasStar = true;
    return record;
  };
  const auto left = Levels::Exit(ExitTypes::Left, {0, 3}, 2, {Red});
  const auto top = Levels::Exit(ExitTypes::Top, {2, 0}, 3, {Red});
  const auto bar = Levels::Piece({3, 3}, Red, PieceShape::Bar_2);
  // The bar stands upright: at 3, 3 it fills rows 3 and 4, just what the left exit covers, and at
  // 3, 4 it reaches row 5. Turned, it fills columns 3 and 4; the upper exit is wide enough, but
  // the wall at 4, 1 stops one half.
  const Case cases[] = {
      {"clear", left, bar, true},
      {"another color", left, Levels::Piece({3, 3}, Blue, PieceShape::Bar_2), false},
      {"a star at a plain exit", left, star(bar), false},
      {"a star at a star exit", star(left), star(bar), true},
      {"no star at a star exit", star(left), bar, true},
      {"beyond the exit's rows", left, Levels::Piece({3, 4}, Red, PieceShape::Bar_2), false},
      {"behind a wall", left, Levels::Piece({3, 5}, Red), false},
      {"behind a gate of its color", Levels::Exit(ExitTypes::Left, {0, 6}, 1, {Red}),
       Levels::Piece({3, 6}, Red), true},
      {"behind another gate", Levels::Exit(ExitTypes::Left, {0, 7}, 1, {Red}), Levels::Piece({3, 7}, Red),
       false},
      {"upwards", top, Levels::Piece({2, 3}, Red), true},
      {"upwards with one side blocked", top,
       Levels::Piece({3, 3}, Red, PieceShape::Bar_2, PieceRotation::Rotation_90), false},
      {"to the right", Levels::Exit(ExitTypes::Right, {8, 3}, 2, {Red}), bar, true},
      {"down", Levels::Exit(ExitTypes::Bottom, {3, 8}, 1, {Red}), bar, true},
  };
  for (const Case& one : cases) {
    // A new grid for each case, so nothing registered for the one before stands in the way.
    grid = std::make_shared<RUV::Core::Grid::GridManager>(Cell{9, 9});
    auto block = [&](Cell cell, GridObjectType type, ElementColor color = Red) {
      // The color of a gate comes from this record, and the check compares it with the piece: red
      // passes the gate in row 6 but not the blue one in row 7.
      const auto record = std::make_shared<InGameObstacleConfiguration>(Levels::Gate(cell, color));
      grid->RegisterStructure({Cell{}}, cell, type, nullptr, record);
    };
    block({1, 5}, GridObjectType::Obstacle);
    block({4, 1}, GridObjectType::Obstacle);
    block({1, 6}, GridObjectType::InGameObstacle, Red);
    block({1, 7}, GridObjectType::InGameObstacle, Blue);
    Exit& exit = Put(one.exit);
    Piece& piece = Put(one.piece);
    const CellList cells = Utilities::GetStructureCellsInPosition(piece.GridPosition(), piece.Structure());
    piece.ElementPickedUp();
    EXPECT_EQ(Utilities::CheckIfPieceCanExit(piece, cells, exit, *grid), one.passes) << one.what;
  }
}
