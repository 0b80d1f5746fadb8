#pragma once

#include "liveops/ChallengeDataManager.h"

namespace LiveOps {

class NoAdsDataManager final : public ChallengeDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "NO_ADS_SAVE_KEY";

  int GetNextShowLevel() const { return _nextShowLevel; }
  bool GetInterstitialShown() const { return _interstitialShown; }  // and the popup has not answered it yet
  bool GetButtonsAreOn() const { return _buttonsAreOn; }
  void SetNextShowLevel(int level) { Set(_nextShowLevel, level); }
  void SetInterstitialShown(bool shown);  // one before the next level of showing doesn't count
  void SetButtonsAreOn(bool on) { Set(_buttonsAreOn, on); }

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;

 private:
  int _nextShowLevel = 0;
  bool _interstitialShown = false, _buttonsAreOn = false;
};

}  // namespace LiveOps
