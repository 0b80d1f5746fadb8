/*
 * The stages of a module's start-up, in an order that matters: values above Initializing count as
 * finished.
 */
#pragma once

#include "engine/base/Describe.h"

namespace Quillon {

enum class ModuleStatus {
  WaitingInitialization = 0,
  Initializing = 1,
  Ready = 2,
  Error = 3,
  Warning = 4,
  Disabled = 5,
};
BOOST_DESCRIBE_ENUM(ModuleStatus, WaitingInitialization, Initializing, Ready, Error, Warning, Disabled)

}  // namespace Quillon
