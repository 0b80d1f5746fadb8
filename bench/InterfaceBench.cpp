/*
 * Measures what the interface costs per frame, from an empty stage up to a full screen that is
 * laid out and drawn, and what it costs to find the object at a point. The widgets are built once,
 * before timing starts. After that a frame changes just the timer's text, so the undrawn and the
 * drawn variants do the same updates and differ by the painting.
 */
#include <benchmark/benchmark.h>

#include "engine/draw/Screen.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollView.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

// A leader board that fills the screen: 150 widgets in nested layouts, and a timer that changes every frame.
struct FullScreen {
  explicit FullScreen(bool drawn = false) : stage(RunOptions{.drawsEveryFrame = drawn}) {
    auto& list = AddWidget<ScrollView>(canvas, "List", Place::Fill(40, 40, 40, 140));
    Rectangle& content = list.AddContent(10);
    for (int i = 0; i < 24; ++i) {
      AddRow(content, i);
    }
    // Keeps the first frames of newly made widgets out of the measurements.
    stage.Frames(3);
  }

  // The order of these members matters: the canvas is made on the stage and the timer on the
  // canvas, and members are initialised as declared.
  Stage stage;
  Canvas& canvas = stage.Add<Canvas>("Canvas");
  Label& timer = AddWidget<Label>(canvas, "Timer", Place::Top(120));
  int frame = 0;

  void AddRow(Rectangle& content, int index) {
    auto& row = AddWidget<Button>(content, "Row", Place::Center({0, 60}));
    row.Object().Add<Picture>();
    auto& line = row.Object().Add<HorizontalLayout>();
    line.controlWidth = line.controlHeight = line.expandHeight = true;
    AddWidget<Picture>(row, "Icon").Object().Add<LayoutItem>().preferred = {60, 60};
    auto& name = AddWidget<Label>(row, "Name");
    name.text = "Player <b>number</b> " + std::to_string(index);
    // The name is the one item given a flexible width, while the icon asks for a fixed 60 by 60.
    name.Object().Add<LayoutItem>().flexible = {1, 0};
    AddWidget<Label>(row, "Score").text = std::to_string(index * 1000);
  }

  void Frame() {
    // A counter never repeats the previous text, so the label has something new in each frame.
    timer.text = std::to_string(++frame);
    stage.Frame();
  }
};

void EmptyFrame(benchmark::State& state) {
  Stage stage;
  for (auto _ : state) {
    stage.Frame();
  }
}
BENCHMARK(EmptyFrame);

// Wanted: well under 2 ms.
void FrameWithAFullScreenOfWidgets(benchmark::State& state) {
  FullScreen screen;
  for (auto _ : state) {
    screen.Frame();
  }
}
BENCHMARK(FrameWithAFullScreenOfWidgets);

void DrawAFullScreenOfWidgets(benchmark::State& state) {
  FullScreen screen(true);
  for (auto _ : state) {
    // Asks for everything to be painted anew; otherwise the timer would be the only thing that
    // changed.
    Painter::Current().Repaint();
    screen.Frame();
  }
}
BENCHMARK(DrawAFullScreenOfWidgets);

void DrawALabelThatChangesEveryFrame(benchmark::State& state) {
  Stage stage(RunOptions{.drawsEveryFrame = true});
  auto& label = AddWidget<Label>(stage.Add<Canvas>("Canvas"), "Timer", Place::Top(120));
  int frame = 0;
  for (auto _ : state) {
    label.text = std::to_string(++frame);
    stage.Frame();
  }
}
BENCHMARK(DrawALabelThatChangesEveryFrame);

void FindWhatLiesUnderAFinger(benchmark::State& state) {
  FullScreen screen;
  for (auto _ : state) {
    // No frame runs in this loop, so the search alone is timed, on a screen that stands still.
    benchmark::DoNotOptimize(Interface::Current().ObjectAt({270, 480}));
  }
}
BENCHMARK(FindWhatLiesUnderAFinger);

}  // namespace
