/*
 * Gives PieceMovement empty methods while puzzle/SolidCells.h can't be included, so that their
 * callers still link. Once that header exists, everything here drops out.
 */
#if !__has_include("puzzle/SolidCells.h")  // goes when the drag is here
#include "puzzle/movement/PieceMovement.h"

namespace RUV::Core::Movement {

void PieceMovement::InitializeMovement(std::shared_ptr<Grid::GridManager>, MovementConstraint, PieceStateType,
                                       Callback<>) {}
void PieceMovement::ElementTriedToMoveWhileMovementDisabled() {}
void PieceMovement::OnPowerUpStarted() {}
void PieceMovement::OnPowerUpFinished(bool) {}
void PieceMovement::AboutToBeDestroyed() {}

}  // namespace RUV::Core::Movement
#endif
