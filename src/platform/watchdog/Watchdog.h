#pragma once

#include <atomic>
#include <condition_variable>
#include <cstdint>
#include <functional>
#include <mutex>
#include <thread>

namespace Platform {

// A thread that notices when another one's heartbeat stops. It watches from its making to its end.
class Watchdog {
 public:
  // Seconds of real time; a time-out of 0 never runs out.
  struct Settings {
    float timeout = 5, pausedTimeout = 0, checkInterval = 1;
    int mostHangs = 1;  // it tells of so many
  };
  // Called on the watchdog's thread, once for each hang.
  using OnHang = std::function<void(std::int64_t beats, double silentSeconds)>;

  Watchdog(Settings settings, OnHang onHang);
  ~Watchdog();

  void Beat() { _beats.fetch_add(1, std::memory_order_relaxed); }
  void SetPaused(bool paused);

 private:
  void Watch();
  bool Sleep(double seconds);  // false: it is time to end

  const Settings _settings;
  const OnHang _onHang;
  std::atomic<std::int64_t> _beats{0};
  std::atomic<bool> _paused{false};
  std::mutex _mutex;
  std::condition_variable _wake;
  bool _ending = false;
  std::thread _thread{&Watchdog::Watch, this};  // last: it uses the others at once
};

}  // namespace Platform
