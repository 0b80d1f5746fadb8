/*
 * Holds the small builders for texts, icons, boxes and layouts from which bars and buttons are put
 * together, and finds the label or icon of a finished piece again. A builder adds a widget below
 * the parent, sets its fields from the options and returns a reference to it. IconOf relies on the
 * object name "Icon" that AddIcon gives, whereas LabelOf goes by the type.
 */
#include "kit/Basics.h"

#include "kit/Localize.h"

namespace Kit {

using namespace Engine;

namespace {

// Goes depth first and returns the first match in child order, or null. The object itself isn't
// compared.
SceneObject* FindBelow(const SceneObject& object, std::string_view name) {
  for (SceneObject* child : object.Children()) {
    if (child->Name() == name) {
      return child;
    }
    if (SceneObject* found = FindBelow(*child, name)) {
      return found;
    }
  }
  return nullptr;
}

template <class Layout>
Layout& AddLayout(Parent parent, const char* name, const Place& place, float spacing) {
  auto& layout = AddWidget<Layout>(parent, name, place);
  layout.spacing = spacing;
  layout.alignment = {0.5f, 0.5f};
  return layout;
}

}  // namespace

Icon::Icon(const std::string& name) {
  if (!name.empty()) {
    // "coin" becomes "icons/coin", while "kit/treasure" is taken as it is. An empty name loads
    // nothing and leaves an icon that tests false.
    _image = Image::Load(name.find('/') == name.npos ? "icons/" + name : name);
  }
}

Label& AddLabel(Parent parent, const LabelOptions& options) {
  auto& label = AddWidget<Label>(parent, options.name, options.place);
  label.text = options.text;
  label.color = options.color;
  label.align = options.align;
  label.wrap = !options.oneLine;
  label.evenLines = options.align == TextAlign::Center;
  label.size = label.maxSize = options.size;
  // The lower limit must not exceed the upper one: a label of size 12 gets 12 here, not 18.
  label.minSize = std::min(18.f, options.size);
  label.autoSize = true;
  label.lineSpacing = 0.88f;
  label.shadow = options.shadow;
  label.outline = options.outline;
  label.shadowColor = label.outlineColor = Deep;
  return options.key.empty() ? label : Localize(label, options.key, options.parameters);
}

void WriteOn(Label& label, Color face) {
  const Color letters = TextOn(face);
  // Keeps the alpha, so that a dimmed text stays dimmed in its new colour.
  label.color = letters.WithAlpha(label.color.a);
  label.shadowColor = Mix(face, letters == White ? Night : White, 0.5f);  // another one would blur them
}

Label& AddTitle(Parent parent, const std::string& text, const Place& place) {
  return AddLabel(parent, {.text = text, .size = TitleSize, .shadow = 10, .place = place, .name = "Title"});
}

Picture& AddIcon(Parent parent, const Icon& icon, const Place& place) {
  auto& picture = AddWidget<Picture>(parent, "Icon", place);
  picture.image = icon.Picture();
  picture.preserveAspect = true;
  picture.blocksTouches = false;
  // An empty icon still gets its object, so that IconOf can find it; whoever sets an image later
  // has to enable the picture as well.
  picture.SetEnabled(bool(icon));
  return picture;
}

Solid& AddBox(Parent parent, const std::string& name, const BoxArt& art, const Place& place) {
  auto& box = AddWidget<Solid>(parent, name, place);
  box.SetArt(art);
  return box;
}

HorizontalLayout& AddLine(Parent parent, const Place& place, float spacing) {
  return AddLayout<HorizontalLayout>(parent, "Line", place, spacing);
}
VerticalLayout& AddColumn(Parent parent, const Place& place, float spacing) {
  return AddLayout<VerticalLayout>(parent, "Column", place, spacing);
}

Label& LabelOf(const Component& piece) {
  if (auto* label = piece.Object().GetInChildren<Label>(true)) {
    return *label;
  }
  throw NullReferenceError("'" + piece.Name() + "' has no label.");
}

Picture& IconOf(const Component& piece) {
  if (SceneObject* icon = FindBelow(piece.Object(), "Icon")) {
    return icon->Need<Picture>();
  }
  throw NullReferenceError("'" + piece.Name() + "' has no icon.");
}

}  // namespace Kit
