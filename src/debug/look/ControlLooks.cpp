/*
 * Builds the rows that the debug menu's pages are made of. Each builder lays out one object, adds
 * the control component for that kind of row and fills its references to labels, buttons and
 * fields, leaving the real texts to be set later. ControlTemplates pairs the builders with their
 * names and is the way to them from outside.
 */
#include "debug/controls/ButtonControls.h"
#include "debug/controls/InputControls.h"
#include "debug/controls/TextControls.h"
#include "debug/look/MenuLook.h"
#include "debug/look/Plain.h"

namespace DebugMenu::Look {

using namespace Engine;
namespace Rows = QuillonCore::DebugSystem::Controls;

namespace {

constexpr const char* DefaultPlaceholder = "Enter text...";

Label& AddName(Parent row) {
  Label& name = AddText(row, {}, "Label");
  name.bold = true;
  return name;
}

// Claims the width left over in the row, which pushes whatever follows to the far edge.
Label& AddValue(Parent row, TextAlign align = TextAlign::Left) {
  Label& value = AddText(row, {}, "Value");
  value.align = align;
  value.Add<LayoutItem>().flexible.x = 1;
  return value;
}

void BuildText(SceneObject& root) {
  MakeRow(root).spacing = 2 * Gap;
  auto& control = root.Add<Rows::TextControl>();
  control.LabelText = AddName(root);
  control.ValueText = AddValue(root, TextAlign::Right);
}

void BuildLongText(SceneObject& root) {
  // Name and value stand one above the other here, so a long value has the whole width to itself.
  MakeColumn(root).spacing = 0;
  auto& control = root.Add<Rows::LongTextControl>();
  control.LabelText = AddName(root);
  control.ValueText = AddValue(root);
  control.ValueText->size = TextSize - 2;
}

void BuildState(SceneObject& root) {
  MakeRow(root);
  auto& control = root.Add<Rows::StateControl>();
  control.labelText = AddName(root);
  // The name takes the spare width, which keeps the state's picture at the right edge whatever the
  // length of the name.
  control.labelText->Add<LayoutItem>().flexible.x = 1;
  control.state = AddWidget<Picture>(root, "State");
  // The picture has no text to give it a size, so a minimum keeps it visible in the layout.
  control.state->Add<LayoutItem>().min = {120, 44};
}

void BuildTextWithButton(SceneObject& root) {
  MakeRow(root);
  auto& control = root.Add<Rows::TextWithButton>();
  control.valueText = AddValue(root);
  control.button = AddButton(root, "Button");
  control.btnText = Kit::LabelOf(*control.button);
  // With a fixed width the button doesn't grow with its caption, and the value beside it gets the
  // rest.
  FixWidth(*control.button, 280);
}

// Serves any control that has the members Button and LabelText. The root itself is made into the
// button, so there is no separate child to press.
template <class Row>
void BuildButton(SceneObject& root) {
  auto& control = root.Add<Row>();
  control.Button = MakeButton(root);
  control.LabelText = Kit::LabelOf(*control.Button);
}

void BuildDualButtons(SceneObject& root) {
  MakeRow(root);
  auto& control = root.Add<Rows::DualButtonControl>();
  control.leftButton = AddButton(root, "Left");
  control.leftLabelText = Kit::LabelOf(*control.leftButton);
  control.rightButton = AddButton(root, "Right");
  control.rightLabelText = Kit::LabelOf(*control.rightButton);
}

void BuildToggle(SceneObject& root) {
  auto& control = root.Add<Rows::ToggleControl>();
  control.Toggle = MakeCheckBox(root);
  control.LabelText = Kit::LabelOf(*control.Toggle);
}

void BuildDropdown(SceneObject& root) {
  Paint(root, Bar);
  root.Add<LayoutItem>().min.y = RowHeight;
  auto& dropdown = root.Add<Dropdown>();
  dropdown.label = AddText(root);
  // The 80 on the right leave room for the chevron, which is 36 wide and centred 44 from the edge,
  // so it covers the stretch from 26 to 62.
  dropdown.label->Box().Put(Place::Fill(20, 0, 80, 0));
  dropdown.listColor = Bar;
  dropdown.chosenColor = Key;
  dropdown.rowHeight = RowHeight;
  // A longer list shows ten rows at a time, a height of 10 * RowHeight.
  dropdown.rowsShown = 10;
  Kit::AddIcon(root, "chevron", {{1, 0.5f}, {1, 0.5f}, {0.5f, 0.5f}, {-44, 0}, {36, 36}})
      .Object()
      .SetAngle(-90);
  // Added once the dropdown has its label, colours and sizes, so the control is given a finished
  // one.
  root.Add<Rows::DropdownControl>().dropdown = dropdown;
}

void BuildInput(SceneObject& root) {
  MakeRow(root);
  root.Add<Rows::InputControl>().inputField = AddField(root, DefaultPlaceholder);
}

void BuildTextWithInput(SceneObject& root) {
  MakeRow(root);
  auto& control = root.Add<Rows::TextWithInput>();
  control.labelText = AddName(root);
  control.valueText = AddValue(root);
  control.inputField = AddField(root, DefaultPlaceholder);
  // Holds the field at 360, so the value before it takes up what remains.
  FixWidth(*control.inputField, 360);
}

}  // namespace

// The list is made at the first call and kept. Callers get a copy, so changing theirs doesn't
// affect the next one. A new kind of row needs a builder above and an entry here.
std::vector<ObjectTemplate> ControlTemplates() {
  static const std::vector<ObjectTemplate> templates = {
      {"Text", BuildText},
      {"LongText", BuildLongText},
      {"Button", BuildButton<Rows::ButtonControl>},
      {"RepeatButton", BuildButton<Rows::RepeatButtonControl>},
      {"Toggle", BuildToggle},
      {"State", BuildState},
      {"Dropdown", BuildDropdown},
      {"Input", BuildInput},
      {"DualButtons", BuildDualButtons},
      {"TextWithButton", BuildTextWithButton},
      {"TextWithInput", BuildTextWithInput}};
  return templates;
}

}  // namespace DebugMenu::Look
