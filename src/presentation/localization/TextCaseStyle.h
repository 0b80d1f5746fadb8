/*
 * Lists the case styles of texts; a new one must also join the describe macro.
 */
#pragma once

#include "engine/base/Describe.h"

namespace Enums {

enum class TextCaseStyle {
  None = 0,
  LowerCase = 1,
  UpperCase = 2,
  SmallCaps = 3,
  CamelCase = 4,
  CapitalFirst = 5
};
BOOST_DESCRIBE_ENUM(TextCaseStyle, None, LowerCase, UpperCase, SmallCaps, CamelCase, CapitalFirst)

}  // namespace Enums
