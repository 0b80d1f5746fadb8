/*
 * Cuts pictures out of larger ones and checks single pixels of the result. SvgGroup::Read takes
 * one group out of a file by its id and gives an SVG of its own plus the frame it had in the whole
 * scene; Image::FromSvg and Draw then turn that into pixels. Image::Cut lays a part of one image
 * into the shape of another.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "engine/base/Errors.h"
#include "engine/draw/Image.h"
#include "engine/draw/SvgGroup.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

using namespace Engine;

namespace {

TEST(ImageParts, AGroupIsDrawnAloneWhereItsParentsPutIt) {
  Stage stage;
  TemporaryFolder folder;
  const std::string path = std::string(folder.Path()) + "/scene.svg";
  std::ofstream(path) << R"svg(<svg width="1080" height="1920"><rect width="1080" height="1920"/>
    <g transform="translate(100 200)" fill="#f00"><rect width="500" height="500" fill="#0f0"/>
      <g id="dot" display="none"><circle cx="50" cy="50" r="30"/></g></g></svg>)svg";

  const SvgGroup dot = SvgGroup::Read(path, "dot");
  // The parent moves by 100 and 200, and the circle starts 30 before its centre at 50: 100 + 50 -
  // 30 = 120 across and 200 + 50 - 30 = 220 down.
  EXPECT_NEAR(dot.frame.x, 120, 1);
  EXPECT_NEAR(dot.frame.y, 220, 1);
  EXPECT_NEAR(dot.frame.width, 60, 2);
  const Pixels pixels = Image::FromSvg(dot.svg).Draw(20, 20);
  // Red is inherited from the parent group, and the group shows in spite of its display="none".
  EXPECT_EQ(pixels.At(10, 10), Color::Hex(0xff0000));
  EXPECT_EQ(pixels.At(0, 0).a, 0);
  EXPECT_THROW(SvgGroup::Read(path, "other"), FormatError);
  // A missing group is simply absent, while a path that climbs out of its folder is an error.
  EXPECT_FALSE(Image::Exists("icons/coin#nothing"));
  EXPECT_THROW(Image::Exists("../../docs/home"), ArgumentError);
}

TEST(ImageParts, AGroupMayBeHiddenAndFramedAsDrawingProgramsDoIt) {
  Stage stage;
  TemporaryFolder folder;
  const std::string path = std::string(folder.Path()) + "/scene.svg";
  std::ofstream(path) << R"svg(<svg width="50%" viewBox="0,0,400,400" fill="none">
    <g id="ring" style="display:none;stroke:#f00"><circle cx="300" cy="300" r="40" stroke-width="10"/></g></svg>)svg";

  const SvgGroup ring = SvgGroup::Read(path, "ring");
  // Half of the stroke lies outside the radius: 300 - 40 - 5 = 255.
  EXPECT_NEAR(ring.frame.x, 255, 1);
  const Pixels pixels = Image::FromSvg(ring.svg).Draw(20, 20);
  // The ring is 90 wide on 20 pixels, 4.5 for each, so row 1 lies within the stroke of 10; the
  // middle stays empty by the fill="none" of the root.
  EXPECT_EQ(pixels.At(10, 1), Color::Hex(0xff0000));
  EXPECT_EQ(pixels.At(10, 10).a, 0);
}

TEST(ImageParts, ACutShowsItsPartInTheShapeOfTheMask) {
  Stage stage;
  const Image picture = Image::FromSvg(
      "<svg width='2' height='2'><rect width='2' height='2' fill='#f00'/><rect x='1' width='1' height='1' "
      "fill='#00f'/></svg>");
  const Image disc = Image::FromSvg("<svg width='40' height='40'><circle cx='20' cy='20' r='20'/></svg>");
  // The cut runs from 0.25 to 0.75 across and from -0.25 to 0.25 down. Column 10 falls on 0.375,
  // the red half, column 30 on 0.625, the blue one; row 10 falls on -0.125, above the picture.
  const Pixels piece = picture.Cut(disc, {0.25f, -0.25f, 0.5f, 0.5f}).Draw(40, 40);
  EXPECT_EQ(piece.At(10, 30), Color::Hex(0xff0000));
  EXPECT_EQ(piece.At(30, 30), Color::Hex(0x0000ff));
  EXPECT_EQ(piece.At(39, 39).a, 0) << "outside the mask";
  EXPECT_EQ(piece.At(20, 10).a, 0) << "outside the picture";
}

}  // namespace
