#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Callback.h"

namespace Quillon {

enum class AccountStatus {
  Unknown = 0,
  LoggedIn = 1,
  LoggedOut = 2,
  LoggedInAnotherAccount = 3,
  LoggedOutFromCurrentAccount = 4,
};

// Small texts that follow the player from device to device.
class IDataCloud {
 public:
  virtual ~IDataCloud() = default;

  Engine::CallbackList<const std::vector<std::string>&> DataUpdated;  // ids of which newer texts arrived
  Engine::CallbackList<AccountStatus> AccountStatusChanged;

  virtual bool IsCloudAvailable() const = 0;
  virtual void SaveString(const std::string& id, const std::string& data) = 0;
  virtual std::optional<std::string> LoadString(const std::string& id) const = 0;  // the newest known
  virtual void DeleteData(const std::string& id) = 0;
  virtual void Sync() = 0;
  virtual std::vector<std::string> GetAllIds() const = 0;
};

}  // namespace Quillon
