/*
 * Checks that the data behind the game's look is complete and consistent: colours, piece and exit
 * templates, screws, and the way wall and crate tiles join up. The tile test turns the visible
 * renderers of a cell into a short string, so that a whole tile can be compared at a glance. The
 * last test clicks through the themes.
 */
#include <gtest/gtest.h>

#include "engine/draw/PictureRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "puzzle/Utilities.h"
#include "puzzle/grid/GridManager.h"
#include "puzzle/grid/GridUtility.h"
#include "puzzle/levels/PieceStructures.h"
#include "puzzle/look/ExitTemplates.h"
#include "puzzle/look/PieceTemplates.h"
#include "puzzle/look/Screws.h"
#include "puzzle/look/Themes.h"
#include "puzzle/look/Tiles.h"
#include "puzzle/themes/ThemeController.h"
#include "puzzle/themes/VnqPiecesPalette.h"
#include "support/Levels.h"
#include "support/Stage.h"

using namespace Puzzle;
using RUV::Core::SuperCell;
using RUV::Core::Utilities;
using RUV::Core::Grid::GridManager;
using RUV::Core::Grid::GridUtility;

TEST(LookTest, ThePaletteNamesEveryColor) {
  VnqPiecesPalette palette;
  EXPECT_EQ(palette.GetColor(ElementColor::Lightgreen),
            (Engine::Color{45 / 255.f, 180 / 255.f, 57 / 255.f, 1}));
  EXPECT_EQ(palette.GetColor(ElementColor::BlockedPiece),
            (Engine::Color{43 / 255.f, 63 / 255.f, 80 / 255.f, 1}));
  // A value past the last colour gives white and doesn't throw.
  EXPECT_EQ(palette.GetColor(static_cast<ElementColor>(11)), (Engine::Color{1, 1, 1, 1}));
}

TEST(LookTest, ShippedRecordsFitTheGame) {
  Stage stage;
  const auto effects = Puzzle::Look::EffectColors();
  // Relies on BlockedPiece being the last colour. The palette and the effect colours are kept
  // apart, so each colour must agree in both and be listed exactly once in the second.
  for (int i = 0; i <= static_cast<int>(ElementColor::BlockedPiece); ++i) {
    const auto color = static_cast<ElementColor>(i);
    EXPECT_EQ(Utilities::GetGridElementColor(color, 1), effects->GetPrimaryColor(color))
        << NameOf(color) << ": write the same colour into VnqPiecesPalette and ColorEffectsDatabase";
    EXPECT_EQ(std::ranges::count(effects->pairs, color, &BlockColorsPairs::colorId), 1) << NameOf(color);
  }
  EXPECT_EQ(ColorEffectsDatabase().GetSmokeColor(ElementColor::Red),
            Utilities::GetGridElementColor(ElementColor::Red, 1));
  EXPECT_TRUE(Puzzle::Look::Screws()->GetScrew(ElementColor::Orange));
  EXPECT_THROW(Puzzle::Look::Screws()->GetScrewdriver(ElementColor::BlockedPiece), Engine::OutOfRangeError);
}

TEST(LookTest, EveryPieceHasATemplateWithASolidBoxACell) {
  Stage stage;
  const auto library = Puzzle::Look::Pieces();
  for (const auto& [shape, turns] : PieceStructures::AllStructures()) {
    for (const auto& turn : turns) {
      // Shapes after U_Small have a structure but no template. Asking for one has to give an empty
      // result and a log entry.
      if (shape > PieceShape::U_Small) {
        EXPECT_FALSE(library->GetPiecePrefab(shape, turn.rotation, false));
        EXPECT_TRUE(stage.Logged("No prefab collection found for shape: " + NameOf(shape)));
        continue;
      }
      const auto piece = library->GetPiecePrefab(shape, turn.rotation, true);
      ASSERT_TRUE(piece) << NameOf(shape);
      CellList solid;
      for (const auto* box : piece.Model().GetAllInChildren<Engine::BoxCollider>(true)) {
        // A box offset is read as a world point around a zero origin, so a box centred at (0.5,
        // -1.5) stands for cell (0, 1). The list is compared in order, so the boxes must follow
        // the order of the structure's cells.
        solid.push_back(GridUtility::WorldToGrid(box->offset, {}));
      }
      EXPECT_EQ(solid, turn.cells) << piece.Name();
    }
  }
}

