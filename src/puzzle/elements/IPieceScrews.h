#pragma once

#include <vector>

#include "puzzle/Words.h"

namespace RUV::Core::GridElements {

class PieceCell;

// Draws the screws of a piece, in the order of its record, and takes them out one by one.
class IPieceScrews {
 public:
  virtual ~IPieceScrews() = default;

  virtual void PutScrewsOnPiece(const std::vector<Ref<PieceCell>>& pieceCells,
                                const std::vector<PieceScrewModel>& screws,
                                const ScrewSpriteLibrary& screwsLibrary) = 0;
  virtual void RemoveScrewFromPiece(int index) = 0;
  virtual void KillAllScrewAnimations() = 0;
};

}  // namespace RUV::Core::GridElements
