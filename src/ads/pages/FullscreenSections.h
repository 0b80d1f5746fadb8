/*
 * Declares the debug sections for interstitials and rewarded videos on top of a shared base. The
 * base fixes the name and the layout of the rows, and its PopulatePage reaches the derived class
 * through CallbackActions, Show and GetLoadTimes. Helpers for logging, load times and fast ad ids
 * sit in the base so that both sections word them alike.
 */
#pragma once

#include "ads/pages/AAdsDebugPageData.h"

namespace Ads::DebugPages {

class AFullscreenDebugPageData : public AAdTypeDebugPageData {
 public:
  std::string Name() const final { return _word; }
  // Final, so that a derived section changes what the rows do through the virtual methods and not
  // which rows there are.
  void PopulatePage() final;

 protected:
  using AAdTypeDebugPageData::AAdTypeDebugPageData;

  virtual FullscreenUnitCallbacks CallbackActions() const = 0;  // they only log
  virtual void Show(const FullscreenUnitCallbacks& callbacks) const = 0;
  virtual std::string GetLoadTimes() const = 0;

  static FullscreenUnitCallbacks LoggingCallbacks(const std::string& kind, const char* failureFormat);
  static std::string LoadTimesOf(const IAdMediationUnit* unit);  // empty for a placeholder
  std::string GetFastAdUnitIdInfo() const;

 private:
  IFastAdHandler* FastAdHandler() const;  // nullptr without fast ones
};

class InterstitialAdDebugPageData final : public AFullscreenDebugPageData {
 public:
  explicit InterstitialAdDebugPageData(DebugMenuPage& page)
      : AFullscreenDebugPageData(page, QZAdType::Interstitial, "Interstitial") {}

 private:
  std::shared_ptr<IAdMediationUnit> UnitOf(const IMediation& mediation) const override {
    return mediation.Interstitial();
  }
  FullscreenUnitCallbacks CallbackActions() const override;
  void Show(const FullscreenUnitCallbacks& callbacks) const override;
  std::string GetEvents() const override;
  // The shared ids come first and the fast ad lines follow. The rewarded section writes its own
  // list instead, with one block per unit.
  std::string GetUnitIds() const override {
    return AAdTypeDebugPageData::GetUnitIds() + GetFastAdUnitIdInfo();
  }
  std::string GetLoadTimes() const override;
};

class RewardedAdDebugPageData final : public AFullscreenDebugPageData {
 public:
  explicit RewardedAdDebugPageData(DebugMenuPage& page)
      : AFullscreenDebugPageData(page, QZAdType::RewardedVideo, "Rewarded") {}

 private:
  // Names only the first rewarded unit. The methods that report on both collect them separately.
  std::shared_ptr<IAdMediationUnit> UnitOf(const IMediation& mediation) const override {
    return mediation.RewardedVideo();
  }
  FullscreenUnitCallbacks CallbackActions() const override;
  void Show(const FullscreenUnitCallbacks& callbacks) const override;
  std::string GetUnitInfo(const IAdMediationUnit&) const override;
  std::string GetEvents() const override;
  std::string GetUnitIds() const override;
  std::string GetLoadTimes() const override;
};

}  // namespace Ads::DebugPages
