#pragma once

#include <cstdint>

#include "analytics/trackers/FocusedTime.h"
#include "engine/objects/Component.h"

namespace Analytics {
class Manager;
}

namespace Analytics::AutoTrackers {

// Counts launches and time of play, and reports their milestones.
class PlaytimeTracker final : public Engine::Component {
 public:
  void InjectDependencies(Manager& manager) { _manager = &manager; }

  void OnStart() override;
  void Update() override;
  void OnApplicationQuit() override;

 private:
  void ReportLaunch();
  void SetPlayedTime(std::int64_t seconds);

  Manager* _manager = nullptr;
  FocusedTime _time;
};

}  // namespace Analytics::AutoTrackers
