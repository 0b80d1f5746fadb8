#include "puzzle/look/Labels.h"

namespace Puzzle::Look {

Engine::PictureRenderer& AddPicture(Engine::SceneObject& parent, const std::string& name,
                                    const std::string& picture, int order) {
  auto& renderer = parent.AddChild(name).Add<Engine::PictureRenderer>();
  if (!picture.empty()) {
    renderer.image = Engine::Image::Load("board/" + picture);
  }
  renderer.sortingOrder = order;
  return renderer;
}

Engine::WorldLabel& AddCount(Engine::SceneObject& parent, const std::string& name, float size, int order) {
  auto& label = parent.AddChild(name).Add<Engine::WorldLabel>();
  label.size = size;
  label.outline = size * 0.13f;
  label.outlineColor = Engine::Color::Hex(0x16204f);
  label.sortingOrder = order;
  return label;
}

}  // namespace Puzzle::Look
