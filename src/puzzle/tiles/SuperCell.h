#pragma once

#include "puzzle/tiles/RuleTileEnforcer.h"

namespace RUV::Core {

// One cell of a wall or crate, drawn in quarters that join those around it.
class SuperCell : public Engine::Component {
 public:
  Ref<RuleTileEnforcer> tlTile, trTile, blTile, brTile;
  Ref<Engine::SceneObject> midPoint;

  void EnforceRules(const Grid::GridManager& gridManagerInitial, Cell gridPosition,
                    const BaseElementConfiguration& elementConfig, RuleDelegate ruleComparer);
  Engine::SceneObject& GetMidPoint() const { return *midPoint; }
  std::vector<Ref<Engine::PictureRenderer>> GetMeshRenderers() const;
};

}  // namespace RUV::Core
