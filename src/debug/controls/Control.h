#pragma once

#include <functional>
#include <string>

#include "engine/base/Time.h"
#include "engine/objects/Component.h"

namespace QuillonCore::DebugSystem::inline Controls {

using TextSource = std::function<std::string()>;

// Base of the rows of a debug page. Rows are set up before they wake: their page may still be hidden.
class Control : public Engine::Component {
 protected:
  // For a live value; the first refresh is due in the first frame in which the row is seen.
  void RefreshEvery(float seconds) { WaitTime = Timer = seconds; }
  // Asked once a frame.
  bool IsRefreshDue() {
    Timer += Engine::Time::UnscaledDelta();
    if (Timer <= WaitTime) return false;
    Timer = 0;
    return true;
  }

 private:
  float WaitTime = 0, Timer = 0;  // seconds of real time
};

}  // namespace QuillonCore::DebugSystem::inline Controls
