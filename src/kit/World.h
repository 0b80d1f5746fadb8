#pragma once

#include <string>

#include "engine/ui/Picture.h"
#include "kit/Parent.h"

namespace Kit {

struct WorldOptions {
  std::string picture;    // "wheel/fairground", or one group of a drawing: "wheel/all#landscape"
  std::string sides;      // of a panorama (see Panorama.h): a wide window shows more land, not less sky
  float largestZoom = 2;  // of a panorama, compared with an upright window
  Engine::Vector2 focus{0.5f, 0.5f};  // what stays in sight when edges are cut off; {0.5, 1}: the top
  Engine::Place place = Engine::Place::Fill();
};
// A drawing that keeps its shape and covers its place, whatever the screen's shape; it holds touches back.
// What is anchored to the returned picture stays on its spot of the drawing.
Engine::Picture& AddWorld(Parent parent, const WorldOptions& options);

// A group of the drawing that `whole` shows, where it was drawn, as a piece that can move by itself:
//   Drift(AddPart(world, "balloon"), {0, 20}, 6);
// The file hides it from the whole with display="none".
Engine::Picture& AddPart(const Engine::Picture& whole, const std::string& id);

// The castle of blocks at dusk, with drifting clouds and a balloon. A wide window enlarges it around the
// focus, a height from 0 to 1. The group "#land" is all of it but the sky.
Engine::Picture& AddDuskWorld(Parent parent, float largestZoom = 2, float focus = 0.4f,
                              const std::string& group = "");

}  // namespace Kit
