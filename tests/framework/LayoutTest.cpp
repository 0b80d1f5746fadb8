/*
 * Checks two adapters that sit beside a grid and set its layout from the space available: one
 * picks the number of columns from the grid's width, the other picks cell size and spacing from
 * the shape of the screen. Each test changes a size, lets frames pass so that the adapter can
 * react, and then reads the grid.
 */
#include <gtest/gtest.h>

#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "framework/layout/FlexibleColumnsGridLayoutAdapter.h"
#include "framework/layout/NarrowScreenGridLayoutAdapter.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;

TEST(GridAdapters, GiveAsManyColumnsAsFit) {
  Stage stage;
  auto& canvas = stage.Add<Engine::Canvas>();
  auto& grid = Engine::AddWidget<Engine::GridLayout>(canvas, "Grid");
  grid.cellSize = {200, 100};
  grid.spacing = {40, 0};
  grid.padding = {.left = 30, .right = 10};
  auto& adapter = grid.Add<FlexibleColumnsGridLayoutAdapter>();
  // Padding leaves 960 of 1000, and each column takes 200 + 40, the last one included: 960 / 240 =
  // 4, while 959 / 240 rounds down to 3. A width of 100 has room for none and still gives 1, or
  // the minimum if that is higher.
  struct Case {
    float width;
    int least, most, columns;
  } cases[] = {{1000, 0, 9, 4}, {1000, 0, 3, 3}, {999, 0, 9, 3}, {100, 0, 9, 1}, {100, 2, 9, 2}};
  for (const Case& one : cases) {
    grid.Box().SetWidth(one.width);
    adapter.MinColumnsCount = one.least;
    adapter.MaxColumnsCount = one.most;
    stage.Frames(2);
    EXPECT_EQ(grid.columns, one.columns) << one.width;
  }
}

TEST(GridAdapters, GiveNarrowScreensTheirOwnCells) {
  Stage stage;
  auto& canvas = stage.Add<Engine::Canvas>();
  auto& grid = Engine::AddWidget<Engine::GridLayout>(canvas, "Grid");
  auto& adapter = grid.Add<NarrowScreenGridLayoutAdapter>();
  adapter.Normal = {.CellSize = {200, 200}, .Spacing = {20, 20}};
  adapter.Narrow = {.CellSize = {150, 150}, .Spacing = {10, 10}};
  // Height divided by width decides: 2040 / 1080 is about 1.89 and counts as narrow, 2000 / 1080
  // is about 1.85 and doesn't.
  Engine::Screen::Resize(1080, 2040);
  stage.Frames(2);
  EXPECT_EQ(grid.cellSize.x, 150);
  Engine::Screen::Resize(1080, 2000);
  stage.Frame();
  EXPECT_EQ(grid.spacing.x, 20);
}

}  // namespace
