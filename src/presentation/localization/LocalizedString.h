#pragma once

#include <string>

#include "engine/base/Describe.h"

namespace Brisoka::Localization::Components {

// A key in a designer record that reads as its text.
struct LocalizedString {
  std::string localizationKey;

  operator std::string() const;
};
BOOST_DESCRIBE_STRUCT(LocalizedString, (), (localizationKey))

}  // namespace Brisoka::Localization::Components
