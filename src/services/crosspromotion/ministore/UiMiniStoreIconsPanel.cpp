/*
 * Opens and closes the mini store, and keeps its canvas, ads, back button and analytics in step.
 * Opening an open store or closing a closed one does nothing. The canvas outlasts Close until the
 * closing animation ends.
 */
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanel.h"

#include "ads/Ads.h"
#include "engine/ui/Canvas.h"
#include "framework/native/BackButtonController.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelAnimations.h"

namespace Quillon::CrossPromotion {

void UiMiniStoreIconsPanel::OnAwake() {
  close->onClick.Add(this, &UiMiniStoreIconsPanel::ClosePanel);
  auto& animations = Need<UiMiniStoreIconsPanelAnimations>();
  // Switching the canvas off in Close would cut the animation short.
  animations.OnCloseAnimationFinish.Add(this, [this] {
    Need<Engine::Canvas>().SetEnabled(false);
    OnCloseAnimationFinish();
  });
  animations.CloseImmediately();
  Need<Engine::Canvas>().touchable = false;
  Need<Engine::Canvas>().SetEnabled(false);
}

void UiMiniStoreIconsPanel::Open(const ICrossPromoLocationDefiner* crossPromoLocation,
                                 bool isIgnoreTimeScale) {
  // Keeps the ad ban and the back button from being registered twice for one Close.
  if (std::exchange(_isOpened, true)) return;
  ::Ads::Ads::AddVisibilityBanOnAds(_adVisibilityBan);
  Need<Engine::Canvas>().SetEnabled(true);
  Need<Engine::Canvas>().touchable = true;
  Need<UiMiniStoreIconsPanelAnimations>().Open(isIgnoreTimeScale);
  BackButtonController::Register(this);
  OnOpen();
  _openedFrom.name = crossPromoLocation ? crossPromoLocation->LocationName()
                                        : ::Analytics::EmptyCrossPromoLocationDefiner().LocationName();
  CrossPromoAnalyticsHelper::DispatchStoreShow(_openedFrom);
  _iconClicked = false;
}

void UiMiniStoreIconsPanel::Close(bool isIgnoreTimeScale) {
  if (!std::exchange(_isOpened, false)) return;
  ::Ads::Ads::RemoveVisibilityBanOnAds(_adVisibilityBan);
  Need<UiMiniStoreIconsPanelAnimations>().Close(isIgnoreTimeScale);
  // Touches stop at once, while the pieces are still shrinking.
  Need<Engine::Canvas>().touchable = false;
  BackButtonController::Unregister(this);
  OnClose();
  // A visit counts as without action when no icon was clicked between Open and Close.
  if (!_iconClicked) CrossPromoAnalyticsHelper::DispatchStoreShowNoAction(_openedFrom);
}

}  // namespace Quillon::CrossPromotion
