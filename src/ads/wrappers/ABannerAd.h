#pragma once

#include <memory>

#include "ads/AdVisibilityBanManager.h"
#include "ads/units/IAdUnits.h"
#include "ads/wrappers/IAdWrapper.h"

namespace Ads {

// Remembers whether the game wants its banner. A ban hides it; when the last one goes it comes back.
class ABannerAd : public IAdWrapper, public IAdCanBeBanned, public Engine::Mortal {
 public:
  std::string AdUnitId() const override { return _unit ? _unit->AdUnitId() : ""; }
  std::string AmazonAdUnitId() const override { return _unit ? _unit->AmazonAdUnitId() : ""; }
  bool IsAvailable() const override { return _unit && _unit->IsLoaded(); }
  Engine::Vector2 SizeInPixels() const { return _unit ? _unit->AdSizeInPixels() : Engine::Vector2(); }
  Engine::Vector2 SizeInDp() const { return _unit ? _unit->AdSizeInDp() : Engine::Vector2(); }
  bool UnitWantsToBeShown() const { return _unitWantsToBeShown; }
  bool IsAdUnitAllowedToBeShown() const { return AdVisibilityBanManager::CanBeShown(*this); }

  // Whether it has appeared just now.
  bool Show();
  bool ShowOnTop();
  bool ShowOnBottom();
  void ShowAdUnitIfItWantsToBeShown();
  void Hide();
  void SoftHide();  // the wish stays
  void Cleanup();   // before the units change

 protected:
  explicit ABannerAd(const char* kind) : _kind(kind) {}
  void Initialize(std::shared_ptr<IBannerUnit> unit);

 private:
  void OnVisibilityBanAdded(QZAdType adType, const AdVisibilityBan&);
  void OnVisibilityBanRemoved(QZAdType adType, const AdVisibilityBan&);

  const std::string _kind;  // for the log
  std::shared_ptr<IBannerUnit> _unit;
  bool _unitWantsToBeShown = false;
};

}  // namespace Ads
