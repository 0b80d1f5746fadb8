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
  _board = board;
  _hand = board->Get<RUV::Core::Movement::PieceInputManager>();
  _hand->OnPieceBeginDrag.Add(this, &ExitWelcome::OnPieceBeginDrag);
  _hand->OnPieceSnappedToPosition.Add(this, &ExitWelcome::OnPieceSnapped);
  _board->OnPieceRemovedFromBoard.Add(this, &ExitWelcome::OnPieceRemoved);
}

void ExitWelcome::OnDestroy() {
  if (_hand) {
    _hand->OnPieceBeginDrag.Remove(this, &ExitWelcome::OnPieceBeginDrag);
    _hand->OnPieceSnappedToPosition.Remove(this, &ExitWelcome::OnPieceSnapped);
  }
  if (_board) {
    _board->OnPieceRemovedFromBoard.Remove(this, &ExitWelcome::OnPieceRemoved);
  }
}

// A piece whose colour is hidden must not betray it.
void ExitWelcome::OnPieceBeginDrag(Piece& piece) {
  Light(piece.StateType() != Puzzle::PieceStateType::HiddenColor &&
        RUV::Core::Utilities::PieceCanFitsExit(piece, *exit));
}

void ExitWelcome::OnPieceSnapped(Piece&) {
  Light(false);
}

void ExitWelcome::OnPieceRemoved(Piece&, Exit* through) {
  Light(false);
  if (through == exit) Gulp();
}

// The piece itself waits a moment before it slides.
void ExitWelcome::Gulp() {
  Engine::KillTweens(&Object());
  Object().SetLocalScale(1);
  Engine::PunchScale(Object(), {0.16f, 0.16f, 0}, 0.4f, 5, 0.6f);
}

void ExitWelcome::Light(bool lit) {
  Need<Engine::PictureRenderer>().outlined = lit;
}

}  // namespace Puzzle::Look
