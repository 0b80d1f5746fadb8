#pragma once

#include <exception>
#include <string>

#include "engine/base/Log.h"
#include "framework/Debug.h"

namespace Ads {

// A listener that fails is logged, and the advertisement goes its way.
template <class Listener, class... Args>
void GuardedCall(const std::string& kind, const std::string& name, const Listener& listener,
                 const Args&... args) {
  try {
    listener(args...);
  } catch (const std::exception& error) {
    Quillon::Debug::LogError("Error invoking `" + name + "` of " + kind + " ad: " + error.what());
  }
}

}  // namespace Ads
