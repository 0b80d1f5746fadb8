/*
 * Covers the game from Show to Hide and holds one action for the player who taps through. A tap
 * counts once the advertisement was shown or the timeout has passed; HandleClick then hides the
 * blocker and runs the action. A Hide without callback discards it.
 */
#include "ads/ui/BlockerActivator.h"

#include <utility>

#include "engine/base/Time.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "framework/EventManager.h"
#include "framework/firebase/Firebase.h"

namespace Ads {

void BlockerActivator::OnCreate() {
  _originalColor = image->color;
  button->onClick.Add(this, &BlockerActivator::HandleClick);
}

void BlockerActivator::Update() {
  // Follows the elapsed time only: at 2.9 seconds visibleColor, from 3 on enabledColor, even if an
  // advertisement was shown earlier.
  const Engine::Color shown = button->interactable && ShouldHandleTaps() ? enabledColor : visibleColor;
  image->color = _isVisible ? shown : _originalColor;
}

void BlockerActivator::Show(Engine::Callback<> action) {
  Quillon::Debug::Log("[Ads] Blocker was shown");
  _wasAdShown = false;
  // Unscaled time goes on while the game is paused by its time scale, so the way out still opens.
  _blockerShownTimestamp = Engine::Time::UnscaledNow();
  _callbackAction = std::move(action);
  Object().SetActive(true);
  Quillon::EventManager::Instance().OnShowFullScreenBanner.AddOnce(this,
                                                                   &BlockerActivator::OnInterstitialShown);
}

void BlockerActivator::Hide(bool withCallback) {
  Quillon::Debug::Log("[Ads] Blocker was hidden");
  Quillon::EventManager::Instance().OnShowFullScreenBanner.Remove(this,
                                                                  &BlockerActivator::OnInterstitialShown);
  Object().SetActive(false);
  // Emptied before the call, so the action may itself call Show without its new action being wiped
  // afterwards.
  const Engine::Callback<> action = std::exchange(_callbackAction, nullptr);
  if (withCallback) action();
}

float BlockerActivator::ElapsedTime() const {
  return static_cast<float>(Engine::Time::UnscaledNow() - _blockerShownTimestamp);
}

void BlockerActivator::HandleClick() {
  // A tap at 2.5 seconds is swallowed if nothing was shown yet, but counts if the advertisement
  // was.
  if (!_wasAdShown && !ShouldHandleTaps()) return;
  const std::string line = Engine::Text::Format("Blocker used, tap at {0:0.000} interstitial {1}shown",
                                                ElapsedTime(), _wasAdShown ? "" : "not ");
  Quillon::Firebase::Crashlytics().LogAsync(line);
  Quillon::Debug::Log(line);
  Hide(true);
}

}  // namespace Ads
