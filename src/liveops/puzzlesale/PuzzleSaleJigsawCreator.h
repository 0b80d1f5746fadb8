#pragma once

#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Picture.h"
#include "metagame/config/SaleItems.h"

namespace LiveOps {

class PuzzleSaleController;
class PuzzleSaleJigsawPiece;

// Lays the board out, for as long as the main panel is open.
class PuzzleSaleJigsawCreator final : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> cellHolder;
  Engine::Ref<Engine::Picture> preview;  // shimmers through the pieces that are not taken
  Engine::ObjectTemplate jigsawPiecePrefab;

  // Row by row from the upper left. OutOfRangeError unless there are four.
  void CreateNewJigsawBoard(const std::vector<Metagame::PuzzleSaleSaleItem>& piecesDetails,
                            PuzzleSaleController& controller);
  void ReleaseActivePieces();
  void PlacePieces(int count);  // that many are taken, and the next is for sale
  void UpdatePiecesFace(int weekIndex);

 private:
  std::vector<Engine::Ref<PuzzleSaleJigsawPiece>> _pieces;
};

}  // namespace LiveOps
