#pragma once

#include "engine/base/Callback.h"

namespace Quillon {

// What the footer's height depends on. The ads module registers itself with ServiceLocator<IFooterAds>.
class IFooterAds {
 public:
  virtual ~IFooterAds() = default;
  virtual bool HasFooter() const = 0;        // its ad object is there
  virtual bool IsFooterAllowed() const = 0;  // by the present permissions
  virtual Engine::CallbackList<>& OnFooterAdsReinitialized() = 0;
};

}  // namespace Quillon
