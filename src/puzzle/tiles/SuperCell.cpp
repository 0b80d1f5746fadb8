/*
 * Spreads the work for one cell over its four quarters. Each gets the same position, element and
 * comparer, and picks its look by its own ruleTile.
 */
#include "puzzle/tiles/SuperCell.h"

#include "engine/draw/PictureRenderer.h"

namespace RUV::Core {

void SuperCell::EnforceRules(const Grid::GridManager& gridManagerInitial, Cell gridPosition,
                             const BaseElementConfiguration& elementConfig, RuleDelegate ruleComparer) {
  for (const auto& tile : {tlTile, trTile, blTile, brTile}) {
    tile->EnforceRules(gridManagerInitial, gridPosition, elementConfig, ruleComparer);
  }
}

// Includes the renderers that are switched off, quarter after quarter.
std::vector<Ref<Engine::PictureRenderer>> SuperCell::GetMeshRenderers() const {
  std::vector<Ref<Engine::PictureRenderer>> all;
  for (const auto& tile : {tlTile, trTile, blTile, brTile}) {
    all.insert(all.end(), tile->GetMeshRenderers().begin(), tile->GetMeshRenderers().end());
  }
  return all;
}

}  // namespace RUV::Core
