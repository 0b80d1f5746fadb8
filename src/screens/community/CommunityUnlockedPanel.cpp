/*
 * Offers itself to the popup manager and waits to be asked. When it is, it answers with itself
 * only at home, with the community unlocked and the saved flag still unset. Showing sets that
 * flag, and both buttons end in Close, which reports back to the manager.
 */
#include "screens/community/CommunityUnlockedPanel.h"

#include "metagame/config/GameFeatures.h"
#include "metagame/popups/PopupManager.h"
#include "screens/community/CommunityDataManager.h"
#include "screens/home/FooterController.h"

namespace Screens {

void CommunityUnlockedPanel::OnStart() {
  PanelWithBackground::OnStart();
  openCommunityButton->onClick.Add(this, &CommunityUnlockedPanel::GoToCommunity);
  closeButton->onClick.Add(this, &CommunityUnlockedPanel::Close);
  if (Metagame::GameFeatures::BottomNavigationEnabled()) SendMyselfToPopup();
}

void CommunityUnlockedPanel::OnDestroy() {
  Metagame::PopupManager::Instance().RemovePopupHandler(this);
}

void CommunityUnlockedPanel::SendMyselfToPopup() {
  Metagame::PopupManager::Instance().AddPopupHandler(this);
}

// Not over the results: there its button could lead nowhere.
Presentation::IPopup* CommunityUnlockedPanel::HandlePopupToShow() {
  const auto footer = FooterController::Get();
  const bool atHome = footer && footer->IsActiveAndEnabled();
  return atHome && FooterController::IsCommunityUnlocked() && !CommunityDataManager::Get()->GetActivated()
             ? this
             : nullptr;
}

void CommunityUnlockedPanel::Show() {
  // Saved before the panel appears, so a game that is quit while it is open does not show it
  // again.
  CommunityDataManager::Get()->SetActivated(true);
  ShowPanel(AnimationDuration);
}

void CommunityUnlockedPanel::GoToCommunity() {
  FooterController::Get()->GoToCommunity(true);
  Close();
}

void CommunityUnlockedPanel::Close() {
  // The manager is told from the callback given to HidePanel, not at the click.
  HidePanel([] { Metagame::PopupManager::Instance().OnPopupClosed({}); }, AnimationDuration);
}

}  // namespace Screens
