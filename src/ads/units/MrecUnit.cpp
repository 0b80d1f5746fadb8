/*
 * Handles a rectangle banner whose refresh hangs on hiding instead of on a timer of its own. When
 * it goes from shown to hidden and its advertisement has outlived the refresh time, a new one is
 * requested. The rest works out its size and position, and the client does the placing.
 */
#include "ads/units/MrecUnit.h"

#include <algorithm>

#include "engine/base/Device.h"
#include "engine/draw/Screen.h"
#include "engine/values/Rounding.h"
#include "framework/EventManager.h"

namespace Ads {

// The base gets a refresh time of 0, and the real one is kept here for IsStale.
MrecUnit::MrecUnit(const CtorData& data)
    : ABannerUnit("MrecUnit", AdvertisementType::MediumRect,
                  {data.Client, data.Mediator, 0, data.TryAgainTimeInSeconds}),
      _refreshTimeInSeconds(data.RefreshTimeInSeconds) {
  Begin();
}

bool MrecUnit::SetVisibility(bool setToVisible) {
  const bool changed = ABannerUnit::SetVisibility(setToVisible);
  // Needs a real change, so hiding it again while it is hidden requests nothing.
  if (changed && !setToVisible && IsStale()) {
    // The request below takes the place of the waiting retry, which would otherwise ask once more.
    if (_timers.TryAgainTimer) _timers.TryAgainTimer->Stop();
    RequestAd();
  }
  return changed;
}

// In a window that is smaller than a phone it shrinks as the game does.
Engine::Vector2 MrecUnit::AdSizeInPixels() const {
  const Engine::Vector2 phone = Engine::Vector2{360, 640} * Engine::Device::Current().pixelsPerDp;
  // At 2 pixels per dp a phone is 720 x 1280 pixels. A window of 540 x 1280 gives shares of 0.75
  // and 1, so the size is multiplied by 0.75; larger windows never enlarge it.
  const Engine::Vector2 share = Engine::Screen::Size() / phone;
  return ABannerUnit::AdSizeInPixels() * std::min({1.f, share.x, share.y});
}

bool MrecUnit::IsStale() const {
  // A load under way counts as fresh, or hiding would send a second request on top of it.
  return _timers.LoadingState() != LoadingState::Requested &&
         _timers.SecondsLeft(LoadingState::Loaded, _refreshTimeInSeconds) <= 0;
}

void MrecUnit::SetPosition(int x, int y, bool shouldTransposePivotOnTopLeft) {
  // Without a client the position is dropped, not kept for later.
  if (!_client) return;
  // For a size of 600 x 500 and a middle at (400, 300), the upper left corner becomes (100, 50).
  const Engine::Vector2 half = shouldTransposePivotOnTopLeft ? AdSizeInPixels() / 2 : Engine::Vector2();
  static_cast<IMrecAdClient&>(*_client).SetPosition(x - Engine::ToWhole(half.x), y - Engine::ToWhole(half.y));
}

void MrecUnit::SetPositionBasedOnPercentage(float horizontalPercentageFromLeft,
                                            float verticalPercentageFromTop) {
  const Engine::Vector2 screen = Engine::Screen::Size() / Engine::Device::Current().pixelsPerDp;
  SetPosition(Engine::RoundToWhole((screen.x - MrecWidth) * horizontalPercentageFromLeft),
              Engine::RoundToWhole((screen.y - MrecHeight) * verticalPercentageFromTop), false);
}

bool MrecUnit::ShowMediumRectWithPercentageOfScreen(float horizontalPercentage, float verticalPercentage) {
  SetVisibility(true);
  SetPositionBasedOnPercentage(horizontalPercentage, verticalPercentage);
  return true;
}

void MrecUnit::EmitImpression() const {
  Quillon::EventManager::Instance().EmitImpressionMrec();
}

void MrecUnit::HandleOnAdOpening() {
  Quillon::EventManager::Instance().EmitClickMrec();
}

}  // namespace Ads
