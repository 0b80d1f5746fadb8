/*
 * Keeps the waiting pop-ups sorted by priority and, on each DistractUser, offers them in turn
 * until one is shown. That one leaves the queue; those that declined stay for the next time.
 */
#include "framework/UserDistractionsHandler.h"

#include "engine/values/Format.h"

namespace Quillon {

void UserDistractionsHandler::EnqueueDistraction(Distraction action, int priority) {
  auto free = static_cast<std::uint32_t>(priority);
  // With 5 and 6 taken, a new 5 lands on 7 and is asked before both.
  while (_distractions.contains(free))
    ++free;
  _distractions.emplace(free, std::move(action));
}

void UserDistractionsHandler::DequeueDistraction(const Distraction& action) {
  std::erase_if(_distractions, [&](const auto& entry) { return entry.second == action; });
}

void UserDistractionsHandler::DistractUser() {
  std::erase_if(_distractions, [](const auto& entry) { return entry.second && !entry.second.Lives(); });
  const auto asked = _distractions;  // the actions may queue and remove others
  for (const auto& [priority, action] : asked) {
    if (!action || !action.TryShow()) continue;
    auto entry = _distractions.find(priority);
    // While it ran, the action may have removed itself or let another take its number, so the
    // entry is compared before it is erased.
    if (entry != _distractions.end() && entry->second == action) _distractions.erase(entry);
    return;
  }
}

std::string UserDistractionsHandler::LogOfDistractions() const {
  std::string text;
  for (const auto& [priority, action] : _distractions) {
    text += Engine::Text::Format("Priority: {0} Name: {1}\n", priority, action.Name());
  }
  return text;
}

}  // namespace Quillon
