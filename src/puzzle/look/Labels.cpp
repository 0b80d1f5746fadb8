/*
 * Makes the pictures and counts that lie on the board's pieces, each as a child of the object
 * passed in. Both kinds of count take their digits from AddDigits and draw them one order above
 * the picture behind them.
 */
#include "puzzle/look/Labels.h"

namespace Puzzle::Look {

namespace {

Engine::WorldLabel& AddDigits(Engine::SceneObject& parent, float size, std::uint32_t ink, int order) {
  auto& label = parent.AddChild("Count").Add<Engine::WorldLabel>();
  label.size = size;
  label.color = label.outlineColor = Engine::Color::Hex(ink);
  label.outline = 0.008f;  // a little heavier than the font's bold, where there are pixels for it
  label.sortingOrder = order;
  return label;
}

}  // namespace

Engine::PictureRenderer& AddPicture(Engine::SceneObject& parent, const std::string& name,
                                    const std::string& picture, int order) {
  auto& renderer = parent.AddChild(name).Add<Engine::PictureRenderer>();
  // An empty name leaves the renderer without an image, as the screw slots and the screwdriver are
  // made.
  if (!picture.empty()) {
    renderer.image = Engine::Image::Load("board/" + picture);
  }
  renderer.sortingOrder = order;
  return renderer;
}

Engine::WorldLabel& AddCount(Engine::SceneObject& parent, Badge badge, int order) {
  struct Look {
    const char* picture;
    std::uint32_t ink;
    float size;
  };
  // Indexed by the value of Badge, so the rows must keep the order of that enum.
  constexpr Look Looks[] = {{"ice", 0x135a9c, 0.44f}, {"eye", 0xffffff, 0.38f}, {"tag", 0x6a2c10, 0.46f}};
  const Look& look = Looks[static_cast<int>(badge)];
  auto& label = AddDigits(parent, look.size, look.ink, order + 1);
  AddPicture(label.Object(), "Badge", look.picture, order);
  return label;
}

// The digits hang under the lock, 0.07 below its origin, so a caller reaches the lock as the
// parent of the label's object.
Engine::WorldLabel& AddPadlock(Engine::SceneObject& parent, int order) {
  auto& label = AddDigits(AddPicture(parent, "Lock", "lock", order).Object(), 0.44f, 0x4a2200, order + 1);
  label.Object().SetLocalPosition({0, -0.07f, 0});
  return label;
}

}  // namespace Puzzle::Look