TEST(LookTest, ExitsAreOneToFourCellsLong) {
  const auto library = Puzzle::Look::Exits();
  for (int length = 0; length <= 5; ++length) {
    for (auto side : {ExitTypes::Left, ExitTypes::Right, ExitTypes::Top, ExitTypes::Bottom}) {
      EXPECT_EQ(static_cast<bool>(library->GetExitPrefab(length, side)), length >= 1 && length <= 4);
    }
  }
}

// The looks of the upper left, upper right, lower left and lower right quarter.
static std::string LooksOf(const SuperCell& cell) {
  std::string looks;
  for (const auto& tile : {cell.tlTile, cell.trTile, cell.blTile, cell.brTile}) {
    for (std::size_t i = 0; i < tile->GetMeshRenderers().size(); ++i) {
      // The renderer's index picks its letter: # is solid, - and | are straight edges, i is an
      // inner corner and o an outer one. Hidden renderers become blanks that are removed below,
      // which leaves one letter a quarter when just one renderer is shown.
      looks += tile->GetMeshRenderers()[i]->Object().ActiveSelf() ? "#-|io"[i] : ' ';
    }
  }
  std::erase(looks, ' ');
  return looks;
}

TEST(LookTest, WallsAndCratesJoinTheirNeighbors) {
  Stage stage;
  LevelDataScriptable level;
  level.gridSize = {8, 8};
  Levels::Fence(level);
  // One wall stands alone and three form an L with its corner at (4, 4), so that outer corners,
  // edges and an inner corner all occur.
  for (Cell cell : {Cell{2, 2}, Cell{4, 4}, Cell{5, 4}, Cell{4, 5}}) {
    level.obstacles.push_back(Levels::Wall(cell));
  }
  level.crates = {Levels::Crate({2, 4}, PieceShape::Bar_2, PieceRotation::Rotation_0, 1),
                  Levels::Crate({0, 0}, PieceShape::Square_1, PieceRotation::Rotation_0, 1)};
  const GridManager grid = level.GetLevelGrid();
  // Nothing needs to be painted, as the test looks just at which renderers are switched on.
  const Puzzle::Look::TileArt art([](Puzzle::Look::Drawing&, Puzzle::Look::Cells) {});
  auto looks = [&](Cell cell, Cell anchor, RUV::Core::RuleDelegate comparer) {
    SuperCell& tile = art.Build(stage.Make(), 0);
    BaseElementConfiguration element;
    // The cell and the element's position are passed separately, because a crate at (2, 4) also
    // covers (2, 5).
    element.position = anchor;
    tile.EnforceRules(grid, cell, element, comparer);
    return LooksOf(tile);
  };
  const auto wall = Utilities::CheckRuleForObstacle;
  EXPECT_EQ(looks({2, 2}, {2, 2}, wall), "oooo");
  EXPECT_EQ(looks({5, 4}, {5, 4}, wall), "-o-o");
  EXPECT_EQ(looks({4, 5}, {4, 5}, wall), "||oo");
  // Walls to the right and below but none at (5, 5) between them make the lower right quarter an
  // inner corner.
  EXPECT_EQ(looks({4, 4}, {4, 4}, wall), "o-|i");
  // Cells beyond the board count as wall here, so the corner of the ring is solid except towards
  // the inside. For crates they don't count, as the last case shows.
  EXPECT_EQ(looks({7, 7}, {7, 7}, wall), "i###");
  const auto crate = Utilities::CheckRuleForCrates;
  EXPECT_EQ(looks({2, 4}, {2, 4}, crate), "oo||");
  EXPECT_EQ(looks({2, 5}, {2, 4}, crate), "||oo");
  EXPECT_EQ(looks({0, 0}, {0, 0}, crate), "oooo") << "at the edge of the board";
}

TEST(LookTest, TheThemeButtonGoesRound) {
  Stage stage;
  auto& button = stage.Add<Engine::Button>();
  auto& themes = stage.Add<ThemeController>();
  themes.btnThemes = button;
  themes.vnThemes = {{.colorPaletteIndex = 0}, {.colorPaletteIndex = 1}};
  std::vector<int> chosen;
  // Listening starts before the first frame, and the expected list holds just the two clicks, so
  // starting up must not announce a theme. The second click goes past the last theme and back to
  // index 0.
  themes.OnThemeChanged.Add([&](const VNTheme& theme) { chosen.push_back(theme.colorPaletteIndex); });
  stage.Frame();
  button.Click();
  button.Click();
  EXPECT_EQ(chosen, (std::vector{1, 0}));
  EXPECT_EQ(themes.CurrentTheme().colorPaletteIndex, 0);
}
