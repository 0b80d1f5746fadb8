#pragma once

#include "engine/motion/Tween.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Label.h"
#include "liveops/race/CarBot.h"

namespace LiveOps {

// Shows testers the whole timeline of a bot, until they press somewhere else.
class CarRaceCarBotDebugTooltip final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> myTransform;  // anchored to the middle of its parent
  Engine::Ref<Engine::Label> difficultyText;
  Engine::Ref<Engine::SceneObject> textHolder;
  Engine::ObjectTemplate debugText;  // a label
  float lineHeight = 40, emptyHeight = 110;

  void OnShow(const CarBot& bot, Engine::Vector3 position);  // in the world
  void OnHide();
  void Update() override;

 private:
  static Engine::Color ColorOf(const CarBot& bot, int index);
  void List(const CarBot& bot);
  void PlaceNear(Engine::Vector3 position);

  Engine::Tween _motion;
  bool _isOn = false;
};

}  // namespace LiveOps
