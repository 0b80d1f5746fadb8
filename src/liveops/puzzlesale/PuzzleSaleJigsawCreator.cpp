/*
 * Builds the puzzle board from the offers and keeps its pieces in reading order, which PlacePieces
 * relies on to tell claimed, buyable and locked ones apart.
 */
#include "liveops/puzzlesale/PuzzleSaleJigsawCreator.h"

#include <utility>

#include "engine/base/Errors.h"
#include "liveops/puzzlesale/PuzzleSaleController.h"
#include "liveops/puzzlesale/PuzzleSaleJigsawPiece.h"
#include "liveops/puzzlesale/PuzzleSaleWeekLoader.h"

namespace LiveOps {

void PuzzleSaleJigsawCreator::CreateNewJigsawBoard(
    const std::vector<Metagame::PuzzleSaleSaleItem>& piecesDetails, PuzzleSaleController& controller) {
  // Half the number of offers serves as the side of the board, which fits four only: 4 gives side
  // 2 and four cells, while 2 gives side 1 and a single cell, and the check below throws.
  const auto cells = PuzzleSaleEdges::GenerateNewPieceEdgeData(static_cast<int>(piecesDetails.size() / 2));
  if (cells.empty() || cells.size() != piecesDetails.size())
    throw Engine::OutOfRangeError("The puzzle sale needs one offer for each piece.");
  // Comes after the check, so a rejected list leaves the old board standing.
  ReleaseActivePieces();
  for (const Metagame::PuzzleSaleSaleItem& item : piecesDetails) {
    auto& piece = Engine::Instantiate<PuzzleSaleJigsawPiece>(jigsawPiecePrefab, cellHolder);
    // The size is the index of the piece being built, as it joins the list only at the end of the
    // round.
    piece.SetPieceData(cells[_pieces.size()], controller);
    piece.SetUpPieceBuyView(item);
    _pieces.emplace_back(piece);
  }
  // Must come last, since the faces are cut with the outlines that SetPieceData loaded.
  UpdatePiecesFace(controller.Data().GetWeekIndex());
}

void PuzzleSaleJigsawCreator::ReleaseActivePieces() {
  // The member list is emptied before the first piece is destroyed, so it never holds destroyed
  // pieces.
  for (const auto& piece : std::exchange(_pieces, {}))
    Engine::DestroyNow(&piece->Object());
}

void PuzzleSaleJigsawCreator::PlacePieces(int count) {
  // With a count of 2, pieces 0 and 1 are claimed, piece 2 is for sale and piece 3 is locked.
  for (int index = 0; const auto& piece : _pieces) {
    piece->SetThisClaimed(index < count);
    piece->SetLocked(index++ > count);
  }
}

void PuzzleSaleJigsawCreator::UpdatePiecesFace(int weekIndex) {
  preview->image = PuzzleSaleWeekLoader::LoadSpriteForWeek(weekIndex);
  for (const auto& piece : _pieces)
    piece->UpdateMyFace(preview->image);
}

}  // namespace LiveOps
