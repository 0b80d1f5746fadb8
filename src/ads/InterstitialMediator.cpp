#include "ads/InterstitialMediator.h"

namespace Ads {

void InterstitialMediator::ShowInterstitial(Engine::Callback<> callback, InterstitialShowEvent,
                                            Engine::Callback<>) {
  callback();
}

}  // namespace Ads
