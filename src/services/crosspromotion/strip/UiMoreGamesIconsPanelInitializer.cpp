/*
 * Waits for the list of games, has the factory build the buttons, and gives each one its game,
 * shadow and click operation. The strip is left closed, and listeners are told at the end that it
 * can be opened. Sizing waits until the panel calls UpdateView.
 */
#include "services/crosspromotion/strip/UiMoreGamesIconsPanelInitializer.h"

#include "engine/flow/Waits.h"
#include "framework/apps/DeviceApps.h"
#include "services/crosspromotion/CrossPromo.h"
#include "services/crosspromotion/strip/UiMoreGamesIconsPanelAnimations.h"
#include "services/crosspromotion/strip/UiMoreGamesIconsPanelFactory.h"

namespace Quillon::CrossPromotion {

Engine::Task<void> UiMoreGamesIconsPanelInitializer::Initialize() {
  // The list is polled every tenth of a second in real time, so a paused game doesn't hold it up.
  while (!CrossPromo::IsReady())
    co_await Engine::RealSeconds(0.1, DestroyToken());
  // Checked after the wait, since a second call may have been waiting too and must not build the
  // strip again.
  if (_isInitialized) co_return;
  auto& factory = Need<UiMoreGamesIconsPanelFactory>();
  factory.Initialize();
  Need<UiMoreGamesIconsPanelAnimations>().CloseImmediately();
  const GameEntries& entries = CrossPromo::Instance()->Entries();
  // The factory made one button per entry in the same order, so the index fits both lists.
  for (std::size_t i = 0; i < entries.size(); ++i) {
    UiMoreGamesAppIconButton& button = *factory.Buttons()[i];
    button.Initialize(*entries[i]);
    button.SetShadow(iconsWithShadow);
    button.SetOpenMethod(DeviceApps::IsInstalled(entries[i]->Id) ? ClickOperationType::RunApp
                                                                 : defaultOperationType);
  }
  // Set before the callbacks, so that a listener who asks IsInitialized gets true.
  _isInitialized = true;
  OnInitialize();
}

void UiMoreGamesIconsPanelInitializer::UpdateView() {
  Need<UiMoreGamesIconsPanelFactory>().CalculateAndSetButtonsSize();
}

}  // namespace Quillon::CrossPromotion
