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
  GateOrder = -60,
  PieceOrder = 0,
  IconOrder = 10,
  LabelOrder = 11,
  CrateOrder = 12,  // up to three above it
  ExitOrder = 50,   // above a piece in the hand, too; up to five above it
};

// Effects play nearer to the camera than everything that stands on the board.
constexpr float EffectDepth = -0.65f;

// A child that shows a picture from the board's folder.
Engine::PictureRenderer& AddPicture(Engine::SceneObject& parent, const std::string& name,
                                    const std::string& picture, int order = IconOrder);
// A badge with a count on it; the label's object is the badge's.
enum class Badge { Ice, Hidden, Crate };
Engine::WorldLabel& AddCount(Engine::SceneObject& parent, Badge badge, int order = IconOrder);
// A padlock with a count; the label's object is a child of the padlock's.
Engine::WorldLabel& AddPadlock(Engine::SceneObject& parent, int order = IconOrder);

}  // namespace Puzzle::Look
