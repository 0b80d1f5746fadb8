#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/debug/IDebugMenuController.h"
#include "engine/base/Describe.h"
#include "engine/flow/Task.h"

namespace Quillon {

// Whether this is a tester's device: it then gets the debug menu, verbose logs and fresh remote values.
class TestDevice final : public QuillonCore::DebugSystem::IDebugMenuController {
 public:
  static constexpr const char* DebugDeviceKey = "qn-debug";
  static constexpr const char* DebugMenuConfigKey = "DebugMenuConfig";
  static constexpr const char* DebugDisabledKey = "DEBUG_DISABLED";  // 1: switched off from the next start on
  static constexpr const char* TestDeviceUserProperty = "debug_device";

  // The remote record under DebugMenuConfigKey.
  struct Data {
    std::vector<std::string> EnabledDebugDeviceIds;  // ids of installations
  };

  static TestDevice& Instance();
  // Start-up step: code loaded.
  static void Initialize();

  bool IsEnabled() override { return IsTestDevice(); }
  void OnMenuOpenAttempt() override {}
  void SetId(const std::string& id);  // the installation id, once it is known

  TestDevice();  // through Instance

 private:
  bool IsTestDevice();
  bool CheckDevice();
  bool IsTestAppInstalled();
  bool IsIdPresentInRemoteConfig(const std::string& id) const;
  Engine::Task<void> UpdateConfigAsync();
  void UpdateTestDeviceStatus();
  void NotifyOtherSystems();

  Data _data;
  std::string _firebaseId;
  bool _isDebugByBuildSettings = false, _isDebugDisabledByUser = false;
  bool _failureReported = false;
  std::optional<bool> _isTestAppInstalled, _isTestDevice;
};
BOOST_DESCRIBE_STRUCT(TestDevice::Data, (), (EnabledDebugDeviceIds))

}  // namespace Quillon
