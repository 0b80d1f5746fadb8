#pragma once

#include "puzzle/grid/GridElement.h"

namespace RUV::Core {
class SuperCell;
}

namespace RUV::Core::GridElements {

// A fixed wall of one cell.
class SuperObstacle : public Grid::GridElementBase<ObstacleConfiguration> {
 public:
  Ref<SuperCell> superCell;

  // `gridManagerInitial`: the grid of the level record, which tells how the wall joins its neighbours.
  void Initialize(std::shared_ptr<Grid::GridManager> manager, Vector3 origin,
                  const ObstacleConfiguration& obstacleConfiguration,
                  const Grid::GridManager& gridManagerInitial,
                  std::shared_ptr<Engine::Material> currentThemeObstacleMaterial);

  void ChangePrimaryMeshRendererColor(Engine::Color, int) override {}
  GridObjectType GetGridObjectType() const override { return GridObjectType::Obstacle; }
};

}  // namespace RUV::Core::GridElements
