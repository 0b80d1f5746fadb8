#pragma once

#include <array>

#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "presentation/common/SingletonMonoBehaviourWithGet.h"
#include "screens/home/FooterButton.h"
#include "store/StoreOpenOrigin.h"
#include "store/shop/IStorePopupHandler.h"

namespace Store {
class StorePopup;
}

namespace Screens {

class CommunityViewController;
class LivesBankButton;
class LivesBankController;

// The home screen's four pages and their tabs. At rest only the page in sight is drawn.
class FooterController final : public Presentation::SingletonMonoBehaviourWithGet<FooterController>,
                               public Store::IStorePopupHandler {
 public:
  enum Page { StorePage, LivesPage, HomePage, CommunityPage };
  struct Tab {
    Engine::Ref<Engine::Canvas> page;
    Engine::Ref<Engine::Toggle> toggle;
    Engine::Ref<FooterButton> look;
  };

  Engine::Ref<Engine::ScrollView> scrollSnap;
  std::array<Tab, 4> tabs;                    // by page
  Engine::Ref<Store::StorePopup> storePopup;  // absent without bottom navigation
  Engine::Ref<LivesBankButton> livesButton;
  Engine::Ref<LivesBankController> livesBankController;
  Engine::Ref<CommunityViewController> communityView;

  static bool IsCommunityUnlocked();

  void OnEnable() override;
  void Initialize(bool bottomNavigationEnabled);
  bool BottomNavigationEnabled() const { return _bottomNavigationEnabled; }

  // False only takes the tab's highlight away.
  void GoToStore(bool selected, Store::StoreOpenOrigin storeOpenOrigin);
  void GoToLives(bool selected);
  void GoToHome(bool selected, Engine::Callback<> onComplete = {});
  void GoToCommunity(bool selected);
  // What was bought flies once the home page is in sight.
  void CloseStorePopup(Engine::Callback<> animateRewardsCallback) override {
    GoToHome(true, std::move(animateRewardsCallback));
  }

 private:
  void GoHomeWithBackKey();
  bool Select(Page page, bool selected);
  void OnTabChanged(Page page, bool on);
  void OnStartChangingPage();
  void OnPageChangeEnded(int page);
  void DrawOnly(int page);

  Engine::Callback<> _onPageChangedCallback;
  bool _bottomNavigationEnabled = false;
};

}  // namespace Screens
