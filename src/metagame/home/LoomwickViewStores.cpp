#include "metagame/config/GameFeatures.h"
#include "metagame/home/LoomwickView.h"
#include "screens/home/FooterController.h"
#include "screens/home/HomeScreenPanel.h"

namespace Metagame {

// Until there is a store, each of these closes at once, so that a level that has paused for it goes on.

void LoomwickView::MakeStores() {
  // LATER(level): make compactStorePanelPrefab and lookingForRewardedPrefab
  // LATER(store): make purchaseDonePrefab and the consumables store; without bottom navigation also
  // fullScreenStorePanelPrefab, or throw "Fullscreen store prefab is not set in prefabs factory."
}

void LoomwickView::OpenStore(Store::StoreOpenOrigin origin) {
  if (GameFeatures::BottomNavigationEnabled()) {
    // From the results the store's page is out of sight.
    if (!homeScreenPanel->IsOpen()) return OpenCompactStore(origin, true, {});
    return homeScreenPanel->footerController->GoToStore(true, origin);
  }
  // LATER(store): without it, the full-screen store's ShowFullScreenStorePanel(origin)
}

void LoomwickView::OpenCompactStore(Store::StoreOpenOrigin, bool /*isExpand*/, Action onCloseCallback) {
  onCloseCallback();  // LATER(level): the compact store's Show(origin, isExpand, onCloseCallback)
}

void LoomwickView::OpenConsumablesStore(const std::string& /*itemKey*/, Action onClose) {
  onClose();  // LATER(store): the consumables store's Show(itemKey, onClose)
}

void LoomwickView::ShowWaitForRewardedPopup(Action showRewardedVideoAction, Action resumeLevelTimerAction) {
  // LATER(level): the looking-for-rewarded panel's ShowLookingForRewardedVideoPopup with both
  resumeLevelTimerAction();
  showRewardedVideoAction();
}

}  // namespace Metagame
