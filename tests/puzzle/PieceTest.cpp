/*
 * Follows single pieces from the record that describes them to the cells they hold and give back.
 * At writes a record and lets a small function change it, Put makes a piece of it, and Leave
 * reports departures, which is what wears down ice, locks and hidden colours on the others. The
 * state of a piece changes at once, while looks and the removal of objects may need the stage to
 * run, so several tests check the state first and the picture later.
 */
#include "engine/draw/PictureRenderer.h"
#include "engine/draw/WorldLabel.h"
#include "engine/physics/BoxCollider.h"
#include "puzzle/Utilities.h"
#include "puzzle/elements/IPieceScrews.h"
#include "puzzle/elements/states/RopeState.h"
#include "support/ElementsTest.h"
#include "support/Tokens.h"

using namespace Puzzle;
using RUV::Core::Utilities;
using Record = PieceConfiguration;

namespace {

Record At(
    Cell place, void (*change)(Record&) = [](Record&) {}, ElementColor color = ElementColor::Red) {
  Record record = Levels::Piece(place, color);
  change(record);
  return record;
}

void HasKey(Record& record) {
  record.hasKeyForLock = true;
}

}  // namespace

class PieceTest : public ElementsTest {};

TEST_F(PieceTest, BeginsInTheFirstStateThatItsRecordNames) {
  struct Case {
    void (*change)(Record&);
    PieceStateType state;
  };
  // Each record sets two neighbours in the order of precedence, so a wrong order shows up as the
  // later state. With ice and a lock both at 1, for example, the piece has to begin as Ice.
  const Case cases[] = {
      {[](Record&) {}, PieceStateType::Plain},
      {[](Record& r) { r.hiddenColorCount = 2, r.iceCount = 3; }, PieceStateType::HiddenColor},
      {[](Record& r) { r.iceCount = 1, r.lockCount = 1; }, PieceStateType::Ice},
      {[](Record& r) { r.lockCount = 1, r.hasKeyForLock = true; }, PieceStateType::Lock},
      {[](Record& r) { r.hasKeyForLock = r.hasScissor = true; }, PieceStateType::KeyForLock},
      {[](Record& r) { r.hasScissor = r.hasStar = true; }, PieceStateType::Scissor},
      {[](Record& r) { r.hasStar = true, r.ropes = {{}}; }, PieceStateType::Star},
      {[](Record& r) { r.ropes = {{}}, r.hasScrew = true; }, PieceStateType::Rope},
      {[](Record& r) { r.hasScrew = true; }, PieceStateType::Screw},
  };
  for (const Case& one : cases) {
    EXPECT_EQ(Put(At({1, 1}, one.change)).StateType(), one.state) << static_cast<int>(one.state);
  }
}

TEST_F(PieceTest, IceMeltsWithEveryDepartureAndLooksFrozenUntilItHasBroken) {
  Piece& piece = Put(At({1, 1}, [](Record& r) { r.iceCount = 3; }));
  Piece& other = Put(At({3, 3}));
  Leave(piece);
  // The count goes from 3 to 1 with these two, so the departure of the frozen piece itself,
  // reported just before, has not counted.
  Leave(other, 2);
  EXPECT_EQ(piece.StateType(), PieceStateType::Ice);
  EXPECT_EQ(piece.iceText->text, "1");
  Leave(other);
  EXPECT_EQ(piece.StateType(), PieceStateType::Plain);
  // The piece is already Plain here, but its renderer keeps the ice material until the breaking
  // has played for 0.15 seconds.
  EXPECT_EQ(piece.MeshRenderers.front()->material, theme.iceMaterial);
  stage.Play(0.15);
  EXPECT_EQ(piece.MeshRenderers.front()->material, theme.pieceMaterial);
  EXPECT_FALSE(piece.iceText->Object().IsActive());
}

TEST_F(PieceTest, OnlyKeysOpenLocks) {
  Piece& piece = Put(At({1, 1}, [](Record& r) { r.lockCount = 2; }));
  Piece& key = Put(At({3, 3}, HasKey));
  // Three departures without a key would be more than enough for two locks if they counted. The
  // text reads 1 only after the first key.
  Leave(Put(At({5, 5})), 3);
  Leave(key);
  EXPECT_EQ(piece.locksText->text, "1");
  Leave(key);
  EXPECT_EQ(piece.StateType(), PieceStateType::Plain);
  EXPECT_FALSE(piece.lockRenderer->IsActive());
}

