/*
 * Starts the analytics providers, then filters events and fans them out to them. The constructor
 * settles the device's sampling threshold, registers the providers, launches their start in the
 * background and follows the remote config. Each reading of the remote record replaces the ignored
 * groups and the sample rate and decides the sampling anew. `SendEvent` applies those two filters,
 * while `SetUserProperty` goes to each provider unfiltered.
 */
#include "analytics/core/Manager.h"

#include <algorithm>
#include <cmath>

#include "core/threading/PlayerPrefsSaver.h"
#include "core/utilities/TypeNames.h"
#include "engine/base/Random.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Text.h"
#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"

namespace Analytics {

using Engine::Task;
using Quillon::Debug;
using Quillon::ModuleStatus;

namespace {

std::string NameOfProvider(const IProvider& provider) {
  return QuillonCore::Utilities::ShortTypeName(typeid(provider));
}

// False when it has failed.
template <class Call>
bool TryProvider(const IProvider& provider, const char* failure, Call call) {
  // Only exceptions derived from `std::exception` are contained here; anything else passes through
  // to the caller.
  try {
    call();
    return true;
  } catch (const std::exception& error) {
    Debug::Log(failure + NameOfProvider(provider));
    Debug::LogException(error);
    return false;
  }
}

std::string WireName(const std::string& name) {
  return Engine::Text::ToLower(name, Engine::Culture::Invariant());
}

}  // namespace

Manager::Manager(std::string userId, Quillon::IRemoteConfig& remoteConfig, const Providers& providers)
    : _userId(std::move(userId)), _remoteConfig(remoteConfig), _threshold(LoadOrDrawThreshold()) {
  Debug::Log("Start. UserId " + _userId);
  for (const auto& provider : providers)
    RegisterProvider(provider);
  InitializeProviders().Detach();
  // The callback captures `this`, so the manager has to outlive the remote config's use of it.
  _remoteConfig.Follow([this] { ReadAnalyticsData().Detach(); });
}

// --- starting ---

void Manager::RegisterProvider(const std::shared_ptr<IProvider>& provider) {
  // Compares pointers, so the same object is taken once, but two objects of one type would both be
  // registered.
  if (std::ranges::count(_providers, provider) == 0) _providers.push_back(provider);
}

Task<void> Manager::InitializeProviders() {
  std::vector<Task<void>> waits;
  for (const auto& provider : _providers) {
    // A provider that throws while starting is logged and not waited for; the rest go on.
    if (TryProvider(*provider, "Failed to initialize provider: ", [&] { provider->Initialize(_userId); })) {
      waits.push_back(WaitFor(provider));
    }
  }
  co_await Engine::All(std::move(waits));
  Debug::Log("Initialization is done");
  for (const auto& provider : _providers) {
    if (provider->Status() == ModuleStatus::Error) _notInitializedProviders.push_back(provider.get());
  }
  // Set after the failed ones are listed, so whoever sees the flag also sees the complete list.
  _initialized = true;
}

// Takes the pointer by value: the coroutine's own copy keeps the provider alive across the pauses.
Task<void> Manager::WaitFor(std::shared_ptr<IProvider> provider) {
  Debug::Log("Wait for " + NameOfProvider(*provider));
  while (provider->Status() == ModuleStatus::Initializing)
    co_await Engine::RealSeconds(0.1);
  Debug::Log("Finish waiting for " + NameOfProvider(*provider) + " Result " +
             Engine::EnumName(provider->Status()));
}

// A recorded failure outranks everything, then comes the first provider still starting. Failures
// are recorded when all waits are over, so until then one failed provider does not make the whole
// an `Error`.
ModuleStatus Manager::Status() const {
  if (!_notInitializedProviders.empty()) return ModuleStatus::Error;
  for (const auto& provider : _providers) {
    const ModuleStatus status = provider->Status();
    if (status == ModuleStatus::Initializing || status == ModuleStatus::WaitingInitialization) return status;
  }
  return _initialized ? ModuleStatus::Ready : ModuleStatus::WaitingInitialization;
}

// --- sampling ---

float Manager::LoadOrDrawThreshold() {
  if (!Engine::Preferences::Has(SampleRatePrefsKey)) {
    // Rounds to thousandths: a draw of 0.73456 becomes 734.56, then 735, and is stored as 0.735.
    // Later runs find the key and skip the draw, which keeps the device on the same side of a
    // given rate.
    const double thousandths = std::nearbyint(Engine::Random::Value() * 1000.0);
    Engine::Preferences::SetFloat(SampleRatePrefsKey, static_cast<float>(thousandths / 1000));
    QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
  }
  return Engine::Preferences::GetFloat(SampleRatePrefsKey);
}

Task<void> Manager::ReadAnalyticsData() {
  const auto record = co_await Quillon::DeserializedRemoteConfigExtensions::DeserializeAsync<AnalyticsData>(
      _remoteConfig, AnalyticsData::ConfigKey, "RC");
  // Without a usable record the defaults apply: no ignored groups and a rate of 1, which lets
  // sampled events through for any threshold drawn up to 1.
  _analyticsData = record.value_or(AnalyticsData{});
  DecideSampling();
  SetUserProperty(AnalyticsSampleEnabledUserProperty, _shouldSendSampledEvents ? "True" : "False");
}

void Manager::DecideSampling() {
  // With a threshold of 0.735, a rate of 0.5 leaves the device out and 0.735 takes it in. A rate
  // of 0 shuts out even a threshold of 0.
  _shouldSendSampledEvents = _analyticsData && IsInSample(_threshold, _analyticsData->SampleRate);
}

void Manager::OverrideThreshold(float threshold) {
  _threshold = threshold;
  DecideSampling();
}

void Manager::OverrideSampleRate(float sampleRate) {
  // Creates a default record if none was read yet. The next reading of the remote record replaces
  // this rate.
  if (!_analyticsData) _analyticsData.emplace();
  _analyticsData->SampleRate = sampleRate;
  DecideSampling();
}

// --- sending ---

bool Manager::IsGroupIgnored(const std::string& groupName) const {
  // Until the record is read no group is ignored, and an event with an empty group can't be
  // ignored at all.
  return _analyticsData && !groupName.empty() &&
         std::ranges::count(_analyticsData->IgnoreGroups, groupName) > 0;
}

void Manager::SendEvent(const std::string& group, const std::string& eventId, bool isSampled,
                        Parameters parameters) {
  SendEvent(group, eventId, ProviderTypes::Firebase, isSampled, std::move(parameters));
}

void Manager::SendEvent(const std::string& group, const std::string& eventId, ProviderTypes selectedProviders,
                        bool isSampled, Parameters parameters) {
  // Counted ahead of the filters, so the tally includes sampled events that are then dropped.
  if (isSampled) ++_sampledEventsParsed;
  if (IsGroupIgnored(group) || (isSampled && !_shouldSendSampledEvents)) return;
  const std::string name = WireName(eventId);
  Debug::Log("Send Event " + name);
  for (const auto& provider : _providers) {
    // The types are bit flags, and a provider gets the event when its bits add nothing to the
    // selection. For Firebase and Appsflyer, 1 | 4 = 5: Facebook gives 2 | 5 = 7 and is skipped,
    // Appsflyer gives 4 | 5 = 5 and is served.
    if ((provider->ProviderType() | selectedProviders) != selectedProviders) continue;
    TryProvider(*provider,
                "Failed to send event to provider: ", [&] { provider->SendEvent(group, name, parameters); });
  }
}

void Manager::SetUserProperty(const std::string& propertyId, const std::string& value) {
  Debug::Log("Set Property " + propertyId + ": " + value);
  const std::string name = WireName(propertyId);
  for (const auto& provider : _providers) {
    TryProvider(*provider,
                "Failed to set user property to provider: ", [&] { provider->SetUserProperty(name, value); });
  }
}

}  // namespace Analytics
