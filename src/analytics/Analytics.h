/*
 * Declares one class of static operations that adds no fields of its own: the manager, the current
 * screen and the events kept back live in the Pipeline and are reached through accessors. An event
 * consists of a group, a name, a choice of providers, a sampled flag and parameters. The general
 * senders lead through one private operation to the manager, or to a cache while there is none.
 * The inline VIP clicks show how a specific operation builds on them with nothing but a name. User
 * properties take a separate path, which has no cache.
 */
#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "analytics/core/AnalyticsNames.h"
#include "analytics/core/Catalogue.h"
#include "analytics/core/IProvider.h"
#include "analytics/events/CrossPromo.h"
#include "engine/base/Callback.h"
#include "framework/QZAdType.h"
#include "platform/attribution/AdRevenueData.h"

namespace Metagame {
// The classes declared ahead here and in the two blocks below appear in this header only as
// references and pointers, so their own headers are not needed. Code that makes or uses such an
// object has to include them itself.
class InventoryManager;
class LevelRuntimeData;
}  // namespace Metagame
namespace Quillon {
class IFirebaseAnalytics;
class IRemoteConfig;
struct Purchase;
}  // namespace Quillon

namespace Analytics {

class IAppsFlyerManager;
class IFacebookManager;
class Manager;
class OstrelAnalytics;

// The one way by which the game reports what happens: an operation for each moment. Events from before
// Initialize are kept and sent then; user properties from before it are dropped.
class Analytics : public Catalogue {
 public:
  using Text = const std::string&;
  using Mode = ::Analytics::GameMode;  // an operation has taken the name
  using TutorialAction = ::Analytics::TutorialAction;

  // --- the pipeline ---
  static void Initialize(Quillon::IRemoteConfig& remoteConfig, Quillon::IFirebaseAnalytics& firebaseAnalytics,
                         IFacebookManager& facebookManager, IAppsFlyerManager& appsFlyerManager);
  // Turns true as soon as the pipeline has a manager, which can be earlier than IsReady: that one
  // also waits for the manager to report itself initialized.
  static bool ManagerExists() { return CurrentManager() != nullptr; }
  static bool IsReady();  // no provider is `Initializing` any more
  static std::vector<IProvider*> NotInitializedProviders();
  // nullptr before Initialize.
  static Quillon::IModuleStatus* ModuleStatusProvider();
  // Null while there is no manager, so test it before use. The pipeline stays the owner: the
  // pointer is lent and must not be deleted.
  static Manager* CurrentManager();
  // Lent in the same way, and null as long as the pipeline holds no such object. It is stored
  // apart from the manager, so test it by itself and don't infer it from ManagerExists.
  static OstrelAnalytics* VendorAnalytics();

  // An empty group is none. Sampled events leave only the devices of the sample.
  static void SendOrCacheEvent(Text groupName, Text eventName, Parameters parameters = {});
  // The parameters have no default here. With one, a call of three arguments ending in `{}` could
  // fit both this form and the one above.
  static void SendOrCacheEvent(Text groupName, Text eventName, ProviderTypes selectedProviders,
                               Parameters parameters);
  // Takes the same route as SendOrCacheEvent, with the sampled flag set. An event that has to wait
  // in the cache keeps the flag.
  static void SendOrCacheSampledEvent(Text groupName, Text eventName, Parameters parameters = {});
  static void SendOrCacheSampledEvent(Text groupName, Text eventName, ProviderTypes selectedProviders,
                                      Parameters parameters);

  // The four named setters below all end here. A value that one of them sets too early is not made
  // up for later, so the caller has to set it again once the manager exists.
  static void SetUserProperty(Text propertyId, Text value);
  static void SetSkillCategorizationUserProperty(Text skill);
  static void SetIapCatUserProperty(Text iapCat);
  // The first argument is the id of the property itself, so this one setter serves different
  // challenges.
  static void SetChallengeState(Text challengeNameStateUserProperty, Text challengeState);  // AnalyticStrings
  static void SetVipStatusUserProperty(bool vipIsActive);

