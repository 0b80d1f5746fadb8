#pragma once

#include <cstdint>
#include <string>

#include "ads/AdTypes.h"
#include "engine/base/Callback.h"
#include "engine/base/Math.h"

namespace Ads {

// A unit owns the client of one placement: it loads, retries, shows and reports.
class IAdMediationUnit {
 public:
  virtual ~IAdMediationUnit() = default;
  virtual std::string AdUnitId() const = 0;
  virtual std::string AmazonAdUnitId() const = 0;
  virtual bool IsLoaded() const = 0;
  virtual std::string CurrentMediationAdapterClassName() const = 0;
  virtual std::string PreviousMediationAdapterClassName() const = 0;
  virtual void DestroyAdUnit() = 0;  // it does nothing afterwards
};

class IAdTypeSizeInfo {
 public:
  virtual ~IAdTypeSizeInfo() = default;
  // Zero until the first load.
  virtual Engine::Vector2 AdSizeInPixels() const = 0;
  virtual Engine::Vector2 AdSizeInDp() const = 0;
};

class IBannerUnit : public IAdTypeSizeInfo, public virtual IAdMediationUnit {
 public:
  virtual bool CurrentlyVisible() const = 0;
  virtual void SetPositionToTop() = 0;
  virtual void SetPositionToBottom() = 0;
  virtual bool SetVisibility(bool setToVisible) = 0;  // whether it changed
};

class IMrecUnit : public virtual IBannerUnit {
 public:
  // Pixels from the upper left; with the flag they name its middle.
  virtual void SetPosition(int x, int y, bool shouldTransposePivotOnTopLeft) = 0;
  // Shares of the free room to its left and above it.
  virtual void SetPositionBasedOnPercentage(float x, float y) = 0;
};

// What a full-screen unit tells about one show; each may be empty. The flag: a fast unit is speaking.
struct FullscreenUnitCallbacks {
  Engine::Callback<bool> OnAdShown;
  Engine::Callback<> OnRewardUser, OnAdCancelled;  // of rewarded ones: one of the two, after OnAdClosed
  Engine::Callback<> OnRewardEarned;               // at once; it may come after OnAdCancelled
  Engine::Callback<bool> OnAdClosed;
  Engine::Callback<> OnFastAdRequested, OnFastAdLoaded;
  Engine::Callback<FastAdFailureCause, const std::string&> OnFastAdFailed;
};

class IFullscreenUnit : public virtual IAdMediationUnit {
 public:
  using CallbackActions = FullscreenUnitCallbacks;

  virtual bool Show(CallbackActions callbacks) = 0;  // false: nothing is shown and nothing called
  // For a show of which nothing more is heard: it ends as if its close had been reported.
  virtual void GiveUpShow() {}
};

class IInterstitialUnit : public virtual IFullscreenUnit {};

class IRewardedUnit : public virtual IFullscreenUnit {
 public:
  virtual std::int64_t CurrentAdRevenue() const = 0;
  virtual std::int64_t PreviousAdRevenue() const = 0;
};

// A fast advertisement is loaded only when it is wanted, and shown the moment it arrives.
class IFastAdHandler {
 public:
  virtual ~IFastAdHandler() = default;
  virtual bool CanShowFastAd() const = 0;
  virtual bool ShowFastAd(FullscreenUnitCallbacks callbacks) = 0;
  // Known on test devices only.
  virtual std::string FastAdUnitId() const = 0;
  virtual std::string LastFastAdAdapterName() const = 0;
};

}  // namespace Ads
