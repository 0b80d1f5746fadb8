/*
 * Paints walls, crates and gates and builds the templates from which they are made. Walls and
 * crates are painted as whole shapes and cut into quarters by TileArt, so their patterns have to
 * run on across the edges of cells. Gates fill a single cell and are painted by functions that
 * receive the colour, one picture for the sunk state and one for the raised. Each template is a
 * function static, so its pictures and setup are shared by all objects made from it.
 */
#include "puzzle/look/Walls.h"

#include <fmt/format.h>

#include "engine/physics/BoxCollider.h"
#include "puzzle/Utilities.h"
#include "puzzle/elements/Crate.h"
#include "puzzle/elements/InGameObstacle.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/elements/SuperObstacle.h"
#include "puzzle/look/CellPlaces.h"
#include "puzzle/look/FlatDepth.h"
#include "puzzle/look/Labels.h"
#include "puzzle/look/PieceArt.h"
#include "puzzle/look/Shades.h"
#include "puzzle/look/Tiles.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::ObjectTemplate;
using Engine::SceneObject;
using RUV::Core::GridElements::Crate;
using RUV::Core::GridElements::InGameObstacle;
using RUV::Core::GridElements::SuperObstacle;

namespace {

// Which sides of a cell are those of its shape, too.
struct OpenSides {
  bool left, right, top, bottom;

  // A side is open when the shape has no cell there; y grows downwards. For the cells {0, 0} and
  // {1, 0}, the first is open on all sides but the right.
  OpenSides(Cells cells, Engine::Cell cell) {
    auto lacks = [&](int x, int y) {
      return std::ranges::count(cells, Engine::Cell{cell.x + x, cell.y + y}) == 0;
    };
    left = lacks(-1, 0), right = lacks(1, 0), top = lacks(0, -1), bottom = lacks(0, 1);
  }
};

void PaintWall(Drawing& drawing, Cells cells) {
  drawing.Shape(cells, {}, 12, Drawing::Ink)
      .Shape(cells, {2}, 10, Color::Hex(0xb87c78))
      .Shape(cells, {2, 2, 14}, 10, Color::Hex(0xfff8ea))
      .Shape(cells, {5, 7, 15}, 8, Color::Hex(0xf4d7b9));
  const OpenSides open(cells, {0, 0});
  // Joints stop inside the outline on an open side and run 3 units past the cell on a joined one,
  // where they meet those of the neighbour.
  const int from = open.left ? 7 : -3, to = open.right ? 93 : 103;
  // The upright joints are at 50 in the outer courses and at 26 and 74 in the middle one, so that
  // they are staggered like real bricks. At an open bottom they end at 83, short of the wall's
  // front.
  std::string joints = fmt::format("M{0} 31H{1}M{0} 60H{1}M50 {2}V31M26 31V60M74 31V60M50 60V{3}", from, to,
                                   open.top ? 9 : -3, open.bottom ? 83 : 90);
  joints += open.bottom ? "" : "M8 90H92";
  drawing.Line(joints, Color::Hex(0xd4a48c), 3);
}

void PaintCrate(Drawing& drawing, Cells cells) {
  drawing.Shape(cells, {}, 9, Drawing::Ink)
      .Shape(cells, {2.5f}, 7, Color::Hex(0x74401e))
      .Shape(cells, {2.5f, 2.5f, 14.5f}, 7, Color::Hex(0xe8b070))
      .Shape(cells, {13, 13, 25}, 2, Color::Hex(0x5e3216))
      .Shape(cells, {15, 16, 27}, 1, Color::Hex(0xc08046));
  const OpenSides open(cells, {0, 0});
  const float from = open.left ? 15 : -3, to = open.right ? 85 : 103;
  std::string gaps = fmt::format("M{0} 33H{1}M{0} 58H{1}M32 33V58", from, to);
  // Where the crate goes on above or below, the planks continue across the cell's edge, so their
  // gaps are added only there.
  gaps += open.top ? "" : "M15 8H85M68 8V33";
  gaps += open.bottom ? "" : "M15 83H85M68 58V83";
  drawing.Box({from, 33, to - from, 25}, 0, Color::Hex(0xd09254)).Line(gaps, Color::Hex(0x74401e), 3);
  drawing.Circle({23, 45.5f}, 2.5f, Color::Hex(0x5e3216)).Circle({41, 45.5f}, 2.5f, Color::Hex(0x5e3216));
  for (bool right : {false, true}) {
    for (bool bottom : {false, true}) {
      // A metal plate belongs only on a true corner, where both sides that meet are open.
      if ((right ? open.right : open.left) && (bottom ? open.bottom : open.top)) {
        // The lower plates sit higher than a mirror image would: 74.5 + 11 = 85.5 is 14.5 units
        // above the cell's edge, the same inset as the crate's face has at the bottom. The upper
        // ones begin at 13.5 - 11 = 2.5, again like the face.
        const Engine::Vector2 at{right ? 86.5f : 13.5f, bottom ? 74.5f : 13.5f};
        drawing.Box({at.x - 11, at.y - 11, 22, 22}, 5, Color::Hex(0x8e9ab8)).Circle(at, 4, Drawing::Steel);
      }
    }
  }
}

ObjectTemplate CrateTileTemplate() {
  static const ObjectTemplate tile(
      "Crate tile", [art = TileArt(PaintCrate)](SceneObject& root) { art.Build(root, CrateOrder); });
  return tile;
}

// The count lies where the crate's shape has room for it.
class CrateCount final : public Engine::Component {
 public:
  Engine::Ref<Crate> crate;

