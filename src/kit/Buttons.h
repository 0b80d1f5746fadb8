#pragma once

#include "engine/ui/Button.h"
#include "kit/Basics.h"
#include "presentation/common/MultiImageButton.h"

namespace Kit {

struct ButtonOptions {
  std::string text;
  std::string key;  // of a text in the player's language, in place of `text`
  Color color = Go;
  Icon icon;  // left of the text, or alone in the middle
  Place place = Place::Center({420, 140});
  float textSize = 0;  // 0: after the button's height
  std::string name;    // of its object; else the text, else the key

  bool HasText() const { return !text.empty() || !key.empty(); }
};

// Gives any control the look of a button: face, side, icon, text and how they sink. Its rectangle is the
// face; the side hangs 16 below.
void Dress(Engine::Control& control, const ButtonOptions& options);

// Kit::AddButton(panel, {.text = "Play", .color = Kit::Go, .icon = "coin"}).onClick.Add(this, &Panel::Play);
template <std::derived_from<Engine::Control> T = Presentation::MultiImageButton>
T& AddButton(Parent parent, const ButtonOptions& options) {
  const std::string& name = !options.name.empty()   ? options.name
                            : !options.text.empty() ? options.text
                                                    : options.key;
  T& button = Engine::AddWidget<T>(parent, name.empty() ? "Button" : name, options.place);
  Dress(button, options);
  return button;
}

// Red, over the upper right corner.
Engine::Button& AddCloseButton(Parent parent, const Place& place = Place::Center({108, 108}));

// Another colour for a button that is there already.
void Recolor(Engine::Control& button, Color color);

struct BadgeOptions {
  std::string text;  // none: a red dot that says "look here"
  Color color = White;
  Place place = Place::At({1, 1}, {68, 68});
};
// On the upper right corner of a button. Its label is LabelOf(badge).
Solid& AddBadge(Parent parent, const BadgeOptions& options = {});

struct EventButtonOptions {
  Icon icon;
  Color color = Gift;
  std::string time;     // in the pill over its lower edge
  float progress = -1;  // below 0: no bar
  bool alert = false;   // the red dot
  bool locked = false;
  Place place = Place::Center({168, 168});
  std::string name = "Event";
};
struct EventButton {
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::Picture> icon;
  Engine::Ref<Engine::Label> time;
  Engine::Ref<Engine::Picture> progress;  // set its `fillAmount`
  Engine::Ref<Engine::SceneObject> bar, alert, lock;

  operator Parent() const { return *button; }
};
EventButton AddEventButton(Parent parent, const EventButtonOptions& options);

}  // namespace Kit
