#pragma once

#include "platform/EventParameter.h"

namespace Quillon {

using Parameter = Platform::EventParameter;

}  // namespace Quillon
