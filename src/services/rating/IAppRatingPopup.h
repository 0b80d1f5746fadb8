#pragma once

#include "engine/base/Callback.h"

namespace Quillon::Modules::Rating {

// The platform's own way to ask for a rating.
class IAppRatingPopup {
 public:
  virtual ~IAppRatingPopup() = default;
  virtual void ShowRatingPopup() = 0;
};

// For one that tells what the player has answered.
class IAppRatingCustomPopup {
 public:
  virtual ~IAppRatingCustomPopup() = default;
  Engine::CallbackList<> OnRated, OnNeverRemind, OnRemindMeLater;
};

}  // namespace Quillon::Modules::Rating
