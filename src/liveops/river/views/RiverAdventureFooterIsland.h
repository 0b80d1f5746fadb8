/*
 * One island of the footer strip, which swaps its picture between whole and broken and provides
 * the object under which the footer hangs the player's token.
 */
#pragma once

#include "engine/objects/Ref.h"
#include "engine/ui/Picture.h"

namespace LiveOps {

class RiverAdventureFooterIsland final : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> islandImage;  // keeps its shape inside its rectangle
  Engine::Image normalSprite, brokenSprite;
  Engine::Ref<Engine::SceneObject> spawnPoint;

  void SwapToBroken() { islandImage->image = brokenSprite; }
  void SwapToNormal() { islandImage->image = normalSprite; }
};

}  // namespace LiveOps
