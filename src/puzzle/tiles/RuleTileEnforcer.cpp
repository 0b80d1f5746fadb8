/*
 * Chooses how one quarter of a cell looks. The tile's rules are tried in their list order against
 * the eight cells around, and the first that matches names the look; the renderer at that index is
 * then switched on.
 */
#include "puzzle/tiles/RuleTileEnforcer.h"

#include <algorithm>

#include "engine/draw/PictureRenderer.h"
#include "puzzle/grid/GridManager.h"

namespace RUV::Core {

void RuleTileEnforcer::EnforceRules(const Grid::GridManager& gridManager, Cell cellPosition,
                                    const BaseElementConfiguration& elementConfiguration,
                                    RuleDelegate cellComparer) {
  const auto& rules = ruleTile->m_TilingRules;
  const auto match = std::ranges::find_if(rules, [&](const auto& rule) {
    return DoesSimpleRuleMatch(rule, cellPosition, gridManager, elementConfiguration, cellComparer);
  });
  const auto look = match != rules.end() ? match->obstacleEdgeType : ObstacleEdgeType::HardEdge;
  // Each call sets all the renderers, so the look shown before goes off: for InnerCorner index 3
  // is on and the others off.
  for (std::size_t i = 0; i < meshRenderers.size(); ++i) {
    meshRenderers[i]->Object().SetActive(i == static_cast<std::size_t>(look));
  }
}

bool RuleTileEnforcer::DoesSimpleRuleMatch(const ObstacleRuleTile::TilingRule& rule, Cell cellPosition,
                                           const Grid::GridManager& gridManager,
                                           const BaseElementConfiguration& element,
                                           RuleDelegate cellComparer) const {
  // The index pairs state and offset: entry 1 asks about the cell at (0, -1). DontCare skips the
  // lookup and the comparer.
  for (std::size_t i = 0; i < rule.m_Neighbors.size(); ++i) {
    const int wanted = rule.m_Neighbors[i];
    if (wanted != ObstacleRuleTile::DontCare &&
        !cellComparer(wanted, gridManager.GetCell(cellPosition + ObstacleRuleTile::NeighborPositions.at(i)),
                      element.position)) {
      return false;
    }
  }
  return true;
}

}  // namespace RUV::Core
