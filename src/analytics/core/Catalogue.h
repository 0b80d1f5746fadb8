/*
 * Collects, as compile-time constants, the texts for event names, groups, parameters, user
 * properties and values, along with two money factors and a default provider. Nothing runs here.
 * Each text is a pointer to a literal that lives as long as the program, so it can be kept without
 * a copy, but two of them must be compared as strings, since == compares addresses. A constant may
 * be renamed with its uses; a changed text starts a new series of data.
 */
#pragma once

#include "analytics/core/IProvider.h"

namespace Analytics {

// The words that the dashboards know. Stored data and their queries rely on them, odd spellings included.
struct Catalogue {
  using Name = const char*;

  // --- events ---
  static constexpr Name EventLevelStart = "qz_level_start";
  static constexpr Name EventLevelEnd = "qz_level_end";
  // Doesn't begin with "qz_level_" like the two above, so a query by that prefix misses it.
  static constexpr Name EventLevelBlocked = "qz_ruv_level_blocked";
  static constexpr Name EventIapPurchased = "qz_iap_purchased";
  static constexpr Name EventChallengeStart = "qz_challenge_start";
  static constexpr Name EventChallengeEnd = "qz_challenge_end";
  // The constant says sharing, the text says share; queries need the latter.
  static constexpr Name EventSharingStart = "qz_share_start";
  static constexpr Name EventSharingEnd = "qz_share_end";
  static constexpr Name EventRewardedVideoStart = "qz_rewarded_start";
  static constexpr Name EventRewardedVideoDisplay = "qz_rewarded_display";
  static constexpr Name EventRewardedVideoEnd = "qz_rewarded_end";
  // This name and the next four go without "qz_", so a filter on that prefix doesn't find them.
  static constexpr Name EventMonthlyPassStart = "monthly_pass_start";
  static constexpr Name EventMonthlyPassEnd = "monthly_pass_end";
  static constexpr Name EventMonthlyPassClaim = "monthly_pass_claim";
  static constexpr Name EventWelcomeBackClaim = "welcome_back_claim";
  static constexpr Name RewardedAdWatchedEventName = "rewarded_ad_watched";
  // Also the beginning of the two loading time names below: a prefix match on "qz_ads" catches all
  // three, so compare the whole name.
  static constexpr Name eventAdvertisement = "qz_ads";
  static constexpr Name EventAdsRewardedLoadingTimeAvg = "qz_ads_rewarded_loading_time_avg";
  static constexpr Name EventAdsInterstitialLoadingTimeAvg = "qz_ads_interstitial_loading_time_avg";
  static constexpr Name AdRevenueEventName = "ad_revenue";
  // A separate event from "ad_revenue" above; adding up both may count the same money twice if a
  // single impression is sent under each name.
  static constexpr Name CustomAdImpressionEventName = "ad_impression_revenue";
  static constexpr Name eventNotificationPermissionGranted = "qz_notification_permission_granted";
  // With 38 characters this is close to the 40 that Firebase allows for an event name, so there is
  // hardly room for a longer variant.
  static constexpr Name eventNotificationPermissionNotGranted = "qz_notification_permission_not_granted";
  static constexpr Name eventAppOpenedByNotification = "qz_app_opened_by_notification";
  static constexpr Name AppsFlyerEventName = "qz_attribution";
  // Keeps "af_" in front, the prefix that AppsFlyer uses for its predefined events.
  static constexpr Name AppsFlyerSubscriptionEventName = "af_ars_subscription";
  static constexpr Name cloudData = "qz_cloud_sync_first_open";
  static constexpr Name ConsentEventName = "qz_targeted_ads";
  // Stands among the events but has no event's form; its text equals the tag of
  // AppScreen::Settings.
  static constexpr Name ConsentSettingsExtra = "settings";
  static constexpr Name eventCrossPromotionResourceImpression = "qz_cp_impression";
  static constexpr Name eventCrossPromotionResourceClick = "qz_cp_click";
  // Impressions and clicks come in two pairs: this one carries "store_app", the pair above
  // doesn't.
  static constexpr Name eventCrossPromotionStoreImpression = "qz_cp_store_app_impression";
  static constexpr Name eventCrossPromotionStoreClick = "qz_cp_store_app_click";
  static constexpr Name eventCrossPromotionMoreGamesButtonClicked = "qz_cp_more_games_button_click";
  static constexpr Name eventCrossPromotionStoreShow = "qz_cp_store_show";
  // Begins with the whole of the name above, so a prefix match on "qz_cp_store_show" counts both.
  static constexpr Name eventCrossPromotionStoreShowNoAction = "qz_cp_store_show_no_action";
  static constexpr Name eventScreenShow = "qz_screen_show";
  static constexpr Name eventGame = "qz_game";
  static constexpr Name eventRound = "qz_round";
  // Extends "qz_game" just as the next name extends "qz_round"; here too only a match on the whole
  // name tells them apart.
  static constexpr Name eventGameMode = "qz_game_mode";
  static constexpr Name eventRoundMode = "qz_round_mode";
  static constexpr Name eventThemePattern = "qz_theme";
  static constexpr Name eventDailyChallenge = "qz_daily_challenge";
  static constexpr Name eventInAppPurchase = "qz_iap";
  static constexpr Name eventItemUsed = "qz_item_use";
  static constexpr Name eventExtraRollDisable = "qz_extra_roll_disable";
  static constexpr Name eventTutorial = "qz_tutorial";
  static constexpr Name SettingsRemoveAdsClickedEventName = "qz_settings_remove_ads";
  static constexpr Name EndRoundRemoveAdsClickedEventName = "qz_remove_ads_round_end";
  static constexpr Name UserClickedWeeklyButtonEventName = "qz_remove_ads_week";
  static constexpr Name UserClickedMonthlyButtonEventName = "qz_remove_ads_monthly";
  // Biyearly means twice a year here, as the text shows: six months, not two years.
  static constexpr Name UserClickedBiYearlyButtonEventName = "qz_remove_ads_6months";
  static constexpr Name UserClickedYearlyButtonEventName = "qz_remove_ads_12months";
  // The capital X is part of the text. AppsflyerProvider lowers event names, so on that way it
  // arrives as "qz_remove_ads_full_x", and the next name as "qz_remove_ads_week_x".
  static constexpr Name UserClosedFullVipEventName = "qz_remove_ads_full_X";
  static constexpr Name UserClosedVipPromoEventName = "qz_remove_ads_week_X";
  static constexpr Name UserClickedOnLockedContentEventName = "qz_lock";
  static constexpr Name UserClickedManageSubscriptionSettingsEventName = "qz_remove_ads_manage";
  static constexpr Name VIPOpen = "qz_vipstore_open";
  static constexpr Name VIPStartPurchase = "qz_vipstore_start_purchase";
  static constexpr Name VIPPurchase = "qz_vipstore_purchase";
  static constexpr Name PersonalizedAdsEvent = "qz_monitor_ads_popup";
  static constexpr Name LowFpsEventName = "qz_low_fps";

