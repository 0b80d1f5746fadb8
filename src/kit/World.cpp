/*
 * Builds worlds out of drawings that cover their place in any shape of window. AddWorld puts a
 * masked cover around a picture or panorama, and the cover sizes that picture whenever it is
 * arranged. AddPart anchors a group of the drawing by shares of the whole, so parts follow each
 * new size. AddDuskWorld uses both and lets its parts drift.
 */
#include "kit/World.h"

#include <algorithm>

#include "engine/ui/Mask.h"
#include "kit/Motion.h"
#include "kit/Panorama.h"

namespace Kit {

using namespace Engine;

namespace {

// Keeps a picture just large enough to cover its own rectangle.
class WorldCover final : public Widget {
 public:
  Ref<Picture> picture;
  float largestZoom = 1e6f;  // a drawing without sides has to cover all

  void Arrange(Axis) override {
    const Vector2 natural = picture->image.Size(), room = Box().Size();
    const float upright = room.y / natural.y, across = room.x / natural.x;
    // The height is always covered; more width enlarges the drawing up to the limit. With 1000 by
    // 2000 and a limit of 2, a room of 900 by 2000 gives scale 1 and cuts the edges, while 3000 by
    // 2000 gives 2 and leaves 1000 for the sides.
    const Vector2 size = natural * std::clamp(across, upright, upright * largestZoom);
    // Written only on a change, so that a settled layout is not disturbed.
    if (picture->Box().SizeDelta() != size) {
      picture->Box().SetSizeDelta(size);
    }
  }
};

}  // namespace

Picture& AddWorld(Parent parent, const WorldOptions& options) {
  auto& cover = AddWidget<WorldCover>(parent, "World", options.place);
  cover.Add<Mask>();
  const Image image = Image::Load(options.picture);
  const Place place = Place::At(options.focus, image.Size());
  const bool hasSides = !options.sides.empty();
  if (hasSides) cover.largestZoom = options.largestZoom;
  Picture& picture = hasSides ? AddPanorama(cover, options.picture, options.sides, place)
                              : AddWidget<Picture>(cover, "Drawing", place);
  picture.image = image;
  cover.picture = picture;
  return picture;
}

Picture& AddPart(const Picture& whole, const std::string& id) {
  const std::string& name = whole.image.Name();
  // A group in the name is replaced, not extended: "kit/dusk#land" and "balloon" give
  // "kit/dusk#balloon".
  const Image image = Image::Load(name.substr(0, name.find('#')) + "#" + id);
  const Rect all = whole.image.Frame(), frame = image.Frame();
  const Vector2 from = (frame.Min() - all.Min()) / all.Size(), to = (frame.Max() - all.Min()) / all.Size();
  Place place = Place::Fill();
  // Frames count y from the top and anchors from the bottom: a group from 0.1 to 0.3 of the height
  // gets 0.7 to 0.9.
  place.anchorMin = {from.x, 1 - to.y};
  place.anchorMax = {to.x, 1 - from.y};
  auto& part = AddWidget<Picture>(whole.Object(), id, place);
  part.image = image;
  part.blocksTouches = false;
  return part;
}

Picture& AddDuskWorld(Parent parent, float largestZoom, float focus, const std::string& group) {
  // The group goes to both names, so that drawing and sides show the same layers.
  Picture& world = AddWorld(parent, {.picture = "kit/dusk" + group,
                                     .sides = "kit/dusk_sides" + group,
                                     .largestZoom = largestZoom,
                                     .focus = {0.5f, focus}});
  // The clouds set out in alternating directions and at different paces, so they don't move as
  // one.
  Drift(AddPart(world, "cloud-1"), {60, 0}, 26);
  Drift(AddPart(world, "cloud-2"), {-70, 0}, 34);
  Drift(AddPart(world, "cloud-3"), {90, 0}, 44);
  Drift(AddPart(world, "cloud-4"), {-80, 0}, 38);
  Drift(AddPart(world, "balloon"), {8, 26}, 9);
  return world;
}

}  // namespace Kit
