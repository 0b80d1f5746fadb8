/*
 * Brings up the attribution service and passes events and ad revenue on to it. Init connects the
 * receiver, starts the service now or once the terms are accepted, and sets off the task that
 * follows the remote record. Both sending methods run their parameters through the validator
 * first. The only state is the switch for ad revenue, which ApplyRemoteConfig rewrites.
 */
#include "analytics/attribution/AppsFlyerManager.h"

#include "ads/consent/ConsentManager.h"
#include "analytics/attribution/AppsFlyerCallbackReceiver.h"
#include "analytics/attribution/AppsFlyerDataValidator.h"
#include "engine/base/Device.h"
#include "engine/base/Run.h"
#include "engine/objects/SceneObject.h"
#include "framework/AppDeclinationManager.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/RemoteConfig.h"
#include "framework/TestDevice.h"
#include "framework/native/Native.h"
#include "platform/attribution/AttributionService.h"

namespace Analytics {

using Platform::AttributionService;

IAppsFlyerManager& AppsFlyerManager::Instance() {
  static Engine::RunLocal<AppsFlyerManager> instance;
  return *instance;
}

void AppsFlyerManager::Init() {
  const auto* app = Quillon::AppDeclinationManager::AppDeclination();
  // Comes first, so a missing record leaves no scene object and no half-prepared service behind.
  if (!app) throw Engine::InvalidOperationError("The record of this app is missing.");
  // The receiver is made before the service is initialized and started, so a listener is in place
  // for the first answer.
  auto& receiver = Engine::SceneObject::Make("AppsFlyerManager").Add<AppsFlyerCallbackReceiver>();
  AttributionService& service = AttributionService::Current();
  // The Apple id is passed on iOS only; other platforms get an empty text.
  service.Initialize(app->AppsFlyerTracker, Quillon::Native::IsIos() ? app->AppleId : "", receiver);
  service.EnableTcfDataCollection(true);
  if (auto& consent = Ads::ConsentManager::Instance(); consent.AreTermsAccepted()) {
    StartService();
  } else {
    // StartService is static, so it can be added as a plain function without an object to keep
    // alive.
    consent.OnTermsAccepted.Add(StartService);
  }
  Instance().InitAsync().Detach();
}

void AppsFlyerManager::StartService() {
  AttributionService& service = AttributionService::Current();
  // Set before Start, so the service already has the id when it begins.
  service.SetCustomerUserId(Engine::Device::Current().uniqueIdentifier);
  service.Start();
  service.SetDebug(Quillon::TestDevice::Instance().IsEnabled());
}

Engine::Task<void> AppsFlyerManager::InitAsync() {
  Quillon::RemoteConfig& remoteConfig = Quillon::RemoteConfig::Instance();
  // The follower is added only once the remote settings are ready; until then the switch keeps its
  // default.
  co_await remoteConfig.IsReadyAsync();
  remoteConfig.Follow({this, &AppsFlyerManager::ApplyRemoteConfig});
}

void AppsFlyerManager::ApplyRemoteConfig() {
  using Record = AppsFlyerManagerRemoteConfig;
  const auto record = Quillon::DeserializedRemoteConfigExtensions::Deserialize<Record>(
      Quillon::RemoteConfig::Instance(), Record::RemoteConfigKey, "AFM");
  // Without a record the defaults of a fresh one apply, so the switch goes back to true instead of
  // keeping its last value.
  _shouldLogAdRevenue = record.value_or(Record{}).ShouldLogAdRevenue;
}

// The parameters are taken by value because the validator erases from them; the caller's map stays
// whole.
void AppsFlyerManager::SendEvent(const std::string& eventName, Platform::TextMap parameters) {
  if (AppsFlyerDataValidator::ValidateEvent(eventName, parameters))
    AttributionService::Current().SendEvent(eventName, parameters);
}

void AppsFlyerManager::SetCustomerUserId(const std::string& id) {
  AttributionService::Current().SetCustomerUserId(id);
}

void AppsFlyerManager::LogAdRevenue(const Platform::AdRevenueData& adRevenueData,
                                    Platform::TextMap additionalParameters) {
  if (!_shouldLogAdRevenue) return;
  // Called for its effect on additionalParameters, from which bad entries are removed. The name is
  // fixed and serves the reports, so the result isn't needed.
  AppsFlyerDataValidator::ValidateEvent("af_revenue", additionalParameters);
  AttributionService::Current().LogAdRevenue(adRevenueData, additionalParameters);
}

}  // namespace Analytics
