#pragma once

#include "analytics/core/AnalyticsNames.h"
#include "engine/objects/Component.h"

namespace Analytics {

class Manager;

// Reports each trip to the background, and the screen that the player left from.
class AppFocusTracker final : public Engine::Component {
 public:
  void InjectDependencies(Manager& manager) { _manager = &manager; }

  void OnStart() override;
  void OnApplicationPause(bool paused) override;

 private:
  std::string ScreenName() const;

  Manager* _manager = nullptr;
  GameEvent _gameEvent = GameEvent::Start;
  bool _isInterstitialScreen = false;
};

}  // namespace Analytics
