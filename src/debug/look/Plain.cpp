/*
 * Assembles texts, buttons, check boxes, fields and lists from the engine's components. MakeRow,
 * MakeColumn, MakeButton and MakeCheckBox turn an existing object into a piece; their Add twins
 * first create a named child and then call them. Sizes come from layouts that read their
 * children's wishes: ShareRowEqually states them for buttons, check boxes and fields, and
 * LeastWidth for texts.
 */
#include "debug/look/Plain.h"

#include "engine/ui/Mask.h"

namespace DebugMenu::Look {

using namespace Engine;

namespace {

// Keeps a short text on one line when a long one beside it has to be wrapped.
class LeastWidth final : public Widget {
 public:
  // A text that would like 150 gets a minimum of 150, so it is not squeezed; one that would like
  // 900 gets 420 and may wrap below its full width. Needs a Label on the same object.
  LayoutWish Wish(Axis axis) const override {
    constexpr float Most = 420;
    if (axis == Axis::Vertical) return {};
    return {.min = std::min(Most, Need<Label>().Wish(axis).preferred)};
  }
};

template <class Layout>
Layout& MakeLayout(SceneObject& object, float padding) {
  auto& layout = object.Add<Layout>();
  // The layout sets the sizes of its children, which is what gives their LayoutItem values an
  // effect.
  layout.controlWidth = layout.controlHeight = true;
  layout.spacing = Gap;
  layout.padding = {padding, padding, padding, padding};
  return layout;
}

SceneObject& AddPart(SceneObject& parent, const std::string& name) {
  return AddWidget<Rectangle>(parent, name).Object();
}

// Pieces ask for no width of their own and split what the row has. Three of them in a row of 720
// with gaps of 10 get (720 - 2 * 10) / 3, about 233 each, however long their texts are. The item
// is returned for callers that need other values.
LayoutItem& ShareRowEqually(SceneObject& object) {
  auto& item = object.Add<LayoutItem>();
  item.min = {0, RowHeight};
  item.preferred.x = 0;
  item.flexible = {1, 0};
  return item;
}

}  // namespace

HorizontalLayout& MakeRow(Parent object, float padding) {
  auto& row = MakeLayout<HorizontalLayout>(object, padding);
  row.alignment = {0, 0.5f};
  return row;
}

VerticalLayout& MakeColumn(Parent object, float padding) {
  auto& column = MakeLayout<VerticalLayout>(object, padding);
  column.expandWidth = true;
  return column;
}

HorizontalLayout& AddRow(Parent parent, const std::string& name) {
  return MakeRow(AddPart(parent, name));
}

VerticalLayout& AddColumn(Parent parent, const std::string& name) {
  return MakeColumn(AddPart(parent, name));
}

ScrollView& MakeList(Parent object) {
  auto& view = static_cast<SceneObject&>(object).Add<ScrollView>();
  // With controlHeight on, a row gets the height it asks for, so a wrapped text makes its row
  // taller.
  view.AddContent(Gap, {20, 20, 20, 20}).Need<VerticalLayout>().controlHeight = true;
  return view;
}

Picture& Paint(Parent object, Color color) {
  auto& picture = static_cast<SceneObject&>(object).Add<Picture>();
  picture.color = color;
  return picture;
}

Label& AddText(Parent parent, const std::string& text, const std::string& name) {
  // The place counts where the parent has no layout, as in the window of AddField; a row or a
  // column places the label itself.
  auto& label = AddWidget<Label>(parent, name, Place::Fill());
  label.text = text;
  label.size = TextSize;
  label.bold = false;
  label.color = Ink;
  label.align = TextAlign::Left;
  label.lineSpacing = 0.92f;
  label.Add<LeastWidth>();
  return label;
}

Button& MakeButton(Parent parent, const std::string& text) {
  SceneObject& object = parent;
  Paint(object, Key);
  MakeColumn(object, Gap).alignment = {0.5f, 0.5f};
  ShareRowEqually(object);
  Label& label = AddText(object, text);
  label.align = TextAlign::Center;
  // A minimum of 0, against the one that LeastWidth asks for, lets a long caption wrap inside a
  // narrow button.
  label.Add<LayoutItem>().min.x = 0;
  auto& button = object.Add<Button>();
  button.colors.pressed = {0.6f, 0.6f, 0.6f, 1};
  button.colors.disabled = {1, 1, 1, 0.3f};
  return button;
}

Button& AddButton(Parent parent, const std::string& text) {
  return MakeButton(AddPart(parent, text), text);
}

void FixWidth(const Component& piece, float width) {
  // Buttons, check boxes and fields already carry a LayoutItem from ShareRowEqually, which is
  // changed here and keeps its height. A second one would compete with it.
  auto& item = piece.Object().GetOrAdd<LayoutItem>();
  item.min.x = item.preferred.x = width;
  item.flexible.x = 0;
}

Toggle& MakeCheckBox(Parent parent, const std::string& text) {
  constexpr float BoxSize = 52;
  SceneObject& object = parent;
  MakeRow(object).spacing = 2 * Gap;
  // At 76 - 10 = 66 a check box is a little lower than a button.
  ShareRowEqually(object).min.y = RowHeight - Gap;
  Picture& box = Paint(AddPart(object, "Box"), Key);
  box.Add<LayoutItem>().min = {BoxSize, BoxSize};
  AddText(object, text).Add<LayoutItem>().min.x = 0;

  auto& toggle = object.Add<Toggle>();
  // The toggle belongs to the whole row, but its state colours go to the box alone.
  toggle.target = box;
  // An inset of 10 on each side leaves a mark of 32 in the box of 52.
  toggle.check = AddWidget<Picture>(box, "Check", Place::Fill(Gap, Gap, Gap, Gap));
  toggle.check->color = Accent;
  return toggle;
}

Toggle& AddCheckBox(Parent parent, const std::string& text) {
  return MakeCheckBox(AddPart(parent, text), text);
}

InputField& AddField(Parent parent, const std::string& placeholder) {
  SceneObject& object = AddPart(parent, "Field");
  Paint(object, Key);
  ShareRowEqually(object);
  // Covers all but a rim 4 wide of the lighter paint beneath, which remains as the field's border.
  AddWidget<Picture>(object, "Inside", Place::Fill(4, 4, 4, 4)).color = Ground;
  // Neither text wraps, so a long entry runs on in one line and the mask cuts it off at the
  // window's edges.
  auto& window = AddWidget<Mask>(object, "Window", Place::Fill(20, 4, 20, 4));

  auto& field = object.Add<InputField>();
  field.placeholder = AddText(window, placeholder, "Placeholder");
  field.placeholder->color = Faint;
  field.label = AddText(window);
  field.placeholder->wrap = field.label->wrap = false;
  return field;
}

}  // namespace DebugMenu::Look
