#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/config/PrefabFactory.h"
#include "metagame/home/LoomwickView.h"
#include "play/panels/CompactStorePopupPanel.h"
#include "play/panels/LookingForRewardedPanel.h"
#include "screens/home/FooterController.h"
#include "screens/home/HomeScreenPanel.h"

namespace Metagame {

void LoomwickView::MakeStores() {
  const PrefabFactory& prefabs = *GameConfiguration::Get().Prefabs;
  _compactStorePanel = Engine::Instantiate<Play::CompactStorePopupPanel>(prefabs.compactStorePanelPrefab);
  _lookingForRewardedPanel =
      Engine::Instantiate<Play::LookingForRewardedPanel>(prefabs.lookingForRewardedPrefab);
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

void LoomwickView::OpenCompactStore(Store::StoreOpenOrigin origin, bool isExpand, Action onCloseCallback) {
  _compactStorePanel->Show(origin, isExpand, std::move(onCloseCallback));
}

void LoomwickView::OpenConsumablesStore(const std::string& /*itemKey*/, Action onClose) {
  onClose();  // LATER(store): the consumables store's Show(itemKey, onClose)
}

void LoomwickView::ShowWaitForRewardedPopup(Action showRewardedVideoAction, Action resumeLevelTimerAction) {
  _lookingForRewardedPanel->ShowLookingForRewardedVideoPopup(std::move(showRewardedVideoAction),
                                                             std::move(resumeLevelTimerAction));
}

}  // namespace Metagame
