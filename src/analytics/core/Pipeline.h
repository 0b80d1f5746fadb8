#pragma once

#include <memory>

#include "analytics/core/AnalyticsNames.h"
#include "analytics/core/Manager.h"
#include "engine/base/Callback.h"

namespace Analytics {

class OstrelAnalytics;

struct CacheableEventData {
  std::string Group, EventId;
  ProviderTypes SelectedProviders = ProviderTypes::Firebase;
  bool IsSampled = false;
  ::Analytics::Parameters Parameters;
};

// What the facade holds for a run. Only its own source files include this.
struct Pipeline {
  static Pipeline& Current();

  std::vector<CacheableEventData> CachedEvents;  // until there is a manager
  std::unique_ptr<Manager> manager;
  std::shared_ptr<OstrelAnalytics> ostrelAnalytics;

  AppScreen screen = AppScreen::Game;
  GameMode mode = GameMode::Default;
  Engine::CallbackList<AppScreen> onShowScreen;
  Engine::CallbackList<GameEvent> onGame;
  Engine::CallbackList<> onDispose;
};

}  // namespace Analytics
