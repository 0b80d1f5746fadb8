/*
 * Checks how a camera maps between world and screen, and how pictures are drawn through it.
 * CameraTest sets up a stage of 300 by 600 pixels with one camera; WorldPictureTest builds on it,
 * adds coloured squares and reads the drawn screen back through Seen. At a field of view of 90
 * degrees and a distance of 10, the 600 pixels show 20 units, which gives the 30 pixels a unit
 * that the expected numbers rest on.
 */
#include "engine/draw/Camera.h"

#include <gtest/gtest.h>

#include "engine/draw/PictureRenderer.h"
#include "engine/draw/Screen.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

class CameraTest : public testing::Test {
 protected:
  CameraTest() { camera.Object().SetPosition({1, 2, -10}); }

  // Has to stay above camera, since members are built in this order and the camera is added to the
  // stage.
  Stage stage{RunOptions{.width = 300, .height = 600}};
  Camera& camera = stage.Add<Camera>("Camera");
};

void ExpectNear(Vector3 actual, Vector3 expected) {
  EXPECT_NEAR(actual.x, expected.x, 1e-3);
  EXPECT_NEAR(actual.y, expected.y, 1e-3);
  EXPECT_NEAR(actual.z, expected.z, 1e-3);
}

}  // namespace

TEST_F(CameraTest, MapsTheScreenToTheWorldAndBack) {
  camera.fieldOfView = 90;  // at a distance of 10 it sees 20 units from top to bottom
  // The width follows from the screen's shape: 20 units * 300 / 600 = 10.
  EXPECT_NEAR(camera.WorldSizeAt(10).x, 10, 1e-3);
  EXPECT_NEAR(camera.WorldSizeAt(10).y, 20, 1e-3);
  ExpectNear(camera.WorldToScreen({1, 2, 0}), {150, 300, 10});
  // The point lies 5 units right of the camera and 10 above it. At 30 pixels a unit that is 150 +
  // 150 and 300 + 300, the upper right corner. Twice as far away a unit takes 15 pixels, which
  // gives 225 and 450. The third number is the distance from the camera.
  ExpectNear(camera.WorldToScreen({6, 12, 0}), {300, 600, 10});
  ExpectNear(camera.WorldToScreen({6, 12, 10}), {225, 450, 20});
  // The screen's origin is the lower left corner: 5 units left of the camera's x of 1 and 10 below
  // its y of 2.
  ExpectNear(camera.ScreenToWorld({0, 0}, 10), {-4, -8, 0});
  for (Vector3 point : {Vector3{3, -1, 4}, Vector3{-2, 5, -3}}) {
    Vector3 seen = camera.WorldToScreen(point);
    ExpectNear(camera.ScreenToWorld(seen.XY(), seen.z), point);
    // AtDepth takes a z of the world, while ScreenToWorld above takes the distance from the
    // camera.
    auto hit = camera.ScreenToRay(seen.XY()).AtDepth(point.z);
    ASSERT_TRUE(hit);
    ExpectNear(*hit, point);
  }
  EXPECT_FALSE(camera.ScreenToRay({0, 0}).AtDepth(-20)) << "that plane lies behind the camera";
}

TEST_F(CameraTest, TheFirstActiveOneIsMain) {
  Camera& other = stage.Add<Camera>("Other");
  EXPECT_EQ(Camera::Main(), &camera);
  camera.Object().SetActive(false);
  EXPECT_EQ(Camera::Main(), &other);
  // The first camera still exists but is inactive, so no main camera is left.
  DestroyNow(&other.Object());
  EXPECT_EQ(Camera::Main(), nullptr);
}

namespace {

// A scene seen straight on at 30 pixels a unit, with plain white pictures of one unit.
class WorldPictureTest : public CameraTest {
 protected:
  WorldPictureTest() {
    camera.fieldOfView = 90;
    // The base class has put the camera at x 1, y 2. Here it goes onto the axis, so that the
    // world's origin is seen at pixel (150, 300), from which Seen counts.
    camera.Object().SetPosition({0, 0, -10});
    camera.background = Color::Hex(0x000000);
  }

