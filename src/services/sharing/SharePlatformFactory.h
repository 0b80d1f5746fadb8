/*
 * Makes the platform's way to share, which the caller then owns.
 */
#pragma once

#include <memory>

#include "services/sharing/ISharePlatform.h"

namespace Quillon::Modules::Sharing {

class SharePlatformFactory {
 public:
  static std::unique_ptr<ISharePlatform> Create();
};

}  // namespace Quillon::Modules::Sharing
