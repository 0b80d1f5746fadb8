/*
 * Makes the store panels and picks the one that opens. With bottom navigation the store is a page
 * reached through the home screen's footer, so no full screen panel is made. OpenStore tests the
 * same feature as MakeStores, and the two must stay in step.
 */
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/config/PrefabFactory.h"
#include "screens/LoomwickView.h"
#include "screens/home/FooterController.h"
#include "screens/home/HomeScreenPanel.h"
#include "screens/popups/CompactStorePopupPanel.h"
#include "screens/popups/LookingForRewardedPanel.h"
#include "store/panels/ConsumablesStorePanel.h"
#include "store/shop/FullScreenStorePanel.h"

namespace Screens {

void LoomwickView::MakeStores() {
  const Metagame::PrefabFactory& prefabs = *Metagame::GameConfiguration::Get().Prefabs;
  _compactStorePanel = Engine::Instantiate<CompactStorePopupPanel>(prefabs.compactStorePanelPrefab);
  _lookingForRewardedPanel = Engine::Instantiate<LookingForRewardedPanel>(prefabs.lookingForRewardedPrefab);
  // Made for every game, so it has to stay above the early return.
  Engine::Instantiate(prefabs.purchaseDonePrefab, &Object());
  if (Metagame::GameFeatures::BottomNavigationEnabled()) return;
  // Thrown within Start, before the challenges are begun, so gameplay does not become available
  // with a missing template.
  if (!prefabs.fullScreenStorePanelPrefab)
    throw Engine::Error("Fullscreen store prefab is not set in prefabs factory.");
  _fullScreenStorePanel =
      Engine::Instantiate<Store::FullScreenStorePanel>(prefabs.fullScreenStorePanelPrefab, &Object());
}

// With bottom navigation and the home screen closed, the compact store opens expanded; with it
// open, the footer goes to the store page. Without bottom navigation the full screen panel opens.
void LoomwickView::OpenStore(Store::StoreOpenOrigin origin) {
  if (Metagame::GameFeatures::BottomNavigationEnabled()) {
    // From the results the store's page is out of sight.
    if (!homeScreenPanel->IsOpen()) return OpenCompactStore(origin, true, {});
    return homeScreenPanel->footerController->GoToStore(true, origin);
  }
  _fullScreenStorePanel->ShowFullScreenStorePanel(origin);
}

void LoomwickView::OpenCompactStore(Store::StoreOpenOrigin origin, bool isExpand, Action onCloseCallback) {
  _compactStorePanel->Show(origin, isExpand, std::move(onCloseCallback));
}

void LoomwickView::OpenConsumablesStore(const std::string& itemKey, Action onClose) {
  consumablesStorePanel->Show(itemKey, std::move(onClose));
}

void LoomwickView::ShowWaitForRewardedPopup(Action showRewardedVideoAction, Action resumeLevelTimerAction) {
  _lookingForRewardedPanel->ShowLookingForRewardedVideoPopup(std::move(showRewardedVideoAction),
                                                             std::move(resumeLevelTimerAction));
}

}  // namespace Screens
