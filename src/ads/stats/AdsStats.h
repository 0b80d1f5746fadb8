#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "ads/AdTypes.h"
#include "ads/AddCapped.h"
#include "engine/base/Life.h"

namespace Ads {

// Since the installation: how often the game wanted each kind, how often one was shown, and what they earned.
class AdsStats final : public Engine::Mortal {
 public:
  static constexpr const char* DesiredImpressionsPrefs = "desired_impressions_data";
  static constexpr const char* ImpressionsPrefs = "impressions_data";
  static constexpr const char* CumulativeLtvKey = "cumulative_ltv";

  // The files of older versions; taken over and deleted.
  static std::string DesiredImpressionsPath();
  static std::string ImpressionsPath();

  explicit AdsStats(bool shouldRegisterEvents);

  void RegisterDesiredImpressionOfAdType(QZAdType type) {
    _desired.Set(type, AddCapped(_desired.Of(type), 1));
  }
  void RegisterImpressionOfAdType(QZAdType type) {
    _impressions.Set(type, AddCapped(_impressions.Of(type), 1));
  }
  void ResetShowRatioOfAdType(QZAdType type);

  int GetTotalDesiredImpressionsOfAdType(QZAdType type) const { return _desired.Of(type); }
  int GetTotalImpressionsOfAdType(QZAdType type) const { return _impressions.Of(type); }
  int GetDesiredImpressionOfAllAds() const { return _desired.Sum(); }
  int GetImpressionsOfAllAds() const { return _impressions.Sum(); }
  // Shown of those that were wanted; 0 while either is.
  float GetSuccessShowRatioOfAdType(QZAdType type) const;
  float GetSuccessShowRatioOfAllAds() const;

  std::int64_t CumulativeLtv() const { return _cumulativeLtv; }  // millionths
  void SetCumulativeLtv(std::int64_t micros);

 private:
  // Stored with every change.
  class Counts {
   public:
    Counts(const char* key, const std::string& oldFile);
    int Of(QZAdType type) const;
    int Sum() const;
    void Set(QZAdType type, int count);

   private:
    void TakeOver(const std::string& oldFile);

    const char* _key;
    std::map<QZAdType, int> _byType;
  };

  void RegisterEvents();

  Counts _desired, _impressions;
  std::int64_t _cumulativeLtv;
};

}  // namespace Ads
