/*
 * Wires the popup's buttons to its animation and to the two callback lists its owner listens to.
 * Leaving takes a detour through the outro, while the way to the settings is reported at once.
 */
#include "ads/reminder/DefaultPopupView.h"

namespace Ads::Reminder {

void DefaultPopupView::OnStart() {
  personalizedAdsPopupAnimation->OnOutroCompleted.Add(this, [this] { OnExitClicked(); });
  // The button only starts the outro; OnExitClicked follows from OnOutroCompleted, so the owner
  // does not destroy the view in mid-animation.
  exitButton->onClick.Add(personalizedAdsPopupAnimation.Get(), &PopupAnimation::PlayOutroAnimation);
  turnItOnButton->onClick.Add(this, [this] { OnGoToSettingsClicked(); });
  personalizedAdsPopupAnimation->PlayIntroAnimation();
}

void DefaultPopupView::SetAppInfo(const Engine::Image& icon, const std::string& name) {
  appIconImage->image = icon;
  appName->text = name;
}

}  // namespace Ads::Reminder