  // Where the player is: advertisements and trips to the background are reported with it.
  static Engine::CallbackList<AppScreen>& OnShowScreen();
  // Like its neighbours it returns the pipeline's own list. Keep the result as a reference: a
  // listener added to a copy would not be in the list that the pipeline holds.
  static Engine::CallbackList<GameEvent>& OnGame();
  static Engine::CallbackList<>& OnDispose();
  static AppScreen CurrentAppScreen();
  // The screen is remembered until the next call. It needs no manager, and neither does the mode
  // below.
  static void SetCurrentAppScreen(AppScreen screen);
  static Mode CurrentGameMode();
  static void SetCurrentGameMode(Mode mode);

  // --- levels: the full forms tell of lives and boosters, the short ones don't ---
  static void SendLevelStartEvent(const Metagame::LevelRuntimeData& level, int booster1Used,
                                  int booster1Remaining, int booster2Used, int booster2Remaining,
                                  int attemptNumber, int crownCrush, int currentLives,
                                  const Parameters& openLevelExtraParameters);
  // Four arguments against nine in the full form, which is how the compiler tells them apart. The
  // numbers are plain ints in both, so attemptNumber and crownCrush can be swapped without an
  // error.
  static void SendLevelStartEvent(const Metagame::LevelRuntimeData& level, int attemptNumber, int crownCrush,
                                  const Parameters& openLevelExtraParameters);
  // Ten arguments here, five in the short form. Both take two sets of parameters of the same type:
  // those of the inventory come first, those of the level's end last, and the compiler does not
  // notice an exchange.
  static void SendLevelEndEvent(const Metagame::LevelRuntimeData& level, int booster1Used,
                                int booster1Remaining, int booster2Used, int booster2Remaining,
                                int attemptNumber, Text endReason, const Parameters& inventoryParameters,
                                int currentLives, const Parameters& endLevelExtraParameters);
  static void SendLevelEndEvent(const Metagame::LevelRuntimeData& level, int attemptNumber, Text endReason,
                                const Parameters& inventoryParameters,
                                const Parameters& endLevelExtraParameters);
  static void SendLevelBlockedEvent();

  // --- challenges and passes ---
  static void SendChallengeStartEvent(Text periodId, Text attemptNumber, Text challengeName,
                                      const Parameters& startChallengeExtraParameters = {});
  // Six texts stand in a row, so their order rests with the caller alone. The result, its extra
  // part and the reason for the end are three separate values.
  static void SendChallengeEndEvent(Text periodId, Text attemptNumber, Text challengeName,
                                    Text challengeResult, Text challengeResultExtra, Text endReason,
                                    const Parameters& endChallengeExtraParameters = {});
  static void SendMonthlyPassStartEvent(Text periodId);
  static void SendMonthlyPassClaimEvent(Text periodId, int tier, Text type);
  static void SendMonthlyPassEndEvent(Text periodId, int tier, int totalStars, Text reason,
                                      int claimNormalCount, int claimVipCount);
  static void SendWelcomeBackClaimEvent(int claimCount);

