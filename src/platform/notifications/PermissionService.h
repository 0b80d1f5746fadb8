#pragma once

#include <string>

#include "engine/base/Callback.h"

namespace Platform {

// What the player must allow in a dialog of the system.
class PermissionService {
 public:
  enum class Reply { Granted, Denied, DeniedAndDontAskAgain };  // the last also for a dismissed dialog

  static PermissionService& Current();

  virtual ~PermissionService() = default;
  virtual bool IsGranted(const std::string& permission) const = 0;
  virtual void Request(const std::string& permission, Engine::Callback<Reply> onReply) = 0;
  // Whoever plays next is asked anew.
  virtual void Forget(const std::string& permission) = 0;
};

}  // namespace Platform
