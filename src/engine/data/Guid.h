#pragma once

#include <string>

namespace Engine {

// A random identifier in the form 8-4-4-4-12. It comes from the system, not from the run's random source: no
// seed makes two alike.
std::string NewGuid();

}  // namespace Engine
