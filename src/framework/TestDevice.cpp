/*
 * Decides whether the device counts as a tester's and passes the answer on. Three sources can say
 * yes: the installed companion app, an installation id listed in the remote record, and a
 * development build; the user's switch overrules them. The constructor evaluates once, and a new
 * id or new remote data evaluates again through UpdateTestDeviceStatus, which tells the bus,
 * analytics and the log.
 */
#include "framework/TestDevice.h"

#include <algorithm>

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "core/bus/MediatorLocatorDebugger.h"
#include "engine/base/Application.h"
#include "engine/base/Run.h"
#include "engine/storage/Preferences.h"
#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/RemoteConfig.h"
#include "framework/apps/DeviceApps.h"
#include "framework/firebase/Firebase.h"

namespace Quillon {

using QuillonCore::MediatorLocator;

TestDevice& TestDevice::Instance() {
  static Engine::RunLocal<TestDevice> instance;
  return *instance;
}

void TestDevice::Initialize() {
  Instance();
}

TestDevice::TestDevice()
    : _firebaseId(Firebase::Installations().Id()),
      _isDebugByBuildSettings(Engine::Application::Current().isDevelopmentBuild),
      _isDebugDisabledByUser(Engine::Preferences::GetInt(DebugDisabledKey) == 1) {
  // No remote record has been read yet, so _data is empty here and only the app or the build can
  // say yes.
  UpdateTestDeviceStatus();
  RemoteConfig::Instance().Follow({this, &TestDevice::UpdateConfigAsync});
  Firebase::Installations().OnIdReady.Add(this, &TestDevice::SetId);
  NotifyOtherSystems();
}

void TestDevice::SetId(const std::string& id) {
  _firebaseId = id;
  UpdateTestDeviceStatus();
}

bool TestDevice::IsTestDevice() {
  const bool status = CheckDevice();
  // An empty optional differs from either bool, so the first check raises OnStatusChanged even
  // when the answer is false.
  if (_isTestDevice != status) {
    _isTestDevice = status;
    OnStatusChanged(status);
  }
  return status;
}

// A check that fails answers no; it is asked for often and reported once.
bool TestDevice::CheckDevice() {
  if (_isDebugDisabledByUser) return false;
  try {
    return IsTestAppInstalled() || IsIdPresentInRemoteConfig(_firebaseId) || _isDebugByBuildSettings;
  } catch (const std::exception&) {
    if (!std::exchange(_failureReported, true)) {
      Firebase::Crashlytics().LogExceptionAsync(
          std::make_exception_ptr(HandledException(std::current_exception(), "")));
    }
    return false;
  }
}

bool TestDevice::IsTestAppInstalled() {
  // Kept as long as this object lives; when the query throws, the optional stays empty and the
  // next check asks again.
  if (!_isTestAppInstalled) _isTestAppInstalled = DeviceApps::IsInstalled(DeviceApps::TestAppId());
  return *_isTestAppInstalled;
}

bool TestDevice::IsIdPresentInRemoteConfig(const std::string& id) const {
  const auto& ids = _data.EnabledDebugDeviceIds;
  // An id that isn't known yet is empty and must not match an empty entry in the list.
  return !id.empty() && std::find(ids.begin(), ids.end(), id) != ids.end();
}

Engine::Task<void> TestDevice::UpdateConfigAsync() {
  auto data = co_await DeserializedRemoteConfigExtensions::DeserializeAsync<Data>(RemoteConfig::Instance(),
                                                                                  DebugMenuConfigKey, "DBG");
  // Without a record the list becomes empty, so ids from an earlier one stop counting.
  _data = data.value_or(Data());
  UpdateTestDeviceStatus();
}

void TestDevice::UpdateTestDeviceStatus() {
  const std::string status = IsTestDevice() ? "True" : "False";
  // The gate may come before the start-up has made the core bus.
  MediatorLocator::ResolveOrRegister<QuillonCore::ICoreEvent>(false).Raise(
      QuillonCore::CustomKey{DebugDeviceKey, status});
  Firebase::Analytics().SetUserPropertyAsync(TestDeviceUserProperty, status);
  Debug::Log("DebugMenuRemoteConfig. LocalDevice Debug Status: " + status);
}

void TestDevice::NotifyOtherSystems() {
  QuillonCore::MediatorLocatorDebugger::SetupMediatorTrackers();
}

}  // namespace Quillon
