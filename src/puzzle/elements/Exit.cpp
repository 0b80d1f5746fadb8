/*
 * Keeps an exit's obstacles and its colour in step with the pieces that leave the board. The level
 * reports each removal in two events: the first one moves the gate, ice and locks, the second
 * brings the colours that remain and may switch the exit's own. State changes at once in both. If
 * the piece left through this exit, the gate's and the colour's animations wait in
 * OnExitAboutToMoveUp.
 */
#include "puzzle/elements/Exit.h"

#include <algorithm>

#include "puzzle/elements/Piece.h"
#include "puzzle/themes/VNTheme.h"

namespace RUV::Core::GridElements {

void Exit::Initialize(ILevelController& levelController, std::shared_ptr<Grid::GridManager> manager,
                      Vector3 origin, const ExitConfiguration& exitConfig, const VNTheme& vnTheme) {
  // The first colour is read below, so an empty list has to be refused before that.
  if (exitConfig.colorsList.empty()) {
    throw Engine::OutOfRangeError("colorsList");
  }
  _plainMaterial = vnTheme.pieceMaterial;
  _iceMaterial = vnTheme.iceMaterial;
  GridElement::Initialize(exitConfig, manager, origin, exitConfig.colorsList.front(),
                          Utilities::GetExitDerivedStructure(exitConfig.exitType, exitConfig.length));
  _isBlockingLoopOn = exitConfig.IsBlockingLoopOn;
  ShowGate();
  if (exitConfig.lockCount > 0) {
    _locksLeft = exitConfig.lockCount;
    ShowLocks();
  }
  if (ColorCount() > 1) {
    secondaryMeshRenderersParent->SetActive(true);
    // At the start the next colour is simply the second in the list; what is left on the board
    // matters only from the first removal on.
    _nextElementColor = exitConfig.colorsList[1];
    ShowNextColor();
  }
  if (exitConfig.iceCount > 0) {
    _iceLeft = exitConfig.iceCount;
    ShowIce();
  }
  manager->RegisterPathToExit(*this);
  levelController.OnPieceRemovedFromBoard.Add(this, &Exit::OnElementIsRemovedFromBoard);
  levelController.OnPieceRemovedAndBoardUpdated.Add(this, &Exit::OnElementIsRemovedAndBoardUpdated);
}

bool Exit::ExitIsAllowingPiecesToGoThrough() const {
  const bool gateIsClosed = HasBlockingLoop() && _isBlockingLoopOn;
  return !gateIsClosed && _iceLeft <= 0 && _locksLeft <= 0;
}

void Exit::OnElementIsRemovedFromBoard(Piece& pieceRemoved, Exit* exit) {
  if (HasBlockingLoop()) {
    // Any removal flips the gate, through whichever exit the piece went: closed, open, closed.
    _isBlockingLoopOn = !_isBlockingLoopOn;
    Animate(exit == this, &Exit::AnimateGate);
  }
  // Ice shields the locks. With one ice and one lock, a key that leaves takes only the ice, and it
  // needs another key to open the lock.
  if (_iceLeft > 0) {
    --_iceLeft;
    ShowIce();
  } else if (_locksLeft > 0 && pieceRemoved.StateType() == PieceStateType::KeyForLock) {
    --_locksLeft;
    ShowLocks();
  }
}

void Exit::OnElementIsRemovedAndBoardUpdated(Piece&, Exit* exit,
                                             const std::vector<RemainingColor>& colorsLeftOnTheBoard) {
  if (ColorCount() > 1) {
    CheckRemainingPiecesAndSwitchColors(exit == this, colorsLeftOnTheBoard);
  }
}

// Pieces with a star don't need an exit without one.
bool Exit::IsWanted(Puzzle::ElementColor color, const std::vector<RemainingColor>& remainingColors) const {
  return std::ranges::any_of(remainingColors, [&](const RemainingColor& remaining) {
    return remaining.color == color && (hasStar() || !remaining.hasStar);
  });
}

void Exit::CheckRemainingPiecesAndSwitchColors(bool sameExit,
                                               const std::vector<RemainingColor>& remainingColors) {
  // A colour that is still wanted changes only when a piece has used this very exit; other
  // removals leave it alone.
  if (!sameExit && IsWanted(ElementColor(), remainingColors)) {
    return;
  }
  const auto& colors = _configuration->colorsList;
  // The first wanted colour behind an index, that index itself last; -1 when there is none.
  auto wantedAfter = [&](int index) {
    // With three colours and index 2 the order is 0, 1, 2. The index itself comes last, so a
    // single wanted colour follows itself.
    for (int step = 1; step <= ColorCount(); ++step) {
      const int candidate = (index + step) % ColorCount();
      if (IsWanted(colors[static_cast<std::size_t>(candidate)], remainingColors)) {
        return candidate;
      }
    }
    return -1;
  };
  // With red, blue, green at index 0 and no blue left, a red piece leaving here makes green the
  // current colour and red the next.
  const int found = wantedAfter(_colorIndex);
  if (found < 0) {
    // No colour of this exit is wanted any more. Only the exit just used moves on, to the next
    // colour it was already showing.
    if (sameExit) {
      _elementColor = _nextElementColor;
      Animate(true, &Exit::AnimateColorChange);
    }
    return;
  }
  _colorIndex = found;
  _elementColor = colors[static_cast<std::size_t>(found)];
  // Can't be -1: found is wanted, and the search tries it last.
  _nextElementColor = colors[static_cast<std::size_t>(wantedAfter(found))];
  Animate(sameExit, &Exit::AnimateColorChange);
}

void Exit::Animate(bool sameExit, void (Exit::*animation)()) {
  // Only the look waits for the piece to pass; the caller has already changed the state.
  if (sameExit) {
    OnExitAboutToMoveUp.emplace_back(this, animation);
  } else {
    (this->*animation)();
  }
}

void Exit::DestroyMetallicGate() {
  // HasBlockingLoop is false from now on, so the gate neither blocks nor flips again, whatever
  // _isBlockingLoopOn still says.
  _disableMetallicGates = true;
  metallicGatesParent->SetActive(false);
}

}  // namespace RUV::Core::GridElements
