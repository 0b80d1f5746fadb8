#include "ads/InterstitialMediator.h"

namespace Ads {

// There is nothing yet to load one from.
bool InterstitialMediator::IsInterstitialAvailable() {
  return false;
}

void InterstitialMediator::ShowInterstitial(Action callback, InterstitialShowEvent, Action) {
  callback();
}

void InterstitialMediator::ShowInterstitial(Action callback, const std::string&, Action) {
  callback();
}

void InterstitialMediator::ShowInterstitial(Action callback, const std::string&, float, Action) {
  callback();
}

}  // namespace Ads
