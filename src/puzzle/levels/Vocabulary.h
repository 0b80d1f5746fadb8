#pragma once

#include <cstdint>
#include <string>

namespace Puzzle {

// The words of the puzzle. Their values stand in stored and remote levels and can't be renumbered.

// Colour of a piece, an exit, a screw or a coloured gate. A BlockedPiece never counts towards the win.
enum class ElementColor : std::int32_t {
  Lightgreen = 0,
  Navy = 1,
  Pink = 2,
  Green = 3,
  Red = 4,
  Blue = 5,
  Purple = 6,
  Yellow = 7,
  Teal = 8,
  Orange = 9,
  BlockedPiece = 10,
};

// Pieces have the shapes up to U_Small; the larger ones are crates.
enum class PieceShape : std::int32_t {
  Square_1 = 0,
  Square_2 = 1,
  Cross = 2,
  L_Small = 3,
  L_Large = 4,
  T_Small = 5,
  Bar_2 = 6,
  Bar_3 = 7,
  L_Large_Inverted = 8,
  Z_Small = 9,
  Z_Small_Inverted = 10,
  U_Small = 11,
  L_Extra_Large_Inverted = 12,
  Square_3 = 13,
  Box_3x2 = 14,
  Box_4x2 = 15,
  Box_4x3 = 16,
  Cross_2 = 17,
  T_Large = 18,
  L_Small_Inverted = 19,
  L_Extra_Large = 20,
  L_XXL_Inverted = 21,
  Box_2x5 = 22,
  L_XXL = 23,
};

// The value is the turn in degrees.
enum class PieceRotation : std::int32_t {
  Rotation_0 = 0,
  Rotation_90 = 90,
  Rotation_180 = 180,
  Rotation_270 = 270
};

// The axes along which a piece may be dragged; None: both.
enum class MovementConstraint : std::int32_t { None = 0, Horizontal = 1, Vertical = 2 };

enum class ExitTypes : std::int32_t { Left = 0, Right = 1, Top = 2, Bottom = 3 };

// The shape of a wall piece as the level importer describes it.
enum class ObstacleType : std::int32_t {
  none = 0,
  top = 1,
  left = 2,
  right = 3,
  bottom = 4,
  tlEdgeCorner = 5,
  trEdgeCorner = 6,
  blEdgeCorner = 7,
  brEdgeCorner = 8,
  tlEdgeInnerCorner = 9,
  trEdgeInnerCorner = 10,
  blEdgeInnerCorner = 11,
  brEdgeInnerCorner = 12,
  topEdgeSingleCell = 13,
  leftEdgeSingleCell = 14,
  rightEdgeSingleCell = 15,
  bottomEdgeSingleCell = 16,
  Square = 17,
};

// What occupies a cell. None lies outside the playing field, Empty is free floor.
enum class GridObjectType : std::int32_t {
  None = 0,
  Obstacle = 1,
  InGameObstacle = 2,
  Exit = 3,
  Piece = 4,
  Crate = 5,
  Empty = 6,
};

enum class PieceStateType : std::int32_t {
  Plain = 0,
  Ice = 1,
  Lock = 2,
  Rope = 3,
  Scissor = 4,
  KeyForLock = 5,
  Star = 6,
  Screw = 7,
  HiddenColor = 8,
};

enum class PowerUpType : std::int32_t { Hammer = 0, Magnet = 1, Bomb = 2 };

enum class InputState : std::int32_t { Disabled = 0, Normal = 1, PowerUp = 2 };

// A set of flags: what a level uses.
enum class GameMechanicType : std::int32_t {
  None = 0,
  MovementConstraint = 1,
  CarryingPiece = 2,
  IceOnPiece = 4,
  IceOnExit = 8,
  Stars = 16,
  LockOnPiece = 32,
  LockOnExit = 64,
  BlockingLoop = 128,
  Screws = 256,
  BlockerPieces = 512,
  ColoredInGameObstacles = 1024,
  Crate = 2048,
  ExitsInColorLoop = 4096,
  MysteryPiece = 8192,
};

constexpr GameMechanicType operator|(GameMechanicType a, GameMechanicType b) {
  return static_cast<GameMechanicType>(static_cast<std::int32_t>(a) | static_cast<std::int32_t>(b));
}
constexpr GameMechanicType operator&(GameMechanicType a, GameMechanicType b) {
  return static_cast<GameMechanicType>(static_cast<std::int32_t>(a) & static_cast<std::int32_t>(b));
}

// The name of a value, or its number when it has none.
std::string NameOf(ElementColor value);
std::string NameOf(PieceShape value);
std::string NameOf(PieceRotation value);
std::string NameOf(ExitTypes value);
std::string NameOf(GridObjectType value);
std::string NameOf(GameMechanicType value);  // several flags: "IceOnExit, Crate"

}  // namespace Puzzle
