/*
 * Builds the surfaces that screens are laid out on: canvases, panels, ribbons, wells, cards, tags,
 * backdrops and tooltips. Boxes come from AddBox with different colours and measures; AddPanel
 * combines one with a ribbon and a close button and returns references to them. Where a place
 * stretches between two anchors, its size is what it differs from the parent by. Pieces added
 * later lie over earlier ones, so the order of the calls matters.
 */
#include "kit/Panels.h"

#include "engine/ui/Mask.h"
#include "kit/Sky.h"
#include "kit/Sway.h"

namespace Kit {

using namespace Engine;

Canvas& AddCanvas(SceneObject& object, std::optional<int> order) {
  if (!object.Get<Rectangle>()) {
    object.Add<Rectangle>().Put(Place::Fill());
  }
  auto& canvas = object.Add<Canvas>();
  canvas.order = order.value_or(0);
  // Keeps a given order of 0 apart from none at all, as both leave `order` at 0.
  canvas.ownOrder = order.has_value();
  return canvas;
}

Panel AddPanel(Parent parent, const PanelOptions& options) {
  BoxArt art{.color = PanelFace, .radius = 72, .side = 20, .sideColor = PanelSide, .rim = 10};
  art.rimColor = PanelRim;
  auto& box = AddBox(parent, options.name, art, options.place);
  // Title and close button stay unset when the options leave them out, so check before using them.
  Panel panel{.box = box};
  // On a panel 880 wide the ribbon is 620, or 550 with tails, which add 70 at both ends and reach
  // 785. The close button starts at 880 - 34 - 54 = 792, just clear of them.
  if (!options.title.empty() || !options.titleKey.empty()) {
    // Room for the close button on both sides.
    panel.title = AddRibbon(
        box, {.text = options.title,
              .key = options.titleKey,
              .color = options.ribbon,
              .tails = options.tails,
              .place = {{0, 1}, {1, 1}, {0.5f, 0.5f}, {0, 1}, {options.tails ? -330.f : -260.f, 150}}});
  }
  if (options.close) {
    panel.close = AddCloseButton(box, {{1, 1}, {1, 1}, {0.5f, 0.5f}, {-34, -28}, {108, 108}});
  }
  return panel;
}

Label& AddRibbon(Parent parent, const RibbonOptions& options) {
  auto& ribbon = AddWidget<Rectangle>(parent, "Ribbon", options.place);
  if (options.tails) {
    for (float side : {-1.f, 1.f}) {
      // The tail's middle lies on the end of the ribbon, at x 0 or 1, so half of its 140 sticks
      // out. The band is added afterwards and covers the inner half.
      const Vector2 end{(1 + side) / 2, 0.3f};
      auto& tail = AddIcon(ribbon, "kit/ribbon_tail", {end, end, {0.5f, 0.5f}, {}, {140, 116}});
      tail.color = Mix(options.color, Night, 0.28f);
      // A scale of -1 mirrors the one drawing for the left end.
      tail.Object().SetLocalScale({side, 1, 1});
    }
  }
  auto& band = AddBox(ribbon, "Band", {.color = options.color, .radius = 52, .side = 18}, Place::Fill());
  Label& title = AddLabel(band, {.text = options.text,
                                 .key = options.key,
                                 .size = 78,
                                 .shadow = 4,
                                 .place = Place::Fill(50, 12, 50, 12),
                                 .name = "Title"});
  WriteOn(title, options.color);
  return title;
}

Solid& AddWell(Parent parent, const Place& place) {
  return AddBox(parent, "Well", {.color = Well, .radius = 48, .side = 0, .rim = 0}, place);
}

Solid& AddCard(Parent parent, const Place& place, const std::string& name) {
  BoxArt art{.color = CardFace, .radius = 56, .side = 14, .sideColor = Deep, .rim = 8, .rimColor = CardRim};
  return AddBox(parent, name, art, place);
}

Solid& AddPlate(Parent parent, const Place& place) {
  return AddBox(parent, "Plate", {.color = Well, .radius = 48, .side = 8, .sideColor = Deep, .rim = 0},
                place);
}

Solid& AddTag(Parent parent, const std::string& text, Color color, const Place& place) {
  // Half the height as radius makes round ends, so the place needs a fixed height: 60 gives a
  // radius of 30 and text of size 40.
  auto& tag = AddBox(parent, "Tag", {.color = color, .radius = place.size.y / 2, .side = 0, .rim = 0}, place);
  // A tag often lies on something that can be pressed, and must let the touch through.
  tag.blocksTouches = false;
  AddLabel(tag, {.text = text,
                 .size = std::round(place.size.y * 0.66f),
                 .color = TextOn(color),
                 .oneLine = true,
                 .place = Place::Fill(20, 0, 20, 0)});
  return tag;
}

Picture& AddBackdrop(Parent parent) {
  auto& backdrop = AddWidget<Picture>(parent, "Backdrop", Place::Fill());
  backdrop.color = Night.WithAlpha(0.72f);
  return backdrop;
}

Picture& AddShine(Parent parent, const Place& place, Color color) {
  auto& shine = AddWidget<Picture>(parent, "Shine", place);
  shine.image = Image::Load("kit/shine");
  shine.color = color;
  shine.blocksTouches = false;
  shine.Add<Sway>().turn = -12;
  return shine;
}

Rectangle& AddBackground(Parent parent) {
  static const char* circle =
      "<svg width='256' height='256'><circle cx='128' cy='128' r='128' fill='#fff'/></svg>";
  auto& sky = AddWidget<Sky>(parent, "Background", Place::Fill());
  // Cuts off the circles where they reach over the edge: the first has its middle 150 from the
  // left and a radius of 260, so 110 of it lie outside.
  sky.Object().Add<Mask>();
  auto addCircle = [&](Vector2 anchor, float radius, Vector2 position) {
    // The drawing is plain white, so the colour alone decides how faintly it shows.
    auto& moon =
        AddWidget<Picture>(sky, "Circle", {anchor, anchor, {0.5f, 0.5f}, position, {2 * radius, 2 * radius}});
    moon.image = Image::FromSvg(circle);
    moon.color = White.WithAlpha(0.03f);
    moon.blocksTouches = false;
  };
  addCircle({0, 1}, 260, {150, -420});
  addCircle({1, 0}, 340, {-100, 420});
  return sky.Box();
}

Tooltip AddTooltip(Parent parent, const TooltipOptions& options) {
  Image triangle = Image::FromSvg(
      "<svg width='64' height='40' viewBox='0 0 64 40'><path d='M32 8L56 36H8z' fill='#fff' stroke='#fff' "
      "stroke-width='8' stroke-linejoin='round'/></svg>");
  // The group is as large as the pointer, and the bubble hangs outside it; moving the group
  // therefore moves the pointer's middle, and fading it fades both.
  auto& group = AddWidget<Group>(parent, "Tooltip", Place::Center({64, 40}, options.position));
  group.blocksTouches = false;
  // The bubble's near edge lies 14 from the pointer's middle: a height of 108 puts its middle at
  // 54 + 14 = 68. The pointer reaches 20, so they overlap by 6 and no gap shows.
  float side = options.above ? 1 : -1;
  auto& bubble =
      AddBox(group, "Bubble",
             {.color = White, .radius = 36, .side = 10, .sideColor = Color::Hex(0x8f9ad8), .rim = 0},
             Place::Center({options.width, options.height}, {0, side * (options.height / 2 + 14)}));
  auto& pointer = AddWidget<Picture>(group, "Pointer", Place::Fill());
  pointer.image = triangle;
  // The triangle is drawn pointing up, towards a target over the tooltip; a tooltip above its
  // target needs it turned round.
  pointer.Object().SetAngle(options.above ? 180 : 0);
  auto& label = AddLabel(
      bubble, {.text = options.text, .size = SmallSize, .color = Ink, .place = Place::Fill(28, 12, 28, 12)});
  return {group.Box(), pointer, bubble, label, group};
}

}  // namespace Kit
