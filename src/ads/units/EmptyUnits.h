/*
 * Gives callers a real object with fixed answers where they would otherwise have to test for null.
 * AEmptyUnit answers what the kinds have in common and hands out shared objects through Instance;
 * the derived classes add the answers of banners, interstitials and rewarded units. The negative
 * periods leave its timers handler without timers, so nothing in here ever starts a request.
 */
#pragma once

#include <memory>

#include "ads/units/AdTimersHandler.h"
#include "ads/units/IAdUnits.h"
#include "engine/base/Run.h"

namespace Ads {

// What fills the slot of a kind that is not allowed or has no id: nothing loads, nothing shows, and every
// call is harmless. Its id is its name, so that testers see which one it is.
class AEmptyUnit : public virtual IAdMediationUnit, public IAdTimesReporter {
 public:
  // The run's only one of a kind.
  template <class Unit>
  static std::shared_ptr<Unit> Instance() {
    // Each Unit type gets its own static, because the method is a template. The object is made on
    // first use and needs a public constructor that takes no arguments.
    static Engine::RunLocal<std::shared_ptr<Unit>> instance;
    if (!*instance) *instance = std::make_shared<Unit>();
    return *instance;
  }

  std::string AdUnitId() const override { return _name; }
  std::string AmazonAdUnitId() const override { return {}; }
  bool IsLoaded() const override { return false; }
  std::string CurrentMediationAdapterClassName() const override { return _adapter; }
  std::string PreviousMediationAdapterClassName() const override { return "N/A"; }
  // Read by the handler while _timers is being built. Returning a constant keeps that independent
  // of the order of the members.
  float RefreshTimeInSeconds() const final { return -1; }
  float TryAgainTimeInSeconds() const final { return -1; }
  const AdTimersHandler& Timers() const override { return _timers; }
  void RequestAd() override {}
  void DestroyAdUnit() override {}

 protected:
  // The handler gets no client, and hooks itself to OnAdRequested of this object, whose
  // IAdTimesReporter base is complete by then.
  AEmptyUnit(const char* name, const char* adapter, const char* timersName)
      : _name(name), _adapter(adapter), _timers(timersName, nullptr, *this) {}

 private:
  std::string _name, _adapter;
  AdTimersHandler _timers;
};

class EmptyFooterUnit : public AEmptyUnit, public virtual IBannerUnit {
 public:
  // The name can be replaced so that a derived unit shows its own id; the adapter and timers names
  // stay those of the footer.
  explicit EmptyFooterUnit(const char* name = "EmptyFooterUnit")
      : AEmptyUnit(name, "EmptyBanner", "EmptyFooterUnit") {}

  Engine::Vector2 AdSizeInPixels() const override { return {}; }
  Engine::Vector2 AdSizeInDp() const override { return {}; }
  bool CurrentlyVisible() const override { return false; }
  void SetPositionToTop() override {}
  void SetPositionToBottom() override {}
  // False whichever visibility was asked for, in line with CurrentlyVisible.
  bool SetVisibility(bool) override { return false; }
};

class EmptyMrecUnit final : public EmptyFooterUnit, public IMrecUnit {
 public:
  // Only the id differs from the footer's: the adapter name is still EmptyBanner.
  EmptyMrecUnit() : EmptyFooterUnit("EmptyMrecUnit") {}

  void SetPosition(int, int, bool) override {}
  void SetPositionBasedOnPercentage(float, float) override {}
};

class EmptyInterstitialUnit final : public AEmptyUnit, public IInterstitialUnit {
 public:
  EmptyInterstitialUnit()
      : AEmptyUnit("EmptyInterstitialUnit", "EmptyInterstitial", "EmptyInterstitialUnit") {}

  // The callbacks are dropped without a call, so false is the only sign a caller gets that nothing
  // will be shown or closed.
  bool Show(CallbackActions) override { return false; }
};

class EmptyRewardedUnit final : public AEmptyUnit, public IRewardedUnit {
 public:
  EmptyRewardedUnit() : AEmptyUnit("EmptyRewardedUnit", "EmptyRewarded", "EmptyRewardedUnit") {}

  bool Show(CallbackActions) override { return false; }
  // Differs from FastRewardedUnit, which answers 0.
  std::int64_t CurrentAdRevenue() const override { return -1; }
  std::int64_t PreviousAdRevenue() const override { return -1; }
};

}  // namespace Ads
