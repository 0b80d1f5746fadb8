#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/base/Describe.h"

namespace Ads {

enum class AttStatus { Disabled = 0, Accepted = 1, Declined = 2 };
BOOST_DESCRIBE_ENUM(AttStatus, Disabled, Accepted, Declined)

// The answer to the system's question whether the app may track. Android never asks it.
class IAttManager {
 public:
  virtual ~IAttManager() = default;

  Engine::CallbackList<> OnAttShown;
  Engine::CallbackList<AttStatus> OnAttStatusChanged;

  virtual AttStatus CurrentAttStatus() const = 0;
  virtual std::string ProviderVersion() const = 0;
  virtual bool IsAttAnswered() const = 0;
  virtual void TryShowPopup() = 0;
};

}  // namespace Ads