  // --- advertisements; a negative time or count is left out ---
  static void SendAdAnalytics(AdvertisementType type, AdvertisementEvent eventType,
                              std::int64_t loadingTime = -1, std::int64_t loadAttempts = -1);
  // The caller names the screen and the mode; SendAdAnalytics has no arguments for them. Since
  // only negative numbers are left out, a loading time of 0 is still a value, and -1 is the way to
  // say that nothing was measured.
  static void Advertisement(AdvertisementType ads, AdvertisementEvent adsEvent, AppScreen screen, Mode mode,
                            std::int64_t loadingTime = -1, std::int64_t loadAttempts = -1);
  // The caller works out the averages. They are whole numbers, so a fraction is gone before it
  // gets here: loads of 1500 and 1601 average 1550.5 and arrive as 1550 or 1551, depending on the
  // caller's rounding.
  static void SendRewardedAverageLoadTime(std::int64_t averageLoadTime, std::int64_t averageFailureTime,
                                          std::int64_t loadAttempts);
  static void SendInterstitialAverageLoadTime(std::int64_t averageLoadTime, std::int64_t averageFailureTime,
                                              std::int64_t loadAttempts);
  static void SendRewardedStart(Text origin, int levelIndex, int refLevelIndex);
  static void SendRewardedDisplay(Text origin, int levelIndex, int refLevelIndex);
  // Only the end says whether the video was a fast one; the start and the display have no argument
  // for it.
  static void SendRewardedEnd(Text origin, int levelIndex, int refLevelIndex, bool isFastRewarded);
  static void SendRewardedAdWatched();

  // --- what advertisements earn; micros are millionths of the currency ---
  static void SendAdImpression(Text adPlatform, Text adSource, Text adUnit, Text adFormat, double revenue,
                               Text currency);
  // Wants whole micros: earnings of 0.0125 are passed as 12500. SendAdImpression above takes its
  // revenue as a double instead, so an amount can't be moved from one to the other without
  // converting it.
  static void SendAdRevenueFirebase(Text adPlatform, std::int64_t valueMicros, Text currency,
                                    Quillon::QZAdType adType, Text adUnit, Text mediationAdapterClassName,
                                    std::int64_t impressionCount, Text applicationVersion);
  // Takes the same values as the operation above, in the same order, but without the count of
  // impressions and the version of the application.
  static void SendAdImpressionRevenueFirebase(Text adPlatform, std::int64_t valueMicros, Text currency,
                                              Quillon::QZAdType adType, Text adUnit,
                                              Text mediationAdapterClassName);
  // These two go past the manager: they are neither kept, filtered nor sampled.
  static void SendAdRevenueAppsFlyer(Platform::MediationNetwork mediationType, std::int64_t valueMicros,
                                     Text currency, Quillon::QZAdType adType, Text adUnit,
                                     Text mediationAdapterClassName);
  // Takes the network as ready text and the revenue as a double, where the operation above takes
  // the class name of an adapter and micros. Further parameters may be left out; the default is an
  // empty map.
  static void LogAppsFlyerAdRevenue(Platform::MediationNetwork mediationType, Text adNetwork,
                                    double eventRevenue, Text revenueCurrency,
                                    Platform::TextMap additionalParameters = {});

  // --- purchases and where players come from ---
  static void SendIapPurchasedEvent(int levelIndex, Text origin, Text storeType,
                                    const Quillon::Purchase& purchase);
  // `amountString` has a point before its decimals; FormatError when it is no number.
  static void SendAppsFlyerPurchaseEvent(Text currency, Text amountString, Text productId,
                                         bool isSubscription);
  // AppsFlyerCallbackReceiver calls this on a first launch, with the map it has made from the
  // conversion data.
  static void SendAppsFlyerCampaignEvent(const Platform::TextMap& paramDict);
  static void InAppPurchase(GameItem item, InAppPurchaseEvent iapEvent);
  static void ItemUsed(GameItem item);

