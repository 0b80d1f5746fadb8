/*
 * Makes the boxes, texts and buttons that the dialogs are built from, as children of the given
 * parent with their look already set.
 */
#include "platform/popups/SystemLook.h"

namespace Platform::SystemLook {

using namespace Engine;

Picture& AddBox(SceneObject& parent, const std::string& name, const BoxArt& art, Place place) {
  auto& picture = AddWidget<Picture>(parent, name, place);
  picture.image = ShapeArt::Box(art);
  picture.sliced = true;
  return picture;
}

Label& AddText(SceneObject& parent, const std::string& text, float size, const Place& place) {
  auto& label = AddWidget<Label>(parent, "Text", place);
  label.text = text;
  label.markup = false;  // texts are shown as they are
  label.size = size;
  return label;
}

void ShrinkToFit(Label& label, float least) {
  label.autoSize = true;
  // The present size becomes the upper limit, so it must be set before this call.
  label.maxSize = label.size;
  label.minSize = least;
}

Button& AddButton(SceneObject& panel, const std::string& text, Color color, const Place& place) {
  constexpr float ButtonSide = 16;
  auto& button = AddWidget<Button>(panel, "Button", place);
  // The side reaches 16 below the button and starts 40 under its top, so it shows as a lower edge.
  // OtherSide goes with Other; another color, such as Go, is mixed with Night.
  const Color side = color == Other ? OtherSide : Mix(color, Night, 0.48f);
  AddBox(button.Object(), "Side", {.color = side, .radius = 44, .side = 0, .rim = 0},
         Place::Fill(0, -ButtonSide, 0, 40));
  auto& face =
      AddBox(button.Object(), "Face", {.color = color, .radius = 44, .side = 0, .rim = 8}, Place::Fill());
  auto& label = AddText(face.Object(), text, 60, Place::Fill(30, 16, 30, 16));
  label.shadow = 4;
  ShrinkToFit(label, 24);
  button.target = face;
  button.face = face.Box();
  return button;
}

}  // namespace Platform::SystemLook
