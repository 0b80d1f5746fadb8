/*
 * Ties a settings page to its parent: showing claims the shared top bar, hiding reports the page
 * as removed. SetupSubPanel has to come first, since OnBeforeShow follows the parent reference
 * unchecked.
 */
#include "screens/settings/SettingsSubPanel.h"

#include "framework/native/BackButtonController.h"

namespace Screens {

void SettingsSubPanel::SetupSubPanel(ISubPanelParent& parent) {
  SubPanelParent = parent;
  ShareCommonBlocker = false;
}

void SettingsSubPanel::TakeOver() {
  Quillon::BackButtonController::Register(this);
  OnBeforeShow();
  OnBeforeShowEvent();
}

void SettingsSubPanel::OnBeforeShow() {
  SettingsTopBar& bar = SubPanelParent->TopBar();
  bar.SetTitle(TitleKey());
  bar.SetBtnBack({this, &SettingsSubPanel::OnBackButtonPressed});
  // A page that doesn't override this hides the secondary button, which clears what the page
  // before it had set.
  TakeControlOfSecondaryButton({&bar, &SettingsTopBar::SetSecondaryButton});
}

void SettingsSubPanel::OnBeforeHide() {
  if (SubPanelParent) SubPanelParent->RemoveSubPanel(*this);
}

}  // namespace Screens