  // --- the VIP store ---
  static void SendVipOpenAnalytic(Text originParameter);
  static void SendVipPurchaseStarted(Text productId, Text origin);
  static void SendVipPurchaseSuccess(Text productId, Text origin);
  // This and the clicks after it differ only in the name of the event. They carry no parameters,
  // so anything worth telling apart needs a name of its own.
  static void SendUserClickedRemoveAdsOnSettings() { SendVipClick(SettingsRemoveAdsClickedEventName); }
  static void SendUserClickedRemoveAdsOnRoundEnd() { SendVipClick(EndRoundRemoveAdsClickedEventName); }
  static void SendUserClickedOnWeekVipButton() { SendVipClick(UserClickedWeeklyButtonEventName); }
  static void SendUserClickedOnMonthlyVipButton() { SendVipClick(UserClickedMonthlyButtonEventName); }
  static void SendUserClickedOnBiYearlyVipButton() { SendVipClick(UserClickedBiYearlyButtonEventName); }
  static void SendUserClickedOnYearlyVipButton() { SendVipClick(UserClickedYearlyButtonEventName); }
  static void SendUserClosedVipFullPopup() { SendVipClick(UserClosedFullVipEventName); }
  static void SendUserClosedVipWeeklyPromoPopup() { SendVipClick(UserClosedVipPromoEventName); }
  static void SendUserClickedOnLockedContent() { SendVipClick(UserClickedOnLockedContentEventName); }
  static void SendUserClickedManageSubscription() {
    SendVipClick(UserClickedManageSubscriptionSettingsEventName);
  }

  // --- messages for the event service; no provider gets them ---
  static void TervaskAdRevenueEvent(Quillon::QZAdType adType, int levelIndex, Text localCurrency,
                                    double microsValue, Text network);
  static void TervaskRewardedVideoEvent(int levelIndex, Text network, Text placementName, double value);
  // The attempt is a number here, while SendChallengeStartEvent takes it as text: the third
  // attempt is 3 in this call and "3" in that one.
  static void TervaskChallengeStartEvent(int attemptNumber, Text challengeName, int levelIndex, Text periodId,
                                         int refLevelIndex);
  // The order differs from SendChallengeEndEvent: the name of the challenge comes first and the
  // period only after the level. There is no attempt number, unlike at the start.
  static void TervaskChallengeEndEvent(Text challengeName, Text challengeResult, Text challengeResultExtra,
                                       Text endReason, int levelIndex, Text periodId, int refLevelIndex);
  // Ten of the twelve arguments are texts, so exchanging two of them, such as productId and
  // productSubFamily, still compiles. The local price is text, whereas purchaseValue is a number.
  static void TervaskInAppPurchaseEvent(Text inAppPurchaseEventId, int levelIndex, Text localCurrency,
                                        Text localPrice, Text productFamily, Text productId,
                                        Text productSubFamily, Text receipt, double purchaseValue,
                                        Text signedReceipt, Text storeId, Text transactionId);
  // These two also tell the engine vendor's analytics.
  static void TervaskLevelStartEventAdStrategy(const Metagame::LevelRuntimeData& level, int attemptNumber,
                                               int crownRush);
  // The inventory manager is taken as a reference that is not const: the caller must have a live
  // one, and a const one won't do.
  static void TervaskLevelEndEventAdStrategy(const Metagame::LevelRuntimeData& level, int attemptNumber,
                                             Text endReason, Metagame::InventoryManager& inventoryManager);

  // --- screens and the flow of the game ---
  static void ShowScreen(AppScreen screen);
  static void Game(GameEvent gameEvent, std::int64_t score, const Parameters& extraParams = {});
  // Game and Round have no argument for the mode; this one and RoundMode take it from the caller.
  static void GameMode(Mode mode, GameEvent gameEvent, std::int64_t score);
  static void Round(GameEvent gameEvent, std::int64_t score);
  static void RoundMode(Mode mode, GameEvent gameEvent, std::int64_t score);
  static void DailyChallenge(Mode mode, GameEvent gameEvent, Text date);
  static void UseTheme(ThemeItem item, Text itemName);
  // Writes the number as decimal text and goes on to the form above: 7 is reported as "7", and -1
  // keeps its sign.
  static void UseTheme(ThemeItem item, int value) { UseTheme(item, std::to_string(value)); }
  static void TutorialOpen(TutorialSource source);
  static void TutorialFinish();
  static void TutorialSkip(TutorialScreen screen);

