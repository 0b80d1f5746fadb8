#pragma once

#include "engine/base/Describe.h"

namespace Platform {

enum class ForcedCrashCategory { AccessViolation, FatalError, Abort, PureVirtualFunction, MonoAbort };
BOOST_DESCRIBE_ENUM(ForcedCrashCategory, AccessViolation, FatalError, Abort, PureVirtualFunction, MonoAbort)

// Ends the process as such a fault would, so that testers can see its report arrive.
[[noreturn]] void ForceCrash(ForcedCrashCategory category);

}  // namespace Platform
