#include "analytics/events/Progress.h"

namespace Analytics {

// LATER(flow): ask DataManager::Get() when there is one.
int Progress::GlobalLevelIndex() {
  return 0;
}

int Progress::LevelIndexInProgression() {
  return 0;
}

std::string Progress::ProgressionId() {
  return "base";
}

}  // namespace Analytics
