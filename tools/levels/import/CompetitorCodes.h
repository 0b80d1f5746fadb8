#pragma once

#include "CompetitorRecords.h"
#include "puzzle/levels/Cell.h"
#include "puzzle/levels/Vocabulary.h"

// The imported format's codes, angles and places in our words. What is in no table is an OutOfRangeError.
namespace RUV::Competitor::Scripts {

int Nearest(float value);  // halves go to the even number

Puzzle::ElementColor MigrateOldColor(int code);
Puzzle::ExitTypes MigrateOldRotation(Point rotation);
Puzzle::PieceShape MigratePieceShape(int code);
Puzzle::PieceRotation MigratePieceRotation(int y, int z);
Puzzle::MovementConstraint MigrateMovementConstraint(bool isOneWay, int wayDirection,
                                                     Puzzle::PieceRotation rotation);
Puzzle::PieceShape MigrateCrateShape(int code);
Puzzle::PieceRotation MigrateCrateRotation(int degrees, Puzzle::PieceShape shape);
int MigrateObstacleLength(int blockType, Point scale);
int GetSnappedRotation(float degrees);  // the quarter turn within 10 degrees

// In quarters of a cell from the upper left corner. `gridSize` includes the border.
Puzzle::Cell GetGridPosition(Puzzle::Cell gridSize, Point worldPosition);
// The anchor of a thing of these cells whose middle is there.
Puzzle::Cell MigratePosition(Puzzle::Cell gridPosition, const Puzzle::CellList& structure);
Puzzle::Cell MigrateExitPosition(Puzzle::Cell gridSize, Point position, int length,
                                 Puzzle::ExitTypes exitType);

}  // namespace RUV::Competitor::Scripts
