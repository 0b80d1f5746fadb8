#include "puzzle/look/ExitWelcome.h"

#include "engine/draw/PictureRenderer.h"
#include "engine/motion/Moves.h"
#include "puzzle/LevelController.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/movement/PieceInputManager.h"

namespace Puzzle::Look {

using RUV::Core::GridElements::Exit;
using RUV::Core::GridElements::Piece;

void ExitWelcome::OnStart() {
  auto* board = Object().GetInParents<RUV::Core::LevelController>();
  if (!board) {
    return;  // it stands alone
  }
  auto& hand = board->Need<RUV::Core::Movement::PieceInputManager>();
  hand.OnPieceBeginDrag.Add(this, &ExitWelcome::OnPieceBeginDrag);
  hand.OnPieceSnappedToPosition.Add(this, &ExitWelcome::OnPieceSnapped);
  board->OnPieceRemovedAndBoardUpdated.Add(this, &ExitWelcome::OnPieceRemoved);
}

void ExitWelcome::OnPieceBeginDrag(Piece& piece) {
  _held = piece;
  Light();
}

void ExitWelcome::OnPieceSnapped(Piece&) {
  _held = nullptr;
  Light();
}

// The held one itself, or another one that a power-up has taken: that may have opened or shut the exit.
void ExitWelcome::OnPieceRemoved(Piece& piece, Exit* through, const std::vector<RUV::Core::RemainingColor>&) {
  if (_held == &piece) _held = nullptr;
  Light();
  if (through == exit) Gulp();
}

// The piece itself waits a moment before it slides.
void ExitWelcome::Gulp() {
  Engine::KillTweens(&Object());
  Object().SetLocalScale(1);
  Engine::PunchScale(Object(), {0.16f, 0.16f, 0}, 0.4f, 5, 0.6f);
}

// A piece whose colour is hidden must not betray it.
void ExitWelcome::Light() {
  auto& bar = Need<Engine::PictureRenderer>();
  bar.outlined = _held && _held->StateType() != PieceStateType::HiddenColor &&
                 RUV::Core::Utilities::PieceCanFitsExit(*_held, *exit);
}

}  // namespace Puzzle::Look
