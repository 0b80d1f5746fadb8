/*
 * Replaces the store's buttons as a set and picks the parent they go under.
 */
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelFactory.h"

#include "core/utilities/TypeNames.h"
#include "engine/draw/Screen.h"
#include "framework/Debug.h"

namespace Quillon::CrossPromotion {

void UiMiniStoreIconsPanelFactory::Initialize(std::size_t amountOfButtons) {
  // Without a template the old buttons stay as they are.
  if (!templateIconButton) {
    return Debug::LogError(QuillonCore::Utilities::FullTypeName<UiMiniStoreIconsPanelFactory>() +
                           ": Invalid Template Object");
  }
  ClearUi();
  CreateUi(amountOfButtons);
}

void UiMiniStoreIconsPanelFactory::CreateUi(std::size_t amountOfButtons) {
  const Engine::Vector2 screen = Engine::Screen::Size();
  // On a wide screen 12 games go to the scrolling row, or to the grid with useExpandMethod; the
  // layout asks the same FitsTheGrid when it picks the panel to show.
  const auto& parent = FitsTheGrid(amountOfButtons) ? content
                       : screen.y < screen.x        ? contentLandscape
                                                    : contentPortrait;
  for (std::size_t i = 0; i < amountOfButtons; ++i)
    _buttons.emplace_back(Engine::Instantiate<UiMiniStoreAppIconButton>(templateIconButton, parent));
}

void UiMiniStoreIconsPanelFactory::ClearUi() {
  // The list is emptied first; a button that is already gone is skipped.
  for (const auto& button : std::exchange(_buttons, {})) {
    if (button) Engine::Destroy(&button->Object());
  }
}

}  // namespace Quillon::CrossPromotion
