#include "analytics/Analytics.h"

#include "engine/base/Log.h"

namespace Analytics {

void Analytics::SendLevelBlockedEvent() {
  Engine::Log::Info("qz_ruv_level_blocked", "Analytics");
}

}  // namespace Analytics
