#include "engine/base/Run.h"

#include <algorithm>
#include <chrono>
#include <limits>
#include <thread>

#include "engine/base/Application.h"
#include "engine/base/Errors.h"
#include "engine/base/FrameLoop.h"
#include "engine/base/FrameTime.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/draw/Screen.h"
#include "engine/flow/Scheduler.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"

namespace Engine {

namespace {

std::atomic<Run*> current{nullptr};
std::atomic<std::uint64_t> runs{0};
std::atomic<std::size_t> locals{0};

// Who looks at another window needs the processor there.
int FrameRate() {
  constexpr int WithoutFocus = 20;
  const Application& application = Application::Current();
  const int wanted = std::max(application.targetFrameRate, 1);
  return application.HasFocus() ? wanted : std::min(wanted, WithoutFocus);
}

// Sleeps until the next frame is due. Counted from the last one that was due, so that waking a little late
// never adds up; a frame that took too long moves those after it.
void WaitForNextFrame(Clock& clock, double& due) {
  const double now = clock.SteadySeconds();
  due = std::max(due + 1.0 / FrameRate(), now);
  std::this_thread::sleep_for(std::chrono::duration<double>(due - now));
}

}  // namespace

std::size_t NextRunLocalIndex() {
  return ++locals;
}

Run::Run(RunOptions options)
    : _options(std::move(options)),
      _claim(_options.dataFolder.empty() ? nullptr : Files::Claim(_options.dataFolder)),
      _serial(++runs) {
  Run* none = nullptr;
  if (!current.compare_exchange_strong(none, this)) {
    throw InvalidOperationError("Another run has not ended yet.");
  }
  // Made first, gone last: everything else may need them to the end.
  Log::Current();
  Clock::Current();
  FrameTime::Current();
  Scheduler::Current();
  Application::Current();
  World::Current();
}

Run::~Run() {
  Close();
  Scheduler::Current().DropEverything();
  World::Current().FreeEverything();
  while (!_locals.empty()) {
    const LocalValue last = std::move(_locals.back());
    _locals.pop_back();
    *last.madeIn = 0;  // a destructor that still asks for it gets a new one
  }
  current = nullptr;
}

Run& Run::Current() {
  if (Run* run = current.load(std::memory_order_acquire)) {
    return *run;
  }
  throw InvalidOperationError("There is no run.");
}

bool Run::Exists() {
  return current.load(std::memory_order_acquire) != nullptr;
}

void* Run::Local(std::size_t index, std::atomic<std::uint64_t>& madeIn, std::shared_ptr<void> (*make)()) {
  const auto find = [&]() -> void* {
    const auto found = std::ranges::find(_locals, index, &LocalValue::index);
    return found == _locals.end() ? nullptr : found->value.get();
  };
  {
    std::lock_guard lock(_localsMutex);
    if (void* value = find()) {
      return value;
    }
  }
  // Without the lock: it may take others, whose holders may ask for a value here.
  std::shared_ptr<void> value = make();
  std::lock_guard lock(_localsMutex);
  if (void* faster = find()) {  // another thread's
    return faster;
  }
  return _locals.emplace_back(LocalValue{index, &madeIn, std::move(value)}).value.get();
}

void Run::RunPhase(StartPhase phase) {
  for (std::size_t i = 0; i < _options.startUp.size(); ++i) {
    const StartStep step = _options.startUp[i];  // a copy: it may add steps
    if (step.phase != phase) {
      continue;
    }
    Log::Guarded("start-up: " + step.name, step.action);
  }
}

void Run::Start() {
  if (_started) {
    throw InvalidOperationError("The run has started already.");
  }
  _started = true;
  RunPhase(StartPhase::CodeLoaded);
  RunPhase(StartPhase::BeforeFirstScene);
  if (!_options.firstScene.empty()) {
    Scenes::Load(_options.firstScene);
    World::Current().FinishLoading();
  }
  RunPhase(StartPhase::AfterFirstScene);
}

void Run::Step(double seconds) {
  FrameTime& time = FrameTime::Current();
  ++time.frame;
  time.unscaledDelta = static_cast<float>(seconds);
  time.unscaledNow += seconds;
  time.delta = std::min(static_cast<float>(seconds), Time::MaximumDelta) * time.scale;
  time.now += time.delta;
  time.fixedLeft += time.delta;
  Screen::BeginFrame();
  FrameLoop::RunFrame();
  World::Current().FreeTheDead();
}

void Run::Loop(double atMost) {
  Clock& clock = Clock::Current();
  double last = clock.SteadySeconds(), due = last;
  const double end = atMost > 0 ? last + atMost : std::numeric_limits<double>::infinity();
  while (!Application::Current().WantsToQuit() && last < end) {
    if (_options.window && Application::Current().IsPaused()) {  // it holds until the player comes back
      Screen::Rest(std::min(end - last, 0.5));
      last = due = clock.SteadySeconds();
      continue;
    }
    const double now = clock.SteadySeconds();
    Step(now - last);
    last = now;
    WaitForNextFrame(clock, due);
  }
}

void Run::Close() {
  if (_closed) {
    return;
  }
  _closed = true;
  Application::Current().SetFocus(false);
  Application::Current().NotifyQuitting();
  Preferences::FlushBeforeLeaving();
  World::Current().DestroyEverything();
}

}  // namespace Engine
