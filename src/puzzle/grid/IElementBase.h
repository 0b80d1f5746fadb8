#pragma once

#include <vector>

#include "puzzle/Words.h"

namespace RUV::Core::Grid {

// A board element as the grid sees it.
class IElementBase {
 public:
  virtual ~IElementBase() = default;

  virtual const std::vector<Ref<Engine::PictureRenderer>>& GetMeshRenderers() const = 0;
  virtual Cell GridPosition() const = 0;
  virtual const CellList& Structure() const = 0;  // offsets from the grid position
};

}  // namespace RUV::Core::Grid
