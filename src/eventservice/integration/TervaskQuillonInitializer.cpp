/*
 * Decides at launch whether the event service runs and with which environment and keys, then
 * connects it. AfterAssembliesLoaded has to run first, as it registers the bus that AfterSceneLoad
 * resolves. AfterSceneLoad reads the switches stored by an earlier fetch, makes the bridge that
 * raises messages and the adapter that handles them, and announces the A/B test once the remote
 * config is ready. All of this state sits in one run-local object.
 */
#include "eventservice/integration/TervaskQuillonInitializer.h"

#include "ads/consent/ConsentManager.h"
#include "analytics/customevents/ICustomEventLib.h"
#include "engine/base/Device.h"
#include "eventservice/TervaskEndpoints.h"
#include "eventservice/client/Tervask.h"
#include "eventservice/client/TervaskLogger.h"
#include "eventservice/integration/LwkTervaskAdapter.h"
#include "eventservice/integration/TervaskData.h"
#include "eventservice/integration/TervaskGeneralAdapter.h"
#include "eventservice/integration/TervaskQuillonEventBridge.h"
#include "framework/AppDeclinationManager.h"
#include "framework/RemoteConfig.h"
#include "framework/TestDevice.h"
#include "framework/storage/DataCache.h"

namespace EventService {

using Quillon::DataCache;
using Quillon::TervaskEnvironment;
using Quillon::TervaskMode;

namespace {

struct RunningService {
  TervaskEnvironment environment = TervaskEnvironment::Production;
  std::optional<TervaskQuillonEventBridge> bridge;
  std::unique_ptr<ITervaskAdapter> adapter;
  bool isInitialized = false;
};
Engine::RunLocal<RunningService> service;

// Tells a missing switch from a stored 0, which the callers treat differently.
std::optional<int> StoredSwitch(const char* key) {
  return DataCache::HasData(key) ? std::optional(DataCache::GetInt(key)) : std::nullopt;
}

// A config without the data removes the stored switches, so an old remote value does not linger
// and the next launch goes by the defaults.
void AdjustSavedValueFromConfig() {
  if (const auto data = TervaskData::FromRemoteConfig()) {
    DataCache::SaveInt(TervaskQuillonInitializer::ShouldInitializeKey, data->ShouldInitialize);
    DataCache::SaveInt(TervaskQuillonInitializer::EnvironmentKey, data->IsProd);
  } else {
    DataCache::RemoveData(TervaskQuillonInitializer::ShouldInitializeKey);
    DataCache::RemoveData(TervaskQuillonInitializer::EnvironmentKey);
  }
}

// The remote switch beats the declared environment: 0 gives staging, 1 production, and a missing
// or other value leaves the declared one.
TervaskEnvironment SelectEnvironment(TervaskEnvironment declared) {
  const auto stored = StoredSwitch(TervaskQuillonInitializer::EnvironmentKey);
  if (stored == 0) return TervaskEnvironment::Staging;
  return stored == 1 ? TervaskEnvironment::Production : declared;
}

// Players' events never go to staging.
EnvironmentProperties GetApiAndHmacKeys(const Quillon::AppDeclination& app) {
  // Reads the environment from the service, so it has to be selected before. Staging on a device
  // that is not a test device still gets the production keys.
  if (service->environment == TervaskEnvironment::Staging && Quillon::TestDevice::Instance().IsEnabled()) {
    return {app.TervaskStagingApiKey, app.TervaskStagingHMacKey};
  }
  return {app.TervaskProdApiKey, app.TervaskProdHMacKey};
}

bool ShouldInitialize(const EnvironmentProperties& keys) {
  // Missing keys turn the service off without a log line; keys without an address are reported.
  if (keys.ApiKey.empty() || keys.HmacKey.empty()) return false;
  if (TervaskEndpoints::Get().Address.empty()) {
    Logger().Error("The event service has keys but no address, and stays off.");
    return false;
  }
  // No stored switch means on; a stored value other than 1 means off.
  return StoredSwitch(TervaskQuillonInitializer::ShouldInitializeKey).value_or(1) == 1;
}

float GetCurrentLevelIndex() {
  const auto library = Quillon::CustomEvents::ICustomEventLib::Current();
  return library ? static_cast<float>(library->TotalEndGame()) : 0;
}

// A mode other than General and Special gives a null adapter.
std::unique_ptr<ITervaskAdapter> CreateAdapter(TervaskMode mode, TervaskBus& bus,
                                               EnvironmentProperties keys) {
  if (mode == TervaskMode::General)
    return std::make_unique<TervaskGeneralAdapter>(bus, GetCurrentLevelIndex, keys);
  return mode == TervaskMode::Special ? std::make_unique<LwkTervaskAdapter>(bus, keys) : nullptr;
}

std::string AbTestText(const char* key) {
  std::string text = Quillon::RemoteConfig::Instance().GetString(key);
  // Takes off one pair of quotes: "B" in quotes becomes B, and a bare pair becomes empty and so
  // "default". The size check keeps a single quote mark from counting as both ends.
  if (text.size() >= 2 && text.front() == '"' && text.back() == '"') text = text.substr(1, text.size() - 2);
  return text.empty() ? "default" : text;
}

// Runs before the adapter is made, so that the hold is already in force when the adapter starts
// the client. If the terms are accepted, nothing is held.
void HoldBackUntilTheTermsAreAccepted() {
  auto& consent = Ads::ConsentManager::Instance();
  if (consent.AreTermsAccepted()) return;
  Tervask::Instance().HoldBack();
  consent.OnTermsAccepted.Add([] { Tervask::Instance().LetGo(); });
}

Engine::Task<void> ExtendedInit() {
  // The test's name and group come from the remote config, so they are read only when it is ready.
  co_await Quillon::RemoteConfig::Instance().IsReadyAsync();
  RaiseTervaskMessage(
      TervaskGeneralClientInitExtended{AbTestText("ab_test_name"), AbTestText("variation_id")});
}

}  // namespace

void TervaskQuillonInitializer::AfterAssembliesLoaded() {
  QuillonCore::MediatorLocator::TryRegister<ITervaskEvent>(true, true);
}

void TervaskQuillonInitializer::AfterSceneLoad() {
  const Quillon::AppDeclination* app = Quillon::AppDeclinationManager::AppDeclination();
  // Without a mobile device or a declared app, not even the config is listened to.
  if (!Engine::Device::Current().IsMobile() || !app) return;
  // Also while the service is off, or no fetch could switch it on again.
  Quillon::RemoteConfig::Instance().OnConfigFetched.Add(AdjustSavedValueFromConfig);
  service->environment = SelectEnvironment(app->TervaskEnvironment);
  const EnvironmentProperties keys = GetApiAndHmacKeys(*app);
  if (!ShouldInitialize(keys)) return;

  HoldBackUntilTheTermsAreAccepted();
  TervaskBus& bus = *QuillonCore::MediatorLocator::Resolve<ITervaskEvent>();
  service->bridge.emplace(bus, Quillon::EventManager::Instance());
  service->adapter = CreateAdapter(app->TervaskMode, bus, keys);
  // Comes after the adapter is made, or the message could be raised before anyone handles it.
  ExtendedInit().Detach();
  service->isInitialized = true;
}

bool TervaskQuillonInitializer::IsInitialized() {
  return service->isInitialized;
}

// Production until AfterSceneLoad has selected another.
TervaskEnvironment TervaskQuillonInitializer::Environment() {
  return service->environment;
}

}  // namespace EventService
