#include "framework/TestDevice.h"

#include "engine/base/Application.h"
#include "engine/base/Run.h"
#include "engine/storage/Preferences.h"

namespace Quillon {

TestDevice& TestDevice::Instance() {
  static Engine::RunLocal<TestDevice> instance;
  return *instance;
}

TestDevice::TestDevice()
    : _isDebugByBuildSettings(Engine::Application::Current().isDevelopmentBuild),
      _isDebugDisabledByUser(Engine::Preferences::GetInt("DEBUG_DISABLED") == 1) {}

bool TestDevice::IsTestDevice() {
  return _isDebugByBuildSettings && !_isDebugDisabledByUser;
}

}  // namespace Quillon
