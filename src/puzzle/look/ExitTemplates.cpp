#include "puzzle/look/ExitTemplates.h"

#include "puzzle/elements/Exit.h"
#include "puzzle/look/Drawing.h"
#include "puzzle/look/ExitRenderer.h"
#include "puzzle/look/ExitWelcome.h"
#include "puzzle/look/FlatDepth.h"
#include "puzzle/look/Labels.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::Image;
using Engine::ObjectTemplate;
using Engine::SceneObject;
using Engine::Side;
using Engine::Vector2;
using Engine::Vector3;
using Puzzle::ExitTypes;
using RUV::Core::GridElements::Exit;

namespace {

constexpr float BarToFloor = 23 / Drawing::Cell;     // from the middle of the bar to the edge of the floor
constexpr float NextBreadth = 11, GateBreadth = 15;  // the exit's colour shows on both sides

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

// A bolted steel plate that reaches from the origin to the right.
Image GatePlate(float extent) {
  Drawing drawing;
  const float top = -GateBreadth / 2;
  drawing.Box({-3, top - 3, extent + 6, GateBreadth + 6}, 9, Color::Hex(0x141a44))
      .Box({0, top, extent, GateBreadth}, 7, Color::Hex(0xf1f4ff));
  for (float x = 14; x < extent - 10; x += 20) {
    drawing.Line(
        "M" + std::to_string(x) + " " + std::to_string(top + 4) + "l6 " + std::to_string(GateBreadth - 8),
        Color::Hex(0x3a4478), 6);
  }
  return drawing.Picture({-4, top - 4, extent + 8, GateBreadth + 8});
}

// Two plates that meet in the middle when they are at full length.
void AddGate(Exit& exit, SceneObject& along, int length) {
  SceneObject& gate = along.AddChild("Gate");
  exit.metallicGatesParent = gate;
  const float half = static_cast<float>(length) / 2;
  const Image plate = GatePlate(half * Drawing::Cell - 3);
  for (int end : {-1, 1}) {
    auto& bar = AddPicture(gate, "Bar", "", IconOrder);
    bar.image = plate;
    bar.Object().SetLocalPosition({static_cast<float>(end) * (half - 0.02f), 0, 0});
    bar.Object().SetLocalAngles({0, 0, end < 0 ? 0.f : 180.f});
    exit.metallicGates.emplace_back(bar.Object());
  }
}

// A narrow strip on the outside in the colour that comes next, and the band that sweeps over the exit when it
// comes.
void AddNextColor(Exit& exit, SceneObject& along, int length, float place) {
  const float extent = static_cast<float>(length) * Drawing::Cell;
  SceneObject& next = along.AddChild("Next");
  exit.secondaryMeshRenderersParent = next;
  auto& strip = AddPicture(next, "Strip", "", ExitOrder + 1);
  Drawing plain;
  plain.Box({-extent / 2 + 16, -NextBreadth / 2, extent - 32, NextBreadth}, 7, Drawing::White);
  strip.image = plain.Picture({-extent / 2, -NextBreadth / 2, extent, NextBreadth});
  strip.Object().SetLocalPosition({0, place / Drawing::Cell, 0});
  next.SetActive(false);

  SceneObject& band = along.AddChild("Band");
  auto& sweep = AddPicture(band, "Color", "", ExitOrder + 2);
  Drawing wide;
  wide.Box({-Drawing::Cell, -ExitRenderer::Breadth / 2, 2 * Drawing::Cell, ExitRenderer::Breadth}, 10,
           Drawing::White);
  sweep.image =
      wide.Picture({-Drawing::Cell, -ExitRenderer::Breadth / 2, 2 * Drawing::Cell, ExitRenderer::Breadth});
  band.SetActive(false);
  exit.secondaryMeshRenderers = {strip, sweep};
  exit.secondaryRenderersMiddleParents = {band};
}

void BuildExit(SceneObject& root, int length, ExitTypes type) {
  auto& exit = root.Add<Exit>();
  SceneObject& look = root.AddChild("Look");
  look.SetLocalPosition(BarPlace(type, length));
  auto& depth = look.Add<FlatDepth>();
  depth.raisedDepth = -0.625f;
  depth.sunkDepth = 0.625f;
  depth.sunkScale = 1.03f;
  depth.coversWhenSunk = true;
  exit.modelsParent = look;

  auto& bar = look.AddChild("Bar").Add<ExitRenderer>();
  bar.length = length;
  bar.side = SideOf(type);
  bar.sortingOrder = ExitOrder;
  exit.MeshRenderers = {bar};
  bar.Object().Add<ExitWelcome>().exit = exit;

  // x runs along the exit.
  SceneObject& along = look.AddChild("Along");
  along.SetLocalAngles({0, 0, IsUpright(type) ? 90.f : 0.f});
  // Below its lower edge a bar shows its side.
  constexpr float Beside = ExitRenderer::Breadth / 2 + 8, Below = Beside + 9;
  AddNextColor(exit, along, length,
               type == ExitTypes::Bottom  ? -Below
               : type == ExitTypes::Right ? -Beside
                                          : Beside);
  AddGate(exit, along, length);

  exit.iceText = AddCount(look, "Ice", 0.4f);
  exit.iceText->Object().SetActive(false);
  auto& lock = AddPicture(look, "Lock", "lock");
  lock.Object().SetActive(false);
  exit.lockRenderer = lock.Object();
  exit.locksText = AddCount(lock.Object(), "Count", 0.36f);
  exit.locksText->Object().SetLocalPosition({0, -0.14f, 0});
}

Puzzle::ExitVariant MakeVariant(int length) {
  auto make = [length](ExitTypes type) {
    return ObjectTemplate("Exit " + NameOf(type) + " " + std::to_string(length),
                          [=](SceneObject& root) { BuildExit(root, length, type); });
  };
  return {length, make(ExitTypes::Bottom), make(ExitTypes::Left), make(ExitTypes::Right),
          make(ExitTypes::Top)};
}

}  // namespace

std::shared_ptr<const Puzzle::ExitLibrary> Exits() {
  static const auto library = std::make_shared<const Puzzle::ExitLibrary>(
      Puzzle::ExitLibrary{MakeVariant(1), MakeVariant(2), MakeVariant(3), MakeVariant(4)});
  return library;
}

}  // namespace Puzzle::Look
