#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Describe.h"

namespace Quillon {

enum class AdsMediationType { None = 0, Admob = 1, Max = 2 };
BOOST_DESCRIBE_ENUM(AdsMediationType, None, Admob, Max)

enum class TervaskMode { None = 0, General = 1, Special = 2 };
BOOST_DESCRIBE_ENUM(TervaskMode, None, General, Special)

enum class TervaskEnvironment { Production = 0, Staging = 1 };
BOOST_DESCRIBE_ENUM(TervaskEnvironment, Production, Staging)

struct AdUnitIdsSet {
  std::string Footer, Mrec, Interstitial, FastInterstitial;
  std::string Rewarded, FastRewarded, Rewarded2, FastRewarded2;
};
BOOST_DESCRIBE_STRUCT(AdUnitIdsSet, (),
                      (Footer, Mrec, Interstitial, FastInterstitial, Rewarded, FastRewarded, Rewarded2,
                       FastRewarded2))

struct AmazonData {
  std::string AppId;
  bool IsTestModeEnabled = false;
  AdUnitIdsSet AdUnitIds;
};
BOOST_DESCRIBE_STRUCT(AmazonData, (), (AppId, IsTestModeEnabled, AdUnitIds))

struct MediationData {
  std::string MediationKey;
  AdUnitIdsSet AdUnitIds;
  AmazonData Amazon;
};
BOOST_DESCRIBE_STRUCT(MediationData, (), (MediationKey, AdUnitIds, Amazon))

struct AdsData {
  std::string RemoveAdsProductId;  // the store product that removes ads
  bool ShowFooterWhenReady = true;
  bool StartWithZeroHeightFooter = false;
  AdsMediationType DefaultMediation = AdsMediationType::Admob;
  MediationData Admob, Max;

  const MediationData* For(AdsMediationType type) const;  // nullptr for None
};
BOOST_DESCRIBE_STRUCT(AdsData, (),
                      (RemoveAdsProductId, ShowFooterWhenReady, StartWithZeroHeightFooter, DefaultMediation,
                       Admob, Max))

// One icon of notifications: the id that definitions refer to, and its picture.
struct NotificationTextures {
  std::string Id, Picture;
};
BOOST_DESCRIBE_STRUCT(NotificationTextures, (), (Id, Picture))

struct LocalizedNotificationDefinition {
  std::string Message;  // key of the text
  std::string LargeIconId, IconId;
};
BOOST_DESCRIBE_STRUCT(LocalizedNotificationDefinition, (), (Message, LargeIconId, IconId))

// Views are names of object templates.
struct VipData {
  bool VipEnabled = false;
  std::string VipFullPopupView, VipPromotionalView, VipGrantedView;
  std::string vipPromoShowRules;  // the record with the rule that this app uses
};
BOOST_DESCRIBE_STRUCT(VipData, (),
                      (VipEnabled, VipFullPopupView, VipPromotionalView, VipGrantedView, vipPromoShowRules))

// What differs from app to app: names, links, switches, texts, ids and keys. There is one, see
// AppDeclinationManager. Keys and ids are settings: the record in the repository leaves them empty.
struct AppDeclination {
  std::string AppName, CompanyName, GameShortCode;

  std::vector<std::int64_t> faqIDs;  // articles of the help centre

  std::string BundleId, UserAgreementLink, PrivacyAndPolicyLink;

  bool LocalizationOnlyEnglish = false;
  std::vector<std::string> LocalizationFolders;  // each holds one folder a language code
  bool LocalizationUseFallbackLang = true;
  std::string LocalizationFallbackLang = "English";

  bool IsGameHandlingAppRatingManually = false;
  std::string AppRatingPopup;  // name of an object template

  bool IsGameHandlingNotificationsManually = false;
  int RoundsPlayedBeforePermissionRequest = 7;
  std::string NotificationTitle;  // key of the text
  std::vector<NotificationTextures> LargeNotificationsIcons, NotificationsIcons;
  std::vector<std::string> NotificationMessages;  // keys of the texts
  std::vector<LocalizedNotificationDefinition> NotificationDefinitions;

  std::string AppsFlyerTracker;
  std::string FacebookAppId, FacebookDispayName, FacebookClientToken;

  AdsData Ads;
  std::string AmazonContentUrl;  // the app's page, which only iOS names to the bidder
  bool DelayAppMeasurementInit = false;

  std::string ShareUrl;
  bool SharingEnabled = false;
  std::string ShareImage;  // a picture

  Quillon::VipData VipData;
  bool MiniGamesEnabled = false;
  std::vector<std::string> Scenes;
  bool EnableAsynchronousInitialization = false;
  bool ResetAudioSettingsAfterFullScreenAds = false;
  bool CloudSyncEnabled = false;
  bool IAPEnabled = false;
  bool ShowStatusBar = false;

  bool LeaderboardsEnabled = false;
  std::string LeaderboardId, DevLeaderboardId;

  Quillon::TervaskMode TervaskMode = Quillon::TervaskMode::General;
  Quillon::TervaskEnvironment TervaskEnvironment = Quillon::TervaskEnvironment::Production;
  std::string TervaskProdApiKey, TervaskProdHMacKey, TervaskStagingApiKey, TervaskStagingHMacKey;

  bool EnableReminder = true;     // of personalised ads
  std::string ReminderPrefab;     // name of an object template
  std::vector<int> ReminderDays;  // since the installation
};

BOOST_DESCRIBE_STRUCT(
    AppDeclination, (),
    (AppName, CompanyName, GameShortCode, faqIDs, BundleId, UserAgreementLink, PrivacyAndPolicyLink,
     LocalizationOnlyEnglish, LocalizationFolders, LocalizationUseFallbackLang, LocalizationFallbackLang,
     IsGameHandlingAppRatingManually, AppRatingPopup, IsGameHandlingNotificationsManually,
     RoundsPlayedBeforePermissionRequest, NotificationTitle, LargeNotificationsIcons, NotificationsIcons,
     NotificationMessages, NotificationDefinitions, AppsFlyerTracker, FacebookAppId, FacebookDispayName,
     FacebookClientToken, Ads, AmazonContentUrl, DelayAppMeasurementInit, ShareUrl, SharingEnabled,
     ShareImage, VipData, MiniGamesEnabled, Scenes, EnableAsynchronousInitialization,
     ResetAudioSettingsAfterFullScreenAds, CloudSyncEnabled, IAPEnabled, ShowStatusBar, LeaderboardsEnabled,
     LeaderboardId, DevLeaderboardId, TervaskMode, TervaskEnvironment, TervaskProdApiKey, TervaskProdHMacKey,
     TervaskStagingApiKey, TervaskStagingHMacKey, EnableReminder, ReminderPrefab, ReminderDays))

struct AppDeclinationAndroid : AppDeclination {
  bool GoogleDriveEnabled = false;
  std::string AppleId;  // the game's id in the other platform's store
  std::string GpgsGameId;
  bool ExternalStorageEnabled = false;
  bool UseEngineSplashScreen = false;
  bool RenderOutsideSafeArea = false;
  std::string IconDefault;  // a picture
  bool OptimizeAdInitialization = true, OptimizeAdLoading = true;

  const std::string& DefaultIcon() const { return IconDefault; }
};
BOOST_DESCRIBE_STRUCT(AppDeclinationAndroid, (AppDeclination),
                      (GoogleDriveEnabled, AppleId, GpgsGameId, ExternalStorageEnabled, UseEngineSplashScreen,
                       RenderOutsideSafeArea, IconDefault, OptimizeAdInitialization, OptimizeAdLoading))

}  // namespace Quillon
