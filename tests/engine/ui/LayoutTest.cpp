/*
 * Checks where layouts put their elements and how large they make them. Each test fills a box with
 * items, calls RebuildLayoutNow and compares the areas in whole numbers, measured from the box's
 * upper left corner. Changed settings are read only after another rebuild, so that call stands
 * before every comparison.
 */
#include "engine/ui/Layout.h"

#include <gmock/gmock.h>

#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "support/Stage.h"

using namespace Engine;
using testing::ElementsAre;

namespace {

struct LayoutTest : testing::Test {
  Stage stage;
  Canvas& canvas = stage.Add<Canvas>("Canvas");

  Rectangle& MakeBox(Vector2 size) { return AddWidget<Rectangle>(canvas, "Box", Place::Center(size)); }
  // The wishes count only where the layout controls the size; elsewhere an item keeps its 100 by
  // 50. With -1 it asks for no share of spare room and names no least size.
  LayoutItem& MakeItem(Rectangle& box, float preferred, float flexible = -1, float min = -1) {
    auto& item = AddWidget<LayoutItem>(box, "Item", Place::Center({100, 50}));
    item.preferred = {preferred, preferred};
    item.flexible = {flexible, flexible};
    item.min = {min, min};
    return item;
  }

  // From the upper left corner of the box: x, y, width, height.
  static std::vector<std::vector<int>> Areas(Rectangle& box) {
    std::vector<std::vector<int>> areas;
    // Positions grow upwards and the results downwards. In a box of 500 by 200 the corner is
    // (-250, 100); an item centred at (-180, 45) has its lower left corner at (20, -80) from
    // there, so its top is at 80 - 50 = 30. All children are listed, hidden ones too. Turned or
    // scaled children would come out wrong.
    Vector2 corner{box.Area().x, box.Area().Max().y};
    for (SceneObject* child : box.Object().Children()) {
      auto* element = child->Get<Rectangle>();
      Rect area = element->Area();
      Vector2 place = child->LocalPosition().XY() + area.Min() - corner;
      auto whole = [](float value) { return static_cast<int>(std::lround(value)); };
      areas.push_back({whole(place.x), whole(-place.y - area.height), whole(area.width), whole(area.height)});
    }
    return areas;
  }
};

using Row = std::vector<int>;

TEST_F(LayoutTest, RowKeepsSizesAndAligns) {
  Rectangle& box = MakeBox({500, 200});
  auto& row = box.Object().Add<HorizontalLayout>();
  row.spacing = 10;
  row.padding = {.left = 20, .top = 30};
  MakeItem(box, 0);
  MakeItem(box, 0);
  RebuildLayoutNow(box);
  EXPECT_THAT(Areas(box), ElementsAre(Row{20, 30, 100, 50}, Row{130, 30, 100, 50}));
  row.alignment = {1, 1};
  RebuildLayoutNow(box);
  // The row needs 100 + 10 + 100 = 210, so at the right it begins at 500 - 210 = 290.
  EXPECT_THAT(Areas(box), ElementsAre(Row{290, 150, 100, 50}, Row{400, 150, 100, 50}));
  row.alignment = {0.5f, 0};
  row.reversed = true;
  RebuildLayoutNow(box);
  // Centred in the 480 that the left padding leaves, the row begins at 20 + (480 - 210) / 2 = 155.
  // Reversed, the first item stands last, at 265.
  EXPECT_THAT(Areas(box), ElementsAre(Row{265, 30, 100, 50}, Row{155, 30, 100, 50}));
}

TEST_F(LayoutTest, SharesTheRoomAsItsElementsAsk) {
  struct Case {
    const char* name;
    float width;
    std::vector<float> preferred, flexible, min;
    bool expand;
    std::vector<int> widths;
  } cases[] = {
      {"enough room", 400, {100, 200}, {-1, -1}, {-1, -1}, false, {100, 200}},
      {"the rest by wish", 600, {100, 200}, {1, 2}, {-1, -1}, false, {200, 400}},
      {"the rest to all", 400, {100, 200}, {-1, -1}, {-1, -1}, true, {150, 250}},
      {"too narrow", 200, {100, 200}, {-1, -1}, {50, 50}, false, {75, 125}},
      {"narrower than the least", 50, {100, 200}, {-1, -1}, {50, 60}, false, {50, 60}},
  };
  for (const Case& one : cases) {
    Rectangle& box = MakeBox({one.width, 100});
    auto& row = box.Object().Add<HorizontalLayout>();
    row.controlWidth = true;
    row.expandWidth = one.expand;
    for (std::size_t i = 0; i < one.preferred.size(); ++i) {
      MakeItem(box, one.preferred[i], one.flexible[i], one.min[i]);
    }
    RebuildLayoutNow(box);
    std::vector<int> widths;
    for (const auto& area : Areas(box)) {
      widths.push_back(area[2]);
    }
    EXPECT_EQ(widths, one.widths) << one.name;
  }
}

TEST_F(LayoutTest, PassesOverWhatIsHiddenOrIgnored) {
  Rectangle& box = MakeBox({100, 500});
  box.Object().Add<VerticalLayout>().spacing = 5;
  MakeItem(box, 0);
  MakeItem(box, 0).Object().SetActive(false);
  MakeItem(box, 0).ignoreLayout = true;
  MakeItem(box, 0);
  RebuildLayoutNow(box);
  // The second and third items take neither room nor spacing, so the fourth follows the first at
  // 50 + 5 = 55. Its index is still 3, because the list holds every child.
  EXPECT_EQ(Areas(box)[3], (Row{0, 55, 100, 50}));
}

TEST_F(LayoutTest, GridFillsRows) {
  Rectangle& box = MakeBox({250, 300});
  auto& grid = box.Object().Add<GridLayout>();
  grid.cellSize = {100, 80};
  grid.spacing = {10, 20};
  for (int i = 0; i < 3; ++i) {
    MakeItem(box, 0);
  }
  RebuildLayoutNow(box);
  // Three cells would need 320 of the 250, so the third goes to the next row, at 80 + 20 = 100.
  EXPECT_THAT(Areas(box), ElementsAre(Row{0, 0, 100, 80}, Row{110, 0, 100, 80}, Row{0, 100, 100, 80}));
  // A fixed number of columns no longer asks the width of the box. The fitter then makes the box
  // as large as the grid: 3 * 100 + 2 * 10 = 320.
  grid.columns = 3;
  box.Object().Add<Fitter>();
  RebuildLayoutNow(box);
  EXPECT_EQ(box.Size(), Vector2(320, 80));
  EXPECT_EQ(Areas(box)[2], (Row{220, 0, 100, 80}));
}

TEST_F(LayoutTest, NestedBoxesGrowWithTheirText) {
  Rectangle& box = MakeBox({300, 10});
  auto& column = box.Object().Add<VerticalLayout>();
  column.controlWidth = column.controlHeight = column.expandWidth = true;
  column.padding = {10, 10, 10, 10};
  // The width stays at 300 so that the text has something to wrap against, and only the height
  // follows it.
  box.Object().Add<Fitter>().width = false;
  auto& label = AddWidget<Label>(box, "Text");
  label.text = "word";
  RebuildLayoutNow(box);
  float oneLine = box.Height();
  EXPECT_GT(oneLine, 20 + label.size);
  label.text = "word word word word word word word word";
  RebuildLayoutNow(box);
  EXPECT_GT(label.LineCount(), 1);
  // Without the padding of 10 above and below, the height has to grow by whole lines. The
  // allowance grows with their number, for rounding in each.
  EXPECT_NEAR(box.Height() - 20, (oneLine - 20) * label.LineCount(), label.LineCount() + 1);
}

TEST_F(LayoutTest, CoversItsParentAndKeepsItsShape) {
  Rectangle& box = MakeBox({400, 100});
  auto& inside = AddWidget<AspectFitter>(box, "Picture");
  inside.aspect = 2;
  RebuildLayoutNow(box);
  // The smallest size of the given shape that covers the box: 400 wide needs a height of 200. With
  // aspect 8 the height decides, and 100 * 8 gives 800.
  EXPECT_EQ(inside.Box().Size(), Vector2(400, 200));
  inside.aspect = 8;
  RebuildLayoutNow(box);
  EXPECT_EQ(inside.Box().Size(), Vector2(800, 100));
}

}  // namespace
