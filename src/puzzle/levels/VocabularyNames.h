/*
 * Lists the enumerators of the puzzle's enumerations for Boost.Describe, so that code including it
 * can walk them and read their names; NameOf gets its flag names this way.
 */
#pragma once

// For source files only: the names of the puzzle's enumerations, for printing and for stored levels.
#include "engine/base/Describe.h"
#include "puzzle/levels/Vocabulary.h"

namespace Puzzle {

// The lists are kept by hand, in the namespace of the enumerations, and have to follow
// Vocabulary.h. A flag left out of GameMechanicType would cost NameOf the names of every
// combination that contains it.
BOOST_DESCRIBE_ENUM(ElementColor, Lightgreen, Navy, Pink, Green, Red, Blue, Purple, Yellow, Teal, Orange,
                    BlockedPiece)
BOOST_DESCRIBE_ENUM(PieceShape, Square_1, Square_2, Cross, L_Small, L_Large, T_Small, Bar_2, Bar_3,
                    L_Large_Inverted, Z_Small, Z_Small_Inverted, U_Small, L_Extra_Large_Inverted, Square_3,
                    Box_3x2, Box_4x2, Box_4x3, Cross_2, T_Large, L_Small_Inverted, L_Extra_Large,
                    L_XXL_Inverted, Box_2x5, L_XXL)
BOOST_DESCRIBE_ENUM(PieceRotation, Rotation_0, Rotation_90, Rotation_180, Rotation_270)
BOOST_DESCRIBE_ENUM(MovementConstraint, None, Horizontal, Vertical)
BOOST_DESCRIBE_ENUM(ExitTypes, Left, Right, Top, Bottom)
BOOST_DESCRIBE_ENUM(GridObjectType, None, Obstacle, InGameObstacle, Exit, Piece, Crate, Empty)
BOOST_DESCRIBE_ENUM(GameMechanicType, None, MovementConstraint, CarryingPiece, IceOnPiece, IceOnExit, Stars,
                    LockOnPiece, LockOnExit, BlockingLoop, Screws, BlockerPieces, ColoredInGameObstacles,
                    Crate, ExitsInColorLoop, MysteryPiece)

}  // namespace Puzzle
