/*
 * Builds the templates of exits for each length from 1 to 4 and each side. BuildExit adds the Exit
 * component, hangs the bar, gate, next colour and counts under one Look child, and hands the Exit
 * references to them. Parts that run along the exit are painted level and hang under a child that
 * is turned with it; badges hang directly under Look and stay upright.
 */
#include "puzzle/look/ExitTemplates.h"

#include "puzzle/elements/Exit.h"
#include "puzzle/look/Drawing.h"
#include "puzzle/look/ExitRenderer.h"
#include "puzzle/look/ExitWelcome.h"
#include "puzzle/look/FlatDepth.h"
#include "puzzle/look/Labels.h"
#include "puzzle/look/PieceArt.h"
#include "puzzle/look/Shades.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::Image;
using Engine::ObjectTemplate;
using Engine::SceneObject;
using Engine::Side;
using Engine::Vector2;
using Engine::Vector3;
using RUV::Core::GridElements::Exit;

namespace {

constexpr float BarToFloor = ExitRenderer::ToFloor / Drawing::Cell;

Side SideOf(ExitTypes type) {
  switch (type) {
    case ExitTypes::Left:
      return Side::Left;
    case ExitTypes::Right:
      return Side::Right;
    case ExitTypes::Top:
      return Side::Top;
    case ExitTypes::Bottom:
      break;
  }
  return Side::Bottom;
}

// The middle of the bar, from the upper left corner of the exit's first cell.
Vector3 BarPlace(ExitTypes type, int length) {
  const float middle = static_cast<float>(length) / 2;
  switch (type) {
    case ExitTypes::Left:
      // The bar keeps to the cell edge next to the floor. For a left exit that is the right edge,
      // x = 1; y counts upwards, so with two cells the middle is {1 - BarToFloor, -1}.
      return {1 - BarToFloor, -middle, 0};
    case ExitTypes::Right:
      return {BarToFloor, -middle, 0};
    case ExitTypes::Top:
      return {middle, -1 + BarToFloor, 0};
    case ExitTypes::Bottom:
      break;
  }
  return {middle, -BarToFloor, 0};
}

bool IsUpright(ExitTypes type) {
  return type == ExitTypes::Left || type == ExitTypes::Right;
}

// A striped barrier that reaches from the origin to the right.
Image PaintGatePlate(Cells cells, Color, const std::string&) {
  // Half the exit's length, as two plates share it; the extra unit below lets them overlap in the
  // middle.
  const float extent = static_cast<float>(cells.size()) * Drawing::Cell / 2;
  Drawing drawing;
  drawing.Box({0, -11.5f, extent + 1, 23}, 2, Drawing::Ink)
      .Box({0, -8.5f, extent + 1, 17}, 0, Drawing::Steel);
  for (float x = 2; x + 14 <= extent; x += Drawing::Cell / 6) {
    drawing.Begin({x, 0}).Path("M0 8.5H7L14 -8.5H7Z", Color::Hex(0x3a4060)).End();
  }
  return drawing.Picture({0, -12, extent + 1, 24});
}

Image PaintGatePosts(Cells cells, Color, const std::string&) {
  const float half = static_cast<float>(cells.size()) * Drawing::Cell / 2;
  Drawing drawing;
  for (float x : {7.5f - half, half - 7.5f}) {
    drawing.Box({x - 7.5f, -33, 15, 66}, 6, Drawing::Ink)
        .Box({x - 5.5f, -30, 11, 60}, 5, Drawing::White)
        .Box({x - 3, -26, 6, 53}, 3, Color::Hex(0xc0c9de))
        .Circle({x, -15}, 2.6f, Color::Hex(0x3a4060))
        .Circle({x, 15}, 2.6f, Color::Hex(0x3a4060));
  }
  return drawing.Picture({-half, -34, 2 * half, 68});
}

// A disc in a ring that ends in an arrow.
Image PaintNextColor(Cells, Color color, const std::string&) {
  constexpr auto Tip = "M-3 -29l10 6l-10 6z";
  const Shades shades = Shades::Of(color);
  Drawing drawing;
  drawing.Circle({}, 28, Drawing::Ink)
      .Line("M23.6 -4.2A24 24 0 1 1 13.8 -19.6", Drawing::White, 3.5f)
      .Circle({}, 20.5f, shades.face);
  shades.AddSymbol(drawing, {}, 0.64f);
  // The arrow is drawn at the top and turned by 42 degrees to bring its base to the end of the
  // ring's arc, so the arc and the turn must change together.
  drawing.Begin({}, 42).Solid(Tip, Drawing::Ink, 7).Solid(Tip, Drawing::White, 1).End();
  return drawing.Picture({-34, -34, 68, 68});
}

Image PaintSweep(Cells, Color color, const std::string&) {
  const Engine::Rect area{-Drawing::Cell, 3 - ExitRenderer::Breadth / 2, 2 * Drawing::Cell,
                          ExitRenderer::Breadth - 6};
  return Drawing().Box(area, 10, color).Picture(area);
}

// Painted when it is first seen: most exits never show it.
Engine::ShapeRenderer& AddExitPart(SceneObject& parent, const std::string& name, int length, int order,
                                   Image (*paint)(Cells, Color, const std::string&)) {
  auto& part = parent.AddChild(name).Add<Engine::ShapeRenderer>();
  // The paint functions use no more than the number of cells, so empty entries are enough to pass
  // on the length.
  part.cells.resize(static_cast<std::size_t>(length));
  part.material = MaterialOf(paint);
  part.sortingOrder = ExitOrder + order;
  return part;
}

// Two plates between two posts, on the side of the floor; at full length they meet in the middle.
void AddGate(Exit& exit, SceneObject& along, int length, float toFloor) {
  SceneObject& gate = along.AddChild("Gate");
  exit.metallicGatesParent = gate;
  for (float end : {-1.f, 1.f}) {
    // A plate reaches right from its origin, so the origin goes to an end of the exit and the
    // right plate is turned round to face inwards. Scaling x then draws it back to that end;
    // ExitRenderer takes the gate as shut while the first plate's x scale is above 0.65.
    SceneObject& plate = AddExitPart(gate, "Plate", length, 2, PaintGatePlate).Object();
    plate.SetLocalPosition({end * static_cast<float>(length) / 2, 0.22f * toFloor, 0});
    plate.SetLocalAngles({0, 0, end < 0 ? 0.f : 180.f});
    exit.metallicGates.emplace_back(plate);
  }
  AddExitPart(gate, "Posts", length, 3, PaintGatePosts);
}

// The badge of the colour that comes next, and the band that sweeps over the exit when it comes.
void AddNextColor(Exit& exit, SceneObject& look, SceneObject& along) {
  SceneObject& next = look.AddChild("Next");
  SceneObject& band = along.AddChild("Band");
  exit.secondaryMeshRenderersParent = next;
  exit.secondaryRenderersMiddleParents = {band};
  exit.secondaryMeshRenderers = {AddExitPart(next, "Disc", 1, 4, PaintNextColor),
                                 AddExitPart(band, "Sweep", 1, 1, PaintSweep)};
  // Both wait switched off; ExitRenderer counts the badge and leaves room for it while next is
  // active.
  next.SetActive(false);
  band.SetActive(false);
}

void AddCounts(Exit& exit, SceneObject& look) {
  exit.iceText = AddCount(look, Badge::Ice, ExitOrder + 4);
  exit.locksText = AddPadlock(look, ExitOrder + 4);
  exit.lockRenderer = exit.locksText->Object().Parent();
  for (SceneObject* badge : {&exit.iceText->Object(), exit.lockRenderer.Get()}) {
    badge->SetLocalScale(0.82f);
    badge->SetActive(false);
  }
}

void BuildExit(SceneObject& root, int length, ExitTypes type) {
  auto& exit = root.Add<Exit>();
  SceneObject& look = root.AddChild("Look");
  look.SetLocalPosition(BarPlace(type, length));
  auto& depth = look.Add<FlatDepth>();
  // FlatDepth measures the root's depth: with these limits -0.25 is a share of 0.3, and deeper
  // than that the exit lies over the pieces. It grows a little as it sinks.
  depth.raisedDepth = -0.625f;
  depth.sunkDepth = 0.625f;
  depth.sunkScale = 1.03f;
  depth.coversWhenSunk = true;
  exit.modelsParent = look;

  auto& bar = look.AddChild("Bar").Add<ExitRenderer>();
  // The bar reads the gate and badges through exit, so the calls below must have filled them in
  // before it first asks.
  bar.exit = exit;
  bar.length = length;
  bar.side = SideOf(type);
  bar.sortingOrder = ExitOrder;
  exit.MeshRenderers = {bar};
  bar.Object().Add<ExitWelcome>().exit = exit;

  // x runs along the exit.
  SceneObject& along = look.AddChild("Along");
  along.SetLocalAngles({0, 0, IsUpright(type) ? 90.f : 0.f});
  AddNextColor(exit, look, along);
  // The y axis of along points away from the floor at the top and on the left, hence -1 there.
  AddGate(exit, along, length, type == ExitTypes::Top || type == ExitTypes::Left ? -1 : 1);
  AddCounts(exit, look);
}

ExitVariant MakeVariant(int length) {
  auto make = [length](ExitTypes type) {
    return ObjectTemplate("Exit " + NameOf(type) + " " + std::to_string(length),
                          [=](SceneObject& root) { BuildExit(root, length, type); });
  };
  // Goes by position, and all four templates have the same type: a swap would compile and put
  // exits on the wrong side.
  return {length, make(ExitTypes::Bottom), make(ExitTypes::Left), make(ExitTypes::Right),
          make(ExitTypes::Top)};
}

}  // namespace

std::shared_ptr<const ExitLibrary> Exits() {
  static const auto library = std::make_shared<const ExitLibrary>(
      ExitLibrary{MakeVariant(1), MakeVariant(2), MakeVariant(3), MakeVariant(4)});
  return library;
}

}  // namespace Puzzle::Look
