/*
 * One game in the mini store: a click first tells the store, then runs the app or reports the
 * click, as SetOpenMethod chose.
 */
#include "services/crosspromotion/ministore/UiMiniStoreAppIconButton.h"

#include "analytics/Analytics.h"
#include "framework/apps/DeviceApps.h"
#include "framework/native/Native.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanel.h"

namespace Quillon::CrossPromotion {

// The button must already sit under a UiMiniStoreIconsPanel, whose OnOpen it passes on.
void UiMiniStoreAppIconButton::Initialize(const GameEntry& app, Engine::Callback<> onClick) {
  _onButtonClicked = std::move(onClick);
  Bind(app, Object().GetInParents<UiMiniStoreIconsPanel>()->OnOpen);
}

// Shares a cell 3 to 1: a height of 200 gives the icon 150 and the name 50.
void UiMiniStoreAppIconButton::ChangeTextSize(float height) {
  LEIcon->preferred.y = 0.75f * height;
  LEText->preferred.y = 0.25f * height;
  icon->Object().SetLocalScale(1.1f);
}

const std::string& UiMiniStoreAppIconButton::StoreId() const {
  return Native::IsIos() ? AppData().TrackId : AppData().Id;
}

void UiMiniStoreAppIconButton::ReportImpression() {
  ::Analytics::Analytics::CrossPromotionStoreImpression(StoreId(), LocationName());
}

void UiMiniStoreAppIconButton::OnClick() {
  // Comes first, so the store counts a click on an empty entry too.
  _onButtonClicked();
  if (AppData().IsEmpty()) return;
  if (_clickOperationType == ClickOperationType::RunApp) {
    DeviceApps::Run(AppData().Id);
  } else {
    ::Analytics::Analytics::CrossPromotionStoreClick(StoreId(), LocationName());
  }
}

}  // namespace Quillon::CrossPromotion