  // --- around the game ---
  static void NotificationPermissionAllowed();
  static void NotificationPermissionDenied();
  static void AppOpenedByNotification(int openNumber);
  static void ExtraRoll(bool isEnabled);
  static void SendSharingStart(Text origin);
  static void SendSharingEnd(Text origin);
  static void SendConsentAnalytic(bool isConsentGiven);
  static void SendConsentSettingsAnalytic(bool isConsentGiven);
  static void SendTurnItOnButtonClicked();
  // The average is an int, so a double of 29.7 passed as it is gets cut to 29; round it first if
  // that matters. The five doubles that follow are alike to the compiler, and only the first names
  // its unit.
  static void SendLowFpsAnalytic(int avgFps, double sessionDurationInSeconds, double foregroundTime,
                                 double allocatedRam, double reservedRam, double monoRam, int eventCount);
  // Pairs in a vector keep the order in which the caller put them and may repeat a name, neither
  // of which a sorted map would allow.
  static void SendFirstTimeCloudSync(const std::vector<std::pair<std::string, int>>& parameters);  // five

  // --- promotion of our other games ---
  static std::string CrossPromotionCampaignUnknown() { return Campaign("-unknown"); }
  // Each suffix brings its own hyphen. "-video" is also the beginning of "-video-appodeal", so
  // code that looks for a campaign by the start of its suffix would mix the two up.
  static std::string CrossPromotionCampaignVideo() { return Campaign("-video"); }
  static std::string CrossPromotionCampaignBanner() { return Campaign("-banner"); }
  static std::string CrossPromotionCampaignIcon() { return Campaign("-icon"); }
  static std::string CrossPromotionCampaignText() { return Campaign("-text"); }
  static std::string CrossPromotionCampaignSettingsButtonIcon() { return Campaign("-settings-button-icon"); }
  static std::string CrossPromotionCampaignMoreGamesPanelIcons() {
    return Campaign("-more-games-panel-icons");
  }
  static std::string CrossPromotionCampaignVideoAppodeal() { return Campaign("-video-appodeal"); }
  static std::string CrossPromotionCampaignStore() { return Campaign("-store"); }
  // Returns a string of its own, which the caller may keep. An empty one is a regular result and
  // has to be expected wherever the name is used further.
  static std::string GetMediaName(CrossPromoMediaTypes crossPromoMedia);  // empty when it has no campaign
  static void CrossPromotionResourceImpression(Text appId, Text trackId,
                                               CrossPromoMediaTypes crossPromoMedia);
  // For a caller that already has the name of the medium as text; the form above starts from the
  // type.
  static void CrossPromotionResourceImpression(Text appId, Text trackId, Text mediaName);
  static void CrossPromotionResourceClick(Text appId, Text trackId, CrossPromoMediaTypes crossPromoMedia,
                                          bool openStore);
  static void CrossPromotionResourceClick(Text appId, Text trackId, Text mediaName, bool openStore);
  static void CrossPromotionStoreImpression(Text appId, Text openedFrom);
  static void CrossPromotionStoreClick(Text appId, Text openedFrom);
  static void CrossPromotionStoreShow(Text openedFrom);
  static void CrossPromotionStoreShowNoAction(Text openedFrom);
  static void CrossPromotionMoreGamesButtonClicked(Text appId, Text openedFrom);

 private:
  // Private, so other code chooses sampling by the name of the operation it calls and never by a
  // bare bool.
  static void SendOrCacheEventImpl(Text groupName, Text eventName, ProviderTypes selectedProviders,
                                   bool isSampled, Parameters parameters);
  // An event without parameters whose name carries the values, for dashboards that can only count.
  static void SendDuplicate(Text groupName, Text eventName, bool isSampled = false);
  // Goes through the ordinary sender, so a click from before Initialize is kept as well. It is
  // never sampled and goes to the default providers.
  static void SendVipClick(Text eventName) { SendOrCacheEvent(VipGroup, eventName); }
  static void SendNotificationPermissionEvent(Text eventId, bool granted);
  static std::string Campaign(Text suffix);
  static Parameters GetParameters(Text appId, Text trackId, Text mediaName);
};

}  // namespace Analytics
