/*
 * Waits for promoted games, then has the factory make the buttons, the layout hook up its events
 * and each button take its game. The order matters, because buttons have to exist before they can
 * be bound.
 */
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelInitializer.h"

#include "engine/draw/Screen.h"
#include "engine/flow/Waits.h"
#include "framework/apps/DeviceApps.h"
#include "services/crosspromotion/CrossPromo.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanel.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelFactory.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelLayout.h"

namespace Quillon::CrossPromotion {

bool UiMiniStoreIconsPanelInitializer::AreResourcesReady() {
  return CrossPromo::HasEntries();
}

Engine::Task<void> UiMiniStoreIconsPanelInitializer::Initialize() {
  using enum UiMiniStoreAppIconButton::ClickOperationType;
  do {
    co_await Engine::RealSeconds(0.1, DestroyToken());
  } while (!AreResourcesReady());
  const GameEntries entries = CrossPromo::Instance()->Entries();
  const Engine::Vector2 screen = Engine::Screen::Size();
  auto& factory = Need<UiMiniStoreIconsPanelFactory>();
  // Ten games give 6 buttons on an upright screen and 10 on a wide one.
  factory.Initialize(screen.x < screen.y ? std::min(entries.size(), MaxApps) : entries.size());
  Need<UiMiniStoreIconsPanelLayout>().Initialize();
  // Counts buttons, not games: they may be fewer, and entries[i] stays in range.
  for (std::size_t i = 0; i < factory.Buttons().size(); ++i) {
    UiMiniStoreAppIconButton& button = *factory.Buttons()[i];
    button.SetOpenMethod(DeviceApps::IsInstalled(entries[i]->Id) ? RunApp : ExternalStore);
    button.Initialize(*entries[i], {&Need<UiMiniStoreIconsPanel>(), &UiMiniStoreIconsPanel::OnIconClicked});
  }
  // Set before the event, so listeners find IsInitialized true.
  _isInitialized = true;
  OnInitialize();
}

}  // namespace Quillon::CrossPromotion
