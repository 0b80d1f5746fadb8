#include "platform/watchdog/Watchdog.h"

#include <algorithm>
#include <chrono>
#include <utility>

namespace Platform {

Watchdog::Watchdog(Settings settings, OnHang onHang) : _settings(settings), _onHang(std::move(onHang)) {}

Watchdog::~Watchdog() {
  {
    std::lock_guard lock(_mutex);
    _ending = true;
  }
  _wake.notify_one();
  _thread.join();
}

void Watchdog::SetPaused(bool paused) {
  Beat();  // the time away must not count against the first frame after it
  _paused = paused;
}

bool Watchdog::Sleep(double seconds) {
  std::unique_lock lock(_mutex);
  return !_wake.wait_for(lock, std::chrono::duration<double>(seconds), [this] { return _ending; });
}

// Silence is counted in checks, not by the clock: a process that was stopped as a whole has not hung.
void Watchdog::Watch() {
  const double interval = std::clamp<double>(_settings.checkInterval, 0.01, 3600);
  std::int64_t seen = 0;
  double silence = 0;
  bool told = false;
  for (int hangs = 0; hangs < _settings.mostHangs && Sleep(interval);) {
    const float timeout = _paused ? _settings.pausedTimeout : _settings.timeout;
    if (const std::int64_t beats = _beats; std::exchange(seen, beats) != beats) {
      silence = 0;
      told = false;
      continue;
    }
    silence += interval;
    if (timeout <= 0 || silence < timeout || std::exchange(told, true)) continue;
    ++hangs;
    _onHang(seen, silence);
  }
}

}  // namespace Platform
