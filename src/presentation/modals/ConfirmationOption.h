#pragma once

#include "engine/base/Describe.h"

namespace Modals {

enum class ConfirmationOption {
  Accept = 1,
  OK = 2,
  Yes = 4,
  Continue = 8,
  Decline = 16,
  No = 32,
  Close = 64,
  Cancel = 4096,  // closed without choosing
  None = 8192,    // no default option
};
BOOST_DESCRIBE_ENUM(ConfirmationOption, Accept, OK, Yes, Continue, Decline, No, Close, Cancel, None)

}  // namespace Modals
