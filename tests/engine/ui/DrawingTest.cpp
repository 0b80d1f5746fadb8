/*
 * Draws widgets for real, reads the screen back and compares single pixels. A test builds its
 * widgets under the fixture's canvas, calls Draw, and then asks for colours; after each change it
 * has to call Draw again, because the colours come from the pixels kept by the last call. Sizes
 * are given in canvas units and points in pixels, with two units to a pixel and the middle of the
 * screen at (270, 480). The last test puts many widgets together and takes a photograph of them.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "engine/draw/Screen.h"
#include "engine/draw/ShapeArt.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "support/Finger.h"
#include "support/Photograph.h"

using namespace Engine;

namespace {

// Black is also what is expected wherever nothing is drawn.
const Color Red{1, 0, 0, 1}, Green{0, 1, 0, 1}, Black{0, 0, 0, 1};

struct DrawingTest : testing::Test {
  Stage stage;
  // Stands after the stage because its initializer uses it, and members are set up in the order of
  // their declaration.
  Canvas& canvas = stage.Add<Canvas>("Canvas");

  Picture& MakeArea(Component& parent, Color color, const Place& place) {
    auto& area = AddWidget<Picture>(parent, "Area", place);
    area.color = color;
    return area;
  }
  // The colour at a point in pixels from the lower left corner.
  void ExpectColor(Vector2 point, Color color, const std::string& what) {
    // Rows of pixels count from the top while points count from the bottom, so y is turned round:
    // in a picture 960 high, y = 480 is row 479.
    Color found = _pixels.At(static_cast<int>(point.x), _pixels.height - 1 - static_cast<int>(point.y));
    // The differences of the three channels are added up, so 0.05 is the allowance for all of them
    // together. Alpha is not compared.
    bool same =
        std::abs(found.r - color.r) + std::abs(found.g - color.g) + std::abs(found.b - color.b) < 0.05f;
    EXPECT_TRUE(same) << what << ": " << found.r << " " << found.g << " " << found.b;
  }
  void Draw() {
    stage.Frames(2);
    _pixels = Screen::Read();
  }

 private:
  Pixels _pixels;
};

TEST_F(DrawingTest, LaterSiblingsAndHigherCanvasesCoverTheOthers) {
  auto& high = stage.Add<Canvas>();
  // The order decides between canvases, so this area stays in front although the other canvas gets
  // its widgets later.
  high.order = 1;
  MakeArea(high, Black, Place::Center({40, 40}));
  MakeArea(canvas, Red, Place::Center({400, 400}));
  auto& group = AddWidget<Group>(canvas, "Half", Place::Fill());
  MakeArea(group, Green, Place::Center({200, 200}));
  Draw();
  ExpectColor({270, 480}, Black, "highest canvas");
  ExpectColor({310, 480}, Green, "later sibling");
  ExpectColor({360, 480}, Red, "below");
  // The group's alpha reaches the area inside it: half green over red gives half of each.
  group.alpha = 0.5f;
  Draw();
  ExpectColor({310, 480}, {0.5f, 0.5f, 0, 1}, "half seen");
}

TEST_F(DrawingTest, MasksCutAndScalesAndTurnsShow) {
  auto& mask = AddWidget<Mask>(canvas, "Mask", Place::Center({200, 200}));
  auto& area = MakeArea(mask, Red, Place::Center({400, 40}));
  Draw();
  // The mask is 200 units wide and ends 50 pixels from the middle, at x = 320. The area alone
  // would reach x = 370.
  ExpectColor({310, 480}, Red, "inside");
  ExpectColor({330, 480}, Black, "outside");
  // The strip is only 20 pixels thick. Upright, it leaves x = 310 free and covers the point 40
  // pixels above the middle.
  area.Object().SetAngle(90);
  Draw();
  ExpectColor({310, 480}, Black, "turned away");
  ExpectColor({270, 520}, Red, "turned to");
  // A tenth of 400 units reaches only 10 pixels from the middle, so the same point is empty again.
  area.Object().SetLocalScale(0.1f);
  Draw();
  ExpectColor({270, 520}, Black, "smaller");
}

TEST_F(DrawingTest, PicturesFillInTheirWay) {
  struct Case {
    Picture::Fill fill;
    Vector2 seen, hidden;  // from the middle, in pixels
  } cases[] = {
      {Picture::Fill::FromLeft, {-80, 0}, {-40, 0}},
      {Picture::Fill::FromRight, {80, 0}, {40, 0}},
  };
  auto& area = MakeArea(canvas, Red, Place::Center({400, 400}));
  area.fillAmount = 0.25f;
  for (const Case& one : cases) {
    area.fill = one.fill;
    for (float turn : {0.f, 180.f}) {
      area.Object().SetAngle(turn);
      // After half a turn the filled end lies on the other side, so the points are mirrored
      // through the middle.
      float way = turn == 0 ? 1 : -1;
      Draw();
      std::string name = fmt::format("fill {} turned {}", static_cast<int>(one.fill), turn);
      ExpectColor(Vector2{270, 480} + one.seen * way, Red, name + " seen");
      ExpectColor(Vector2{270, 480} + one.hidden * way, Black, name + " hidden");
    }
  }
}

TEST_F(DrawingTest, PicturesFadeFromOneColourToAnother) {
  auto& area = MakeArea(canvas, Red, Place::Center({400, 400}));
  area.lowerColor = Green;
  Image panel = ShapeArt::Box({.color = {1, 1, 1, 1}, .radius = 20, .side = 0, .rim = 0, .shadow = 0});
  // An empty image gives a plain area, the other a sliced one. The fade has to run over the whole
  // height of both and not start anew in each slice.
  for (const Image& image : {Image(), panel}) {
    area.image = image;
    area.sliced = true;
    for (float up : {1.f, -1.f}) {
      area.Object().SetAngle(up > 0 ? 0 : 180);
      Draw();
      std::string name = fmt::format("image {} up {}", bool(image), up);
      // 97 of 100 pixels up, the mixture is already 98.5 percent the upper colour, which is within
      // the allowance. When the picture is turned round, its red edge is at the bottom.
      ExpectColor({300, 480 + up * 97}, Red, name + " top");
      ExpectColor({300, 480}, {0.5f, 0.5f, 0, 1}, name + " middle");
      ExpectColor({300, 480 - up * 97}, Green, name + " bottom");
    }
  }
  // Still the last picture drawn, the one with round corners. The point lies one pixel inside the
  // square corner at (170, 380), where a plain area would show its colour.
  ExpectColor({171, 381}, Black, "outside the round corner");
}

// A picture of everything together, to look at.
struct PanelPicture : DrawingTest {
  static Image Solid(std::uint32_t rim, std::uint32_t face, std::uint32_t side, int radius) {
    // Three rounded boxes lie on each other: the side, 16 lower than the rest, then the rim, then
    // the face, 8 smaller all round. The face's radius is 8 less so that the rim keeps its width
    // in the corners, which needs a radius of at least 8. The last slice is 80 + 16 = 96, to keep
    // the visible side from being stretched.
    return Image::FromSvg(fmt::format(
                              R"(<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200">
      <rect y="16" width="200" height="184" rx="{0}" fill="#{3:06x}"/>
      <rect width="200" height="184" rx="{0}" fill="#{1:06x}"/>
      <rect x="8" y="8" width="184" height="168" rx="{4}" fill="#{2:06x}"/></svg>)",
                              radius, rim, face, side, radius - 8))
        .WithSlices({80, 80, 80, 96});
  }
  Button& MakeButton(Component& parent, const std::string& text, std::uint32_t rim, std::uint32_t face,
                     std::uint32_t side, const Place& place) {
    auto& button = AddWidget<Button>(parent, text, place);
    auto& picture = button.Object().Add<Picture>();
    picture.image = Solid(rim, face, side, 44);
    picture.sliced = true;
    auto& label = AddWidget<Label>(button, "Label", Place::Fill(20, 20, 20, 4));
    label.text = text;
    label.size = 56;
    label.shadow = 4;
    // Lets a long text shrink to fit its button, while a short one stays at 56.
    label.autoSize = true;
    label.maxSize = 56;
    return button;
  }
};

TEST_F(PanelPicture, ShowsTextsButtonsAndAList) {
  MakeArea(canvas, Color::Hex(0x2a3372), Place::Fill());
  auto& panel = AddWidget<Picture>(canvas, "Panel", Place::Center({920, 1500}));
  panel.image = Solid(0x7484cf, 0x3d4a8c, 0x232a5a, 72);
  panel.sliced = true;

  auto& title = AddWidget<Label>(panel, "Title", Place::Top(140, 40));
  title.text = "Leaders";
  title.size = 104;
  title.outline = 6;
  title.outlineColor = Color::Hex(0x1a2050);
  title.shadow = 6;
  auto& text = AddWidget<Label>(panel, "Text", {{0, 1}, {1, 1}, {0.5f, 1}, {0, -190}, {-120, 150}});
  text.text =
      "Win <b>three</b> levels for <color=#f2aa18>900 coins</color>, <i>or more</i>: "
      "<size=70%>all <u>rules</u></size> <color=#6ee7a8>日本語</color> שלום";
  text.size = 42;

  auto& list = AddWidget<ScrollView>(panel, "List", Place::Fill(60, 420, 60, 360));
  auto& well = list.Object().Add<Picture>();
  well.color = Color::Hex(0x2b3677);
  Rectangle& content = list.AddContent(12, {16, 16, 16, 16});
  for (int i = 1; i <= 12; ++i) {
    auto& row = MakeArea(content, Color::Hex(i == 3 ? 0x5876eb : 0x3d4a8c), Place::Center({0, 96}));
    auto& name = AddWidget<Label>(row, "Name", Place::Fill(30));
    // The numbers are mixed by arithmetic and not by chance, so the picture is the same in each
    // run: row 1 shows Player 4 and the score 1213.
    name.text = fmt::format("{}.  Player {}", i, i * 37 % 11);
    name.size = 44;
    name.align = TextAlign::Left;
    auto& score = AddWidget<Label>(row, "Score", Place::Fill(0, 0, 30));
    score.text = fmt::format("{}", 1300 - i * 87);
    score.size = 44;
    score.align = TextAlign::Right;
  }
  auto& bar = AddWidget<Picture>(panel, "Track", Place::Bottom(40, 330));
  bar.Box().SetSizeDelta({-120, 40});
  bar.color = Color::Hex(0x141a44);
  auto& fill = MakeArea(bar, Color::Hex(0x6ee7a8), Place::Fill(6, 6, 6, 6));
  fill.fill = Picture::Fill::FromLeft;
  fill.fillAmount = 0.4f;
  auto& badge = MakeArea(panel, Color::Hex(0xf2aa18), Place::At({1, 1}, {130, 130}, {30, 30}));
  badge.image = Solid(0xffffff, 0xffffff, 0xffffff, 90);

  MakeButton(panel, "Play", 0x7fd592, 0x3abe56, 0x257a3f, Place::At({0, 0}, {380, 170}, {60, 90}));
  auto& later = MakeButton(panel, "Maybe later, not now", 0x92a6f2, 0x5876eb, 0x344690,
                           Place::At({1, 0}, {380, 170}, {-60, 90}));
  stage.Frames(2);
  list.SetVerticalPosition(0.85f);
  later.Object().SetAngle(-4);
  Draw();
  Photograph(stage, "panel");
  // Just one point is compared. A change elsewhere on the panel shows only in the photograph.
  ExpectColor({270, 300 + 20}, Color::Hex(0x3d4a8c), "panel");
}

}  // namespace
