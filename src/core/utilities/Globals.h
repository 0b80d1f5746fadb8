#pragma once

#include <string>

#include "engine/base/Random.h"
#include "engine/base/Run.h"

namespace QuillonCore::Utilities {

// Shared objects of the main thread.
class Globals {
 public:
  using Random = Engine::Random;

  // A text to build in; whoever takes it clears it first.
  static std::string& StrBuilder() {
    static Engine::RunLocal<std::string> builder;
    return *builder;
  }
};

}  // namespace QuillonCore::Utilities
