/*
 * Keeps the strip's open state and passes the work to the components beside it. Opening sizes the
 * buttons, starts the animation and then tells the listeners; closing has no sizing step.
 */
#include "services/crosspromotion/strip/UiMoreGamesIconsPanel.h"

#include "services/crosspromotion/strip/UiMoreGamesIconsPanelAnimations.h"
#include "services/crosspromotion/strip/UiMoreGamesIconsPanelInitializer.h"

namespace Quillon::CrossPromotion {

Engine::CallbackList<>& UiMoreGamesIconsPanel::OnInitialize() const {
  return Need<UiMoreGamesIconsPanelInitializer>().OnInitialize;
}

bool UiMoreGamesIconsPanel::IsInitialized() const {
  return Need<UiMoreGamesIconsPanelInitializer>().IsInitialized();
}

void UiMoreGamesIconsPanel::Open(bool isIgnoreTimeScale) {
  // A second call while open stops here, so the animation and OnOpen aren't repeated.
  if (std::exchange(_isOpen, true)) return;
  // The buttons need their width before the animation scrolls the content.
  Need<UiMoreGamesIconsPanelInitializer>().UpdateView();
  Need<UiMoreGamesIconsPanelAnimations>().Open(isIgnoreTimeScale);
  OnOpen();
}

void UiMoreGamesIconsPanel::Close(bool isIgnoreTimeScale) {
  if (!std::exchange(_isOpen, false)) return;
  Need<UiMoreGamesIconsPanelAnimations>().Close(isIgnoreTimeScale);
  OnClose();
}

}  // namespace Quillon::CrossPromotion