  PictureRenderer& Square(Vector3 position, std::uint32_t color) {
    auto& square = stage.Add<PictureRenderer>("Square");
    square.Object().SetPosition(position);
    // A white image leaves it to the colour alone what is seen.
    square.image = Image::White();
    square.unitsPerWorld = 1;
    square.color = Color::Hex(color);
    return square;
  }
  // What is seen of a point of the world at depth 0.
  Color Seen(float x, float y) { return Screen::Read().At(int(150 + x * 30), int(300 - y * 30)); }
};

constexpr std::uint32_t Red = 0xff0000, Green = 0x00ff00;

}  // namespace

TEST_F(WorldPictureTest, NearerThingsCoverFartherOnesThenTheOrderDecides) {
  PictureRenderer& near = Square({0, 0, -1}, Red);
  // The higher order doesn't help yet: the red square is 9 units from the camera and this one 10.
  // It decides once both are at the same depth.
  Square({0, 0, 0}, Green).sortingOrder = 5;
  EXPECT_EQ(Seen(0, 0), Color::Hex(Red));
  near.Object().SetPosition({0, 0, 0});
  EXPECT_EQ(Seen(0, 0), Color::Hex(Green));
  near.sortingOrder = 6;
  EXPECT_EQ(Seen(0, 0), Color::Hex(Red));
  near.SetEnabled(false);
  EXPECT_EQ(Seen(0, 0), Color::Hex(Green));
}

TEST_F(WorldPictureTest, HidesWhatLiesBeyondAClipLine) {
  PictureRenderer& square = Square({0, 0, 0}, Red);
  // The square now reaches from -2 to 2 on both axes, so each point looked at below would be red
  // without the clip line.
  square.Object().SetLocalScale(4);
  struct Case {
    Vector2 direction, hidden;
  };
  for (const Case& c : {Case{{-1, 0}, {-1.5f, 0}}, Case{{1, 0}, {1.5f, 0}}, Case{{0, 1}, {0, 1.5f}},
                        Case{{0, -1}, {0, -1.5f}}}) {
    // The line lies one unit from the centre in the given direction. A point at 1.5 that way is
    // hidden, while those at 0.75 and at 1.5 the opposite way stay.
    square.clip = ClipLine{c.direction, Vector3(c.direction)};
    EXPECT_EQ(Seen(c.hidden.x, c.hidden.y), Color::Hex(0)) << c.direction.x << ", " << c.direction.y;
    EXPECT_EQ(Seen(-c.hidden.x, -c.hidden.y), Color::Hex(Red)) << c.direction.x << ", " << c.direction.y;
    EXPECT_EQ(Seen(c.hidden.x / 2, c.hidden.y / 2), Color::Hex(Red))
        << c.direction.x << ", " << c.direction.y;
  }
}

TEST_F(WorldPictureTest, MaskedPicturesShowInsideTheirMasksOnly) {
  PictureRenderer& square = Square({0, 0, 0}, Red);
  square.Object().SetLocalScale(4);
  square.maskGroup = "exit";
  // A picture with a mask group but no mask of that group isn't shown at all.
  EXPECT_EQ(Seen(0, 0), Color::Hex(0));
  PictureMask& mask = stage.Add<PictureMask>("Mask");
  mask.group = "exit";
  mask.Object().SetPosition({1, 1, 0});
  EXPECT_EQ(Seen(1, 1), Color::Hex(Red));
  // The square covers this point too, but the mask around (1, 1) doesn't reach it.
  EXPECT_EQ(Seen(0, 0), Color::Hex(0));
}

TEST_F(WorldPictureTest, BoundsFollowTheObject) {
  PictureRenderer& square = Square({2, 3, 1}, Red);
  square.Object().SetLocalScale(2);
  // A side of 2 around the centre (2, 3) gives 1 to 3 and 2 to 4. The picture is flat, so both
  // ends have the same z.
  EXPECT_EQ(square.WorldBounds(), (Bounds{{1, 2, 1}, {3, 4, 1}}));
}