TEST_F(PieceTest, AHiddenColorShowsWhenItsCountIsOver) {
  Piece& piece = Put(At({1, 1}, [](Record& r) { r.hiddenColorCount = 1; }));
  const auto& shown = piece.MeshRenderers.front();
  EXPECT_EQ(shown->color, piece.hiddenPieceColor);
  EXPECT_EQ(shown->variant, "3");
  Leave(Put(At({3, 3})));
  EXPECT_EQ(shown->color, Utilities::GetGridElementColor(ElementColor::Red, 1));
  EXPECT_EQ(shown->variant, "0");
}

TEST_F(PieceTest, AStarCountsAgainOnceNothingElseHoldsThePiece) {
  Piece& piece = Put(At({1, 1}, [](Record& r) { r.iceCount = 1, r.hasStar = true; }));
  // The single layer of ice is gone with this departure, and the piece falls back to Star, not to
  // Plain.
  Leave(Put(At({3, 3})));
  EXPECT_EQ(piece.StateType(), PieceStateType::Star);
}

TEST_F(PieceTest, AScrewdriverTakesOneScrewOfItsColorAPowerUpTheFirst) {
  Piece& piece = Put(At({1, 1}, [](Record& r) {
    r.ropes = {{0, ElementColor::Red}, {1, ElementColor::Blue}, {2, ElementColor::Red}};
  }));
  auto screws = [&] {
    std::vector<ElementColor> colors;
    // The cast is to a reference, so it throws once the piece has left its rope state. Call this
    // only while a rope remains.
    for (const auto& screw : dynamic_cast<RUV::Core::GridElements::States::RopeState&>(piece.CurrentState())
                                 .GetRemainingRopes()) {
      colors.push_back(screw.color);
    }
    return colors;
  };
  auto driver = [](Record& r) { r.hasScissor = true, r.scissorColor = ElementColor::Red; };
  auto greenDriver = [](Record& r) { r.hasScissor = true, r.scissorColor = ElementColor::Green; };
  Leave(Put(At({3, 3}, greenDriver)));
  Leave(Put(At({3, 3})));
  // Neither a driver of a colour that no rope has nor a piece without a driver takes anything.
  EXPECT_EQ(screws().size(), 3u);
  Leave(Put(At({3, 3}, driver)));
  // Two ropes are red, but one driver takes just the first of them: Red, Blue, Red becomes Blue,
  // Red.
  EXPECT_EQ(screws(), (std::vector{ElementColor::Blue, ElementColor::Red}));
  piece.ApplyPowerUp(PowerUpType::Hammer);
  // The hammer doesn't look at colours and takes the front rope, here the blue one.
  EXPECT_EQ(screws(), (std::vector{ElementColor::Red}));
  piece.ApplyPowerUp(PowerUpType::Hammer);
  EXPECT_EQ(piece.StateType(), PieceStateType::Plain);
  // The record still lists all three ropes; what remains is kept by the state alone.
  EXPECT_EQ(piece.Configuration().ropes.size(), 3u);
}

TEST_F(PieceTest, APowerUpTakesWhatIsFreeAndLoosensWhatIsHeld) {
  Piece& frozen = Put(At({1, 1}, [](Record& r) { r.iceCount = 1; }));
  frozen.ApplyPowerUp(PowerUpType::Hammer);
  // The blow is spent on the last layer of ice, so the piece itself stays and isn't marked.
  EXPECT_EQ(frozen.StateType(), PieceStateType::Plain);
  EXPECT_FALSE(frozen.MarkedToBeDestroyedFromPowerUp());

  // Held by a Ref, since the object is destroyed within this test and the handle then has to turn
  // false.
  const Engine::Ref<Piece> star = Put(At({3, 3}, [](Record& r) { r.hasStar = true; }));
  star->PowerUpStarted(PowerUpType::Hammer);
  star->ApplyPowerUp(PowerUpType::Hammer);
  EXPECT_EQ(board.taken, std::vector<Piece*>{star});
  // The cell is free and the colliders are off as soon as the power-up is applied, although the
  // object stays until PowerUpFinished.
  EXPECT_EQ(grid->GetCell({3, 3})->PieceType, GridObjectType::None);
  for (auto* collider : star->Object().GetAllInChildren<Engine::BoxCollider>()) {
    EXPECT_FALSE(collider->Enabled());
  }
  stage.Frames(2);
  ASSERT_TRUE(star) << "stays on screen until the power-up has ended";
  star->PowerUpFinished(PowerUpType::Hammer);
  EXPECT_EQ(board.destroyed, 1);
  stage.Frames(2);
  EXPECT_FALSE(star);
}

