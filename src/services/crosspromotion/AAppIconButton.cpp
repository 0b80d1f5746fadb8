/*
 * Ties one promoted game to its button and to the opening of a panel, which reports an impression
 * and refreshes the icon and name. Subclasses decide how impressions and clicks are handled.
 */
#include "services/crosspromotion/AAppIconButton.h"

namespace Quillon::CrossPromotion {

void AAppIconButton::Bind(const GameEntry& app, Engine::CallbackList<>& onPanelOpen) {
  _appData = app;
  onPanelOpen.AddOnce(this, &AAppIconButton::DispatchImpression);
  onPanelOpen.AddOnce(this, &AAppIconButton::UpdateView);
  button->onClick.AddOnce(this, &AAppIconButton::OnClick);
}

void AAppIconButton::UpdateView() {
  if (_appData.IsEmpty()) return;
  icon->image = _appData.Icon;
  appName->text = _appData.AppName;
}

void AAppIconButton::DispatchImpression() {
  // Nothing resets `_wasHidden`, so an icon that was hidden once stays silent even after Show.
  if (!_wasHidden && !_appData.IsEmpty()) ReportImpression();
}

void AAppIconButton::Hide() {
  _wasHidden = true;
  Object().SetActive(false);
}

}  // namespace Quillon::CrossPromotion
