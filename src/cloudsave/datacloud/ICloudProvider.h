#pragma once

#include "framework/IDataCloud.h"
#include "framework/ModuleStatus.h"

namespace Quillon::DataCloudSystem {

// Where the data cloud's texts go.
class ICloudProvider {
 public:
  virtual ~ICloudProvider() = default;

  Engine::CallbackList<const std::vector<std::string>&> DataUpdated;  // ids
  Engine::CallbackList<AccountStatus> AccountChanged;

  virtual void Initialize() = 0;
  virtual void TryToSignIn(bool availableUi) = 0;
  virtual ModuleStatus GetModuleStatus() const = 0;
  virtual AccountStatus GetAccountStatus() const = 0;
  virtual bool IsAvailable() const = 0;
  virtual void Synchronize() = 0;
  virtual void SetData(const std::string& key, const std::string& data) = 0;
  virtual std::optional<std::string> GetData(const std::string& key) const = 0;  // throws when it is damaged
  virtual void RemoveData(const std::string& key) = 0;
  virtual std::vector<std::string> GetAllIds() const = 0;
};

// One on this device needs no account and is always there.
class OnDeviceCloudProvider : public ICloudProvider {
 public:
  void TryToSignIn(bool) final {}
  ModuleStatus GetModuleStatus() const final { return ModuleStatus::Ready; }
  AccountStatus GetAccountStatus() const final { return AccountStatus::LoggedIn; }
  bool IsAvailable() const final { return true; }
  void Synchronize() final {}
};

}  // namespace Quillon::DataCloudSystem
