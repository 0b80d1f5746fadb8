#pragma once

#include <string>

#include "engine/values/Format.h"

namespace LiveOps {

// A place on the ladder, as a bar shows it.
struct WeeklyStanding {
  int tier = 0;
  int collected = 0, required = 0;  // inside the tier

  float Fill() const {
    return required > 0 ? static_cast<float>(collected) / static_cast<float>(required) : 0;
  }
  std::string Count() const { return Engine::Text::Format("{0}/{1}", collected, required); }
};

}  // namespace LiveOps
