/*
 * Gives the turn to the normal theme with the lowest stored pick number, and keeps those numbers
 * in the preferences.
 */
#include "liveops/renovation/RenovateEventPicker.h"

#include <algorithm>

#include "engine/storage/Preferences.h"

namespace LiveOps {

using Engine::Preferences;

namespace {

std::string PickKeyOf(const std::string& theme) {
  return "renovate-" + theme;
}

}  // namespace

std::string RenovateEventPickerLowestViewCount::GetEventName(int index, const RenovateEvents& events) {
  if (events.normalEvents.empty()) return {};
  const std::string best = *std::ranges::min_element(events.normalEvents, {}, [](const std::string& theme) {
    return Preferences::GetInt(PickKeyOf(theme));
  });
  // One is added so that pick 0 differs from a theme that has no number yet.
  Preferences::SetInt(PickKeyOf(best), index + 1);
  return best;
}

// Before there were numbers, all themes but the last one took turns.
void RenovateEventPickerLowestViewCount::Migrate(int oldVersion, int currentEventIndex,
                                                 const RenovateEvents& events) {
  // With four themes and index 5, three took turns: picks 2, 3 and 4 give themes 2, 0 and 1 the
  // numbers 3, 4 and 5.
  const int takingTurns = static_cast<int>(events.normalEvents.size()) - 1;
  if (oldVersion == Version() || takingTurns < 1) return;
  for (int pick = std::max(0, currentEventIndex - takingTurns); pick < currentEventIndex; ++pick)
    Preferences::SetInt(PickKeyOf(events.normalEvents[static_cast<std::size_t>(pick % takingTurns)]),
                        pick + 1);
}

}  // namespace LiveOps
