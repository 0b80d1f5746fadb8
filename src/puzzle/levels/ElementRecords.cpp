/*
 * Copies the board's records, mirrored inside the grid when asked. Each Clone starts from a full
 * copy and replaces only what has to differ, so a new field is copied along unless it is reset by
 * name. Shaped records share MirroredShape, the others handle their position themselves, and the
 * geometry comes from Utilities.
 */
#include "puzzle/levels/ElementRecords.h"

#include "puzzle/Utilities.h"

namespace Puzzle {

using RUV::Core::Utilities;

namespace {

template <class Record>
Record MirroredShape(Record record, bool invertHorizontal, bool invertVertical, Cell gridSize) {
  const PiecePlacement placed = Utilities::InvertShapeRotationAndPosition(
      record.shape, record.rotation, record.position, invertHorizontal, invertVertical, gridSize, false);
  // All three are replaced together: a mirrored shape may be another shape in another turn, with
  // its anchor elsewhere.
  record.shape = placed.Shape;
  record.rotation = placed.Rotation;
  record.position = placed.Position;
  return record;
}

}  // namespace

PieceConfiguration PieceConfiguration::Clone(bool invertHorizontal, bool invertVertical,
                                             Cell gridSize) const {
  PieceConfiguration clone = MirroredShape(*this, invertHorizontal, invertVertical, gridSize);
  // What only the stored level carries stays with it.
  const PieceConfiguration fresh;
  // Taken from a fresh record rather than zeroed, since lockedJoinedGroup starts at -1. This
  // happens without mirroring too.
  clone.dymamiteCount = fresh.dymamiteCount;
  clone.lockedJoinedGroup = fresh.lockedJoinedGroup;
  clone.hasBlockingLoop = fresh.hasBlockingLoop;
  clone.isBlockingLoopOn = fresh.isBlockingLoopOn;
  return clone;
}

ExitConfiguration ExitConfiguration::Clone(bool invertHorizontal, bool invertVertical, Cell gridSize) const {
  ExitConfiguration clone = *this;
  clone.exitType = Utilities::InvertExitType(exitType, invertHorizontal, invertVertical);
  // Given the side after mirroring but the position before it, so exitType has to be set first.
  clone.position = Utilities::InvertExitPosition(clone.exitType, length, position, invertHorizontal,
                                                 invertVertical, gridSize);
  clone.hasSizeChanger = false;
  return clone;
}

ObstacleConfiguration ObstacleConfiguration::Clone(bool invertHorizontal, bool invertVertical,
                                                   Cell gridSize) const {
  ObstacleConfiguration clone = *this;
  clone.position = Utilities::InvertPosition(position, invertHorizontal, invertVertical, gridSize);
  return clone;
}

InGameObstacleConfiguration InGameObstacleConfiguration::Clone(bool invertHorizontal, bool invertVertical,
                                                               Cell gridSize) const {
  InGameObstacleConfiguration clone = *this;
  clone.position = Utilities::InvertPosition(position, invertHorizontal, invertVertical, gridSize);
  return clone;
}

CrateConfiguration CrateConfiguration::Clone(bool invertHorizontal, bool invertVertical,
                                             Cell gridSize) const {
  return MirroredShape(*this, invertHorizontal, invertVertical, gridSize);
}

}  // namespace Puzzle
