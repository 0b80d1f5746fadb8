/*
 * Sets up a fixed wall: its super cell is fitted to the neighbours in the level record's grid, its
 * renderers get the theme's material, and the base class then receives it as a grid element.
 */
#include "puzzle/elements/SuperObstacle.h"

#include "engine/draw/PictureRenderer.h"
#include "puzzle/tiles/SuperCell.h"

namespace RUV::Core::GridElements {

void SuperObstacle::Initialize(std::shared_ptr<Grid::GridManager> manager, Vector3 origin,
                               const ObstacleConfiguration& obstacleConfiguration,
                               const Grid::GridManager& gridManagerInitial,
                               std::shared_ptr<Engine::Material> currentThemeObstacleMaterial) {
  superCell->EnforceRules(gridManagerInitial, obstacleConfiguration.position, obstacleConfiguration,
                          Utilities::CheckRuleForObstacle);
  for (const auto& renderer : MeshRenderers) {
    renderer->material = currentThemeObstacleMaterial;
  }
  // The structure is the single cell at offset zero, and the default colour isn't painted, as
  // ChangePrimaryMeshRendererColor is empty for this class.
  GridElementBase::Initialize(obstacleConfiguration, std::move(manager), origin, {Cell{}}, {});
}

}  // namespace RUV::Core::GridElements
