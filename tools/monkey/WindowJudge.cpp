/*
 * Resizes the window of the running game and reports buttons that are reached at the phone's size
 * but not at a wide one. Look compares only when the reachable paths form a set not met before,
 * since each comparison plays frames. Those frames may change the screen, so Look then collects
 * its targets anew.
 */
#include "WindowJudge.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

#include "engine/draw/Screen.h"

using namespace Engine;

namespace {

constexpr Vector2 Phone{540, 960}, Wide[] = {{1366, 768}, {1920, 1080}, {2560, 1080}};
constexpr int Patience = 20;  // frames for what moves to its new place

using Paths = std::vector<std::string>;

Paths Common(const Paths& some, const Paths& others) {
  Paths common;
  std::ranges::set_intersection(some, others, std::back_inserter(common));
  return common;
}

// Counts duplicates: a path held twice in `all` and once in `some` remains once.
Paths Without(const Paths& all, const Paths& some) {
  Paths rest;
  std::ranges::set_difference(all, some, std::back_inserter(rest));
  return rest;
}

Paths PathsOf(const std::vector<Sight::Target>& targets) {
  Paths paths;
  for (const Sight::Target& target : targets) {
    if (!target.isInList) paths.push_back(target.path);
  }
  // The set operations above need sorted input, and sorting makes equal screens equal keys in
  // _compared.
  std::ranges::sort(paths);
  return paths;
}

}  // namespace

std::vector<Sight::Target> WindowJudge::Look() {
  auto targets = Sight::Pressables();
  for (const Sight::Target& target : targets)
    _reached.insert(target.path);
  // Before the start nothing is inserted, so a set seen that early is still compared later.
  if (!Sight::GameHasStarted() || !_compared.insert(PathsOf(targets)).second) return targets;
  Compare();
  return Sight::Pressables();
}

bool WindowJudge::HasSeen(const std::string& panel) const {
  // If any path has this prefix, the first one not below it does. The slash keeps "Shop" from
  // matching "Shopping/Buy".
  const auto first = _reached.lower_bound(panel + "/");
  return first != _reached.end() && first->starts_with(panel + "/");
}

void WindowJudge::Compare() {
  const Vector2 window = Screen::Size();
  Paths expected = ReachedIn(Phone, 1);
  for (const Vector2 wide : Wide) {
    Paths missing = Without(expected, ReachedIn(wide, 1));
    for (int look = 0; look < 2 && !missing.empty(); ++look) {  // something may just have come or gone
      // Narrows what is expected to what the phone still shows, for the remaining wide windows
      // too.
      expected = Common(expected, ReachedIn(Phone, Patience));
      missing = Without(expected, ReachedIn(wide, Patience));
    }
    // Each path is reported once over all windows: one missing at 1366 is not named again at 1920.
    std::erase_if(missing, [&](const auto& path) { return !_missed.insert(path).second; });
    if (!missing.empty())
      _referee.Report(_game, fmt::format("out of reach at {} x {}: {}", wide.x, wide.y, missing));
  }
  ReachedIn(window, 1);
}

WindowJudge::Paths WindowJudge::ReachedIn(Vector2 window, int frames) {
  Screen::Resize(int(window.x), int(window.y));
  for (int i = 0; i < frames; ++i)
    _game.Frame(0.05);
  return PathsOf(Sight::Pressables());
}
