/*
 * Builds progress bars, rings and counter pills from boxes, labels and icons, with most measures
 * derived from the height or the shorter side of the given place. Each function adds a track or
 * box first, hangs the other parts below it, and returns references to what callers change later.
 * A label, icon or plus that wasn't asked for leaves its reference unset, so check it before use.
 */
#include "kit/Bars.h"

#include "kit/Ring.h"

namespace Kit {

using namespace Engine;

Bar AddBar(Parent parent, const BarOptions& options) {
  float height = options.place.size.y;
  BoxArt art{.color = Deep, .radius = height / 2, .side = 0, .rim = 0};
  auto& track = AddBox(parent, "Bar", art, options.place);
  art.color = options.color;
  if (height >= 30) {  // thick enough to be a solid thing
    // At the default height of 40 this gives a side of 4, a rim of 3 and a radius of 18, which is
    // half of the 36 that remain above the side.
    art.side = std::round(height * 0.1f);
    art.sideColor = Mix(options.color, Night, 0.26f);
    art.rim = std::round(height * 0.08f);
    art.radius = (height - art.side) / 2;
  }
  // The lower edge is lifted by the side's depth, so that the side still fits inside the track. A
  // thin bar has a side of 0 and fills the whole track.
  auto& fill = AddBox(track, "Fill", art, Place::Fill(0, art.side, 0, 0));
  // A bar may lie on a button, as in AddEventButton, and must let the touches through to it.
  track.blocksTouches = fill.blocksTouches = false;
  fill.fill = Picture::Fill::FromLeft;
  fill.fillAmount = options.progress;
  Bar bar{.track = track, .fill = fill};
  if (!options.text.empty()) {
    bar.label = AddLabel(track, {.text = options.text,
                                 .size = std::round(height * 0.7f),
                                 .oneLine = true,
                                 .outline = std::round(height * 0.08f),
                                 .place = Place::Fill(height / 2, 0, height / 2, 0)});
  }
  if (options.icon) {
    // At least 116, however thin the bar is: a height of 40 would give only 72. The icon is
    // centred near the right end and sticks out over it.
    float size = std::max(116.f, height * 1.8f);
    AddIcon(track, options.icon, {{1, 0.5f}, {1, 0.5f}, {0.5f, 0.5f}, {-6, 4}, {size, size}});
  }
  return bar;
}

Bar AddRing(Parent parent, const RingOptions& options) {
  // Only the icon and the text are measured by this; the track takes the whole place.
  float size = std::min(options.place.size.x, options.place.size.y);
  auto& track = AddWidget<Ring>(parent, "Ring", options.place);
  track.color = Deep;
  auto& fill = AddWidget<Ring>(track, "Fill", Place::Fill());
  fill.color = options.color;
  fill.fillAmount = options.progress;
  Bar bar{.track = track, .fill = fill};
  bool both = options.icon && !options.text.empty();
  if (options.icon) {
    // With both, the two share the ring: at 180 the icon is 72 wide and 18 above the middle, the
    // text has size 34 and sits 36 below it. Alone, either one is larger and in the middle.
    float iconSize = size * (both ? 0.4f : 0.52f);
    AddIcon(track, options.icon, Place::Center({iconSize, iconSize}, {0, both ? size * 0.1f : 0}));
  }
  if (!options.text.empty()) {
    bar.label =
        AddLabel(track, {.text = options.text,
                         .size = std::round(size * (both ? 0.19f : 0.28f)),
                         .oneLine = true,
                         .place = Place::Center({size * 0.62f, size * 0.3f}, {0, both ? -size * 0.2f : 0})});
  }
  return bar;
}

Capsule AddCapsule(Parent parent, const CapsuleOptions& options) {
  float height = options.place.size.y;
  BoxArt art{.color = Well, .radius = height / 2, .side = 7, .sideColor = Deep, .rim = 0};
  auto& box = AddBox(parent, options.name, art, options.place);
  box.blocksTouches = false;
  Capsule capsule{.box = box};
  // Room for what sits at the ends. At a height of 80 the icon is about 107 wide around a point 24
  // from the left, so it ends near 78, and the text starts at 84.
  float left = height * (options.icon ? 1.05f : 0.4f), right = height * (options.plus ? 0.68f : 0.35f);
  capsule.label = AddLabel(box, {.text = options.text,
                                 .size = std::round(height * 0.6f),
                                 .oneLine = true,
                                 .place = Place::Fill(left, 0, right, 0)});
  if (options.icon) {
    float size = height * 1.34f;
    capsule.icon =
        AddIcon(box, options.icon, {{0, 0.5f}, {0, 0.5f}, {0.5f, 0.5f}, {height * 0.3f, 0}, {size, size}});
  }
  if (options.plus) {
    // The button fills the capsule, so a touch anywhere on it counts, while the dot is its face
    // and the part that sinks.
    auto& plus = AddWidget<Button>(box, "Plus", Place::Fill());
    float size = height * 0.65f;
    auto& dot = AddBox(plus, "Dot", {.color = Go, .radius = size / 2, .side = 0, .rim = 0},
                       {{1, 0.5f}, {1, 0.5f}, {0.5f, 0.5f}, {-height / 4, 0}, {size, size}});
    AddIcon(dot, "plus", Place::Center({size * 0.8f, size * 0.8f}));
    plus.face = dot.Box();
    plus.target = dot;
    plus.pressDepth = 4;
    capsule.plus = plus;
  }
  return capsule;
}

Capsule AddTimer(Parent parent, const Place& place) {
  const float height = place.size.y;
  const BoxArt art{.color = Deep, .radius = height / 2, .side = 0, .rim = 4, .rimColor = CardRim};
  auto& box = AddBox(parent, "Timer", art, place);
  box.blocksTouches = false;
  // The clock is a fifth taller than the pill and is shifted to the left by a tenth of the height;
  // the label starts 1.15 heights in to stay clear of it.
  auto& icon =
      AddIcon(box, "clock", Place::At({0, 0.5f}, Vector2{height, height} * 1.2f, {height * -0.1f, 0}));
  auto& label = AddLabel(box, {.size = std::round(height * 0.66f),
                               .oneLine = true,
                               .place = Place::Fill(height * 1.15f, 0, height * 0.3f, 0)});
  return {.box = box, .icon = icon, .label = label};
}

}  // namespace Kit
