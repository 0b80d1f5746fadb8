/*
 * Finds the one colour that stands for a scene object and reads or writes it. A Group goes first;
 * without one, the first of picture, label and graphic that is there counts, for reading and
 * writing alike.
 */
#include "engine/motion/ViewColor.h"

#include "engine/draw/PictureRenderer.h"
#include "engine/draw/WorldLabel.h"
#include "engine/objects/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Group.h"

namespace Engine {
namespace {

Color* FindColor(const SceneObject& object) {
  if (auto* picture = object.Get<PictureRenderer>()) {
    return &picture->color;
  }
  if (auto* label = object.Get<WorldLabel>()) {
    return &label->color;
  }
  if (auto* graphic = object.Get<Graphic>()) {
    return &graphic->color;
  }
  return nullptr;
}

}  // namespace

Color ColorOf(const SceneObject& object) {
  if (auto* group = object.Get<Group>()) {
    return Color().WithAlpha(group->Alpha());
  }
  Color* color = FindColor(object);
  // An object with none of these components reads as a default Color.
  return color ? *color : Color();
}

void SetColorOf(const SceneObject& object, Color value) {
  if (auto* group = object.Get<Group>()) {
    group->SetAlpha(value.a);
    return;
  }
  if (Color* color = FindColor(object)) {
    *color = value;
  }
}

}  // namespace Engine
