/*
 * Saves the offer's state under named fields and lets the shown flag turn true only once the
 * global level index has reached the next show level; false clears it at any level.
 */
#include "liveops/noads/NoAdsDataManager.h"

#include "liveops/SavedFields.h"
#include "metagame/DataManager.h"

namespace LiveOps {

void NoAdsDataManager::SetInterstitialShown(bool shown) {
  Set(_interstitialShown, shown && Metagame::DataManager::Get()->GlobalLevelIndex() >= _nextShowLevel);
}

void NoAdsDataManager::Describe(SavedFields& fields) {
  fields.Add("NextShowLevel", _nextShowLevel)
      .Add("InterstitialShown", _interstitialShown)
      .Add("IsCompleted", isCompleted)
      .Add("ButtonsAreOn", _buttonsAreOn);
}

}  // namespace LiveOps
