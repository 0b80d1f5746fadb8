#pragma once

#include <memory>
#include <string>

#include "core/bus/MessageFamily.h"
#include "engine/base/Callback.h"

namespace QuillonCore {

// The messages that modules exchange on the core, VIP and history buses. Those of the event service stand
// with it.

// --- core bus ---

// One custom key of crash reports.
struct CustomKey {
  using Family = ICoreEvent;
  std::string Key, Value;
};

struct AdBanRequest {
  using Family = ICoreEvent;
  enum class AdType { Footer = 0, Mrec = 1, Interstitial = 2, Rewarded = 3 };
  AdType Type = AdType::Footer;
  bool ShouldBan = false;
  const void* Sender = nullptr;  // only to tell requesters apart
  std::string Reason;
};

struct FooterShowRequest {
  using Family = ICoreEvent;
  enum class FooterRequestType { Hide = 0, Show = 1 };
  enum class FooterPosition { Bottom = 0, Top = 1 };
  FooterRequestType Show = FooterRequestType::Hide;
  FooterPosition Position = FooterPosition::Bottom;
};

struct FooterHeightChanged {
  using Family = ICoreEvent;
  int NewHeight = 0;  // pixels
};

enum class AdvertisementType {
  Banner = 0,
  Interstitial = 1,
  FastInterstitial = 2,
  MediumRect = 3,
  Rewarded = 4,
  FastRewarded = 5,
};

struct AdLoadedEvent {
  using Family = ICoreEvent;
  AdvertisementType AdType = AdvertisementType::Banner;
  std::string AdapterClassName;  // of the mediated network
};

struct AdShownEvent {
  using Family = ICoreEvent;
  AdvertisementType AdType = AdvertisementType::Banner;
  std::string AdapterClassName;
};

struct OstrelAnalyticsLevelStart {
  using Family = ICoreEvent;
  std::string ProgressionId;
  int LevelIndex = 0, RefLevelIndex = 0, LevelDifficultyTier = 0, AttemptNumber = 0;
  int LevelBadge = 0, LevelTimeSeconds = 0, CrownRush = 0;
};

struct OstrelAnalyticsLevelEnd {
  using Family = ICoreEvent;
  std::string ProgressionId;
  int LevelIndex = 0, RefLevelIndex = 0, LevelDifficultyTier = 0, AttemptNumber = 0;
  std::string EndReason;
  int ElapsedTime = 0;  // seconds
  int CoinSpent = 0, CoinRemaining = 0;
  int PowerUp1Used = 0, PowerUp1Remaining = 0;
  int PowerUp2Used = 0, PowerUp2Remaining = 0;
  int PowerUp3Used = 0, PowerUp3Remaining = 0;
  int PowerUp4Used = 0, PowerUp4Remaining = 0;
};

// A review that the player wrote.
struct ZendeskSendAppRatingMessageEvent {
  using Family = ICoreEvent;
  std::string Message;
};

struct AppsFlyerConversionData;

// A request: where this player came from.
struct QnAppsFlyerConversionData {
  using Family = ICoreEvent;
  std::shared_ptr<const AppsFlyerConversionData> ConversionData;
};

// --- VIP bus ---

struct VipStatusChangedEvent {
  using Family = IVipEvent;
  bool Value = false;
};

// A request: whether the player is a VIP.
struct VipStatusRequest {
  using Family = IVipEvent;
  bool Value = false;
};

struct VipPopupRequest {
  using Family = IVipEvent;
  Engine::Callback<> OnCloseCallback;
  int VipOpenSource = 0;
};

struct VipGrantedViewClosedEvent {
  using Family = IVipEvent;
};

// --- history bus ---

struct SoundStateChangedEvent {
  using Family = IHistoryEvent;
  bool IsOn = false;
};

}  // namespace QuillonCore
