#pragma once

#include "engine/base/Device.h"

namespace Platform {

// What stand-ins show speaks the system's language, as the dialogs of a real one do.
inline bool SpeaksGerman() {
  return Engine::Device::Current().language == "de";
}
inline const char* Say(const char* english, const char* german) {
  return SpeaksGerman() ? german : english;
}

}  // namespace Platform
