#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Callback.h"

namespace Ads {

// What a back-end gives the units: one placement of its SDK. Events come on the main thread. A unit may
// destroy and drop its client from inside one of them, so whoever raises an event holds a shared_ptr to it
// meanwhile.

class IAdClientCallbacks {
 public:
  virtual ~IAdClientCallbacks() = default;

  // Milliseconds (-1: not measured) and the creative's id.
  Engine::CallbackList<std::int64_t, const std::string&> OnAdLoaded;
  // Error, milliseconds, and whether the network just had nothing to serve.
  Engine::CallbackList<const std::string&, std::int64_t, bool> OnAdFailedToLoad;
  // Millionths, currency, adapter, ad unit.
  Engine::CallbackList<std::int64_t, const std::string&, const std::string&, const std::string&> OnPaidEvent;
  Engine::CallbackList<> OnAdOpening, OnAdClicked, OnAdImpressionRecorded;
};

class IAdClient : public IAdClientCallbacks {
 public:
  virtual std::string AdUnitId() const = 0;
  virtual std::string AmazonAdUnitId() const = 0;
  virtual std::string MediationAdapterClassName() const = 0;  // of the network that served the current one
  virtual void LoadAd() = 0;
  virtual void Show() = 0;
  virtual void Destroy() = 0;
};

// Lives as long as its unit and is reloaded in place.
class IBannerAdClient : public IAdClient {
 public:
  virtual void PutOnTop() = 0;
  virtual void PutOnBottom() = 0;
  virtual void Hide() = 0;
  virtual float GetHeightInPixels() const = 0;
  virtual float GetWidthInPixels() const = 0;
};

class IMrecAdClient : public IBannerAdClient {
 public:
  using IAdClient::Show;
  virtual void Show(int x, int y) = 0;
  virtual void SetPosition(int x, int y) = 0;  // of its upper left corner, from the screen's
};

// Good for one load and one show. OnAdClosed ends every show, also one that failed.
class IFullscreenAdClient : public IAdClient {
 public:
  Engine::CallbackList<> OnAdClosed;

  virtual bool IsLoaded() const = 0;
};

class IRewardedAdClient : public IFullscreenAdClient {
 public:
  Engine::CallbackList<> OnUserEarnedReward;  // before OnAdClosed, or it comes late

  virtual std::int64_t AdRevenue() const = 0;  // expected, in millionths
};

}  // namespace Ads
