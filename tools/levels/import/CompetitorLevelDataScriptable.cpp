/*
 * Rebuilds an imported level as one of ours. MigrateLevel sets the grid size first, border
 * included, because places are reckoned from it, then converts exits, pieces, walls, coloured
 * gates, hidden cells and crates in turn. Pieces and crates get their shape and rotation before
 * their place, since the anchor depends on the cells they cover. An unknown code or angle throws
 * and ends the import, with the level filled up to that point.
 */
#include "CompetitorLevelDataScriptable.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "CodeTable.h"
#include "CompetitorCodes.h"
#include "engine/base/Log.h"
#include "puzzle/Utilities.h"
#include "puzzle/levels/PieceStructures.h"

namespace RUV::Competitor::Scripts {

using namespace Puzzle;
using Core::Utilities;

namespace {

// --- exits, pieces and crates ---

ExitConfiguration MigrateExit(const DoorData& door, Cell gridSize) {
  ExitConfiguration exit;
  exit.exitType = MigrateOldRotation(door._rotation);
  // The maximum of an empty list is undefined, so such a list is refused before the next line
  // takes it.
  if (door._hasSizeChanger && door._changeSizes.empty()) throw Engine::OutOfRangeError("_changeSizes");
  exit.length = door._hasSizeChanger ? std::ranges::max(door._changeSizes) : door._doorPartCount;
  exit.colorsList = {MigrateOldColor(door._blockType)};
  // The door's own colour stays first; those it changes to follow in their order.
  if (door._hasColorChanger)
    std::ranges::transform(door._colorChangerBlockTypes, std::back_inserter(exit.colorsList),
                           MigrateOldColor);
  exit.hasStar = door._hasStar;
  exit.exitHasBlockingLoop = door._isSwitchDoor;
  exit.IsBlockingLoopOn = door._isSwitchDoorOff;
  exit.iceCount = door._hasIce ? std::max(door._iceCount, 0) : 0;
  exit.lockCount = door._hasLock ? std::max(door._lockCount, 0) : 0;
  exit.hasSizeChanger = door._hasSizeChanger;
  exit.position = MigrateExitPosition(gridSize, door._position, exit.length, exit.exitType);
  return exit;
}

void MigrateElement(const BlockGroupLevelElementData& element, PieceConfiguration& piece) {
  enum Type {
    Ice = 1,
    Star = 2,
    Key = 3,
    Lock = 4,
    Curtain = 6,
    Scissors = 7,
    Ropes = 8,
    Hidden = 9,
    Bomb = 10
  };
  const int type = element._levelElementType;
  // The type is a single number, so a piece has at most one of these elements; the counts and
  // flags of the others become 0 or false.
  if (type > Bomb)
    throw Engine::OutOfRangeError("MigratePieces oldPiece._blockGroupLevelElementData._levelElementType");
  piece.iceCount = type == Ice ? element._iceCount : 0;
  piece.lockCount = type == Lock ? element._lockCount : 0;
  piece.hiddenColorCount = type == Hidden ? element._hiddenColorCount : 0;
  piece.dymamiteCount = type == Bomb ? element._bombCount : 0;
  piece.hasStar = type == Star;
  piece.hasKeyForLock = type == Key;
  piece.hasScissor = type == Scissors;
  piece.hasBlockingLoop = type == Curtain;
  piece.isBlockingLoopOn = element._curtainIsClosed;
  // Decoded whatever the type is, so even a piece without scissors needs a valid colour code here.
  piece.scissorColor = MigrateOldColor(element._scissorsColorType);
  if (type != Ropes) return;
  for (const RopeData& rope : element._ropesData._ropeDatas)
    piece.ropes.push_back({rope._ropeIndex, MigrateOldColor(rope._colorType)});
}

PieceConfiguration MigratePiece(const BlockGroupData& group, Cell gridSize) {
  PieceConfiguration piece;
  piece.rotation = MigratePieceRotation(Nearest(group._rotation.y), Nearest(group._rotation.z));
  piece.shape = MigratePieceShape(group._blockGroupType);
  MigrateElement(group._blockGroupLevelElementData, piece);
  // A blocker's own colour code isn't decoded and may be anything.
  piece.color = group._isBlocker ? ElementColor::BlockedPiece : MigrateOldColor(group._blockType);
  piece.position = MigratePosition(GetGridPosition(gridSize, group._position),
                                   PieceStructures::GetStructure(piece.shape, piece.rotation));
  piece.isCarrying = group._layerData._hasLayer;
  // Has to be a valid code even when there is no layer.
  piece.carryingPieceColor = MigrateOldColor(group._layerData._blockType);
  piece.movementConstraint =
      MigrateMovementConstraint(group._isOneWayMovementActive, group._wayDirection, piece.rotation);
  const auto& joined = group._joinedLockGroupData;
  // No group is -1, whether the data is absent or the piece isn't a member.
  piece.lockedJoinedGroup = joined && joined->_isMemberOfJoinedGorup ? joined->_groupIndex : -1;
  return piece;
}

CrateConfiguration MigrateCrate(const CrateData& old, Cell gridSize) {
  CrateConfiguration crate;
  crate.shape = MigrateCrateShape(old._crateType);
  crate.rotation = MigrateCrateRotation(Nearest(old._rotation.z), crate.shape);
  crate.position = MigratePosition(GetGridPosition(gridSize, old._position),
                                   PieceStructures::GetStructure(crate.shape, crate.rotation, false));
  crate.blockCount = old._counter;
  return crate;
}

// --- walls ---

using Turn = std::array<int, 3>;  // degrees around x, y and z

ObstacleType CornerOf(Turn turn) {
  using enum ObstacleType;
  // Several turns describe the same corner, so ten triples lead to four corners. The lookup is
  // exact and relies on angles already snapped to quarter turns.
  static const std::map<Turn, ObstacleType> corners = {
      {{0, 270, 270}, tlEdgeCorner}, {{0, 270, 90}, blEdgeCorner}, {{0, 90, 270}, trEdgeCorner},
      {{0, 90, 90}, brEdgeCorner},   {{90, 0, 0}, blEdgeCorner},   {{90, 180, 0}, brEdgeCorner},
      {{90, 0, 180}, brEdgeCorner},  {{270, 0, 0}, tlEdgeCorner},  {{270, 180, 180}, tlEdgeCorner},
      {{270, 180, 0}, trEdgeCorner}};
  if (!corners.contains(turn)) throw Engine::OutOfRangeError("rotation");
  return corners.at(turn);
}

bool IsVertical(Turn turn) {
  if (turn == Turn{0, 270, 90} || turn == Turn{0, 90, 270}) return true;
  for (const Turn lying : {Turn{270, 0, 0}, Turn{270, 90, 270}, Turn{270, 180, 180}, Turn{90, 180, 0}}) {
    if (turn == lying) return false;
  }
  throw Engine::OutOfRangeError("rotation");
}

// From -2 to 2; a cell is two units wide there.
int OffsetInCell(float position, int gridSide) {
  // With an odd side the middle of the board falls inside a cell and the lines between cells lie
  // at odd places; the shift makes them even. For a side of 7, 4 becomes 3 and then 1; for a side
  // of 8, 3 gives 1 directly. As fmod keeps the sign, -3 gives -1 there.
  const auto shift = static_cast<float>((gridSide - 2) % 2);
  return Utilities::CustomRound(std::fmod(position < 0 ? position + shift : position - shift, 2.f));
}

bool IsThick(const BlockadeData& blockade) {
  // A depth that rounds to 1 is plain, while 2, 0 and -1 are thick. Corners never are.
  return blockade._blockType != 0 && Nearest(blockade._scale.z) != 1;
}

// Of a thick wall: the side from which it grows.
ObstacleType MigrateObstacleType(const BlockadeData& blockade, Cell gridSize, Turn turn) try {
  using enum ObstacleType;
  // Corners go first, as IsVertical would throw for some of their turns, such as {0, 270, 270}.
  if (blockade._blockType == 0) return CornerOf(turn);
  if (blockade._blockType < 0 || blockade._blockType > 3)
    throw Engine::OutOfRangeError("MigrateObstacleType");
  const bool isVertical = IsVertical(turn);
  // The sign of the depth alone picks the side of a thick wall; where it lies in its cell matters
  // only for the plain ones below.
  if (IsThick(blockade) && blockade._scale.z > 0) return isVertical ? left : top;
  if (IsThick(blockade)) return isVertical ? right : bottom;
  // Adding 2 turns the offsets into codes from 0 to 4: -2 and 1 mean top, the others bottom.
  if (!isVertical)
    return Decode(OffsetInCell(blockade._position.y, gridSize.y) + 2, {top, bottom, bottom, top, bottom},
                  "offsetInCellY");
  const int offset = OffsetInCell(blockade._position.x, gridSize.x);
  // An offset of 0 names no side here, whereas along y it counts as bottom.
  if (offset == 0) throw Engine::OutOfRangeError("offsetInCellX");
  return offset == -2 || offset == 1 ? right : left;
} catch (const Engine::Error& error) {
  // Logged and thrown again, so one wall that can't be read stops the whole level.
  Engine::Log::Error(error.what());
  throw;
}

void AddWall(LevelDataScriptable& lvl, Point middle, const CellList& cells) {
  // Each cell becomes an obstacle of its own; nothing records that they form one wall.
  const Cell anchor = MigratePosition(GetGridPosition(lvl.gridSize, middle), cells);
  for (const Cell cell : cells)
    lvl.obstacles.emplace_back().position = anchor + cell;
}

// The thick ones come last.
void MigrateObstacles(const std::vector<BlockadeData>& blockades, LevelDataScriptable& lvl) {
  lvl.obstacles.clear();
  std::vector<std::pair<BlockadeData, ObstacleType>> thickWalls;
  for (const BlockadeData& wall : blockades) {
    const Turn turn{GetSnappedRotation(wall._rotation.x), GetSnappedRotation(wall._rotation.y),
                    GetSnappedRotation(wall._rotation.z)};
    const ObstacleType type = MigrateObstacleType(wall, lvl.gridSize, turn);
    if (IsThick(wall)) {
      thickWalls.emplace_back(wall, type);
    } else {
      AddWall(
          lvl, wall._position,
          Utilities::GetObstacleDerivedStructure(type, MigrateObstacleLength(wall._blockType, wall._scale)));
    }
  }
  for (const auto& [wall, side] : thickWalls) {
    const int length = MigrateObstacleLength(wall._blockType, wall._scale);
    AddWall(lvl, wall._position, Utilities::GetInGameObstacleDerivedStructure(length, side, wall._scale.z));
  }
}

}  // namespace

void CompetitorLevelDataScriptable::MigrateLevel(const LevelDataPureClass& oldLvl, LevelDataScriptable& lvl) {
  // One cell of border on each side: 6 by 8 becomes 8 by 10.
  const Cell size = lvl.gridSize = {oldLvl._gridSize.x + 2, oldLvl._gridSize.y + 2};
  lvl.exits.clear();
  for (const DoorData& door : oldLvl._levelDoorsData._doors)
    lvl.exits.push_back(MigrateExit(door, size));
  lvl.pieces.clear();
  for (const BlockGroupData& group : oldLvl._levelBlockGroupsData._blockGroupDatas)
    lvl.pieces.push_back(MigratePiece(group, size));
  MigrateObstacles(oldLvl._levelBlockadesData._blockades, lvl);

  for (const GridColorData& colored : oldLvl._gridColorDatas) {
    InGameObstacleConfiguration gate;
    // Rows count from below there and from above here. These coordinates already include the
    // border: in a grid 10 high, (1, 1) becomes (1, 8).
    gate.position = {colored.GridPos.x, size.y - 1 - colored.GridPos.y};
    gate.color = MigrateOldColor(colored.ColorType);
    lvl.inGameObstacles.push_back(gate);
  }
  // These count without the border, so both axes move by one more: in the same grid, (0, 0)
  // becomes (1, 8).
  for (const GridPoint hidden : oldLvl._hidedGridCoords)
    lvl.emptyCellsBlackList.push_back({hidden.x + 1, size.y - hidden.y - 2});

  lvl.crates.clear();
  for (const CrateData& crate : oldLvl._levelCratesData._levelCrateDatas)
    lvl.crates.push_back(MigrateCrate(crate, size));
}

std::map<std::string, CompetitorLevelDataScriptable> LevelDataDictionary::ToDictionary() const {
  std::map<std::string, CompetitorLevelDataScriptable> levels;
  // Keys and values are paired by index, and what one list has beyond the other is left out. Of
  // equal keys the last one wins.
  for (std::size_t i = 0; i < std::min(m_keys.size(), m_values.size()); ++i)
    levels[m_keys[i]] = m_values[i];
  return levels;
}

}  // namespace RUV::Competitor::Scripts
