#pragma once

#include "engine/ui/Rectangle.h"
#include "support/Stage.h"

namespace Engine {
class Label;
}

// Touches the screen as a player does. Points in pixels from the lower left corner.
class Finger {
 public:
  explicit Finger(Stage& stage) : _stage(stage) {}

  void Press(Engine::Vector2 point);
  void Move(Engine::Vector2 point);  // one frame
  void Release();
  void MoveEvenly(Engine::Vector2 to, int frames);
  void Tap(Engine::Vector2 point);  // whatever lies there
  // These throw when the target is covered, off screen or not pressable.
  void Tap(const Engine::Component& widget);
  // What the player sees under this name or path, of the interface or in the world, or a label with this
  // text.
  void Tap(std::string_view nameOrText);
  bool CanTap(std::string_view nameOrText) const;
  // Where the widget is, even if it shouldn't answer.
  void TapOver(const Engine::Component& widget) { Tap(MiddleOf(widget)); }
  // Even speed, one step a frame.
  void Drag(Engine::Vector2 from, Engine::Vector2 to, int frames = 10);

  static bool Reaches(const Engine::SceneObject& target);
  static std::string PathOf(const Engine::SceneObject& object);
  static Engine::Vector2 PointOf(const Engine::SceneObject& target);
  static Engine::Vector2 MiddleOf(const Engine::Component& widget);
  static std::vector<Engine::Label*> LabelsInSight();
  // Whether the player sees the place before a byte of a text.
  static bool Shows(const Engine::Label& label, std::size_t byte);
  static std::string PlainText(const Engine::Label& label);

 private:
  Stage& _stage;
};
