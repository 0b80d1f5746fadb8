/*
 * One game's button in the strip: it takes its game and the panel's opening signal, scales its
 * name and icon, and turns a click into the operation it was given. A click does nothing until
 * both a game and an operation are set.
 */
#include "services/crosspromotion/strip/UiMoreGamesAppIconButton.h"

#include "framework/Debug.h"
#include "framework/apps/DeviceApps.h"
#include "framework/native/Native.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanel.h"
#include "services/crosspromotion/strip/UiMoreGamesIconsPanel.h"

namespace Quillon::CrossPromotion {

void UiMoreGamesAppIconButton::OnCreate() {
  if (Native::IsEditor()) Debug::Log("AppstoreHandler:: Cannot open Appstore in Editor.");
}

void UiMoreGamesAppIconButton::Initialize(const GameEntry& app) {
  // The button must already sit under the panel, because the result of the lookup is used at once.
  Bind(app, Object().GetInParents<UiMoreGamesIconsPanel>()->OnOpen);
}

void UiMoreGamesAppIconButton::SetShadow(bool isEnabled) {
  if (shadow) shadow->SetEnabled(isEnabled);
}

void UiMoreGamesAppIconButton::SetSizeScale(float factor) {
  appName->minSize = MinMaxFontSize.x * factor;
  appName->maxSize = MinMaxFontSize.y * factor;
  // With a factor of 1 the name's box is 26 * 1.5 = 39 high, and the icon's lower offset is 39 *
  // 0.8 = 31.2.
  const float nameHeight = appName->maxSize * 1.5f;
  appName->Box().SetSizeDelta({0, nameHeight});
  GameIconParent->SetOffsetMin({0, nameHeight * 0.8f});
  GameIconParent->SetOffsetMax({});
}

void UiMoreGamesAppIconButton::ReportImpression() {
  CrossPromoAnalyticsHelper::DispatchResourceImpression(*this, AppData().Id, AppData().TrackId);
}

void UiMoreGamesAppIconButton::OnClick() {
  using enum ClickOperationType;
  if (AppData().IsEmpty() || _operation == None) return;
  // Running an installed game returns here, before the click is reported.
  if (_operation == RunApp) {
    DeviceApps::Run(AppData().Id);
    return;
  }
  if (const auto store = UiMiniStoreIconsPanel::Instance(); store && _operation == MiniStore)
    store->Open(this, true);
  // The last argument is true for ExternalStore and false for MiniStore.
  CrossPromoAnalyticsHelper::DispatchResourceClick(*this, AppData().Id, AppData().TrackId,
                                                   _operation == ExternalStore);
}

}  // namespace Quillon::CrossPromotion
