#pragma once

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/Describe.h"
#include "platform/vendoranalytics/VendorAnalyticsService.h"

namespace Quillon {
class IRemoteConfig;
}

namespace Analytics {

class RemoteConfigVariation;

struct OstrelAnalyticsRcData {
  static constexpr const char* ConfigKey = "ostrel_analytics_sampling";
  float SampleRate = 0;
  std::vector<std::string> CountryCodes{"US"};  // elsewhere the record changes nothing
};
BOOST_DESCRIBE_STRUCT(OstrelAnalyticsRcData, (), (SampleRate, CountryCodes))

// Sends the starts and ends of levels to the engine vendor's analytics, for a sample of the players in some
// countries, once it is known where the player came from. It lives as long as the run.
class OstrelAnalytics {
 public:
  using Bus = QuillonCore::Mediator<QuillonCore::ICoreEvent>;
  static constexpr const char* OstrelAnalyticsEnvironment = "Ostrel_Analytics_Environment";
  static constexpr const char* AcquisitionEventSent = "Ostrel_Analytics_Acquisition_Event_Sent";
  static constexpr const char* EmptyParamValue = "Empty";
  static constexpr int SchemaVersion = 1;

  OstrelAnalytics(Bus& mediator, Engine::Ref<RemoteConfigVariation> rcVariation,
                  Quillon::IRemoteConfig& remoteConfig, float deviceSampleThreshold);

  static std::string Environment();
  static std::string DeviceCategory();
  std::string Rcid() const;
  bool IsEnabled() const { return _enabled; }

 private:
  using Values = std::vector<Platform::VendorAnalyticsService::Parameter>;

  Engine::Task<void> OnConfigFetched();
  Engine::Task<void> Initialize(OstrelAnalyticsRcData rcData, Engine::Task<void> passBefore);
  Engine::Task<void> ToggleSdk(float sampleRate);
  Engine::Task<void> EnableModule();
  void DisableModule();
  void SendAcquisitionEvent();
  void OnLevelStart(const QuillonCore::OstrelAnalyticsLevelStart& level);
  void OnLevelEnd(const QuillonCore::OstrelAnalyticsLevelEnd& level);
  template <class Level>
  void RecordLevelEvent(const char* name, const Level& level, const Values& own, const Values& last);

  Bus& _mediator;
  Engine::Ref<RemoteConfigVariation> _rcVariation;
  Quillon::IRemoteConfig& _remoteConfig;
  float _deviceSampleThreshold;
  std::shared_ptr<const QuillonCore::AppsFlyerConversionData> _conversionData;
  Engine::Task<void> _lastPass = Engine::Task<void>::Finished();  // each waits for the one before
  bool _enabled = false;
};

}  // namespace Analytics
