#pragma once

#include "puzzle/elements/states/PieceState.h"

namespace RUV::Core::GridElements::States {

// Nothing holds the piece back.
class PlainState final : public VulnerableState {
 public:
  explicit PlainState(Piece& piece) : VulnerableState(piece) {}
  PieceStateType StateType() const override { return PieceStateType::Plain; }
};

}  // namespace RUV::Core::GridElements::States
