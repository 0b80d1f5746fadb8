/*
 * Looks up element colours in the shared palette and applies colours, variants and a farewell
 * animation to renderers.
 */
#include "engine/base/Run.h"
#include "engine/draw/PictureRenderer.h"
#include "engine/motion/Moves.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/storage/Records.h"
#include "puzzle/Utilities.h"
#include "puzzle/themes/PaletteNames.h"

namespace RUV::Core {

VnqPiecesPalette& Utilities::Palette() {
  static Engine::RunLocal<std::shared_ptr<VnqPiecesPalette>> palette;
  // Fetched on the first call and kept, so later calls skip the lookup.
  if (!*palette) {
    *palette = Engine::Records::GetOrDefault<VnqPiecesPalette>("Vnq Pieces Palette");
  }
  return **palette;
}

Engine::Color Utilities::GetGridElementColor(Puzzle::ElementColor color, float alpha) {
  const Engine::Color found = Palette().GetColor(color);
  // The palette's own alpha is scaled, not replaced: 0.8 in the palette and 0.5 asked for give
  // 0.4.
  return found.WithAlpha(found.a * alpha);
}

void Utilities::ChangeMeshRendererColorAndTexture(
    Engine::Color color, int textureIndex, std::span<const Ref<Engine::PictureRenderer>> meshRenderers) {
  for (const auto& renderer : meshRenderers) {
    renderer->color = color;
    renderer->variant = std::to_string(textureIndex);
  }
}

std::vector<Ref<Engine::PictureRenderer>> Utilities::GetRenderersBelow(Engine::SceneObject& parent) {
  const auto found = parent.GetAllInChildren<Engine::PictureRenderer>(true);
  return {found.begin(), found.end()};
}

void Utilities::DetachAndAnimateSecondaryRenderer(Engine::SceneObject& renderer) {
  // Without its parent the object no longer moves along with it while the animation runs.
  renderer.SetParent(nullptr);
  auto fade = Engine::Animate(&renderer, 1.f, 0.f, 0.15f, [&renderer](float alpha) {
    for (auto* picture : renderer.GetAllInChildren<Engine::PictureRenderer>()) {
      picture->color.a = alpha;
    }
  });
  fade.Ease(Engine::Ease::OutSine);
  // The move lasts 0.3 seconds and the fade runs from 0.2 to 0.35, so the object must outlive the
  // move by a moment and is destroyed when the whole sequence completes.
  Engine::Sequence()
      .Append(Engine::MoveZ(renderer, renderer.Position().z - 1, 0.3f).Ease(Engine::Ease::OutSine))
      .Insert(0.2f, fade)
      .OnComplete(&renderer, [&renderer] { Engine::Destroy(&renderer); });
}

}  // namespace RUV::Core
