#pragma once

#include <string>

#include "engine/base/Describe.h"

namespace Quillon {

// A key in a record of the framework that reads as its text.
struct LocalizationString {
  std::string LocalizationId;

  operator std::string() const;
};
BOOST_DESCRIBE_STRUCT(LocalizationString, (), (LocalizationId))

}  // namespace Quillon
