/*
 * Reads and writes an object's colour through the first component found: group, then graphic, then
 * Tintable. Both functions search in the same order, so that a tween writes where it has read.
 */
#include "engine/motion/Tintable.h"

#include "engine/objects/SceneObject.h"
#if __has_include("engine/ui/Group.h")
#include "engine/ui/Graphic.h"
#include "engine/ui/Group.h"
#define INTERFACE 1
#endif

namespace Engine {

Color ColorOf(const SceneObject& object) {
#if INTERFACE
  if (auto* group = object.Get<Group>()) {
    return Color().WithAlpha(group->Alpha());
  }
  if (auto* graphic = object.Get<Graphic>()) {
    return graphic->color;
  }
#endif
  auto* other = object.Get<Tintable>();
  // An object with none of them gives a default Color, and SetColorOf leaves it alone.
  return other ? other->GetColor() : Color();
}

void SetColorOf(const SceneObject& object, Color color) {
#if INTERFACE
  if (auto* group = object.Get<Group>()) {
    group->SetAlpha(color.a);
    return;
  }
  if (auto* graphic = object.Get<Graphic>()) {
    graphic->color = color;
    return;
  }
#endif
  if (auto* other = object.Get<Tintable>()) {
    other->SetColor(color);
  }
}

}  // namespace Engine