  // --- groups ---
  static constexpr Name groupGame = "game";
  // A group travels beside the event name and isn't part of it; AppsflyerProvider ignores it
  // altogether.
  static constexpr Name groupAdvertisement = "ads";
  static constexpr Name groupAdvertisementRewarded = "ads_rewarded";
  static constexpr Name GroupAdsAvgDuration = "ads_avg_duration";
  static constexpr Name groupApplication = "application";
  static constexpr Name AppsFlyerGroupName = "appsflyer";
  // Differs from its event, which says "cloud_sync" rather than "cloud_data".
  static constexpr Name cloudDataGroup = "cloud_data";
  static constexpr Name ConsentGroup = "consent";
  static constexpr Name groupCrossPromotion = "cross_promotion";
  // The three constants from here share a prefix that their texts don't: "iap", "options" and
  // "tutorial".
  static constexpr Name groupInAppPurchase = "iap";
  static constexpr Name groupInAppOptions = "options";
  static constexpr Name groupInAppTutorial = "tutorial";
  static constexpr Name VipGroup = "vip";
  static constexpr Name PerformanceGroup = "performance";

  // --- parameters ---
  static constexpr Name ParamLevelIndex = "level_index";
  static constexpr Name ParamRefLevelIndex = "ref_level_index";
  static constexpr Name ParamLevelDifficultyTier = "level_difficulty_tier";
  static constexpr Name ParamLevelBadge = "level_badge";
  static constexpr Name ParamLevelTimeSeconds = "level_time_seconds";
  static constexpr Name ParamAttemptNumber = "attempt_number";
  // The booster's number is part of the name, so a third booster would need two new parameters
  // rather than a new value.
  static constexpr Name ParamBooster1Used = "booster1_used";
  static constexpr Name ParamBooster1Remaining = "booster1_remaining";
  static constexpr Name ParamBooster2Used = "booster2_used";
  static constexpr Name ParamBooster2Remaining = "booster2_remaining";
  static constexpr Name ParamCrownCrush = "crown_crush";
  static constexpr Name ParamEndReason = "end_reason";
  static constexpr Name ParamTimeElapsedSeconds = "time_elapsed_seconds";
  static constexpr Name ParamCoinsSpent = "coins_spent";
  static constexpr Name ParamLivesRemaining = "lives_remaining";
  static constexpr Name ParamIsEndless = "is_endless";
  static constexpr Name ParamStars = "stars";
  static constexpr Name ParamOrigin = "origin";
  static constexpr Name ParamStoreType = "store_type";
  static constexpr Name ParamProductId = "product_id";
  static constexpr Name ParamLocalCurrency = "currency";
  static constexpr Name ParamLocalPrice = "price";
  static constexpr Name ParamPeriodId = "period_id";
  static constexpr Name ParamChallengeName = "challenge_name";
  static constexpr Name ParamChallengeResult = "challenge_result";
  static constexpr Name ParamChallengeResultExtra = "challenge_result_extra";
  static constexpr Name ParamTier = "tier";
  static constexpr Name ParamReason = "reason";
  static constexpr Name ParamClaimNormalCount = "claim_normal_count";
  static constexpr Name ParamClaimVipCount = "claim_vip_count";
  static constexpr Name ParamClaimCount = "claim_count";
  // The same text as paramAdvertisementType and ConsentParameterName, so one event can carry only
  // one of the three: AppsflyerProvider keeps the first value of a name and reports the others.
  static constexpr Name ParamType = "type";
  static constexpr Name ParamHasInternet = "has_internet";
  static constexpr Name ParamsTotalSuccessfulLoadTime = "total_successful_load_time";
  static constexpr Name ParamsAverageSuccessfulLoadTime = "average_successful_load_time";
  static constexpr Name ParamsAverageFailureTime = "average_failure_load_time";
  static constexpr Name ParamsLoadAttempts = "load_attempts";
  static constexpr Name paramAdvertisementType = "type";
  // Shared with paramGameEvent and paramInAppPurchaseEvent; which actions the value can name
  // depends on the event around it.
  static constexpr Name paramAdvertisementEvent = "event";
  static constexpr Name ConsentParameterName = "type";
  static constexpr Name paramCrossPromotionOpenedFrom = "opened_from";
  // AppsflyerProvider lowers event names but not parameter names, so the capitals here and in
  // "trackID" arrive as written.
  static constexpr Name paramCrossPromotionAppId = "appID";
  static constexpr Name paramCrossPromotionTrackId = "trackID";
  // Spelled this way in the stored data. Another spelling would split the values over two columns;
  // the attribution parameters use "campaign", which is a different key.
  static constexpr Name paramCrossPromotionCampaign = "compaign";
  static constexpr Name paramCrossPromotionMedia = "media";
  static constexpr Name paramScreen = "screen";
  static constexpr Name paramGameEvent = "event";
  static constexpr Name paramGameScore = "score";
  static constexpr Name paramGameMode = "mode";
  static constexpr Name paramDailyChallenge = "id";
  // The same text as paramItemUsedItem, so a query on "item" must also name the event.
  static constexpr Name paramInAppPurchaseItem = "item";
  static constexpr Name paramInAppPurchaseEvent = "event";
  static constexpr Name paramItemUsedItem = "item";
  static constexpr Name paramTutorialAction = "action";
  static constexpr Name paramTutorialSource = "source";
  static constexpr Name paramTutorialScreen = "screen";
  // Repeats the text of ParamOrigin, as the next one repeats ParamProductId; a change to one of a
  // pair must be made to the other if the data is to stay together.
  static constexpr Name VipParamOrigin = "origin";
  static constexpr Name VipParamProductId = "product_id";

