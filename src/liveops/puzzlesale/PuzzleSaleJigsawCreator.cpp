#include "liveops/puzzlesale/PuzzleSaleJigsawCreator.h"

#include <utility>

#include "engine/base/Errors.h"
#include "liveops/puzzlesale/PuzzleSaleController.h"
#include "liveops/puzzlesale/PuzzleSaleJigsawPiece.h"
#include "liveops/puzzlesale/PuzzleSaleWeekLoader.h"

namespace LiveOps {

void PuzzleSaleJigsawCreator::CreateNewJigsawBoard(const std::vector<PuzzleSaleSaleItem>& piecesDetails,
                                                   PuzzleSaleController& controller) {
  if (piecesDetails.size() != PuzzleSaleController::PieceCount)
    throw Engine::OutOfRangeError("we tried to create a piece that is not the allowed range of pieces");
  ReleaseActivePieces();
  for (int index = 0; const PuzzleSaleSaleItem& item : piecesDetails) {
    auto& piece = Engine::Instantiate<PuzzleSaleJigsawPiece>(jigsawPiecePrefab, cellHolder);
    piece.SetPieceData(index++, controller);
    piece.SetUpPieceBuyView(item);
    _pieces.emplace_back(piece);
  }
  UpdatePiecesFace(controller.Data().GetWeekIndex());
}

void PuzzleSaleJigsawCreator::ReleaseActivePieces() {
  for (const auto& piece : std::exchange(_pieces, {}))
    Engine::DestroyNow(&piece->Object());
}

void PuzzleSaleJigsawCreator::PlacePieces(int count) {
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
