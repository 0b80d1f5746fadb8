#include <benchmark/benchmark.h>

#include <cmath>

#include "engine/draw/Camera.h"
#include "engine/draw/PictureRenderer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/ShapeArt.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

// A board as the game shows it: tray, exits and fifteen pieces, with some texts and buttons above.
void FillScreen() {
  auto& camera = SceneObject::Make("Camera").Add<Camera>();
  camera.Object().SetPosition({3, -4, -16});
  camera.gradient = {{0, Color::Hex(0x4453a8)}, {0.55f, Color::Hex(0x2a3372)}, {1, Color::Hex(0x1a2050)}};
  std::vector<Cell> floor;
  for (int i = 0; i < 48; ++i) {
    floor.push_back({i % 6, i / 6});
  }
  SceneObject::Make("Tray").Add<PictureRenderer>().image = ShapeArt::Tray(6, 8, floor);
  for (int i = 0; i < 15; ++i) {
    SceneObject& object = SceneObject::Make("Piece");
    object.SetPosition({float(i % 3 * 2), -float(i / 3) * 1.6f, -0.01f});
    auto& piece = object.Add<ShapeRenderer>();
    piece.cells = {{0, 0}, {1, 0}, {1, 1}};
    piece.color = {0.2f + 0.05f * float(i), 0.4f, 0.8f - 0.04f * float(i)};
  }
  Image button = ShapeArt::Box({.color = Color::Hex(0x5876eb)});
  Screen::AddLayer(0, [button](Painter& painter) {
    for (int i = 0; i < 4; ++i) {
      painter.DrawSliced(button, Quad::Of({36 + 122.f * float(i), 826, 102, 106}), 0.5f);
      painter.Text("Level 24", {.size = 27}, {36 + 122.f * float(i), 60}, {});
    }
  });
}

// Wanted: far below the 16 ms of a frame.
void DrawFullBoard(benchmark::State& state) {
  Stage stage(RunOptions{.drawsEveryFrame = true});
  FillScreen();
  stage.Frame();
  for (auto _ : state) {
    stage.Frame();
  }
}
BENCHMARK(DrawFullBoard)->Unit(benchmark::kMillisecond);

// The same with everything in motion and the screen darkened behind a popup.
void DrawFullBoardMoving(benchmark::State& state) {
  Stage stage(RunOptions{.drawsEveryFrame = true});
  FillScreen();
  Screen::AddLayer(1, [](Painter& painter) {
    painter.Draw(Image::White(), Quad::Of({0, 0, 540, 960}), Color::Hex(0x0a0e28, 0.72f));
  });
  auto pieces = Scenes::FindAll<ShapeRenderer>();
  float turn = 0;
  for (auto _ : state) {
    turn += 3;
    for (ShapeRenderer* piece : pieces) {
      piece->Object().SetAngle(turn);
      piece->Object().SetLocalScale(1 + 0.2f * std::sin(turn / 20));
    }
    stage.Frame();
  }
}
BENCHMARK(DrawFullBoardMoving)->Unit(benchmark::kMillisecond);

// The reference: writing every pixel of such a frame once.
void FillPixels(benchmark::State& state) {
  std::vector<std::uint32_t> pixels(540 * 960);
  std::uint32_t color = 0;
  for (auto _ : state) {
    std::ranges::fill(pixels, ++color);
    benchmark::DoNotOptimize(pixels.data());
  }
}
BENCHMARK(FillPixels)->Unit(benchmark::kMillisecond);

}  // namespace
