#pragma once

#include <string_view>

#include "puzzle/levels/LevelDataScriptable.h"

// Short ways to write level records in tests.
namespace Levels {

// Which level the shipped file "040" holds now.
int NumberOf(std::string_view file);

Puzzle::PieceConfiguration Piece(Puzzle::Cell position, Puzzle::ElementColor color,
                                 Puzzle::PieceShape shape = Puzzle::PieceShape::Square_1,
                                 Puzzle::PieceRotation rotation = Puzzle::PieceRotation::Rotation_0);
Puzzle::ExitConfiguration Exit(Puzzle::ExitTypes side, Puzzle::Cell position, int length,
                               std::vector<Puzzle::ElementColor> colors);
Puzzle::ObstacleConfiguration Wall(Puzzle::Cell position);
Puzzle::InGameObstacleConfiguration Gate(Puzzle::Cell position, Puzzle::ElementColor color);
Puzzle::CrateConfiguration Crate(Puzzle::Cell position, Puzzle::PieceShape shape,
                                 Puzzle::PieceRotation rotation, int blockCount);

// Walls on every cell of the outer ring where no exit stands.
void Fence(Puzzle::LevelDataScriptable& level);

// A 7 x 9 level that uses every kind of element and every field.
Puzzle::LevelDataScriptable Rich();

}  // namespace Levels
