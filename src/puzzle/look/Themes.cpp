/*
 * Supplies the one theme of the look, with its floor tile, materials and background colours, and
 * the colours of the effects. Template, picture and wall material are function statics, built on
 * first use and shared by every theme returned afterwards.
 */
#include "puzzle/look/Themes.h"

#include "engine/storage/Records.h"
#include "puzzle/look/Drawing.h"
#include "puzzle/look/FloorTile.h"
#include "puzzle/look/Labels.h"
#include "puzzle/look/PieceArt.h"
#include "puzzle/themes/PaletteNames.h"

namespace Puzzle::Look {

using Engine::Color;

namespace {

Engine::ObjectTemplate FloorTemplate() {
  // The box stops 2 units short of the picture's edges, which leaves a gap between neighbouring
  // tiles. The lambda refers to this static directly, so it must not become an ordinary local.
  static const Engine::Image place =
      Drawing().Box({2, 2, 96, 96}, 14, Drawing::White).Picture({0, 0, Drawing::Cell, Drawing::Cell});
  static const Engine::ObjectTemplate floor("Floor", [](Engine::SceneObject& root) {
    auto& tile = root.Add<FloorTile>();
    tile.image = place;
    tile.sortingOrder = FloorOrder;
  });
  return floor;
}

std::shared_ptr<Engine::Material> WallMaterial() {
  static const auto material = std::make_shared<Engine::Material>();
  return material;
}

}  // namespace

VNTheme Dusk() {
  return {.colorPaletteIndex = 0,
          .obstacleMaterial = WallMaterial(),
          .pieceMaterial = PieceArt::Plain(),
          .iceMaterial = PieceArt::Frozen(),
          .cameraColor = Color::Hex(0x2a3372),
          .gradientColorBase = Color::Hex(0x4453a8),
          .emptyPrefab = FloorTemplate()};
}

std::shared_ptr<const ColorEffectsDatabase> EffectColors() {
  return Engine::Records::GetOrDefault<ColorEffectsDatabase>();
}

}  // namespace Puzzle::Look