  void OnStart() override {
    // Done at the start, not on construction, because the template fills in the crate only after
    // Add has returned.
    Object().SetLocalPosition(IconPlace(crate->Structure()) + Engine::Vector3{0, 0.05f, 0});
  }
};

// Gates are drawn around the middle of their cell.
Drawing GateFloor(const Shades& shades) {
  Drawing drawing;
  // Shared by both states. The symbol is painted into the floor, so it can still be seen when the
  // posts are down.
  drawing.Box({-45, -45, 90, 90}, 10, Engine::Mix(Color::Hex(0x1b153a), shades.face, 0.16f));
  drawing.Begin({0, -1}, 0, 0.8f).Solid(shades.symbol, Engine::Mix(shades.face, shades.rim, 0.4f), 6).End();
  return drawing;
}

// The holes into which the posts have gone.
Engine::Image PaintSunkGate(Cells, Color color, const std::string&) {
  Drawing drawing = GateFloor(Shades::Of(color));
  // One corner hole and two dashes along one side, repeated in quarter turns, make the whole gate.
  for (float turn : {0.f, 90.f, 180.f, 270.f}) {
    drawing.Begin({}, turn)
        .Line("M-14 -33h8M6 -33h8", color, 4)
        .Circle({33, -33}, 9, color)
        .Circle({33, -33}, 5.5f, Drawing::Ink)
        .End();
  }
  return drawing.Picture({-50, -50, 100, 100});
}

// Four posts with rails between them: the colour says who may cross.
Engine::Image PaintRaisedGate(Cells, Color color, const std::string&) {
  constexpr auto Rails = "M-33 -34H33V29H-33Z";
  const Shades shades = Shades::Of(color);
  Drawing drawing = GateFloor(shades);
  // The darker rails lie 3 units lower and are drawn first, which gives the bright ones thickness.
  // The posts come last and cover the corners.
  drawing.Begin({0, 3}).Line(Rails, shades.side, 8).End().Line(Rails, shades.face, 7);
  for (Engine::Vector2 post : {Engine::Vector2{-33, -42}, {33, -42}, {-33, 17}, {33, 17}}) {
    drawing.Begin(post)
        .Box({-13, 17, 26, 14}, 7, Color::Hex(0x8e9ab8))
        .Box({-10, 0, 20, 27}, 8, shades.side)
        .Box({-10, 0, 13, 26}, 7, shades.face)
        .Box({-10, 10, 20, 6}, 0, Drawing::White)
        .Box({-10, -6, 20, 13}, 7, shades.rim)
        .End();
  }
  return drawing.Picture({-50, -50, 100, 100});
}

Engine::ShapeRenderer& AddGateLook(SceneObject& parent, const std::string& name, int order,
                                   Engine::Image (*paint)(Cells, Color, const std::string&)) {
  auto& look = parent.AddChild(name).Add<Engine::ShapeRenderer>();
  // A gate is one cell, and its painters ignore the cells and the text that the common signature
  // hands them.
  look.cells = {{0, 0}};
  look.material = MaterialOf(paint);
  look.sortingOrder = order;
  return look;
}

}  // namespace

ObjectTemplate WallTemplate() {
  static const ObjectTemplate wall("Wall", [art = TileArt(PaintWall)](SceneObject& root) {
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
    // Two steps above the tiles, so that the count isn't hidden by them.
    box.txtBlocksLeft = AddCount(badge, Badge::Crate, CrateOrder + 2);
  });
  return crate;
}

ObjectTemplate GateTemplate() {
  static const ObjectTemplate gate("Gate", [](SceneObject& root) {
    auto& obstacle = root.Add<InGameObstacle>();
    SceneObject& models = root.AddChild("Models");
    obstacle.modelsParent = models;
    auto& sunk = AddGateLook(models, "Sunk", GateOrder, PaintSunkGate);
    // The gate's object stands at the cell's upper left corner, but its pictures are centred on
    // the origin. The raised look is a child of the sunk one and so shares this shift.
    sunk.Object().SetLocalPosition({0.5f, -0.5f, 0});
    auto& raised = AddGateLook(sunk.Object(), "Raised", GateOrder + 1, PaintRaisedGate);
    obstacle.MeshRenderers = {sunk, raised};
    auto& depth = sunk.Object().Add<FlatDepth>();
    depth.sunkDepth = 0.5f;
    depth.sunkScale = 1;
    // Only the raised look fades; the floor with its holes stays visible below it.
    depth.fadesWhenSunk = raised;
    auto& box = root.Add<Engine::BoxCollider>();
    box.offset = {0.5f, -0.5f};
  });
  return gate;
}

}  // namespace Puzzle::Look
