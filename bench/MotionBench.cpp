/*
 * Measures a thousand tweened objects against the same number moved by hand. MakeObjects also
 * strips the frame loop down to tweens, and the tween benchmarks time Tweens::Update directly
 * instead of whole stage frames.
 */
#include <benchmark/benchmark.h>

#include "engine/base/FrameLoop.h"
#include "engine/motion/Moves.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

constexpr int Tweeners = 1000;

std::vector<SceneObject*> MakeObjects(Stage& stage) {
  FrameLoop::Set({typeid(FrameLoop)});  // nothing but tweens
  std::vector<SceneObject*> objects;
  for (int i = 0; i < Tweeners; ++i) {
    objects.push_back(&stage.Make());
  }
  return objects;
}

// The reference: the same moves written out by hand.
void MoveAThousandByHand(benchmark::State& state) {
  Stage stage;
  auto objects = MakeObjects(stage);
  float share = 0;
  for (auto _ : state) {
    // Creeps up by a millionth per pass and starts over at 1, so the positions keep changing.
    share = share < 1 ? share + 1e-6f : 0;
    for (SceneObject* object : objects) {
      // Fast at first, then slowing: a share of 0.5 gives 0.75 of the way, or {3.75, 3.75, 0}.
      object->SetLocalPosition(Lerp(Vector3(), Vector3(5, 5, 0), share * (2 - share)));
    }
  }
}
BENCHMARK(MoveAThousandByHand)->Unit(benchmark::kMicrosecond);

// Wanted: well under 300 microseconds a frame.
void RunAThousandTweens(benchmark::State& state) {
  Stage stage;
  for (SceneObject* object : MakeObjects(stage)) {
    // Endless, so that no tween finishes however many iterations the benchmark chooses.
    MoveLocal(*object, {5, 5, 0}, 2).Loops(Endless, Loop::Yoyo);
  }
  stage.Frame();
  for (auto _ : state) {
    Tweens::Update();
  }
}
BENCHMARK(RunAThousandTweens)->Unit(benchmark::kMicrosecond);

// Two hundred sequences of five steps each.
void RunSequences(benchmark::State& state) {
  Stage stage;
  auto objects = MakeObjects(stage);
  // Steps by five, so each object belongs to one sequence: the first takes objects 0 to 4, the
  // last 995 to 999.
  for (int i = 0; i < Tweeners; i += 5) {
    Tween sequence = Sequence();
    for (int step = 0; step < 5; ++step) {
      sequence.Append(Scale(*objects[i + step], 1.2f, 0.2f)).AppendCallback([] {});
    }
    sequence.Loops(Endless, Loop::Yoyo);
  }
  stage.Frame();
  for (auto _ : state) {
    Tweens::Update();
  }
}
BENCHMARK(RunSequences)->Unit(benchmark::kMicrosecond);

void MakeAndKillATween(benchmark::State& state) {
  Stage stage;
  SceneObject& object = *MakeObjects(stage).front();
  for (auto _ : state) {
    MoveLocal(object, {5, 5, 0}, 2).Kill();
    // Inside the timed loop, so that whatever a kill leaves to the next update is paid for too.
    Tweens::Update();
  }
}
BENCHMARK(MakeAndKillATween);

}  // namespace
