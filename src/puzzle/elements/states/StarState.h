#pragma once

#include "puzzle/elements/states/PieceState.h"

namespace RUV::Core::GridElements::States {

// Leaves only through an exit with a star.
class StarState final : public VulnerableState {
 public:
  explicit StarState(Piece& piece) : VulnerableState(piece) {}
  PieceStateType StateType() const override { return PieceStateType::Star; }
};

}  // namespace RUV::Core::GridElements::States
