/*
 * Limits how many lives the bank holds, as a described record.
 */
#pragma once

#include "engine/base/Describe.h"

namespace Screens {

struct LivesBankProperties {
  int maxLivesHeld = 10;
};
BOOST_DESCRIBE_STRUCT(LivesBankProperties, (), (maxLivesHeld))

}  // namespace Screens
