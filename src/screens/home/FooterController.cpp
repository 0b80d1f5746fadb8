/*
 * Keeps the tabs, the scrolled pages and the canvases of the home screen in step. A tap changes a
 * toggle, whose notice goes through OnTabChanged to a GoTo method and on to Select, which sets the
 * tabs and scrolls. While pages move all canvases are enabled; at the end just the one reached
 * stays so, and its toggle is switched on, which sends a swipe down the same path as a tap.
 */
#include "screens/home/FooterController.h"

#include <utility>

#include "engine/ui/Interface.h"
#include "framework/native/BackButtonController.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "presentation/audio/LwkAudioManager.h"
#include "screens/community/CommunityViewController.h"
#include "screens/lives/LivesBankButton.h"
#include "store/shop/StorePopup.h"

namespace Screens {

bool FooterController::IsCommunityUnlocked() {
  return Metagame::DataManager::Get()->GlobalLevelIndex() >=
         Metagame::GameConfiguration::Get().CommunityUnlockLevel;
}

// A locked page is not drawn, so no swipe may end on it.
void FooterController::OnEnable() {
  // Before Initialize the flag is false and this does nothing. Later the level is compared anew at
  // each enabling.
  if (_bottomNavigationEnabled) tabs[CommunityPage].page->Object().SetActive(IsCommunityUnlocked());
}

void FooterController::Initialize(bool bottomNavigationEnabled) {
  _bottomNavigationEnabled = bottomNavigationEnabled;
  DrawOnly(HomePage);
  scrollSnap->GoToPage(HomePage, 0);
  // Without bottom navigation no listener is added and storePopup, absent then, is not touched.
  if (!bottomNavigationEnabled) {
    scrollSnap->interactable = false;
    Object().SetActive(false);
    return;
  }
  storePopup->Initialize(this);
  for (const Page page : {StorePage, LivesPage, HomePage, CommunityPage}) {
    tabs[page].toggle->onChange.Add(this, [this, page](bool on) { OnTabChanged(page, on); });
  }
  GoToHome(true);
  // Added after home is selected, so a page change raised by that first selection does not reach
  // them.
  scrollSnap->onPageChangeStart.Add(this, &FooterController::OnStartChangingPage);
  scrollSnap->onPageChangeEnd.Add(this, &FooterController::OnPageChangeEnded);
  Quillon::BackButtonController::OnUnclaimed().Add(this, &FooterController::GoHomeWithBackKey);
}

// As a tap on the home tab, where a finger could reach that.
void FooterController::GoHomeWithBackKey() {
  Engine::Toggle& home = *tabs[HomePage].toggle;
  // Asks what lies on top at the tab's centre: if a popup covers it, the object found is not part
  // of the tab and the key does nothing.
  const auto* top = Engine::Interface::Current().ObjectAt(home.Box().WorldBounds().Center());
  if (top && top->IsChildOf(&home.Object()) && home.IsInteractable()) home.SetOn(true);
}

void FooterController::GoToStore(bool selected, Store::StoreOpenOrigin storeOpenOrigin) {
  if (!Select(StorePage, selected)) return;
  storePopup->SetupView(storeOpenOrigin, false, false);
}

void FooterController::GoToLives(bool selected) {
  if (!Select(LivesPage, selected)) return;
  livesBankController->UpdateView();
  livesButton->OnToggle();
}

void FooterController::GoToHome(bool selected, Engine::Callback<> onComplete) {
  if (!Select(HomePage, selected)) return;
  // An empty onComplete leaves a waiting callback in place, so the call that the home toggle's own
  // notice makes can't drop it.
  if (onComplete) _onPageChangedCallback = std::move(onComplete);
  communityView->RefreshView();
  livesBankController->UpdateView();
}

void FooterController::GoToCommunity(bool selected) {
  if (!Select(CommunityPage, selected)) return;
  communityView->RefreshView();
}

bool FooterController::Select(Page page, bool selected) {
  if (!selected) {
    tabs[page].look->OnDeselect();
    return false;
  }
  for (const Tab& tab : tabs) {
    // Without notice, or the change would come back through OnTabChanged into Select.
    tab.toggle->SetOnWithoutNotice(&tab == &tabs[page]);
    tab.look->OnDeselect();
  }
  tabs[page].look->OnHighlight();
  scrollSnap->GoToPage(page);
  return true;
}

void FooterController::OnTabChanged(Page page, bool on) {
  if (on && page != scrollSnap->CurrentPage())
    Presentation::LwkAudioManager::Get()->HomeFooterButtonPressed();
  switch (page) {
    case StorePage:
      return GoToStore(on, Store::StoreOpenOrigin::Menu);
    case LivesPage:
      return GoToLives(on);
    case HomePage:
      return GoToHome(on);
    case CommunityPage:
      return GoToCommunity(on);
  }
}

void FooterController::OnStartChangingPage() {
  for (const Tab& tab : tabs)
    tab.page->SetEnabled(true);
}

void FooterController::OnPageChangeEnded(int page) {
  DrawOnly(page);
  tabs.at(page).toggle->SetOn(true);  // after a swipe the tab follows, and sets its page up
  // Taken out before it is called, so it runs once, and one that it sets in turn is kept.
  std::exchange(_onPageChangedCallback, {})();
}

void FooterController::DrawOnly(int page) {
  for (const Tab& tab : tabs)
    tab.page->SetEnabled(&tab == &tabs[page]);
}

}  // namespace Screens