  // --- user properties ---
  static constexpr Name ParamSkillCategorization = "skill_cat";
  static constexpr Name ParamIapCat = "iap_cat";
  static constexpr Name VipStatusUserProperty = "vip_status";
  // Shortened, unlike the event names. Firebase allows 24 characters for a user property; this has
  // 19, and with "notification" written out it would have 26.
  static constexpr Name propertyNotificationPermission = "qz_notif_permission";
  static constexpr Name propertyOpenAppByNotification = "qz_open_app_by_notif";
  static constexpr Name propertyExtraRollEnabled = "qz_extra_roll_enabled";

  // --- values ---
  static constexpr Name True = "true";
  static constexpr Name False = "false";
  static constexpr Name Fast = "fast";
  static constexpr Name Normal = "normal";
  // The same text as ConsentGroup, but used as a value.
  static constexpr Name ConsentConsentGiven = "consent";
  static constexpr Name ConsentConsentNotGiven = "no_consent";
  // Begins with a capital, unlike the other values here, so a comparison that minds case must use
  // it exactly so.
  static constexpr Name Unknown = "Unknown";

  // To be multiplied with an amount in millionths of a dollar: 2,500,000 becomes 2.5.
  static constexpr double MicroDollarsToDollars = 1e-6;
  // A price of 10.00 leaves 7.00. As a float it is only close to 0.7, so compare results with a
  // tolerance or round them.
  static constexpr float NetRevenueMultiplier = 0.7f;  // what the store leaves of a price
  // Firebase alone; AppsflyerProvider reports the type Appsflyer and isn't covered by this
  // default.
  static constexpr ProviderTypes DefaultProviderTypes = ProviderTypes::Firebase;
};

}  // namespace Analytics
