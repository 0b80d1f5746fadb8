/*
 * Runs the engine by hand for tests. Begin sets up the clock, random source, log and fake Firebase
 * before the run starts, and each frame moves the clock and then steps the run. Errors are
 * gathered in a list that outlives single runs. At the end the destructor fails the test for each
 * gathered error that holds none of the allowed texts.
 */
#include "support/Stage.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <thread>

#include "app/Features.h"
#include "engine/base/Random.h"
#include "support/FakeFirebase.h"

using namespace Engine;

namespace {

bool Holds(const LogEntry& entry, std::string_view text) {
  return entry.text.find(text) != std::string::npos;
}

}  // namespace

Stage::Stage(RunOptions options) {
  Begin(std::move(options));
}

// The run ends first, because closing it can still write errors, and these must be judged too.
Stage::~Stage() {
  End();
  for (const LogEntry& entry : _errors) {
    if (std::ranges::none_of(_expected, [&](const std::string& text) { return Holds(entry, text); })) {
      ADD_FAILURE() << "Unexpected in the log: " << entry.context << ": " << entry.text << " " << entry.stack;
    }
  }
}

// One run at a time: a second Begin without an End between them throws. The replacements stand
// between making the run and starting it, so that start-up code already meets them.
void Stage::Begin(RunOptions options) {
  if (_run) throw InvalidOperationError("The stage's run has not ended yet.");
  _run.emplace(std::move(options));
  Clock::Replace(&clock);
  Random::Seed(1);
  Log::Current().echo = false;
  Log::Current().written.Add([this](const LogEntry& entry) { KeepError(entry); });
  Quillon::FakeFirebase::Install();
  _run->Start();
  App::RegisterFeatures();
}

// Does nothing without a run, so the destructor can follow an End that was called before.
void Stage::End() {
  if (!_run) return;
  _run->Close();
  // Must come before the reset, while the run's log can still be read. KeepError drops the texts
  // that it already holds.
  for (const LogEntry& entry : Log::Current().Entries())
    KeepError(entry);  // also what subscribers wrote
  _run.reset();
}

// An error whose text is already held adds nothing, even when its context differs. The lock guards
// the list against errors logged on other threads.
void Stage::KeepError(const LogEntry& entry) {
  if (entry.level < LogLevel::Error) return;
  std::lock_guard lock(_errorsMutex);
  if (std::ranges::count(_errors, entry.text, &LogEntry::text) == 0) _errors.push_back(entry);
}

void Stage::Open(const std::string& scene) {
  Scenes::Load(scene);
  Frame();
}

// The clock moves before the step, so code in this frame already reads the new time.
void Stage::Frame(double seconds) {
  PassTime(seconds);
  Run::Current().Step(seconds);
  if (afterFrame) afterFrame();
}

void Stage::Frames(int count) {
  for (int i = 0; i < count; ++i) {
    Frame();
  }
}

// The last frame is cut to fit: 0.04 s make two frames of 1/60 s and one of about 0.0067 s. The
// margin of 1e-9 keeps a rounding remainder from adding another frame.
void Stage::Play(double seconds) {
  const double end = clock.steady + seconds;
  while (clock.steady < end - 1e-9) {
    Frame(std::min(FrameSeconds, end - clock.steady));
  }
}

// The condition is asked before the first frame, so one that already holds costs no time, and once
// more after the last frame before the wait counts as failed.
bool Stage::PlayUntil(const std::function<bool()>& condition, double atMost, std::source_location waiting) {
  const double end = clock.steady + atMost;
  while (!condition()) {
    if (clock.steady >= end) {
      ADD_FAILURE_AT(waiting.file_name(), static_cast<int>(waiting.line()))
          << "What was waited for did not happen within " << atMost << " s.";
      return false;
    }
    Frame();
  }
  return true;
}

// The limit is real time, while the stage's clock moves 1/60 s a round, however long the round
// took. The two therefore drift apart.
bool Stage::WaitFor(const std::function<bool()>& condition, double atMost, std::source_location waiting) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(atMost);
  while (!condition()) {
    if (std::chrono::steady_clock::now() >= end) {
      ADD_FAILURE_AT(waiting.file_name(), static_cast<int>(waiting.line()))
          << "What was waited for did not happen within " << atMost << " s of real time.";
      return false;
    }
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    Frame();
  }
  return true;
}

// UTC time is kept in whole ticks: 0.5 s adds 5,000,000, and a fraction of a tick is cut off. The
// clock's asleep value doesn't change.
void Stage::PassTime(double seconds) {
  clock.steady += seconds;
  clock.utcTicks += static_cast<std::int64_t>(seconds * HandClock::TicksPerSecond);
}

SceneObject& Stage::Find(std::string_view path) {
  if (SceneObject* found = Scenes::FindObject(path)) {
    return *found;
  }
  throw NullReferenceError("No active object '" + std::string(path) + "' is in the scene.\n" + Tree());
}

std::string Stage::Tree() const {
  std::string text;
  // A std::function, because the lambda needs a name to call itself by.
  std::function<void(const SceneObject&, int)> add = [&](const SceneObject& object, int depth) {
    text.append(depth * 2, ' ');
    text += object.IsActive() ? object.Name() : "[" + object.Name() + "]";
    text += '\n';
    for (const SceneObject* child : object.Children()) {
      add(*child, depth + 1);
    }
  };
  for (const SceneObject* root : Scenes::AllRoots()) {
    add(*root, 0);
  }
  return text;
}

// Searches the gathered errors and, while there is a run, its whole log, so infos and warnings are
// found as well.
bool Stage::Logged(std::string_view text) {
  const auto holds = [&](const LogEntry& entry) { return Holds(entry, text); };
  std::lock_guard lock(_errorsMutex);
  const bool found =
      std::ranges::any_of(_errors, holds) || (_run && std::ranges::any_of(Log::Current().Entries(), holds));
  // The text stays allowed, so later errors that hold it are excused too.
  if (found) Allow(text);
  return found;
}

// Reads only the current run's log. Repeated entries count each time, unlike in the gathered
// errors.
int Stage::CountLogged(std::string_view text) const {
  const auto entries = Log::Current().Entries();
  return static_cast<int>(std::count_if(entries.begin(), entries.end(), [&](const LogEntry& entry) {
    return entry.level != LogLevel::Info && Holds(entry, text);
  }));
}
