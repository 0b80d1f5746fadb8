#pragma once

#include "engine/base/Describe.h"

namespace Analytics {

// What sent the player to the VIP offer; the names are reported.
enum class VIPOpenSource { Settings = 0, Button = 1, LockedContent = 2 };
BOOST_DESCRIBE_ENUM(VIPOpenSource, Settings, Button, LockedContent)

}  // namespace Analytics
