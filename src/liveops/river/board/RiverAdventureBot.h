#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Group.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "liveops/river/RiverBot.h"

namespace LiveOps {

// An entrant's token. Its motions run in real time: a paused level may lie behind the board.
class RiverAdventureBot final : public Engine::Component {
 public:
  Engine::ObjectTemplate deathSplash;
  Engine::Ref<Engine::Picture> myImage;
  Engine::Ref<Engine::Label> myName;
  Engine::Ref<Engine::Group> canvasGroup;
  Engine::Ref<Engine::SceneObject> body, playerFrame;  // the player's token is larger, and framed
  Engine::Color playerColor;
  RiverBot myData;

  void OnEnable() override { StopAnimations(); }
  void OnDisable() override { StopAnimations(); }

  void SetData(const RiverBot& data);
  const RiverBot& GetData() const { return myData; }

  void PlaceBot(Engine::SceneObject& seat);  // at once, and hidden
  // The higher its index, the later it jumps.
  Engine::Tween MoveBot(Engine::SceneObject& seat, int index, float extraHeight);
  // Into the water, where it leaves a splash and goes back to its pool.
  Engine::Tween KillBot(Engine::Vector3 deathPoint, Engine::SceneObject& island);
  void PoolThis();

 private:
  void StopAnimations();
  Engine::Tween Arc(Engine::Vector3 to, float baseY, float extraHeight);
  void PlayJumpSound(int index) const;
};

using RiverTokens = std::vector<Engine::Ref<RiverAdventureBot>>;

}  // namespace LiveOps
