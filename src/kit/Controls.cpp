/*
 * Assembles the controls a player operates: switch, slider, text field and drop-down list. Each
 * function adds the engine's widget, builds the boxes, knobs and labels it shows as children, and
 * stores them in the widget's fields for the widget to drive. Switch and slider share the knob,
 * field and dropdown the box art. Sizes are worked out once, from the place that is passed in, and
 * don't follow a later resize.
 */
#include "kit/Controls.h"

#include "engine/ui/Mask.h"
#include "framework/native/BackButtonController.h"
#include "kit/BackKey.h"
#include "kit/Lists.h"
#include "kit/ToggleLook.h"

namespace Kit {

using namespace Engine;

namespace {

constexpr Color KnobSide = Color::Hex(0x98a4e0);

Solid& AddKnob(Parent parent, float size) {
  BoxArt art{.color = White, .radius = size / 2, .side = 7, .sideColor = KnobSide, .rim = 0};
  return AddBox(parent, "Knob", art, Place::Center({size, size}, {0, 3}));
}

BoxArt FieldArt() {
  return {.color = Deep, .radius = 34, .side = 0, .rim = 6, .rimColor = CardRim};
}

}  // namespace

Toggle& AddSwitch(Parent parent, bool on, const Place& place) {
  auto& toggle = AddWidget<Toggle>(parent, "Switch", place);
  toggle.isOn = on;
  // Corner radius, knob and its way are taken from `place.size`, so the place needs a size of its
  // own; one that stretches with its parent holds a difference there.
  float height = place.size.y;
  BoxArt track{.color = Deep, .radius = height / 2, .side = 0, .rim = 6, .rimColor = CardRim};
  toggle.offImage = AddBox(toggle, "Off", track, Place::Fill());
  track.color = Go;
  track.rimColor = {};
  toggle.check = AddBox(toggle, "On", track, Place::Fill());
  float size = height * 0.68f;
  auto& look = toggle.Object().Add<ToggleLook>();
  // The knob is added after both tracks, so it lies on top of them.
  look.knob = AddKnob(toggle, size).Box();
  // From the middle to either side: 148 x 80 gives (148 - 80) / 2 = 34, which leaves the knob's
  // middle 40, half the height, from the track's end.
  look.knobWay = (place.size.x - height) / 2;
  return toggle;
}

Slider& AddSlider(Parent parent, const SliderOptions& options) {
  auto& slider = AddWidget<Slider>(parent, "Slider", options.place);
  slider.minimum = options.minimum;
  slider.maximum = options.maximum;
  slider.wholeNumbers = options.wholeNumbers;
  slider.value = options.value;
  BoxArt art{.color = Deep, .radius = 16, .side = 0, .rim = 0};
  auto& track = AddBox(slider, "Track", art, {{0, 0.5f}, {1, 0.5f}, {0.5f, 0.5f}, {}, {0, 32}});
  art.color = Progress;
  slider.fill = AddBox(track, "Fill", art, Place::Fill()).Box();
  slider.handle = AddKnob(slider, options.place.size.y * 0.8f).Box();
  return slider;
}

InputField& AddField(Parent parent, const FieldOptions& options) {
  auto& field = AddWidget<InputField>(parent, "Field", options.place);
  field.severalLines = options.severalLines;
  field.characterLimit = options.characterLimit;
  field.target = AddBox(field, "Back", FieldArt(), Place::Fill());
  field.colors.pressed = {};
  auto& window = AddWidget<Rectangle>(field, "Window", Place::Fill(32, 12, 32, 12)).Object();
  // Placeholder and text share one set of options, so typing starts where the placeholder stood.
  LabelOptions look{.text = options.placeholder,
                    .size = MiddleSize,
                    .color = Quiet.WithAlpha(0.7f),
                    .align = options.severalLines ? TextAlign::TopLeft : TextAlign::Left,
                    .oneLine = !options.severalLines,
                    .name = "Placeholder"};
  field.placeholder = AddLabel(window, look);
  look.text = {};
  look.color = White;
  look.name = "Text";
  field.label = AddLabel(window, look);
  // Typed text keeps its size however long it gets, and tags in it show as plain characters.
  field.label->autoSize = false;
  field.label->markup = false;
  if (options.severalLines) {  // wheel and finger move it, too
    auto& view = window.Add<ScrollView>();
    view.content = field.label->Box();
    // The bar hangs on the field, 10 from its edge and 12 wide, so it stays within the margin of
    // 32 beside the window and off the text.
    AddScrollBar(field, view, 10);
  } else {
    window.Add<Mask>();
  }
  // Comes last, when the label is there to show it; filling in the first text must not count as a
  // change by the player.
  field.SetTextWithoutNotice(options.text);
  return field;
}

Dropdown& AddDropdown(Parent parent, std::vector<std::string> choices, int chosen, const Place& place) {
  auto& dropdown = AddWidget<Dropdown>(parent, "Dropdown", place);
  dropdown.options = std::move(choices);
  dropdown.value = chosen;
  dropdown.target = AddBox(dropdown, "Back", FieldArt(), Place::Fill());
  dropdown.label = AddLabel(
      dropdown,
      {.size = MiddleSize, .align = TextAlign::Left, .oneLine = true, .place = Place::Fill(32, 0, 96, 0)});
  auto& arrow = AddIcon(dropdown, "chevron", Place::At({1, 0.5f}, {52, 52}, {-60, 0}));
  // The pivot has to be the middle before the icon is turned, or the turn would swing it out of
  // its place.
  arrow.Box().SetPivot({0.5f, 0.5f});
  arrow.Object().SetAngle(-90);
  dropdown.listImage = ShapeArt::Box(FieldArt());
  dropdown.rowImage = ShapeArt::Box({.color = White, .radius = 22, .side = 0, .rim = 0});
  dropdown.listMargin = 14;
  dropdown.listColor = {};
  // While the list is open, the back key closes it and reports the press as answered; `onlyWhile`
  // keeps this key out of play when the list is shut.
  auto& key = dropdown.Add<BackKey>();
  key.onPressed = {&dropdown, [&dropdown] {
                     dropdown.Close();
                     Quillon::BackButtonController::OnAnswered()();
                   }};
  key.onlyWhile = [&dropdown] { return dropdown.IsOpen(); };
  return dropdown;
}

}  // namespace Kit
