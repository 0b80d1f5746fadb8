#include "ads/reminder/DefaultPopupView.h"

#include "core/bus/GlobalEvents.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/Device.h"
#include "framework/native/Native.h"

namespace Ads::Reminder {

void DefaultPopupView::OnStart() {
  using QuillonCore::GlobalEvents::OnOrientationChanged;
  personalizedAdsPopupAnimation->OnOutroCompleted.Add(this, [this] { OnExitClicked(); });
  exitButton->onClick.Add(personalizedAdsPopupAnimation.Get(), &PopupAnimation::PlayOutroAnimation);
  turnItOnButton->onClick.Add(this, [this] { OnGoToSettingsClicked(); });
  ApplyCanvasSetting();
  personalizedAdsPopupAnimation->PlayIntroAnimation();
  if (const auto bus = QuillonCore::MediatorLocator::CoreMediator())
    bus->Subscribe<OnOrientationChanged>(this, [this](const OnOrientationChanged&) { ApplyCanvasSetting(); });
}

void DefaultPopupView::SetAppInfo(const Engine::Image& icon, const std::string& name) {
  appIconImage->image = icon;
  appName->text = name;
}

void DefaultPopupView::ApplyCanvasSetting() {
  using enum Engine::Device::Orientation;
  const auto orientation = Engine::Device::CurrentOrientation();
  const bool isUpright = orientation == Portrait || orientation == PortraitUpsideDown;
  canvasScaler->match = Quillon::Native::IsPhone() && isUpright ? 0 : 1;
}

}  // namespace Ads::Reminder
