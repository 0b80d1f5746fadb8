#pragma once

#include <vector>

#include "liveops/jigsaw/JigsawPieceData.h"

namespace LiveOps {

// How a picture is cut into pieces: always the same way.
class JigsawCut {
 public:
  static std::vector<JigsawPieceData> Pieces(int size);  // column by column

  static Side GetOppositeSide(Side side);
  // OutOfRangeError for a shape that the atlas doesn't have.
  static MaskCell GetImageIndex(Side top, Side bottom, Side left, Side right);
};

}  // namespace LiveOps
