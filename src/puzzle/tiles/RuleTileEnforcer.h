#pragma once

#include "engine/objects/Component.h"
#include "puzzle/Words.h"
#include "puzzle/tiles/ObstacleRuleTile.h"

namespace RUV::Core {

// Whether a neighbouring cell (none off the board) satisfies the asked state; `gridPosition` is the anchor of
// the element that is being drawn.
using RuleDelegate = bool (*)(int neighbor, const Grid::GridCell* cell, Cell gridPosition);

// One quarter of a wall's or crate's cell.
class RuleTileEnforcer : public Engine::Component {
 public:
  std::shared_ptr<const ObstacleRuleTile> ruleTile;
  std::vector<Ref<Engine::PictureRenderer>> meshRenderers;  // one a look, in the order of ObstacleEdgeType

  void EnforceRules(const Grid::GridManager& gridManager, Cell cellPosition,
                    const BaseElementConfiguration& elementConfiguration, RuleDelegate cellComparer);
  const std::vector<Ref<Engine::PictureRenderer>>& GetMeshRenderers() const { return meshRenderers; }

 protected:
  virtual bool DoesSimpleRuleMatch(const ObstacleRuleTile::TilingRule& rule, Cell cellPosition,
                                   const Grid::GridManager& gridManager,
                                   const BaseElementConfiguration& element, RuleDelegate cellComparer) const;
};

}  // namespace RUV::Core
