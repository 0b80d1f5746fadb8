/*
 * Feeds small pieces of JSON in two foreign level formats to the importers and compares the
 * results with our own cells, shapes and colours. For the first format, helpers wrap the members
 * of one door, group or blockade, and a whole level is migrated from them; values outside the
 * conversion tables must throw. The second format is read into records, whose fields are then
 * converted one at a time.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "CompetitorLevelDataScriptable.h"
#include "SlideCodes.h"
#include "SlideRecords.h"
#include "engine/storage/Json.h"
#include "puzzle/Utilities.h"
#include "puzzle/levels/PieceStructures.h"
#include "support/Stage.h"

using namespace RUV::Competitor::Scripts;
using Puzzle::CellList;

namespace {

// The inner grid is fixed at 3 x 4. The members follow a comma, so they must not be empty, and
// several are joined with commas by the caller.
Puzzle::LevelDataScriptable Imported(const std::string& members) {
  Puzzle::LevelDataScriptable level;
  CompetitorLevelDataScriptable::MigrateLevel(
      Engine::Json::Read<LevelDataPureClass>(R"({"_gridSize": {"x": 3, "y": 4}, )" + members + "}"), level);
  return level;
}

std::string DoorOf(const std::string& members) {
  return R"("_levelDoorsData": {"_doors": [{)" + members + "}]}";
}
std::string GroupOf(const std::string& members) {
  return R"("_levelBlockGroupsData": {"_blockGroupDatas": [{)" + members + "}]}";
}
std::string BlockadeOf(const std::string& members) {
  return R"("_levelBlockadesData": {"_blockades": [{)" + members + "}]}";
}

}  // namespace

// With its border the grid is 5 x 6; the world's origin is its middle, and a cell is two units wide.
TEST(Import, PutsEverythingInItsCells) {
  Stage stage;
  const auto level = Imported(
      DoorOf(
          R"("_position": {"x": 1, "y": 4.5}, "_rotation": {"z": 179.6}, "_blockType": 8, "_doorPartCount": 2,
                "_hasColorChanger": true, "_colorChangerBlockTypes": [0], "_iceCount": 3)") +
      "," +
      GroupOf(
          R"("_position": {"x": 1, "y": -2}, "_blockGroupType": 7, "_blockType": 8, "_rotation": {"z": 90},
                       "_isOneWayMovementActive": true, "_layerData": {"_hasLayer": true, "_blockType": 0},
                       "_blockGroupLevelElementData": {"_levelElementType": 1, "_iceCount": 2, "_lockCount": 5})") +
      R"(, "_hidedGridCoords": [{"x": 0, "y": 0}], "_gridColorDatas": [{"GridPos": {"x": 1, "y": 4}, "ColorType": 5}],
         "_levelCratesData": {"_levelCrateDatas": [{"_crateType": 8, "_counter": 1, "_position": {"x": -2, "y": 1}}]},
         "_levelCameraData": {"_fov": 60})");

  using enum Puzzle::ElementColor;
  EXPECT_EQ(level.gridSize, (Puzzle::Cell{5, 6}));
  // The columns' middles lie at x = -4, -2, 0, 2 and 4. A door of two parts at x = 1 therefore
  // covers columns 2 and 3 and is stored by the first. Its rotation of 179.6 still counts as a
  // half turn, and its ice count of 3 comes out as 0.
  const auto& exit = level.exits.at(0);
  EXPECT_EQ(std::tuple(exit.position, exit.exitType, exit.length, exit.iceCount),
            std::tuple(Puzzle::Cell{2, 0}, Puzzle::ExitTypes::Top, 2, 0));
  // The door's own colour comes first, then those of the colour changer.
  EXPECT_THAT(exit.colorsList, testing::ElementsAre(Red, Navy));
  const auto& piece = level.pieces.at(0);
  // The group's position is the middle of its shape: x = 1 lies between columns 2 and 3, and y =
  // -2 between rows 3 and 4, whose middles are at -1 and -3. Comparing cells keeps the check
  // independent of where the shape has its origin.
  EXPECT_THAT(RUV::Core::Utilities::GetStructureCellsInPosition(
                  piece.position, Puzzle::PieceStructures::GetStructure(piece.shape, piece.rotation)),
              testing::UnorderedElementsAreArray(CellList{{2, 3}, {3, 3}, {2, 4}, {3, 4}}));
  // The element type given here keeps the ice count of 2 and drops the lock count of 5.
  EXPECT_EQ(std::tuple(piece.color, piece.carryingPieceColor, piece.movementConstraint, piece.iceCount,
                       piece.lockCount),
            std::tuple(Red, Navy, Puzzle::MovementConstraint::Vertical, 2, 0));
  // The hidden coordinate (0, 0) is the lowest inner cell at the left. Past the border that is
  // column 1, and counted from the top it is row 4.
  EXPECT_EQ(level.emptyCellsBlackList, (CellList{{1, 4}}));
  EXPECT_EQ(level.inGameObstacles.at(0).position, (Puzzle::Cell{1, 1}));
  EXPECT_EQ(level.crates.at(0).position, (Puzzle::Cell{1, 2}));
}

TEST(Import, WallsBecomeTheirCells) {
  Stage stage;
  // Members that are left out count as zero, so a missing x means the middle column. Border walls
  // sit half a unit inside the middle of their cells: y = -4.5 belongs to row 5, whose middle is
  // at -5. The last wall, at y = 2, lies between rows 1 and 2, whose middles are at 3 and 1, and
  // so takes both.
  const std::pair<const char*, CellList> cases[] = {
      {R"("_position": {"x": -3.5, "y": 4.5}, "_rotation": {"x": -90, "z": -355})", {{0, 0}}},
      {R"("_blockType": 2, "_position": {"y": -4.5}, "_rotation": {"x": 270}, "_scale": {"x": 1.4, "z": 1})",
       {{1, 5}, {2, 5}, {3, 5}}},
      {R"("_blockType": 2, "_position": {"x": 3.5, "y": 1}, "_rotation": {"y": 90, "z": 270}, "_scale": {"x": 0.2, "z": 1})",
       {{4, 2}}},
      {R"("_blockType": 1, "_position": {"y": 2}, "_rotation": {"x": 270}, "_scale": {"x": 1, "z": 4})",
       {{2, 1}, {2, 2}}},
  };
  for (const auto& [blockade, expected] : cases) {
    CellList cells;
    for (const auto& wall : Imported(BlockadeOf(blockade)).obstacles)
      cells.push_back(wall.position);
    // The lists are compared in order, so the walls must also come out from left to right and from
    // top to bottom.
    EXPECT_EQ(cells, expected) << blockade;
  }
}

TEST(Import, RefusesWhatIsInNoTable) {
  Stage stage;
  stage.Allow("'rotation'");
  // Each input is paired with the part of the message that names the failing table or value. The
  // quotes belong to it, so a longer name that merely contains the word does not match.
  const std::pair<std::string, const char*> cases[] = {
      {DoorOf(R"("_rotation": {"z": 45})"), "'Exit Type'"},
      {DoorOf(R"("_hasSizeChanger": true)"), "'_changeSizes'"},
      {GroupOf(R"("_blockGroupType": 12)"), "'Piece Shape'"},
      {GroupOf(R"("_isBlocker": true, "_blockType": 99, "_layerData": {"_blockType": -1})"), "'Exit Color'"},
      {BlockadeOf(R"("_rotation": {"x": 15})"), "'GetSnappedRotation'"},
      {BlockadeOf(R"("_blockType": 1)"), "'rotation'"},
      {R"("_levelCratesData": {"_levelCrateDatas": [{"_crateType": 1, "_rotation": {"z": 180}}]})",
       "'Crate L_Large_Inverted Rotation'"},
  };
  for (const auto& [members, name] : cases) {
    // The capture with an initializer makes an ordinary reference, as not every compiler lets a
    // lambda capture a structured binding directly.
    EXPECT_THAT([&members = members] { Imported(members); },
                testing::ThrowsMessage<Engine::OutOfRangeError>(testing::HasSubstr(name)));
  }
}

TEST(Import, TheSecondFormatsColoursHaveAGap) {
  using RUV::Competitor::Slide::ConvertSlideCarryingColorToElementColor;
  EXPECT_EQ(ConvertSlideCarryingColorToElementColor(3), Puzzle::ElementColor::Lightgreen);
  // Number 4 is refused although both its neighbours are valid, so a check of the range alone
  // would not do.
  EXPECT_THROW(ConvertSlideCarryingColorToElementColor(4), Engine::OutOfRangeError);
  EXPECT_EQ(ConvertSlideCarryingColorToElementColor(5), Puzzle::ElementColor::Teal);
}

TEST(Import, AShapeOfTheSecondFormatIsReadAndNamedInOurWords) {
  using namespace RUV::Competitor::Slide;
  const auto level = Engine::Json::Read<SlideLevelJson>(R"({
    "gridWidth": 4, "gridHeight": 6, "gridState": [true, false],
    "placedShapes": [{"posX": 1, "posY": 2, "width": 3, "height": 1, "variantType": 2, "direction": 1,
                      "colorType": "Blue", "parsedStates": [{"RequireNumber": 4}]}]})");
  EXPECT_THAT(level.gridState, testing::ElementsAre(true, false));
  const PlacedShape& placed = level.placedShapes.at(0);
  EXPECT_EQ(placed.parsedStates.at(0).RequireNumber, 4);

  const auto shape = MigrateSlidePieceShape(placed.variantType, placed.width, placed.height);
  EXPECT_EQ(shape, Puzzle::PieceShape::Bar_3);
  EXPECT_EQ(MigrateSlidePieceRotation(shape, placed.direction), Puzzle::PieceRotation::Rotation_90);
  // Rows are counted from the other end here: in a grid 6 high, row 2 becomes 6 - 1 - 2 = 3. The
  // column stays as it is, with no border added.
  EXPECT_EQ(MigrateSlidePiecePosition(placed.posX, placed.posY, level.gridHeight), (Puzzle::Cell{1, 3}));
  EXPECT_EQ(ConvertSlideColorToElementColor(placed.colorType), Puzzle::ElementColor::Navy);
}
