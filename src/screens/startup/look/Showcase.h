#pragma once

#include <functional>
#include <string>

namespace Screens::Look {

// A scene of the gallery that is the real game, started for an invented player and left at one of its views:
// ./play --scene Gallery/NAME. Nothing of it is saved.
struct Showcase {
  std::string name;   // below Gallery/
  std::string date;   // "2026-03-04T12:00"; --date chooses another, and the device's where both are empty
  std::string event;  // the only one in the game; empty for none
  std::function<int()> level;           // at which the view can be had, or the profile's gallery.level
  std::function<void()> whileStarting;  // each frame; may be absent
  std::function<void()> open;           // at home
};

void AddShowcase(Showcase showcase);
// Of a page of the footer, without events.
void AddPageShowcase(const std::string& name, std::function<void()> open);

}  // namespace Screens::Look
