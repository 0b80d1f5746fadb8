/*
 * Plain records that mirror the JSON of one level, nested from LevelDataPureClass down to single
 * points; they hold data and do nothing with it. After each struct a description lists its fields
 * and bases, and this gives code that knows nothing of the types the names to match, so a new
 * field has to be added in both places. main.cpp reads a whole level into them with one call and
 * hands the root record to MigrateLevel, which fills a board of ours from it.
 */
#pragma once

#include <optional>
#include <vector>

#include "engine/base/Describe.h"

// A level in the imported format, whose things stand in world coordinates. The names are those of its JSON.
// What our levels have no place for is not read: the camera, moving doors, joined groups, timers, rainbows.
namespace RUV::Competitor::Scripts {

struct Point {
  float x = 0, y = 0, z = 0;
};
BOOST_DESCRIBE_STRUCT(Point, (), (x, y, z))

struct GridPoint {
  int x = 0, y = 0;
};
BOOST_DESCRIBE_STRUCT(GridPoint, (), (x, y))

struct DoorPieceBase {
  Point _position, _rotation;
  int _blockType = 0;  // a colour code
};
BOOST_DESCRIBE_STRUCT(DoorPieceBase, (), (_position, _rotation, _blockType))

struct DoorData : DoorPieceBase {
  // The counts stand apart from the _has flags, so a record can carry a count while its flag is
  // false; whoever reads one has to look at both.
  int _doorPartCount = 0, _iceCount = 0, _lockCount = 0;
  bool _hasStar = false, _isSwitchDoor = false, _isSwitchDoorOff = false, _hasIce = false;
  bool _hasColorChanger = false, _hasLock = false, _hasSizeChanger = false;
  std::vector<int> _changeSizes, _colorChangerBlockTypes;
};
// The base is named in the second argument, since a description covers only what is listed in it:
// without DoorPieceBase there, the position, rotation and colour would be lost to whoever walks
// through the fields.
BOOST_DESCRIBE_STRUCT(DoorData, (DoorPieceBase),
                      (_doorPartCount, _iceCount, _lockCount, _hasStar, _isSwitchDoor, _isSwitchDoorOff,
                       _hasIce, _hasColorChanger, _hasLock, _hasSizeChanger, _changeSizes,
                       _colorChangerBlockTypes))

struct BlockadeData {
  // A scale that is not set is 0 on each axis, not 1.
  Point _position, _rotation, _scale;
  int _blockType = 0;  // 0: a corner; 1 to 3: a wall of that many cells at scale 1
};
BOOST_DESCRIBE_STRUCT(BlockadeData, (), (_position, _rotation, _scale, _blockType))

struct RopeData {
  int _ropeIndex = 0, _colorType = 0;
};
BOOST_DESCRIBE_STRUCT(RopeData, (), (_ropeIndex, _colorType))

struct RopesData {
  std::vector<RopeData> _ropeDatas;
};
BOOST_DESCRIBE_STRUCT(RopesData, (), (_ropeDatas))

struct BlockGroupLevelElementData {
  // One flat record serves for all kinds of element, so the fields of the other kinds are there
  // too and hold whatever was read, or their defaults.
  int _levelElementType = 0;  // says which of the others counts
  int _iceCount = 0, _lockCount = 0, _hiddenColorCount = 0, _bombCount = 0, _scissorsColorType = 0;
  bool _curtainIsClosed = false;
  RopesData _ropesData;
};
BOOST_DESCRIBE_STRUCT(BlockGroupLevelElementData, (),
                      (_levelElementType, _iceCount, _lockCount, _hiddenColorCount, _bombCount,
                       _scissorsColorType, _curtainIsClosed, _ropesData))

struct JoinedGroupData {
  // The spelling is that of the JSON key; changed here, the field would no longer match it.
  bool _isMemberOfJoinedGorup = false;
  int _groupIndex = 0;
};
BOOST_DESCRIBE_STRUCT(JoinedGroupData, (), (_isMemberOfJoinedGorup, _groupIndex))

struct LayerData {
  bool _hasLayer = false;
  int _blockType = 0;
};
BOOST_DESCRIBE_STRUCT(LayerData, (), (_hasLayer, _blockType))

struct BlockGroupData : DoorPieceBase {
  int _blockGroupType = 0, _wayDirection = 0;
  bool _isOneWayMovementActive = false, _isBlocker = false;
  BlockGroupLevelElementData _blockGroupLevelElementData;
  // Optional, so that a group without this entry can be told from one whose entry holds only the
  // defaults.
  std::optional<JoinedGroupData> _joinedLockGroupData;
  LayerData _layerData;
};
BOOST_DESCRIBE_STRUCT(BlockGroupData, (DoorPieceBase),
                      (_blockGroupType, _wayDirection, _isOneWayMovementActive, _isBlocker,
                       _blockGroupLevelElementData, _joinedLockGroupData, _layerData))

struct CrateData {
  int _crateType = 0, _counter = 0;
  Point _position, _rotation;
};
BOOST_DESCRIBE_STRUCT(CrateData, (), (_crateType, _counter, _position, _rotation))

struct GridColorData {
  GridPoint GridPos;
  int ColorType = 0;
};
BOOST_DESCRIBE_STRUCT(GridColorData, (), (GridPos, ColorType))

struct LevelDoorsData {
  // A struct around a single list keeps the nesting of the JSON, where the list lies one object
  // deeper; the same goes for the blockades, groups, crates and ropes.
  std::vector<DoorData> _doors;
};
BOOST_DESCRIBE_STRUCT(LevelDoorsData, (), (_doors))

struct LevelBlockadesData {
  std::vector<BlockadeData> _blockades;
};
BOOST_DESCRIBE_STRUCT(LevelBlockadesData, (), (_blockades))

struct LevelBlockGroupsData {
  std::vector<BlockGroupData> _blockGroupDatas;
};
BOOST_DESCRIBE_STRUCT(LevelBlockGroupsData, (), (_blockGroupDatas))

struct LevelCratesData {
  std::vector<CrateData> _levelCrateDatas;
};
BOOST_DESCRIBE_STRUCT(LevelCratesData, (), (_levelCrateDatas))

struct LevelDataPureClass {
  GridPoint _gridSize;  // without the border
  std::vector<GridPoint> _hidedGridCoords;
  std::vector<GridColorData> _gridColorDatas;
  LevelDoorsData _levelDoorsData;
  LevelBlockadesData _levelBlockadesData;
  LevelBlockGroupsData _levelBlockGroupsData;
  LevelCratesData _levelCratesData;
};
BOOST_DESCRIBE_STRUCT(LevelDataPureClass, (),
                      (_gridSize, _hidedGridCoords, _gridColorDatas, _levelDoorsData, _levelBlockadesData,
                       _levelBlockGroupsData, _levelCratesData))

}  // namespace RUV::Competitor::Scripts
