/*
 * Wraps a request for an interstitial in the handling of the game's sound. The public overloads
 * differ only in the occasion they pass on. The shared template remembers the music first and
 * builds one closing action, which it runs at once when nothing is available and otherwise hands
 * to Show.
 */
#include "ads/InterstitialMediator.h"

#include <memory>

#include "ads/AdSound.h"
#include "ads/Ads.h"

namespace Ads {

namespace {

InterstitialAd* CurrentInterstitial() {
  const auto ads = Ads::UnsafeInstance();
  return ads ? ads->Interstitial() : nullptr;
}

// `occasion`: an event, a name or a probability.
template <class Occasion>
void ShowInterstitialInternal(const Occasion& occasion, const Engine::Callback<>& callback,
                              const Engine::Callback<>& actionIfInterstitialActuallyShown) {
  AdSound::RememberMusic();
  // Shared, because the closing action can outlive this call and both have to see the same flag.
  const auto isClosed = std::make_shared<bool>(false);
  const Engine::Callback<> close = [callback, isClosed] {
    *isClosed = true;
    // Restores the sound when the scope ends: after the callback, and also if that throws.
    const Engine::Finally restore(AdSound::Restore);
    callback();
  };
  if (!InterstitialMediator::IsInterstitialAvailable()) {
    close();
    return;
  }
  if (!CurrentInterstitial()->Show(occasion, close)) return;
  actionIfInterstitialActuallyShown();
  // If the advertisement has closed already, Restore has run, and muting now would leave the game
  // silent.
  if (!*isClosed) AdSound::Mute();
}

}  // namespace

bool InterstitialMediator::IsInterstitialAvailable() {
  const InterstitialAd* interstitial = CurrentInterstitial();
  return interstitial && interstitial->IsAvailable();
}

void InterstitialMediator::ShowInterstitial(Action callback, InterstitialShowEvent interstitialShowEvent,
                                            Action actionIfInterstitialActuallyShown) {
  ShowInterstitialInternal(interstitialShowEvent, callback, actionIfInterstitialActuallyShown);
}

void InterstitialMediator::ShowInterstitial(Action callback, const std::string& eventName,
                                            Action actionIfInterstitialActuallyShown) {
  ShowInterstitialInternal(eventName, callback, actionIfInterstitialActuallyShown);
}

void InterstitialMediator::ShowInterstitial(Action callback, const std::string&, float probability,
                                            Action actionIfInterstitialActuallyShown) {
  ShowInterstitialInternal(probability, callback, actionIfInterstitialActuallyShown);
}

}  // namespace Ads
