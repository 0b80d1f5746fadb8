/*
 * Small helpers for interface rectangles: one reads the scale of the canvas that holds a
 * rectangle, the other copies anchors, anchored position and size delta from one rectangle to
 * another, leaving the source as it was.
 */
#pragma once

#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

namespace Quillon {

class VariousExtensions {
 public:
  // 1 outside every canvas.
  static float GetParentCanvasScaleFactor(const Engine::Rectangle& rect) {
    const Engine::Canvas* canvas = Engine::Canvas::Of(rect.Object());
    return canvas ? canvas->ScaleFactor() : 1;
  }
  // Place and size, but not the pivot.
  static void CopyFrom(Engine::Rectangle& rect, const Engine::Rectangle& target) {
    rect.SetAnchorMin(target.AnchorMin());
    rect.SetAnchorMax(target.AnchorMax());
    rect.SetAnchoredPosition(target.AnchoredPosition());
    rect.SetSizeDelta(target.SizeDelta());
  }
};

}  // namespace Quillon
