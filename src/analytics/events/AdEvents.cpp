/*
 * Builds the parameters of the advertising events and hands them to the shared sending methods.
 * Small helpers make the parameter sets that several events have in common, so those events stay
 * alike. Life-cycle, load-time and most revenue events go through SendOrCacheEvent, the three
 * steps of a rewarded video through its sampled counterpart. Revenue for AppsFlyer takes neither
 * way but goes directly to that manager. Amounts named as micros are millionths of a currency
 * unit.
 */
#include "analytics/Analytics.h"
#include "analytics/attribution/AppsFlyerManager.h"
#include "analytics/firebase/FirebaseDataValidator.h"
#include "engine/base/Device.h"
#include "framework/EventManager.h"
#include "framework/native/Native.h"

namespace Analytics {

using Quillon::QZAdType;

namespace {

double FromMicros(std::int64_t micros) {
  // Converted before the division, which would otherwise drop the fraction: 1'250'000 gives 1.25,
  // not 1.
  return static_cast<double>(micros) / 1'000'000;
}

// All three arguments have the same type, so a swapped pair would compile and only show in the
// figures.
Parameters LoadTimes(std::int64_t averageLoadTime, std::int64_t averageFailureTime,
                     std::int64_t loadAttempts) {
  return {{Catalogue::ParamsAverageSuccessfulLoadTime, averageLoadTime},
          {Catalogue::ParamsAverageFailureTime, averageFailureTime},
          {Catalogue::ParamsLoadAttempts, loadAttempts}};
}

// The level numbers are sent as text, so level 12 arrives as "12". Start, display and end share
// this set, which lets their events be matched by place.
Parameters RewardedPlace(const std::string& origin, int levelIndex, int refLevelIndex) {
  return {{Catalogue::ParamOrigin, origin},
          {Catalogue::ParamLevelIndex, std::to_string(levelIndex)},
          {Catalogue::ParamRefLevelIndex, std::to_string(refLevelIndex)}};
}

// The unit comes before the adapter here, and both are plain strings, so their order must be
// watched. Both Firebase revenue events use this set, which keeps their five common fields equal.
Parameters CommonRevenue(const std::string& adPlatform, std::int64_t valueMicros, QZAdType adType,
                         const std::string& adUnit, const std::string& adapter) {
  return {{"ad_platform", adPlatform},
          {"ad_unit_name", adUnit},
          {"ad_format", Quillon::QzAdToString(adType)},
          {"ad_source", adapter},
          {"value", FromMicros(valueMicros)}};
}

}  // namespace

// --- the life of an advertisement ---

void Analytics::SendAdAnalytics(AdvertisementType type, AdvertisementEvent eventType,
                                std::int64_t loadingTime, std::int64_t loadAttempts) {
  // Screen and mode are read at the moment of the call, so it must come while the player is still
  // where the event belongs.
  Advertisement(type, eventType, CurrentAppScreen(), CurrentGameMode(), loadingTime, loadAttempts);
}

// One call sends three events: one with full parameters, then two without any, whose names carry
// the type, the event and, in the longer one, the place.
void Analytics::Advertisement(AdvertisementType ads, AdvertisementEvent adsEvent, AppScreen screen, Mode mode,
                              std::int64_t loadingTime, std::int64_t loadAttempts) {
  const std::string group =
      ads == AdvertisementType::Rewarded ? groupAdvertisementRewarded : groupAdvertisement;
  Parameters parameters{{paramAdvertisementType, GetAnalyticsName(ads)},
                        {paramAdvertisementEvent, GetAnalyticsName(adsEvent)},
                        {paramScreen, GetAnalyticsName(screen)},
                        {paramGameMode, GetAnalyticsName(mode)}};
  // A negative number means there is nothing to report and leaves the parameter out; 0 is a real
  // value and is sent.
  if (loadingTime >= 0) parameters.push_back({ParamsTotalSuccessfulLoadTime, loadingTime});
  if (loadAttempts >= 0) parameters.push_back({ParamsLoadAttempts, loadAttempts});
  // The parameters are moved away here and must not be used below.
  SendOrCacheEvent(group, eventAdvertisement, std::move(parameters));

  const std::string shortName = "qz_ads_" + GetAnalyticsName(ads) + "_" + GetAnalyticsName(adsEvent);
  std::string longName = shortName + "_" + GetAnalyticsName(screen);
  // The mode becomes part of the name on the game screen only; the event with parameters carries
  // it on every screen.
  if (screen == AppScreen::Game) longName += "_" + GetAnalyticsName(mode);
  SendDuplicate(group, shortName);
  // The provider would cut it in the same place, but report a fault for each advertisement.
  SendDuplicate(group, longName.substr(0, FirebaseDataValidator::MaxEventNameLength));
}

// The same group and parameters as for interstitials; only the event name tells the two apart.
void Analytics::SendRewardedAverageLoadTime(std::int64_t averageLoadTime, std::int64_t averageFailureTime,
                                            std::int64_t loadAttempts) {
  SendOrCacheEvent(GroupAdsAvgDuration, EventAdsRewardedLoadingTimeAvg,
                   LoadTimes(averageLoadTime, averageFailureTime, loadAttempts));
}

void Analytics::SendInterstitialAverageLoadTime(std::int64_t averageLoadTime, std::int64_t averageFailureTime,
                                                std::int64_t loadAttempts) {
  SendOrCacheEvent(GroupAdsAvgDuration, EventAdsInterstitialLoadingTimeAvg,
                   LoadTimes(averageLoadTime, averageFailureTime, loadAttempts));
}

// --- rewarded videos, as the player sees them ---

void Analytics::SendRewardedStart(Text origin, int levelIndex, int refLevelIndex) {
  Parameters parameters = RewardedPlace(origin, levelIndex, refLevelIndex);
  // The network is asked when the video starts, so the answer describes that moment and not the
  // time of loading.
  parameters.push_back({ParamHasInternet, Engine::Device::HasNetwork() ? True : False});
  SendOrCacheSampledEvent(groupGame, EventRewardedVideoStart, std::move(parameters));
}

void Analytics::SendRewardedDisplay(Text origin, int levelIndex, int refLevelIndex) {
  SendOrCacheSampledEvent(groupGame, EventRewardedVideoDisplay,
                          RewardedPlace(origin, levelIndex, refLevelIndex));
}

void Analytics::SendRewardedEnd(Text origin, int levelIndex, int refLevelIndex, bool isFastRewarded) {
  Parameters parameters = RewardedPlace(origin, levelIndex, refLevelIndex);
  // The end event alone tells whether the reward was a fast one; the rest matches the start and
  // display events.
  parameters.push_back({ParamType, isFastRewarded ? Fast : Normal});
  SendOrCacheSampledEvent(groupGame, EventRewardedVideoEnd, std::move(parameters));
}

void Analytics::SendRewardedAdWatched() {
  // Names its provider, unlike the other events here, and has neither a group nor parameters.
  SendOrCacheEvent("", RewardedAdWatchedEventName, ProviderTypes::Appsflyer, {});
}

// --- revenue ---

void Analytics::SendAdImpression(Text adPlatform, Text adSource, Text adUnit, Text adFormat, double revenue,
                                 Text currency) {
  // The revenue is sent as given, without division. To agree with the "value" of the other revenue
  // events it must already be in whole units, so a caller holding millionths converts first.
  SendOrCacheEvent("", "ad_impression",
                   {{"ad_platform", adPlatform},
                    {"ad_source", adSource},
                    {"ad_unit_name", adUnit},
                    {"ad_format", adFormat},
                    {"value", revenue},
                    {ParamLocalCurrency, currency}});
}

void Analytics::SendAdRevenueFirebase(Text adPlatform, std::int64_t valueMicros, Text currency,
                                      QZAdType adType, Text adUnit, Text mediationAdapterClassName,
                                      std::int64_t impressionCount, Text applicationVersion) {
  // The amount goes out twice, in two units: 2'000'000 stands as it is under "valuemicros" and as
  // 2.0 under "value", which the common set adds below.
  Parameters parameters{{"valuemicros", valueMicros},
                        {ParamLocalCurrency, currency},
                        {"adunitid", adUnit},
                        {"network", mediationAdapterClassName},
                        {ParamType, Quillon::QzAdToString(adType)},
                        {"count", Quillon::EventManager::Instance().SumOfAdsImpressions()},
                        {"count_type", impressionCount},
                        {"version", applicationVersion}};
  // Adds platform, unit, format, source and value. The unit, adapter and type are then present
  // under two names each, so a change to one of them has to be made in both places.
  Append(parameters, CommonRevenue(adPlatform, valueMicros, adType, adUnit, mediationAdapterClassName));
  SendOrCacheEvent("", AdRevenueEventName, std::move(parameters));
}

void Analytics::SendAdImpressionRevenueFirebase(Text adPlatform, std::int64_t valueMicros, Text currency,
                                                QZAdType adType, Text adUnit,
                                                Text mediationAdapterClassName) {
  // Carries the common set and the currency only, without the raw millionths, the counts or the
  // version.
  Parameters parameters = CommonRevenue(adPlatform, valueMicros, adType, adUnit, mediationAdapterClassName);
  parameters.push_back({ParamLocalCurrency, currency});
  SendOrCacheEvent("", CustomAdImpressionEventName, std::move(parameters));
}

void Analytics::SendAdRevenueAppsFlyer(Platform::MediationNetwork mediationType, std::int64_t valueMicros,
                                       Text currency, QZAdType adType, Text adUnit,
                                       Text mediationAdapterClassName) {
  // The manager gets whole units, so the conversion happens here, before the call;
  // LogAppsFlyerAdRevenue itself doesn't scale.
  LogAppsFlyerAdRevenue(mediationType, mediationAdapterClassName, FromMicros(valueMicros), currency,
                        {{"country", Quillon::Native::CountryCode()},
                         {"ad_unit", adUnit},
                         {"ad_type", Quillon::QzAdToString(adType)},
                         {"placement", ""},
                         {"ecpm_payload", "encrypt"}});
}

void Analytics::LogAppsFlyerAdRevenue(Platform::MediationNetwork mediationType, Text adNetwork,
                                      double eventRevenue, Text revenueCurrency,
                                      Platform::TextMap additionalParameters) {
  // The order inside the braces differs from this method's own: network before mediation, and
  // currency before amount. The extra parameters were taken by value, so they can be moved on.
  AppsFlyerManager::Instance().LogAdRevenue({adNetwork, mediationType, revenueCurrency, eventRevenue},
                                            std::move(additionalParameters));
}

}  // namespace Analytics
