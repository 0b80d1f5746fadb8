/*
 * Checks how bodies move, stop at colliders and follow their objects, and what rays and overlap
 * queries meet. The helpers build walls from a collider alone, and pieces from a body whose boxes
 * sit on a child. A target given to MoveTo is worked off by the next Physics::Step, and
 * Interpolate then shows the object somewhere between the old and the new position. A Stage has to
 * stand before any object is made.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <random>

#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "support/Stage.h"

using namespace Engine;
using testing::ElementsAre;

namespace {

using Cells = std::vector<std::pair<int, int>>;

constexpr float Step = 0.02f;
constexpr float BlockSize = 0.88f, CornerCut = 0.08f;

BoxCollider& AddBox(SceneObject& object, Vector2 offset, Vector2 size = {1, 1}, float edge = 0) {
  auto& box = object.Add<BoxCollider>();
  box.offset = offset;
  box.size = size;
  box.edgeRadius = edge;
  return box;
}

// x and y name the lowest left cell, but a box lies around its object's centre, hence the shift by
// half of what exceeds one cell. A wall 7 wide at (0, -1) has its centre at (3, -1) and covers x
// from -0.5 to 6.5.
SceneObject& MakeWall(int x, int y, int width = 1, int height = 1) {
  SceneObject& wall = SceneObject::Make("Wall");
  wall.SetPosition({x + (width - 1) / 2.f, y + (height - 1) / 2.f, 0});
  AddBox(wall, {}, {float(width), float(height)});
  return wall;
}

// One box a cell, on a child, as the game's pieces have them.
Body& MakePiece(int x, int y, const Cells& cells = {{0, 0}}) {
  SceneObject& piece = SceneObject::Make("Piece");
  piece.SetPosition({float(x), float(y), 0});
  SceneObject& colliders = piece.AddChild("Colliders");
  for (auto [column, row] : cells) {
    AddBox(colliders, {float(column), float(row)}, {BlockSize, BlockSize}, CornerCut);
  }
  return piece.Add<Body>();
}

// As a finger drags: a fifth of the way to it in every step.
void DragTo(Body& body, Vector2 finger, int steps) {
  // Each target starts from where the body really got to, so a blocked body builds up no lead.
  // Unhindered, the gap shrinks to 0.8 of itself in every step, which leaves about a millionth of
  // it after 60.
  for (int i = 0; i < steps; ++i) {
    body.MoveTo(Lerp(body.Position(), finger, 0.2f));
    Physics::Step(Step);
  }
}

}  // namespace

TEST(Physics, AMovedBodyArrivesByTheEndOfTheStepAndStands) {
  Stage stage;
  Body& body = MakePiece(0, 0);
  for (bool kinematic : {false, true}) {
    body.isKinematic = kinematic;
    body.SetPosition({0, 0});
    body.MoveTo({3, -2});
    Physics::Step(Step);
    EXPECT_NEAR((body.Position() - Vector2{3, -2}).Length(), 0, 1e-3);
    // No new target is set, so this step must leave the body where it is, and its object with it.
    Physics::Step(Step);
    EXPECT_NEAR((body.Object().Position().XY() - Vector2{3, -2}).Length(), 0, 1e-3);
  }
}

TEST(Physics, ABlockIsDraggedDownALaneAndAroundACorner) {
  Stage stage;
  // An L of free cells: down x = 0 from y = 5 to 0, then right along y = 0 to x = 5.
  MakeWall(-1, -1, 1, 8);
  MakeWall(1, 1, 6, 6);
  MakeWall(0, -1, 7, 1);
  MakeWall(0, 6);
  MakeWall(6, 0);
  Body& block = MakePiece(0, 5);
  block.isKinematic = false;
  // The finger's x of 0.3 presses the block against the inner wall on its way down, and the -0.4
  // of the next drag presses it to the floor. Neither may hold it up.
  DragTo(block, {0.3f, 0}, 60);
  EXPECT_EQ(std::lround(block.Position().y), 0);
  DragTo(block, {5, -0.4f}, 60);
  EXPECT_NEAR(block.Position().x, 5, 0.1);
  DragTo(block, {0, 5}, 120);  // pulled against the inner wall, it finds its way back
  EXPECT_NEAR((block.Position() - Vector2{0, 5}).Length(), 0, 0.1);
}

TEST(Physics, PiecesSlideAlongOthersThoughPulledAgainstThem) {
  for (const Cells& cells : {Cells{{0, 0}}, Cells{{0, 0}, {1, 0}}, Cells{{0, 0}, {0, 1}, {1, 1}}}) {
    Stage stage;
    // The two rows leave y = 1 and 2 free. The third shape is two cells high and fills that gap,
    // so it slides with neighbours close on both sides.
    for (int x = 0; x < 9; ++x) {
      MakePiece(x, 0);
      MakePiece(x, 3);
    }
    Body& piece = MakePiece(0, 1, cells);
    piece.isKinematic = false;
    // y = -3 pulls into the lower row and 9 into the upper one, so only the way along x can be
    // completed.
    DragTo(piece, {6, -3}, 80);
    EXPECT_NEAR(piece.Position().x, 6, 0.1);
    DragTo(piece, {1, 9}, 80);
    EXPECT_NEAR(piece.Position().x, 1, 0.1);
  }
}

TEST(Physics, AWildFingerNeverPushesABlockIntoAnother) {
  Stage stage;
  // The fixed seed and the plain remainder make every run play the same drags; the results of a
  // standard distribution would depend on the library.
  std::mt19937 random(5);
  auto draw = [&](int count) { return static_cast<int>(random() % count); };
  const int width = 7, height = 9;
  const std::vector<Cells> shapes = {{{0, 0}},
                                     {{0, 0}, {1, 0}},
                                     {{0, 0}, {0, 1}, {0, 2}},
                                     {{0, 0}, {1, 0}, {0, 1}},
                                     {{0, 0}, {1, 0}, {0, 1}, {1, 1}},
                                     {{0, 0}, {1, 0}, {2, 0}, {1, 1}}};
  MakeWall(-1, -1, 1, height + 2);
  MakeWall(width, -1, 1, height + 2);
  MakeWall(0, -1, width, 1);
  MakeWall(0, height, width, 1);

  struct Piece {
    Body* body;
    const Cells* cells;
  };
  std::vector<Piece> pieces;
  // The index of the piece that holds a cell, or -1 for a free one.
  std::vector<std::vector<int>> taken(width, std::vector<int>(height, -1));
  auto isFree = [&](const Cells& cells, int x, int y) {
    return std::all_of(cells.begin(), cells.end(), [&](auto cell) {
      int column = x + cell.first, row = y + cell.second;
      // The bounds come first, so that a cell beyond the board counts as not free and taken is
      // never read outside its range.
      return column >= 0 && row >= 0 && column < width && row < height && taken[column][row] < 0;
    });
  };
  auto take = [&](const Cells& cells, int x, int y, int who) {
    for (auto [column, row] : cells) {
      taken[x + column][y + row] = who;
    }
  };
  // A draw that doesn't fit is dropped, so there may be fewer than 14 pieces in the end. take()
  // runs before push_back, while size() is still the new piece's own index.
  for (int attempt = 0; attempt < 200 && pieces.size() < 14; ++attempt) {
    const Cells& cells = shapes[draw(static_cast<int>(shapes.size()))];
    int x = draw(width), y = draw(height);
    if (isFree(cells, x, y)) {
      take(cells, x, y, static_cast<int>(pieces.size()));
      pieces.push_back({&MakePiece(x, y, cells), &cells});
    }
  }

  // What the dragged piece runs into, a hair's breadth aside.
  auto isApart = [&](const Piece& piece) {
    return std::all_of(piece.cells->begin(), piece.cells->end(), [&](auto cell) {
      Vector2 center = piece.body->Object().Position().XY() + Vector2{float(cell.first), float(cell.second)};
      // At 0.8 the probe is smaller than the 0.88 of a block's box, so neighbours may touch
      // without being met. It finds the piece's own boxes too, which IsChildOf lets through.
      auto met = Physics::OverlapBox(center, {0.8f, 0.8f});
      return std::all_of(met.begin(), met.end(),
                         [&](BoxCollider* box) { return box->Object().IsChildOf(&piece.body->Object()); });
    });
  };

  int moved = 0;
  for (int drag = 0; drag < 2000; ++drag) {
    int who = draw(static_cast<int>(pieces.size()));
    auto [body, cells] = pieces[who];
    Vector2 start = body->Position();
    int x = static_cast<int>(std::lround(start.x)), y = static_cast<int>(std::lround(start.y));
    // The piece gives up its own cells first, or it would be in its own way.
    take(*cells, x, y, -1);
    body->isKinematic = false;
    for (int jump = 0; jump < 2; ++jump) {
      // x runs from -2 to 9.99 and y from -2 to 11.99, past the walls on every side of the board
      // of 7 by 9.
      Vector2 finger{draw(1200) / 100.f - 2, draw(1400) / 100.f - 2};
      for (int i = 0; i < 3; ++i) {
        // The first step after a jump aims at the finger itself, whatever lies between; the next
        // two go a fifth of the way.
        body->MoveTo(Lerp(body->Position(), finger, i % 3 ? 0.2f : 1.f));
        Physics::Step(Step);
        ASSERT_TRUE(isApart(pieces[who])) << "drag " << drag;
        Physics::Interpolate(draw(100) / 100.f);
        Vector2 shown = body->Object().Position().XY();
        // The cell nearest to the shown place must be free at any moment between two steps,
        // because the piece is put down there after the loop.
        x = static_cast<int>(std::lround(shown.x));
        y = static_cast<int>(std::lround(shown.y));
        ASSERT_TRUE(isFree(*cells, x, y)) << "drag " << drag << " at " << shown.x << ", " << shown.y;
      }
    }
    body->isKinematic = true;
    // Snapping to the last shown cell and taking it makes the bodies and the table agree again
    // before the next drag.
    body->Object().SetPosition({float(x), float(y), 0});
    take(*cells, x, y, who);
    moved += x != std::lround(start.x) || y != std::lround(start.y);
  }
  EXPECT_GT(moved, 500);  // the board isn't simply stuck
}

TEST(Physics, BodiesFollowTheirObjects) {
  Stage stage;
  Body& block = MakePiece(0, 0);
  SceneObject& wall = MakeWall(3, 0);
  auto pushRight = [&] {
    block.isKinematic = false;
    // The start is set through the object, not the body, so the step has to take it over from
    // there. Rounding to halves hides the small gap at the wall: its face is at 3 - 0.5 = 2.5, and
    // the block stops at about 2.
    block.Object().SetPosition({0, 0, 0});
    block.MoveTo({9, 0});
    Physics::Step(Step);
    return std::lround(block.Position().x * 2) / 2.;
  };
  EXPECT_EQ(pushRight(), 2);
  wall.SetPosition({5, 0, 0});
  EXPECT_EQ(pushRight(), 4);
  // Three times as wide around x = 5, the wall begins at 3.5 and stops the block at 3.
  wall.SetLocalScale(3);
  EXPECT_EQ(pushRight(), 3);
  wall.SetLocalScale(0);
  EXPECT_EQ(pushRight(), 9);
  wall.SetLocalScale(1);
  wall.SetActive(false);
  EXPECT_EQ(pushRight(), 9);
  wall.SetActive(true);
  EXPECT_EQ(pushRight(), 4);
  wall.Need<BoxCollider>().isTrigger = true;
  EXPECT_EQ(pushRight(), 9);
  wall.Need<BoxCollider>().isTrigger = false;
  wall.Need<BoxCollider>().SetEnabled(false);
  EXPECT_EQ(pushRight(), 9);
  wall.Need<BoxCollider>().SetEnabled(true);
  EXPECT_EQ(pushRight(), 4);
  DestroyNow(&wall);
  EXPECT_EQ(pushRight(), 9);

  SceneObject& other = MakeWall(1, 3);  // becomes part of the block
  // The block is at 9 by now. The new child keeps its place in the world, so it is carried off by
  // 9 as the block returns to 0, and nothing remains at (1, 3).
  other.SetParent(&block.Object());
  block.Object().SetPosition({0, 0, 0});
  EXPECT_EQ(Physics::OverlapBox({1, 3}, {0.1f, 0.1f}).size(), 0u);
  EXPECT_EQ(pushRight(), 9);
}

TEST(Physics, AShownBodyIsOnItsWayAndAPlacedOneStaysWhereItWasPut) {
  Stage stage;
  Body& block = MakePiece(0, 0);
  block.isKinematic = false;
  block.MoveTo({1, 0});
  Physics::Step(Step);
  // A quarter of the way from 0 to 1 is shown, while the body itself has already arrived.
  Physics::Interpolate(0.25f);
  EXPECT_NEAR(block.Object().Position().x, 0.25, 1e-3);
  EXPECT_NEAR(block.Position().x, 1, 1e-3);
  block.isKinematic = true;
  // Placing the object drops the way that was still to be shown, and the next step brings the body
  // to the object.
  block.Object().SetPosition({0, 0, 0});
  Physics::Interpolate(0.9f);
  EXPECT_EQ(block.Object().Position().x, 0);
  Physics::Step(Step);
  EXPECT_EQ(block.Position().x, 0);
}

TEST(Physics, RaysMeetCollidersInThePlaneOfTheirObject) {
  Stage stage;
  SceneObject& block = SceneObject::Make("Block");
  AddBox(block, {});
  SceneObject& helper = block.AddChild("Helper");
  helper.SetLocalPosition({0, 0, -1});
  AddBox(helper, {}).isTrigger = true;
  auto names = [](Vector3 direction) {
    std::vector<std::string> names;
    for (const RaycastHit& hit : Physics::Raycast({{0, 0, -10}, direction})) {
      names.push_back(hit.collider->Name());
    }
    return names;
  };
  EXPECT_THAT(names({0, 0, 1}), ElementsAre("Helper", "Block"));
  // The helper is 9 away from the start, where the ray has x = 0.468, within the half width of
  // 0.5. The block is 10 away, where x is 0.52.
  EXPECT_THAT(names({0.052f, 0, 1}), ElementsAre("Helper"));  // at the block's depth it is past the edge
  EXPECT_THAT(names({0, 0, -1}), ElementsAre());
  EXPECT_THAT(names({1, 0, 0}), ElementsAre());
  // The direction needn't have length one: 9 in depth takes 4.5 times its z of 2, so x is 4.5 *
  // 0.04 = 0.18.
  RaycastHit hit = Physics::Raycast({{0, 0, -10}, {0.04f, 0, 2}}).front();
  EXPECT_NEAR(hit.point.x, 0.18, 1e-4);
  EXPECT_NEAR(hit.point.z, -1, 1e-4);

  // The left side is at 1 - 0.49 = 0.51, just clear of the edge at 0.5. Turned by 45 degrees, a
  // corner reaches to about 0.3 and meets both boxes, since depth doesn't count here.
  EXPECT_EQ(Physics::OverlapBox({1, 0}, {0.98f, 1}).size(), 0u);
  EXPECT_EQ(Physics::OverlapBox({1, 0}, {0.98f, 1}, 45).size(), 2u);
  EXPECT_EQ(Physics::OverlapBox({0, 0}, {9, 9}).size(), 2u);
  block.SetActive(false);
  EXPECT_EQ(Physics::OverlapBox({0, 0}, {9, 9}).size(), 0u);
}
