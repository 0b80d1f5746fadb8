#pragma once

#include <algorithm>

#include "engine/base/Log.h"

namespace Quillon {

// One message as the console keeps it.
struct ConsoleLine {
  enum Kind { Info, Warning, Error, KindCount };

  Engine::LogEntry entry;
  bool isExpanded = false;

  Kind GetKind() const { return std::min(Kind(entry.level), Error); }
  // What is copied and mailed, and by which it is suppressed.
  std::string Text() const { return entry.text + "\n" + entry.stack; }
};

}  // namespace Quillon
