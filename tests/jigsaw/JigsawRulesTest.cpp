/*
 * Tests the parts of the jigsaw that need no played game: how sides fit, how faces are cut from
 * the picture and how long a placing takes. JigsawCut::Pieces supplies the pieces for both picture
 * tests, so a shape that passes the first is then drawn and laid together in the second. The
 * speeds are a plain table of inputs and seconds.
 */
#include <gtest/gtest.h>

#include <set>

#include "liveops/jigsaw/JigsawCut.h"
#include "liveops/jigsaw/JigsawFaces.h"
#include "liveops/jigsaw/JigsawMachine.h"
#include "support/Stage.h"

namespace {

using namespace LiveOps;

TEST(JigsawCut, NeighboursFitAndOnlyTheBorderIsStraight) {
  // Size 2 has corners only, 3 is the smallest with an inner piece, and 10 is large enough for all
  // the shapes.
  for (const int size : {2, 3, 10}) {
    const auto pieces = JigsawCut::Pieces(size);
    ASSERT_EQ(std::ssize(pieces), size * size);
    std::set<MaskCell> shapes;
    for (const JigsawPieceData& piece : pieces) {
      SCOPED_TRACE(piece.PieceName);
      shapes.insert(piece.MaskIndex);
      EXPECT_EQ(piece.Top == Side::Edge, piece.Y == 0);
      EXPECT_EQ(piece.Left == Side::Edge, piece.X == 0);
      // Pieces are stored column by column. For size 10, X = 1 and Y = 2 give 12; the piece below
      // is 13 and the one to the right 22.
      const int index = piece.X * size + piece.Y;
      EXPECT_EQ(JigsawCut::GetOppositeSide(piece.Bottom),
                piece.Y + 1 < size ? pieces[index + 1].Top : Side::Edge);
      EXPECT_EQ(JigsawCut::GetOppositeSide(piece.Right),
                piece.X + 1 < size ? pieces[index + size].Left : Side::Edge);
    }
    EXPECT_TRUE(size != 10 || shapes.size() == 14);
  }
  // A piece with four knobs has no place among the images.
  EXPECT_THROW(JigsawCut::GetImageIndex(Side::Knob, Side::Knob, Side::Knob, Side::Knob),
               Engine::OutOfRangeError);
}

// Catches a shape in the wrong cell of the atlas, and a window that is off.
TEST(JigsawFaces, TogetherTheyAreThePictureWithoutAGap) {
  constexpr int Cell = 40, Side = 10 * Cell;
  Stage stage;
  // A red block of 3 by 7 in the upper left corner of a blue picture. It isn't square, so swapped
  // axes would show.
  const auto picture = Engine::Image::FromSvg(
      "<svg width='10' height='10'><rect width='10' height='10' fill='#00f'/><rect width='3' height='7' "
      "fill='#f00'/></svg>");
  const auto pieces = JigsawCut::Pieces(10);
  const auto cutting = JigsawFaces::Cut(picture, pieces, 10, Cell);
  // The cutting goes on over several frames, so the result may be taken only when it is done.
  while (!cutting.Done())
    stage.Frame();

  const JigsawFaces faces = cutting.Result();
  std::vector<float> cover(Side * Side);
  int wrongColors = 0;
  for (const JigsawPieceData& piece : pieces) {
    // Twice a cell wide and high: half a cell on each side leaves room for the knobs.
    const Engine::Pixels face = faces.Of(piece).Draw(2 * Cell, 2 * Cell);
    for (int index = 0; index < 4 * Cell * Cell; ++index) {
      const int u = index % face.width, v = index / face.width;
      // For X = 1 the face covers x from 20 to 99, around its cell of 40 to 79.
      const int x = piece.X * Cell - Cell / 2 + u, y = piece.Y * Cell - Cell / 2 + v;
      const Engine::Color color = face.At(u, v);
      // Pixels beyond the picture and very faint ones have no colour worth checking.
      if (x < 0 || y < 0 || x >= Side || y >= Side || color.a < 0.2f) continue;
      cover[y * Side + x] += color.a;
      // Counts a pixel that is more red than blue outside the block, or the reverse inside it.
      wrongColors += (color.r > color.b) != (x < 3 * Cell && y < 7 * Cell);
    }
  }
  EXPECT_EQ(wrongColors, 0);
  // Where two soft edges meet, their sum may stay a little under 1, but a real gap would be near
  // 0.
  EXPECT_GT(std::ranges::min(cover), 0.7f);
}

TEST(JigsawMachine, LongRunsAreQuicker) {
  using enum PlacingSpeed;
  // Out of 40 pieces, a normal run needs 0.4 s each for 10, and half that whenever the number
  // doubles. Fixed changes between 2 and 3 pieces, and TwoSeconds gives 2 / 40 = 0.05.
  for (const auto& [mode, left, seconds] : {std::tuple{Normal, 10, 0.4f},
                                            {Normal, 20, 0.2f},
                                            {Normal, 40, 0.1f},
                                            {Fixed, 3, 0.1f},
                                            {Fixed, 2, 0.4f},
                                            {TwoSeconds, 3, 0.05f}})
    EXPECT_FLOAT_EQ(JigsawMachine::GetAnimSpeeds(mode, left, 40), seconds);
}

}  // namespace
