/*
 * Answers the bridge calls of the watchdog's class within the program and writes the hangs it
 * finds to a report file. Load makes the component and ties its methods to operation names;
 * Configure stores the settings, Enable starts a Watchdog with them, and Update beats once a
 * frame. When the beats stay away, Report runs on the watchdog's thread. That thread reads the
 * settings and the path, so Configure ends it before changing them, and watching resumes only with
 * another Enable.
 */
#include "platform/watchdog/LocalWatchdogKit.h"

#include <algorithm>
#include <chrono>
#include <span>

#include "engine/base/Application.h"
#include "engine/base/Log.h"
#include "engine/flow/Waits.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/storage/Files.h"
#include "engine/values/Format.h"
#include "platform/bridge/LocalBridge.h"

namespace Platform {

namespace {

std::string LastLinesOfLog() {
  const auto entries = Engine::Log::Current().Entries();
  std::string lines;
  // `last` must not be asked for more than there is, hence the minimum: of 50 entries the last 20
  // are taken, of 7 all 7, and of none an empty text comes out.
  for (const Engine::LogEntry& entry : std::span(entries).last(std::min<std::size_t>(entries.size(), 20))) {
    lines += "  " + entry.text + "\n";
  }
  return lines;
}

}  // namespace

const WatchdogKit::Callbacks* WatchdogKit::ANRCallbacks() {
  // Static, so the returned pointer stays valid after the call.
  static constexpr Callbacks callbacks{LastLinesOfLog};
  return &callbacks;
}

void WatchdogKit::InitANR(const Callbacks* callbacks) {
  LocalWatchdogKit::Load(*callbacks);
}

void LocalWatchdogKit::Load(const WatchdogKit::Callbacks& callbacks) {
  const Engine::Ref kit = Engine::MakeKept<LocalWatchdogKit>("Watchdog");
  kit->_callbacks = callbacks;

  const auto answer = [kit](const char* operation, void (LocalWatchdogKit::*method)(const BridgeValues&)) {
    LocalBridge::Instance().SetReaction(WatchdogKit::JavaClassName, operation,
                                        [kit, method](const BridgeValues& arguments) {
                                          ((*kit).*method)(arguments);
                                          return BridgeValue();
                                        });
  };
  answer("InvokeProxyCB", &LocalWatchdogKit::SetListener);
  answer("initAnr", &LocalWatchdogKit::Configure);
  answer("enable", &LocalWatchdogKit::Enable);
  answer("exit", &LocalWatchdogKit::Exit);
  answer("createANR", &LocalWatchdogKit::Provoke);
}

// Passed over are the time-out of a suspended game (2), since its watchdog stands still with it, the depth of
// the call stack (5), since the report holds none, and what only the phone's kit knows (4, 7, 8 and 10).
void LocalWatchdogKit::Configure(const BridgeValues& arguments) {
  // Destroying the watchdog joins its thread, so nothing reads the fields while they change below.
  _watchdog.reset();
  // Argument 6 counts the hangs told of beyond the first: 0 gives 1, 3 gives 4, and anything above
  // 1000 gives 1001.
  _settings = {.timeout = arguments.at(0).As<float>(),
               .pausedTimeout = arguments.at(1).As<float>(),
               .checkInterval = arguments.at(3).As<float>(),
               .mostHangs = 1 + std::clamp(arguments.at(6).As<int>(), 0, 1000)};
  _reportPath = arguments.at(9).As<std::string>();
}

void LocalWatchdogKit::Enable(const BridgeValues& arguments) {
  _watchdog.reset();
  if (arguments.at(0).As<int>() == 0) return;
  _watchdog.emplace(_settings, std::bind_front(&LocalWatchdogKit::Report, this));
  // The new watchdog starts out as not paused, so it has to be told if the application is paused
  // already.
  _watchdog->SetPaused(Engine::Application::Current().IsPaused());
}

void LocalWatchdogKit::Update() {
  if (_watchdog) _watchdog->Beat();
}

void LocalWatchdogKit::OnApplicationPause(bool paused) {
  if (_watchdog) _watchdog->SetPaused(paused);
}

Engine::Routine LocalWatchdogKit::HangAfter(int seconds) {
  co_await Engine::RealSeconds(seconds);
  // Blocks the routine instead of awaiting, so frames and their beats stop. With a time-out of 5
  // and checks every second it sleeps 8 seconds, which leaves room for the check that still sees
  // the last beat.
  std::this_thread::sleep_for(std::chrono::duration<float>(_settings.timeout + 3 * _settings.checkInterval));
}

void LocalWatchdogKit::Report(std::int64_t frames, double silentSeconds) {
  using Engine::Files;
  // An exception that left the watchdog's thread would end the program, so it is logged here.
  try {
    const std::string earlier = Files::Exists(_reportPath) ? Files::ReadAll(_reportPath) : "";
    Files::WriteAtomically(
        _reportPath, earlier + Engine::Text::Format(Engine::Culture::Invariant(),
                                                    "Not responding for {0:0.##} s after {1} frames.\n{2}\n",
                                                    silentSeconds, frames, _callbacks.lastWords()));
    // Told only after the report is written; if writing throws, the listener hears nothing.
    if (_listener) _listener->onCall("cb", {});
  } catch (const std::exception& error) {
    Engine::Log::Exception(error, "Watchdog");
  }
}

}  // namespace Platform
