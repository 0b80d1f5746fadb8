#pragma once

#include <string>

#include "engine/draw/PictureRenderer.h"
#include "engine/draw/WorldLabel.h"

namespace Puzzle::Look {

// What lies over what, within one depth.
enum Order {
  TrayOrder = -100,
  FloorOrder = -90,
  WallOrder = -80,
  ExitOrder = -70,
  GateOrder = -60,
  ShadowOrder = -10,
  PieceOrder = 0,
  IconOrder = 10,
  LabelOrder = 11,
  CrateOrder = 12,  // up to three above it
};

// Effects play nearer to the camera than everything that stands on the board.
constexpr float EffectDepth = -0.65f;

// A child that shows a picture from the board's folder.
Engine::PictureRenderer& AddPicture(Engine::SceneObject& parent, const std::string& name,
                                    const std::string& picture, int order = IconOrder);
// A child with a white count, readable on every colour.
Engine::WorldLabel& AddCount(Engine::SceneObject& parent, const std::string& name, float size = 0.52f,
                             int order = LabelOrder);

}  // namespace Puzzle::Look
