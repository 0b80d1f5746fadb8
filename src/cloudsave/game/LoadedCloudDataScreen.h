#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"

namespace Engine {
class Button;
class Picture;
class Rectangle;
class Tween;
}  // namespace Engine

namespace Loomwick::CloudSave {

// Tells the player why level and coins have just changed. The game stands still behind it.
class LoadedCloudDataScreen final : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> backgroundImage;
  Engine::Ref<Engine::Rectangle> popup;
  Engine::Ref<Engine::Button> closeButton;

  void OnCreate() override;
  void OnStart() override;

 private:
  void ClosePopup();
  Engine::Tween AnimateTo(float backgroundAlpha, float scale) const;

  float _timeScale = 1;
  float _backgroundAlpha = 1;
};

}  // namespace Loomwick::CloudSave
