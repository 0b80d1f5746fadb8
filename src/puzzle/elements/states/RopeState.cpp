/*
 * Takes screws off a piece, one for each leaving screwdriver of a matching colour, and frees the
 * piece after the last.
 */
#include "puzzle/elements/states/RopeState.h"

#include <algorithm>

namespace RUV::Core::GridElements::States {

void RopeState::UpdateVisuals() {
  if (_screwsController) {
    _screwsController->PutScrewsOnPiece(_piece.Cells(), _screws, _screwsLibrary);
  }
}

void RopeState::OnElementRemovedFromBoard(Piece& pieceRemoved) {
  if (pieceRemoved.StateType() != PieceStateType::Scissor) {
    return;
  }
  // Only the first match goes: of red, blue, red, a red screwdriver leaves blue, red.
  auto screw = std::ranges::find(_screws, pieceRemoved.GetScissorColor(), &PieceScrewModel::color);
  if (screw != _screws.end()) {
    RemoveScrew(static_cast<std::size_t>(screw - _screws.begin()));
  }
}

void RopeState::RemoveScrew(std::size_t index) {
  _screws.erase(_screws.begin() + static_cast<std::ptrdiff_t>(index));
  // The controller gets the same index, so its screws must keep the order of the list.
  if (_screwsController) {
    _screwsController->RemoveScrewFromPiece(static_cast<int>(index));
  }
  if (_screws.empty()) {
    _piece.SetFree();
  }
}

}  // namespace RUV::Core::GridElements::States
