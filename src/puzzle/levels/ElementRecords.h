#pragma once

#include <concepts>
#include <memory>
#include <vector>

#include "puzzle/levels/Cell.h"
#include "puzzle/levels/Vocabulary.h"

namespace Metagame {
class CollectableData;
}

namespace Puzzle {

// The records of what stands on a board. Each can be copied mirrored inside a grid of `gridSize`; without
// mirroring the copy is plain and the size plays no part.
template <class T>
concept ICloneable = requires(const T& record) {
  { record.Clone(false, false, Cell{}) } -> std::same_as<T>;
};

struct BaseElementConfiguration {
  Cell position;  // the anchor; the element's cells are offsets from it

  virtual ~BaseElementConfiguration() = default;
  bool operator==(const BaseElementConfiguration& other) const { return position == other.position; }
};

// One screw of a piece, removed by a screwdriver of its colour.
struct PieceScrewModel {
  int index = 0;
  ElementColor color{};

  bool operator==(const PieceScrewModel&) const = default;
};

struct PieceConfiguration : BaseElementConfiguration {
  PieceShape shape{};
  ElementColor color{};
  MovementConstraint movementConstraint{};
  PieceRotation rotation{};
  bool isCarrying = false;  // a second piece comes onto the board when this one leaves
  ElementColor carryingPieceColor{};
  int hiddenColorCount = 0;
  int iceCount = 0;
  int lockCount = 0;
  bool hasKeyForLock = false;
  bool hasStar = false;
  bool hasScissor = false;
  ElementColor scissorColor{};
  std::vector<PieceScrewModel> ropes;
  std::shared_ptr<Metagame::CollectableData> collectable;  // set by the board for one attempt, never stored
  bool hasScrew = false;

  // Kept with the level; the board doesn't read them.
  int dymamiteCount = 0;
  int lockedJoinedGroup = -1;
  bool hasBlockingLoop = false;
  bool isBlockingLoopOn = false;

  PieceConfiguration Clone(bool invertHorizontal, bool invertVertical, Cell gridSize) const;
  bool operator==(const PieceConfiguration&) const = default;
};

struct ExitConfiguration : BaseElementConfiguration {
  // The first at the start; with more than one the exit goes through them.
  std::vector<ElementColor> colorsList;
  int length = 0;
  ExitTypes exitType{};
  bool hasStar = false;
  bool exitHasBlockingLoop = false;  // a metal gate that opens and closes
  bool IsBlockingLoopOn = false;     // closed at the start
  int iceCount = 0;
  int lockCount = 0;
  bool hasSizeChanger = false;  // kept with the level; the board doesn't read it

  ExitConfiguration Clone(bool invertHorizontal, bool invertVertical, Cell gridSize) const;
  bool operator==(const ExitConfiguration&) const = default;
};

// One wall cell.
struct ObstacleConfiguration : BaseElementConfiguration {
  ObstacleConfiguration Clone(bool invertHorizontal, bool invertVertical, Cell gridSize) const;
  bool operator==(const ObstacleConfiguration&) const = default;
};

// One gate cell inside the field; only pieces of its colour may cross it.
struct InGameObstacleConfiguration : BaseElementConfiguration {
  ElementColor color{};

  InGameObstacleConfiguration Clone(bool invertHorizontal, bool invertVertical, Cell gridSize) const;
  bool operator==(const InGameObstacleConfiguration&) const = default;
};

struct CrateConfiguration : BaseElementConfiguration {
  PieceShape shape{};
  PieceRotation rotation{};
  int blockCount = 0;  // pieces that must leave the board before it breaks

  CrateConfiguration Clone(bool invertHorizontal, bool invertVertical, Cell gridSize) const;
  bool operator==(const CrateConfiguration&) const = default;
};

}  // namespace Puzzle
