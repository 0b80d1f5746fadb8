#pragma once

#include <memory>

#include "engine/draw/PictureRenderer.h"
#include "engine/objects/ObjectTemplate.h"

namespace Puzzle {

// How a board is dressed.
struct VNTheme {
  int colorPaletteIndex = 0;  // the palette's set that goes with it
  std::shared_ptr<Engine::Material> obstacleMaterial;
  std::shared_ptr<Engine::Material> pieceMaterial;  // also for exits
  std::shared_ptr<Engine::Material> iceMaterial;    // frozen pieces and exits
  Engine::Color cameraColor;
  Engine::Color gradientColorBase;
  Engine::ObjectTemplate emptyPrefab;  // the tile of a free cell
};

}  // namespace Puzzle
