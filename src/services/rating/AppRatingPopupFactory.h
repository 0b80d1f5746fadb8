/*
 * Hands the caller ownership of a popup, never null, for the running platform.
 */
#pragma once

#include <memory>

#include "services/rating/IAppRatingPopup.h"

namespace Quillon::Modules::Rating {

class AppRatingPopupFactory {
 public:
  static std::unique_ptr<IAppRatingPopup> CreateImplementation();
};

}  // namespace Quillon::Modules::Rating
