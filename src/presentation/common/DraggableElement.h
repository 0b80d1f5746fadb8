/*
 * Moves its object with the pointer: a drag sets the flag, each OnDrag puts the object where
 * RestrictPositionToScreen allows, and the end clears the flag. Without a canvas from Setup, a
 * drag still sets the flag but moves nothing.
 */
#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerHandlers.h"

namespace Presentation {

// Follows the finger across its canvas.
class DraggableElement : public Engine::Component, public Engine::IDrag {
 public:
  bool AutoSetup = false;

  // True from begin to end of a drag, so DraggableButton::Click can ignore a push.
  bool IsDragged() const { return _isDragged; }
  virtual void Setup(Engine::Canvas& canvas);
  // `position`: in the world.
  virtual Engine::Vector3 RestrictPositionToScreen(Engine::Vector3 position) const { return position; }

  void OnCreate() override;
  void OnBeginDrag(const Engine::PointerEvent& event) override;
  void OnDrag(const Engine::PointerEvent& event) override;
  void OnEndDrag(const Engine::PointerEvent& event) override;

 private:
  Engine::Ref<Engine::Canvas> _canvas;
  bool _isDragged = false;
};

}  // namespace Presentation