TEST_F(PieceTest, ABombNeedsAPieceThatNothingMakesSpecial) {
  struct Case {
    void (*change)(Record&);
    bool applies;
  };
  const Case cases[] = {
      {[](Record&) {}, true},
      {[](Record& r) { r.hasStar = true; }, true},
      {[](Record& r) { r.isCarrying = true; }, false},
      {[](Record& r) { r.movementConstraint = MovementConstraint::Vertical; }, false},
      {HasKey, false},
      {[](Record& r) { r.iceCount = 1; }, false},
  };
  for (const Case& one : cases) {
    Piece& piece = Put(At({1, 1}, one.change));
    // Only the bomb is choosy: a star is no obstacle to it, but a carried piece, arrows, a key or
    // ice are. The message is the index of the case.
    EXPECT_EQ(piece.IsApplicableForPowerUp(PowerUpType::Bomb), one.applies) << &one - cases;
    EXPECT_TRUE(piece.IsApplicableForPowerUp(PowerUpType::Hammer));
    EXPECT_TRUE(piece.IsApplicableForPowerUp(PowerUpType::Magnet));
  }
  EXPECT_THROW(Put(At({1, 1})).IsApplicableForPowerUp(static_cast<PowerUpType>(3)), Engine::OutOfRangeError);
}

TEST_F(PieceTest, ALiftedPieceLeavesItsCellsAndTakesThoseWhereItIsSetDown) {
  Piece& piece = Put(Levels::Piece({1, 1}, ElementColor::Red, PieceShape::Bar_2, PieceRotation::Rotation_90));
  EXPECT_EQ(grid->GetCell({2, 1})->PieceType, GridObjectType::Piece);
  piece.ElementPickedUp();
  EXPECT_EQ(grid->GetCell({2, 1})->PieceType, GridObjectType::None);
  // Turned by 90 degrees the bar lies along x, so set down at {4, 5} it also takes {5, 5}.
  piece.ElementSnappedToPosition({4, 5});
  EXPECT_EQ(grid->GetCell({5, 5})->Owner, &piece);
}

TEST_F(PieceTest, ATakenPieceLeavesToOthersTheCellsThatTheyHaveSince) {
  Piece& bombed = Put(At({1, 1}));
  // Put second on the same cell, this one becomes its owner. Taking the first away must not clear
  // a cell that it no longer owns.
  Piece& fragment = Put(At({1, 1}));
  bombed.ApplyPowerUp(PowerUpType::Bomb);
  EXPECT_EQ(grid->GetCell({1, 1})->Owner, &fragment);
}

TEST_F(PieceTest, ACollectableIsAsWideOnEveryPieceAndMayLackItsPicture) {
  Record record = At({1, 1});
  // The first picture is empty and the second is there, which is enough to show the collectable.
  // Ghost below has neither, so its renderer stays off and a line is logged.
  record.collectable = Tokens("Gem", 1, Engine::Image(), Engine::Image::Load("board/key"));
  Piece& piece = Put(record);
  ASSERT_TRUE(piece.GetCollectableRenderer()->IsActive());
  const auto bounds = piece.collectableRenderer->WorldBounds();
  EXPECT_NEAR(bounds->max.x - bounds->min.x, 0.65f, 0.001f);

  record.collectable = Tokens("Ghost", 1, Engine::Image());
  EXPECT_FALSE(Put(record).GetCollectableRenderer()->IsActive());
  EXPECT_TRUE(stage.Logged("Collectable sprite is null for Ghost"));
}
