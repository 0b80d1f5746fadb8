#include "core/utilities/RectExtensions.h"

#include "engine/draw/Painter.h"

namespace QuillonCore::Utilities::Extensions {

void RectExtensions::OutlineRect(Engine::Painter& painter, Engine::Rect rect, Engine::Color color,
                                 float lineThickness) {
  const float top = painter.TargetSize().y - rect.y - rect.height;
  auto edge = [&](float x, float y, float width, float height) {
    painter.Draw(Engine::Image::White(), Engine::Quad::Of({x, y, width, height}), color);
  };
  edge(rect.x, top, lineThickness, rect.height);
  edge(rect.x + rect.width - lineThickness, top, lineThickness, rect.height);
  edge(rect.x, top + rect.height - lineThickness, rect.width, lineThickness);
  edge(rect.x, top, rect.width, lineThickness);
}

}  // namespace QuillonCore::Utilities::Extensions
