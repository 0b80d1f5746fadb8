#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/base/Describe.h"

namespace Modals {

// Keys or final texts: that depends on who tells.
struct AlertFields {
  std::string title, body, buttonText;
};
BOOST_DESCRIBE_STRUCT(AlertFields, (), (title, body, buttonText))

class IAlertProvider {
 public:
  virtual ~IAlertProvider() = default;
  virtual void Alert(const AlertFields& alertFields, Engine::Callback<> onUserClosed) = 0;
};

}  // namespace Modals
