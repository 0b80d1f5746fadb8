#pragma once

#include "ads/units/AFullscreenUnit.h"
#include "ads/units/AdTimer.h"

namespace Ads {

// Loads one advertisement on demand and shows it the moment it arrives. Nobody holds it after Show: it keeps
// itself until its advertisement has closed, failed or timed out. Make it with make_shared.
class AFastUnit : public AFullscreenUnit {
 public:
  using AFullscreenUnit::AFullscreenUnit;

  static constexpr float DefaultTimeout = 10;  // seconds

  bool HasExpired() const { return _hasExpired; }
  bool Show(CallbackActions callbacks) override;

 protected:
  virtual void BeforeShow() {}
  virtual void AnnounceClose(const CallbackActions& callbacks) = 0;
  void HandleOnAdOpening() override;

 private:
  void HandleOnAdLoaded(std::int64_t, const std::string&) final;
  void HandleOnAdFailedToLoad(const std::string& error, std::int64_t, bool) final;
  void HandleOnAdClosed(const CallbackActions& callbacks) final;
  void Load();
  void OnTimeout();
  void Fail(FastAdFailureCause causeWhileOnline, const std::string& error);
  void Release();

  AdTimer _timeoutTimer{DefaultTimeout, {this, &AFastUnit::OnTimeout}, "TimeoutTimer"};
  bool _adTimedOut = false, _hasExpired = false;
};

}  // namespace Ads
