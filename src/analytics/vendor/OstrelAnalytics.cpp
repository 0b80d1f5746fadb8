/*
 * Switches the vendor's analytics on or off by remote config, and forwards level starts and ends
 * while they are on. Each config notification reads the sampling record and queues a pass, which
 * checks the country and the sample before toggling. Enabling needs the AppsFlyer conversion data;
 * only with it are the level handlers attached, so they can rely on it. The acquisition event is
 * sent once, with a preference as its mark, and both level events are put together by one shared
 * template.
 */
#include "analytics/vendor/OstrelAnalytics.h"

#include <algorithm>

#include "analytics/attribution/AppsFlyerConversionData.h"
#include "analytics/core/Manager.h"
#include "analytics/customevents/ICustomEventLib.h"
#include "analytics/trackers/RemoteConfigVariation.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Text.h"
#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/TestDevice.h"
#include "framework/firebase/Firebase.h"
#include "framework/native/Native.h"
#include "framework/storage/InstallationInfo.h"

namespace Analytics {

using Engine::Task;
using Platform::VendorAnalyticsService;
using QuillonCore::OstrelAnalyticsLevelEnd;
using QuillonCore::OstrelAnalyticsLevelStart;

namespace {

std::string OrEmpty(const std::string& text) {
  return text.empty() ? OstrelAnalytics::EmptyParamValue : text;
}

// The inner exception may be null, for a problem that was found without anything being thrown.
Task<void> ReportHandled(std::exception_ptr inner, const char* message) {
  return Quillon::Firebase::Crashlytics().LogExceptionAsync(
      std::make_exception_ptr(Quillon::HandledException(inner, message)));
}

}  // namespace

OstrelAnalytics::OstrelAnalytics(Bus& mediator, Engine::Ref<RemoteConfigVariation> rcVariation,
                                 Quillon::IRemoteConfig& remoteConfig, float deviceSampleThreshold)
    : _mediator(mediator),
      _rcVariation(rcVariation),
      _remoteConfig(remoteConfig),
      _deviceSampleThreshold(deviceSampleThreshold) {
  remoteConfig.Follow([this] { OnConfigFetched().Detach(); });
}

std::string OstrelAnalytics::Environment() {
  return Engine::Preferences::GetString(OstrelAnalyticsEnvironment, "production");
}

std::string OstrelAnalytics::DeviceCategory() {
  return Quillon::Native::IsPhone() ? "Mobile" : "Tablet";
}

std::string OstrelAnalytics::Rcid() const {
  return RemoteConfigVariation::BuildEventName(_rcVariation->RcVariant());
}

// --- switching on and off ---

Task<void> OstrelAnalytics::OnConfigFetched() {
  using Record = OstrelAnalyticsRcData;
  const auto read = co_await Quillon::DeserializedRemoteConfigExtensions::DeserializeAsync<Record>(
      _remoteConfig, Record::ConfigKey, "NOTAG");
  // Without a readable record the defaults apply: a sample rate of 0, and "US" as the only
  // country.
  Record record = read.value_or(Record{});
  // An empty list would match no country at all, so it falls back to the default list.
  if (record.CountryCodes.empty()) record.CountryCodes = Record{}.CountryCodes;
  // Each pass receives the one before it and waits for its end. Otherwise two quick notifications
  // could both find the module off while the first is still awaiting, and attach the handlers
  // twice.
  _lastPass = Initialize(std::move(record), _lastPass);
}

Task<void> OstrelAnalytics::Initialize(OstrelAnalyticsRcData rcData, Task<void> passBefore) {
  co_await passBefore;
  try {
    // In a country that isn't listed nothing is toggled, so a module that is already on stays on.
    if (std::ranges::count(rcData.CountryCodes, Quillon::Native::CountryCode()))
      co_await ToggleSdk(rcData.SampleRate);
  } catch (const std::exception& error) {
    // Caught here because the next pass awaits this one and would otherwise fail with it.
    Quillon::Debug::LogError(std::string("Failed to initialize Ostrel Analytics: ") + error.what());
    ReportHandled(std::current_exception(), "").Detach();
  }
}

Task<void> OstrelAnalytics::ToggleSdk(float sampleRate) {
  // Compares what is wanted with what is: in the sample and on, or outside it and off, needs no
  // change.
  if (Manager::IsInSample(_deviceSampleThreshold, sampleRate) == _enabled) co_return;
  if (_enabled) co_return DisableModule();
  co_await EnableModule();
  // EnableModule can return with the module still off, when there is no conversion data; the event
  // would have nothing to send then.
  if (_enabled && !Engine::Preferences::Has(AcquisitionEventSent)) SendAcquisitionEvent();
}

Task<void> OstrelAnalytics::EnableModule() {
  // The environment is read at this moment, so one stored later doesn't reach a module that is
  // already initialized.
  co_await VendorAnalyticsService::Current().Initialize(Environment());
  VendorAnalyticsService::Current().StartDataCollection();
  // Kept from an earlier pass once it has arrived, so switching off and on again doesn't ask for
  // it twice.
  if (!_conversionData) {
    const auto answer = co_await _mediator.RequestAsync<QuillonCore::QnAppsFlyerConversionData>();
    _conversionData = answer.ConversionData;
  }
  if (!_conversionData) {
    // The flag stays false on this path, so a later config notification tries again.
    co_return co_await ReportHandled(nullptr,
                                     "OstrelAnalytics can't be enabled. AppsFlyer conversion data is null");
  }
  // Oldest first. Only a bus that keeps a history has any.
  _mediator.ReceiveCompleteHistoryOf<OstrelAnalyticsLevelStart>({this, &OstrelAnalytics::OnLevelStart},
                                                                QuillonCore::SortDirection::Descending);
  // The kept starts are handled in full before the first of the kept ends, not interleaved with
  // them.
  _mediator.ReceiveCompleteHistoryOf<OstrelAnalyticsLevelEnd>({this, &OstrelAnalytics::OnLevelEnd},
                                                              QuillonCore::SortDirection::Descending);
  // Nothing is awaited between the replay and these subscriptions, so this coroutine doesn't yield
  // in between.
  _mediator.Subscribe<OstrelAnalyticsLevelStart>(this, &OstrelAnalytics::OnLevelStart);
  _mediator.Subscribe<OstrelAnalyticsLevelEnd>(this, &OstrelAnalytics::OnLevelEnd);
  // Set last, so that a failure in any step above leaves the module marked as off.
  _enabled = true;
}

void OstrelAnalytics::DisableModule() {
  // These must name the same events and handlers as the subscriptions in EnableModule. The
  // conversion data is kept for the next time.
  _mediator.Unsubscribe<OstrelAnalyticsLevelStart>(this, &OstrelAnalytics::OnLevelStart);
  _mediator.Unsubscribe<OstrelAnalyticsLevelEnd>(this, &OstrelAnalytics::OnLevelEnd);
  _enabled = false;
}

// --- events ---

void OstrelAnalytics::SendAcquisitionEvent() {
  // Never null here: ToggleSdk calls this only when the module is on, which takes conversion data.
  const QuillonCore::AppsFlyerConversionData& data = *_conversionData;
  // Blank texts go out as "Empty". The creative is the ad group, or the advertising id if that is
  // blank, and the media source fills both channel and network.
  VendorAnalyticsService::Current().RecordEvent({
      .provider = "AppsFlyer",
      .channel = OrEmpty(data.media_source),
      .campaignId = OrEmpty(data.campaign_id),
      .creativeId = OrEmpty(data.adgroup_id.empty() ? data.advertising_id : data.adgroup_id),
      .campaignName = OrEmpty(data.campaign),
      .cost = Engine::Text::TryParseFloat(data.af_cpi),
      .costCurrency = "USD",
      .network = OrEmpty(data.media_source),
      .campaignType = OrEmpty(data.af_status),
  });
  // Marked only after the event was recorded, so an exception there leaves it to be sent at a
  // later enabling.
  Engine::Preferences::SetInt(AcquisitionEventSent, 1);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

// Level can be either message, as both have the fields read here. The values go out in a fixed
// order: the common ones, the event's own, those of the installation, and then the last ones.
template <class Level>
void OstrelAnalytics::RecordLevelEvent(const char* name, const Level& level, const Values& own,
                                       const Values& last) {
  Values values{{"rcid", Rcid()},
                {"progression_id", level.ProgressionId},
                {"device_category", DeviceCategory()},
                {"level_index", level.LevelIndex},
                {"ref_level_index", level.RefLevelIndex},
                {"level_difficulty_tier", level.LevelDifficultyTier},
                {"attempt_number", level.AttemptNumber}};
  const Values installation{{"has_quillon", Quillon::TestDevice::Instance().IsEnabled()},
                            {"schema_version", SchemaVersion},
                            {"install_date", Quillon::InstallationInfo::FirstInstallationDateTime()}};
  for (const Values* more : {&own, &installation, &last})
    values.insert(values.end(), more->begin(), more->end());
  VendorAnalyticsService::Current().RecordEvent(name, values);
}

void OstrelAnalytics::OnLevelStart(const OstrelAnalyticsLevelStart& level) {
  // The conversion data can be used without a check, because this handler is attached only after
  // EnableModule has got it.
  RecordLevelEvent("qz_level_start", level,
                   {{"level_badge", level.LevelBadge},
                    {"level_time_seconds", level.LevelTimeSeconds},
                    {"crown_rush", level.CrownRush}},
                   {{"media_source", OrEmpty(_conversionData->media_source)}});
}

void OstrelAnalytics::OnLevelEnd(const OstrelAnalyticsLevelEnd& level) {
  // There may be no such library, and the ad revenue is then given as 0.
  const auto library = Quillon::CustomEvents::ICustomEventLib::Current();
  RecordLevelEvent("qz_level_end", level,
                   {{"end_reason", level.EndReason},
                    {"time_elapsed_seconds", level.ElapsedTime},
                    {"coins_spent", level.CoinSpent},
                    {"coins_remaining", level.CoinRemaining},
                    {"power_up_1_used", level.PowerUp1Used},
                    {"power_up_1_remaining", level.PowerUp1Remaining},
                    {"power_up_2_used", level.PowerUp2Used},
                    {"power_up_2_remaining", level.PowerUp2Remaining},
                    {"power_up_3_used", level.PowerUp3Used},
                    {"power_up_3_remaining", level.PowerUp3Remaining},
                    {"power_up_4_used", level.PowerUp4Used},
                    {"power_up_4_remaining", level.PowerUp4Remaining}},
                   {{"accummulated_ads_revenue", library ? library->CumulativeLtv() : 0},
                    {"media_source", OrEmpty(_conversionData->media_source)},
                    {"goal_target", 0},
                    {"goal_result", 0}});
}

}  // namespace Analytics
