#pragma once

#include <cstdint>
#include <functional>
#include <limits>
#include <mutex>
#include <optional>
#include <source_location>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"

// A clock that only moves when a test says so. It begins at noon on 1 March 2026, UTC.
class HandClock final : public Engine::Clock {
 public:
  static constexpr std::int64_t TicksPerSecond = 10'000'000;
  static constexpr std::int64_t Beginning = 639'079'632'000'000'000;

  std::int64_t UtcTicks() override { return utcTicks; }
  double SteadySeconds() override { return steady; }
  double SecondsAsleep() override { return asleep; }
  std::int64_t LocalOffsetTicks(std::int64_t at) override {
    return localOffsetTicks - (at < summerEnds ? 0 : 3600 * TicksPerSecond);
  }

  std::int64_t utcTicks = Beginning;
  std::int64_t localOffsetTicks = 0;
  std::int64_t summerEnds = std::numeric_limits<std::int64_t>::max();  // in UTC; it takes an hour away
  double steady = 0, asleep = 0;
};

// A run for a test: hand-stepped time, preferences in memory, a seeded random source, nothing on disk or on
// screen. Errors that the log holds at the end and that the test didn't expect make it fail.
//   Stage stage;
//   stage.Open("Hello");
//   Finger(stage).Tap("Block");
//   stage.Play(0.5);
//   EXPECT_EQ(stage.Find("Counter").Need<WorldLabel>().text, "1 hops");
class Stage {
 public:
  explicit Stage(Engine::RunOptions options = {});
  ~Stage();

  static constexpr double FrameSeconds = 1.0 / 60;

  // One of the game's scenes, as it is after its first frame.
  void Open(const std::string& scene);

  // One frame, or as many as it takes until `seconds` have passed.
  void Frame(double seconds = FrameSeconds);
  void Frames(int count);
  void Play(double seconds);
  // Plays until the condition holds; fails the test, at the line that waits, and answers false when it
  // doesn't within the time.
  bool PlayUntil(const std::function<bool()>& condition, double atMost = 10,
                 std::source_location waiting = std::source_location::current());
  // Plays in real time, for what other threads and the network do. Fails in the same way.
  bool WaitFor(const std::function<bool()>& condition, double atMost = 20,
               std::source_location waiting = std::source_location::current());
  // The world's clocks move on without a frame: hours, days or months pass while the game sleeps.
  void PassTime(double seconds);

  Engine::SceneObject& Make(std::string name = "Object") {
    return Engine::SceneObject::Make(std::move(name));
  }
  template <class T>
  T& Add(std::string name = "Object") {
    return Make(std::move(name)).Add<T>();
  }
  // By name or path among the active objects; fails with the list of what is there.
  Engine::SceneObject& Find(std::string_view path);
  template <class T>
  T& Find() {
    if (T* found = Engine::Scenes::Find<T>()) {
      return *found;
    }
    throw Engine::NullReferenceError("No active component of that type is in the scene.\n" + Tree());
  }
  std::string Tree() const;  // all objects, indented; inactive ones in brackets

  // True when a line of the log holds the text; such an error was expected and no longer fails the test.
  // A text that is not there excuses nothing.
  bool Logged(std::string_view text);
  // Errors with this text don't fail the test, whenever they come.
  void Allow(std::string_view text) { _expected.emplace_back(text); }
  // How many errors, exceptions and warnings hold the text.
  int CountLogged(std::string_view text) const;

  HandClock clock;
  std::function<void()> afterFrame;

 protected:
  // For a stage with several runs, one after the other.
  struct NotBegun {};
  explicit Stage(NotBegun) {}
  void Begin(Engine::RunOptions options);
  void End();

 private:
  void KeepError(const Engine::LogEntry& entry);

  std::mutex _errorsMutex;
  std::vector<Engine::LogEntry> _errors;  // of all its runs: the log itself forgets
  std::vector<std::string> _expected;
  std::optional<Engine::Run> _run;
};
