/*
 * Copies the home screen's side buttons into lists of small views taken from a pool. Setup ties
 * the three holders to their check boxes, all hidden at first. At each opening UpdateView puts the
 * old views back and fills the lists anew from the button manager, sorted by priority.
 */
#include "debug/floating/DebugFloatingHomeButtons.h"

#include "debug/floating/LWKHomeButtonViewDebug.h"
#include "screens/LoomwickView.h"
#include "screens/home/ButtonScreenManager.h"
#include "screens/home/HomeScreenPanel.h"
#include "screens/home/SideButton.h"

namespace DebugMenu {

using Screens::SideButton;

namespace {

Screens::ButtonScreenManager* HomeButtonManager() {
  const auto view = Screens::LoomwickView::Get();
  // Without a view or a home panel there is no manager, and UpdateView then leaves the lists
  // alone.
  if (!view || !view->homeScreenPanel) return nullptr;
  return view->homeScreenPanel->Object().GetInChildren<Screens::ButtonScreenManager>(true);
}

// Takes the list by value, so the manager's own order is untouched. Empty entries go first because
// the sort calls into every button. Lower numbers come first, and equal ones keep their order.
Screens::ButtonScreenManager::Buttons ByPriority(Screens::ButtonScreenManager::Buttons buttons) {
  std::erase(buttons, nullptr);
  std::ranges::stable_sort(buttons, {}, [](const auto& button) { return button->GetViewPriority(); });
  return buttons;
}

}  // namespace

void DebugFloatingHomeButtons::Setup() {
  for (const Side& side : {leftSide, rightSide, allSides}) {
    side.holder->SetActive(false);
    side.toggle->SetOnWithoutNotice(false);
    side.toggle->onChange.Add(this, [holder = side.holder](bool on) { holder->SetActive(on); });
  }
}

void DebugFloatingHomeButtons::UpdateView() {
  const Screens::ButtonScreenManager* manager = HomeButtonManager();
  if (!manager || !manager->IsReady()) return;
  // Must come before the lists are filled, or the views of the last opening would stay beside the
  // new ones.
  pool->MoveAllBackToPool();
  ShowWanted(leftSide, manager->GetLeftSideButtons());
  ShowWanted(rightSide, manager->GetRightSideButtons());

  Buttons all = manager->GetLeftSideButtons();
  // With priorities 30 and 10 on the left and 20 on the right the full list reads 10, 20, 30; on a
  // tie the left side's button leads.
  std::ranges::copy(manager->GetRightSideButtons(), std::back_inserter(all));
  for (SideButton* button : ByPriority(all)) {
    AddView(allSides, *button, true);
  }
}

void DebugFloatingHomeButtons::ShowWanted(const Side& side, const Buttons& buttons) {
  for (SideButton* button : ByPriority(buttons)) {
    // A button that wants to be seen but is itself inactive is listed as disabled.
    if (button->IShouldBeActiveNow) AddView(side, *button, button->Object().ActiveSelf());
  }
}

void DebugFloatingHomeButtons::AddView(const Side& side, SideButton& button, bool enabled) {
  auto& view = *pool->GetPooledGameObjectClass<LWKHomeButtonViewDebug>();
  view.Object().SetParent(side.holder, /*keepWorldPlace=*/false);
  // A pooled view may come from another holder, so its scale, activity and contents are all set
  // again.
  view.Object().SetLocalScale(1);
  view.Object().SetActive(true);
  view.SetPriority(button.GetViewPriority());
  view.SetIcon(button.buttonIcon->image);
  view.SetEnabled(enabled);
}

}  // namespace DebugMenu
