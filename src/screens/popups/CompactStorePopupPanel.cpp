/*
 * Opens the store as a panel over another screen and remembers the latest instance for callers.
 * Show and CloseStorePopup belong in pairs: the first adds the banner ban and stores the callback,
 * the second releases both.
 */
#include "screens/popups/CompactStorePopupPanel.h"

#include "analytics/Analytics.h"
#include "engine/base/Run.h"
#include "framework/native/Native.h"
#include "store/shop/StorePopup.h"

namespace Screens {

namespace {
Engine::RunLocal<Engine::Ref<CompactStorePopupPanel>> lastCompactStore;
}

Engine::Ref<CompactStorePopupPanel> CompactStorePopupPanel::Instance() {
  return *lastCompactStore;
}

void CompactStorePopupPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  *lastCompactStore = this;
  // A lambda, because a member pointer would not carry the default argument.
  closeButton->onClick.Add(this, [this] { CloseStorePopup(); });
  storePopup->Initialize(this);
}

void CompactStorePopupPanel::Show(Store::StoreOpenOrigin origin, bool isExpand,
                                  Engine::Callback<> onCloseCallback) {
  _onClose = std::move(onCloseCallback);
  _onScreenBan.Add();
  const float inset = Quillon::Native::IsTablet() ? tabletViewLeftRightOffset : 0;
  // On a tablet the offsets become 175 and -175, so the store is 350 narrower. They are set, not
  // added, so showing it again changes nothing.
  storeRect->SetOffsetMin({inset, storeRect->OffsetMin().y});
  storeRect->SetOffsetMax({-inset, storeRect->OffsetMax().y});
  storePopup->SetupView(origin, true, isExpand);
  ShowPanel();
  Analytics::Analytics::ShowScreen(Analytics::AppScreen::Store);
}

void CompactStorePopupPanel::CloseStorePopup(Engine::Callback<> onHidden) {
  std::exchange(_onClose, {})();
  _onScreenBan.Remove();
  HidePanel(std::move(onHidden));
}

}  // namespace Screens
