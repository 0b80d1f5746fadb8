#pragma once

#include <map>
#include <utility>
#include <vector>

#include "engine/draw/Image.h"
#include "engine/flow/Task.h"
#include "liveops/jigsaw/JigsawPieceData.h"

namespace LiveOps {

// What the pieces show. A face is the window of 2 x 2 cells around its piece, in the shape of its mask.
class JigsawFaces {
 public:
  // A worker draws the picture and cuts it.
  static Engine::Task<JigsawFaces> Cut(Engine::Image picture, std::vector<JigsawPieceData> pieces,
                                       int puzzleSize, int cellPixels);

  // Light grey; where it is darker or lighter, so is the face.
  static Engine::Image MaskOf(MaskCell cell);
  static Engine::Image GlowOf(MaskCell cell);

  Engine::Image Of(const JigsawPieceData& piece) const;  // none before it is cut

 private:
  std::map<std::pair<int, int>, Engine::Image> _faces;
};

}  // namespace LiveOps
