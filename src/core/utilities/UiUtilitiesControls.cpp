/*
 * Moves the selection between scene objects and fits rectangles and pictures. The selection lives
 * in two places, the input field that has the keyboard and the pointer events' selected object.
 * SelectedObject asks the field first, and Focus changes both together, so the other selection
 * functions go through these two.
 */
#include "core/utilities/UiUtilities.h"
#include "engine/draw/Screen.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Picture.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Rectangle.h"

namespace QuillonCore::Utilities {

namespace {

// A field is selected while it has the keyboard.
const Engine::SceneObject* SelectedObject() {
  auto* field = Engine::InputField::Focused();
  return field ? &field->Object() : Engine::PointerEvents::Current().selected.Get();
}

}  // namespace

void UiUtilities::Focus(Engine::SceneObject* object) {
  auto* focused = Engine::InputField::Focused();
  auto* field = object ? object->Get<Engine::InputField>() : nullptr;
  // The old field ends its edit before another object takes over; focusing the same field again
  // leaves its edit running. A null object clears both kinds of selection.
  if (focused && focused != field) {
    focused->EndEdit();
  }
  Engine::PointerEvents::Current().selected = field ? nullptr : object;
  if (field) {
    field->Focus();
  }
}

bool UiUtilities::IsFocused(const Engine::SceneObject* object) {
  return IsParent(SelectedObject(), object);
}

bool UiUtilities::IsSelected(const Engine::Control& control) {
  return SelectedObject() == &control.Object();
}

void UiUtilities::Unselect(const Engine::Control& control) {
  if (IsSelected(control)) {
    Focus(nullptr);
  }
}

void UiUtilities::ForceSelect(Engine::Control& control) {
  // Clearing first makes even a selected control lose and regain the selection, which a plain
  // Focus would not do for a field being edited.
  Focus(nullptr);
  Focus(&control.Object());
}

void UiUtilities::SetSelection(Engine::Control& control, bool select) {
  select ? Focus(&control.Object()) : Unselect(control);
}

void UiUtilities::ClampToScreen(Engine::Rectangle& rectTransform, float scaleX) {
  const Engine::Vector2 position = rectTransform.AnchoredPosition(), size = rectTransform.Size();
  // Dividing by the scale brings the screen's width into the rectangle's units. With x 900, width
  // 300, screen 1080 and scale 1, the overflow is 120 and x becomes 780; with y 100 and height
  // 150, `below` is -50 and y becomes 150. A rectangle that fits gets zero for both.
  const float overflow = std::max(position.x + size.x - Engine::Screen::Size().x / scaleX, 0.f);
  const float below = std::min(position.y - size.y, 0.f);
  rectTransform.SetAnchoredPosition({position.x - overflow, position.y - below});
}

void UiUtilities::SetAndResize(Engine::Picture& image, const Engine::Image& sprite) {
  // An unchanged image returns early, so a size set since then is kept.
  if (image.image == sprite) {
    return;
  }
  image.image = sprite;
  image.SetNativeSize();
}

Engine::Rectangle* UiUtilities::RectTransform(const Engine::Component& component) {
  return component.Get<Engine::Rectangle>();
}

}  // namespace QuillonCore::Utilities
