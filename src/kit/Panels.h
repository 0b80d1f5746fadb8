#pragma once

#include <optional>

#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "kit/Basics.h"
#include "kit/Buttons.h"

namespace Kit {

// As large as the screen. Below another canvas it fills its parent, unless the object has a place already;
// there it is drawn by its order when it has one, else where it stands.
Engine::Canvas& AddCanvas(Engine::SceneObject& object, std::optional<int> order = {});

struct PanelOptions {
  std::string title;  // none, and no key: no ribbon
  std::string titleKey;
  Color ribbon = Danger;
  bool tails = false;  // on the ribbon
  bool close = true;
  Place place = Place::Center({880, 830});
  std::string name = "Panel";
};
// Ribbon and close button reach 90 inside the top edge; put the content below that.
struct Panel {
  Engine::Ref<Solid> box;
  Engine::Ref<Engine::Label> title;
  Engine::Ref<Engine::Button> close;

  operator Parent() const { return *box; }
};
Panel AddPanel(Parent parent, const PanelOptions& options);

// A coloured band with a text, as over the top edge of a panel.
struct RibbonOptions {
  std::string text;
  std::string key;
  Color color = Danger;
  bool tails = false;  // they reach 70 beyond both ends
  Place place = Place::Center({620, 150});
};
Engine::Label& AddRibbon(Parent parent, const RibbonOptions& options);

// The darker area inside a panel.
Solid& AddWell(Parent parent, const Place& place);
// A flat box with a rim, for rewards, lists and notes on a screen.
Solid& AddCard(Parent parent, const Place& place, const std::string& name = "Card");
// What counts stand on over a board: the level, the time.
Solid& AddPlate(Parent parent, const Place& place);
// A small coloured pill with a text: "HARD", "NEW", "-40%".
Solid& AddTag(Parent parent, const std::string& text, Color color, const Place& place);

// Darkens everything behind a popup and holds its touches back.
Engine::Picture& AddBackdrop(Parent parent);

// Soft beams that turn slowly; add it before what is celebrated.
Engine::Picture& AddShine(Parent parent, const Place& place, Color color = Color::Hex(0xffe9a8));

// A plain sky for a whole screen; World.h has the illustrated ones.
Engine::Rectangle& AddBackground(Parent parent);

struct Tooltip {
  Engine::Ref<Engine::Rectangle> box;    // as large as the pointer, in its middle
  Engine::Ref<Engine::Picture> pointer;  // points up unless turned
  Engine::Ref<Solid> bubble;
  Engine::Ref<Engine::Label> label;
  Engine::Ref<Engine::Group> group;  // fades everything

  operator Parent() const { return *box; }
};
struct TooltipOptions {
  std::string text;
  bool above = true;  // its target, so that the pointer points down
  float width = 480, height = 108;
  Engine::Vector2 position;  // of the pointer, from the middle of the parent
};
Tooltip AddTooltip(Parent parent, const TooltipOptions& options);

}  // namespace Kit
