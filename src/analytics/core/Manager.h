#pragma once

#include <memory>
#include <optional>

#include "analytics/core/IProvider.h"
#include "engine/base/Describe.h"
#include "engine/flow/Task.h"

namespace Quillon {
class IRemoteConfig;
}

namespace Analytics {

// The remote record that turns the volume of events down.
struct AnalyticsData {
  static constexpr const char* ConfigKey = "analytics_config";
  std::vector<std::string> IgnoreGroups;
  float SampleRate = 1;  // the share of devices that send sampled events
};
BOOST_DESCRIBE_STRUCT(AnalyticsData, (), (IgnoreGroups, SampleRate))

// Starts the providers and hands them every event that passes the group filter and the sampling. One that
// fails is logged and does not disturb the others. It lives as long as the run.
class Manager final : public Quillon::IModuleStatus {
 public:
  using Providers = std::vector<std::shared_ptr<IProvider>>;
  static constexpr const char* AnalyticsSampleEnabledUserProperty = "analytics_sampling";
  static constexpr const char* SampleRatePrefsKey = "analytics_sample_rate";

  Manager(std::string userId, Quillon::IRemoteConfig& remoteConfig, const Providers& providers);

  Quillon::ModuleStatus Status() const override;
  bool Initialized() const { return _initialized; }  // no provider is `Initializing` any more
  const std::vector<IProvider*>& NotInitializedProviders() const { return _notInitializedProviders; }
  const Providers& GetProviders() const { return _providers; }
  void RegisterProvider(const std::shared_ptr<IProvider>& provider);

  const std::string& UserId() const { return _userId; }
  void ChangeUserId(std::string userId) { _userId = std::move(userId); }  // started providers are not told

  void SendEvent(const std::string& group, const std::string& eventId, bool isSampled,
                 Parameters parameters = {});
  void SendEvent(const std::string& group, const std::string& eventId, ProviderTypes selectedProviders,
                 bool isSampled, Parameters parameters);
  void SetUserProperty(const std::string& propertyId, const std::string& value);
  bool IsGroupIgnored(const std::string& groupName) const;

  // This device's lot, drawn once: it is in the sample while the rate is at least this.
  float DeviceAnalyticSamplingThreshold() const { return _threshold; }
  static bool IsInSample(float threshold, float sampleRate) {
    return sampleRate != 0 && threshold <= sampleRate;
  }
  const std::optional<AnalyticsData>& Data() const { return _analyticsData; }  // none until it was read
  bool ShouldSendSampledEvents() const { return _shouldSendSampledEvents; }
  int SampledEventsParsed() const { return _sampledEventsParsed; }

  // For testers; nothing is saved.
  void OverrideThreshold(float threshold);
  void OverrideSampleRate(float sampleRate);

 private:
  static float LoadOrDrawThreshold();
  Engine::Task<void> InitializeProviders();
  static Engine::Task<void> WaitFor(std::shared_ptr<IProvider> provider);
  Engine::Task<void> ReadAnalyticsData();
  void DecideSampling();

  std::string _userId;
  Quillon::IRemoteConfig& _remoteConfig;
  float _threshold;
  Providers _providers;
  std::vector<IProvider*> _notInitializedProviders;
  std::optional<AnalyticsData> _analyticsData;
  bool _initialized = false, _shouldSendSampledEvents = true;
  int _sampledEventsParsed = 0;
};

}  // namespace Analytics
