#pragma once

#include "engine/ui/Rectangle.h"
#include "support/Stage.h"

// Touches the screen as a player does. Points in pixels from the lower left corner.
class Finger {
 public:
  explicit Finger(Stage& stage) : _stage(stage) {}

  void Press(Engine::Vector2 point);
  void Move(Engine::Vector2 point);  // one frame
  void Release();
  void Tap(Engine::Vector2 point);
  void Tap(const Engine::Component& widget);
  // What the player sees under this name or path, of the interface or in the world.
  void Tap(std::string_view object);
  // Even speed, one step a frame.
  void Drag(Engine::Vector2 from, Engine::Vector2 to, int frames = 10);

  static Engine::Vector2 MiddleOf(const Engine::Component& widget);

 private:
  Stage& _stage;
};
