#pragma once

#include <string>

#include "engine/base/Callback.h"

namespace Ads {

// What the game holds of one kind of advertisement. It stays for the run, whatever becomes of the units.
class IAdWrapper {
 public:
  virtual ~IAdWrapper() = default;

  Engine::CallbackList<> OnAdShown, OnAdHidden;

  virtual std::string AdUnitId() const = 0;
  virtual std::string AmazonAdUnitId() const = 0;
  virtual bool IsAvailable() const = 0;
};

}  // namespace Ads
