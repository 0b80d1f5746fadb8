#pragma once

#include "engine/base/EnumName.h"

namespace Quillon {

class AttributesHelper {
 public:
  // As the value is written in records.
  template <class Enum>
  static std::string GetName(Enum value) {
    return Engine::EnumName(value);
  }
};

}  // namespace Quillon
