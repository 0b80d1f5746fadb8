#pragma once

#include <optional>

#include "engine/objects/Component.h"
#include "platform/bridge/BridgeValue.h"
#include "platform/watchdog/Watchdog.h"
#include "platform/watchdog/WatchdogKit.h"

namespace Platform {

// The stand-in, and a true watchdog: every frame is a heartbeat, and each hang is added to the report file.
class LocalWatchdogKit final : public Engine::Component {
 public:
  // Makes the kit and lets the bridge answer for its class.
  static void Load(const WatchdogKit::Callbacks& callbacks);

  void Update() override;
  void OnApplicationPause(bool paused) override;
  void OnApplicationQuit() override { _watchdog.reset(); }
  void OnDestroy() override { _watchdog.reset(); }

 private:
  void SetListener(const BridgeValues& arguments) { _listener = arguments.at(0).As<BridgeValue::Listener>(); }
  void Configure(const BridgeValues& arguments);
  void Enable(const BridgeValues& arguments);  // mode 0 watches nothing
  void Exit(const BridgeValues&) { _watchdog.reset(); }
  void Provoke(const BridgeValues& arguments) { StartRoutine(HangAfter(arguments.at(0).As<int>())); }

  Engine::Routine HangAfter(int seconds);
  void Report(std::int64_t frames, double silentSeconds);

  // Read by the watchdog's thread, so they change only while there is none.
  WatchdogKit::Callbacks _callbacks{};
  BridgeValue::Listener _listener;
  Watchdog::Settings _settings;
  std::string _reportPath;

  std::optional<Watchdog> _watchdog;
};

}  // namespace Platform
