#pragma once

#include "engine/base/Math.h"

namespace Engine {
class Painter;
}

namespace QuillonCore::Utilities::Extensions {

class RectExtensions {
 public:
  // The edges of a rectangle in screen pixels with y up, drawn inside it; for a screen layer's paint
  // callback.
  static void OutlineRect(Engine::Painter& painter, Engine::Rect rect, Engine::Color color,
                          float lineThickness);
};

}  // namespace QuillonCore::Utilities::Extensions
