#pragma once

#include "engine/flow/Task.h"
#include "engine/flow/Waits.h"

namespace Analytics {

// Looks every `seconds` until a service says that it is ready.
template <class Service>
Engine::Task<void> UntilReady(const Service& service, double seconds = 0.05) {
  while (!service.IsReady())
    co_await Engine::RealSeconds(seconds);
}

}  // namespace Analytics
