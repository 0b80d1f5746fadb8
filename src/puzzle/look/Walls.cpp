#include "puzzle/look/Walls.h"

#include "engine/physics/BoxCollider.h"
#include "puzzle/Utilities.h"
#include "puzzle/elements/Crate.h"
#include "puzzle/elements/InGameObstacle.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/elements/SuperObstacle.h"
#include "puzzle/look/CellPlaces.h"
#include "puzzle/look/ColorMark.h"
#include "puzzle/look/FlatDepth.h"
#include "puzzle/look/Labels.h"
#include "puzzle/look/PieceArt.h"
#include "puzzle/look/Tiles.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::ObjectTemplate;
using Engine::SceneObject;
using RUV::Core::GridElements::Crate;
using RUV::Core::GridElements::InGameObstacle;
using RUV::Core::GridElements::SuperObstacle;

namespace {

constexpr Engine::WallLook Wood{Color::Hex(0xe8bd85), Color::Hex(0xb98550), Color::Hex(0x5b3a22)};

// Boards and nails over one cell.
Engine::Image Planks() {
  Drawing drawing;
  const Color groove = Color::Hex(0x8a5c34);
  drawing.Line("M18 39H94M18 73H94", groove, 5).Line("M18 42H94M18 76H94", Color::Hex(0xd3a26b), 2);
  for (float x : {22.f, 90.f}) {
    for (float y : {25.f, 57.f, 89.f}) {
      drawing.Circle({x, y}, 4, Color::Hex(0x5b3a22));
    }
  }
  return drawing.Picture({0, 0, Drawing::Cell, Drawing::Cell});
}

ObjectTemplate CrateTileTemplate() {
  static const ObjectTemplate tile("Crate tile", [art = TileArt(Wood), planks = Planks()](SceneObject& root) {
    art.Build(root, CrateOrder);
    AddPicture(root, "Planks", "", CrateOrder + 1).image = planks;
  });
  return tile;
}

// The count lies where the crate's shape has room for it.
class CrateCount final : public Engine::Component {
 public:
  Engine::Ref<Crate> crate;

  void OnStart() override { Object().SetLocalPosition(IconPlace(crate->Structure())); }
};

// A cell full of bars: the colour says who may cross.
Engine::Image GateBars() {
  Drawing drawing;
  drawing.Begin({-56, -56})
      .Box({6, 18, 100, 92}, 22, Color{0.3f, 0.3f, 0.3f, 1})
      .Box({6, 6, 100, 92}, 22, Drawing::White)
      .Box({14, 14, 84, 76}, 16, Color{0.7f, 0.7f, 0.7f, 1});
  for (float x : {32.f, 80.f}) {
    drawing.Line("M" + std::to_string(x) + " 26V78", Drawing::White, 11);
  }
  return drawing.End().Picture({-56, -56, Drawing::Cell, Drawing::Cell + 8});
}

// Between the bars, in the colour's own shape.
class GateMark final : public Engine::Component {
 public:
  Engine::Ref<InGameObstacle> gate;

  void OnStart() override {
    const Color color = RUV::Core::Utilities::GetGridElementColor(gate->ConstraintColor(), 1);
    Drawing drawing;
    ColorMark::Add(drawing, {}, color, color, 0.7f);
    Need<Engine::PictureRenderer>().image = drawing.Picture({-28, -28, 56, 56});
  }
};

}  // namespace

ObjectTemplate WallTemplate() {
  static const ObjectTemplate wall("Wall", [art = TileArt({})](SceneObject& root) {
    auto& obstacle = root.Add<SuperObstacle>();
    SceneObject& models = root.AddChild("Tile");
    obstacle.modelsParent = models;
    obstacle.superCell = art.Build(models, WallOrder);
  });
  return wall;
}

ObjectTemplate CrateTemplate() {
  static const ObjectTemplate crate("Crate", [](SceneObject& root) {
    auto& box = root.Add<Crate>();
    box.crateTilePrefab = CrateTileTemplate();
    box.modelsParent = root.AddChild("Tiles");
    SceneObject& badge = root.AddChild("Badge");
    badge.Add<CrateCount>().crate = box;
    AddPicture(badge, "Disc", "badge", CrateOrder + 2).Object().SetLocalScale(1.15f);
    box.txtBlocksLeft = AddCount(badge, "Count", 0.5f, CrateOrder + 3);
  });
  return crate;
}

ObjectTemplate GateTemplate() {
  static const ObjectTemplate gate("Gate", [bars = GateBars()](SceneObject& root) {
    auto& obstacle = root.Add<InGameObstacle>();
    SceneObject& models = root.AddChild("Models");
    obstacle.modelsParent = models;
    auto& picture = AddPicture(models, "Bars", "", GateOrder);
    picture.image = bars;
    picture.Object().SetLocalPosition({0.5f, -0.5f, 0});
    auto& depth = picture.Object().Add<FlatDepth>();
    depth.sunkDepth = 0.5f;
    depth.sunkScale = 0.72f;
    // The colour is clear like glass: light from below makes it shine.
    auto& light = AddPicture(picture.Object(), "Light", "", GateOrder - 1);
    light.image = bars;
    auto& mark = AddPicture(picture.Object(), "Mark", "", GateOrder + 1);
    mark.Object().SetLocalPosition({0, 0.035f, 0});
    mark.Object().Add<GateMark>().gate = obstacle;
    obstacle.MeshRenderers = {picture};
    auto& box = root.Add<Engine::BoxCollider>();
    box.offset = {0.5f, -0.5f};
  });
  return gate;
}

}  // namespace Puzzle::Look
