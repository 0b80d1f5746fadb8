#pragma once

#include "engine/objects/Ref.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

namespace Quillon {

// How a panel gives way to notches and the footer; one for each QzRectSafeArea.
class AQzRectSafeAreaBehavior {
 public:
  struct Compensation {
    bool forFooter, forTopNotch, forBottomNotch;
  };

  AQzRectSafeAreaBehavior(Engine::Canvas& canvas, Engine::Rectangle& content, Compensation compensation)
      : _canvas(canvas), _content(content), _compensation(compensation) {}
  virtual ~AQzRectSafeAreaBehavior() = default;

  void CompensateForNotches();
  // The panel's anchors are the corners of its parent.
  static bool IsFullScreen(const Engine::Rectangle& rectTransform);

 protected:
  // Offsets in pixels.
  virtual void AdjustContent(Engine::Canvas& canvas, Engine::Rectangle& content, float topOffset,
                             float bottomOffset) = 0;

 private:
  void CompensateForFooter(float& top, float& bottom) const;
  void CompensateForNotches(float& top, float& bottom) const;

  Engine::Ref<Engine::Canvas> _canvas;
  Engine::Ref<Engine::Rectangle> _content;
  Compensation _compensation;
};

}  // namespace Quillon
