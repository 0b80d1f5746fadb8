/*
 * Fastens ropes to a piece and checks where its screws sit and how they come out. Fasten turns
 * colours into ropes, puts the piece on the grid and hands back its controller. A removed screw
 * leaves the list at once, but its object lasts until the stage has played the animation.
 */
#include "puzzle/screws/PieceScrewsController.h"

#include "engine/draw/PictureRenderer.h"
#include "support/ElementsTest.h"

using namespace Puzzle;
using enum ElementColor;
using Puzzle::PieceScrewsController;

namespace {

class PieceScrews : public ElementsTest {
 protected:
  PieceScrewsController& Fasten(PieceShape shape, const std::vector<ElementColor>& colors) {
    auto record = Levels::Piece({2, 2}, Blue, shape);
    for (ElementColor color : colors) {
      record.ropes.push_back({static_cast<int>(record.ropes.size()), color});
    }
    return Put(record).Need<PieceScrewsController>();
  }
};

}  // namespace

TEST_F(PieceScrews, SpreadOverTheCells) {
  auto& two = Fasten(PieceShape::Bar_2, {Red, Green, Blue, Yellow, Pink});
  std::vector<int> cells;
  for (const auto& screw : two.Screws()) {
    cells.push_back(screw->Object().Parent()->Parent()->SiblingIndex());
  }
  // Five screws over two cells: the odd one goes to the first, which makes 3 and 2.
  EXPECT_EQ(cells, (std::vector{0, 0, 0, 1, 1}));
  EXPECT_EQ(two.Screws()[4]->image, Puzzle::Look::Screws()->GetScrew(Pink));

  auto& one = Fasten(PieceShape::Bar_3, {Red});
  ASSERT_EQ(one.Screws().size(), 1u);
  EXPECT_EQ(one.Screws()[0]->Object().LocalPosition(), Engine::Vector3(0.5f, -0.5f));
  EXPECT_THROW(Fasten(PieceShape::Square_1, {Red, Red, Red, Red, Red}), Engine::OutOfRangeError);
}

TEST_F(PieceScrews, AreTurnedOutOneByOne) {
  auto& screws = Fasten(PieceShape::Bar_2, {Red, Green, Blue, Yellow});
  const auto first = screws.Screws()[0], second = screws.Screws()[1], third = screws.Screws()[2];
  screws.RemoveScrewFromPiece(0);
  // Index 0 again, because the list has closed up: this takes the second screw and leaves the
  // third in front.
  screws.RemoveScrewFromPiece(0);
  EXPECT_EQ(screws.Screws().front(), third);
  EXPECT_EQ(screws.RunningRemovals(), 2);
  stage.Play(1);
  EXPECT_FALSE(first);
  EXPECT_FALSE(second);
  EXPECT_EQ(screws.RunningRemovals(), 0);

  screws.RemoveScrewFromPiece(0);
  stage.Play(0.2);
  // Killed 0.2 seconds in, the removal spares its screw and still stops counting as running.
  screws.KillAllScrewAnimations();
  stage.Play(1);
  EXPECT_TRUE(third) << "stays where it was";
  EXPECT_EQ(screws.RunningRemovals(), 0);
}
