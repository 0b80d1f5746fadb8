/*
 * Creates one button per promoted game under the scroll view's content and later fits the buttons
 * to the visible room. Creation needs CrossPromo's entries, while sizing needs the view's
 * measurements, so the two are separate steps. The button list is shared with the initializer and
 * the animations.
 */
#include "services/crosspromotion/strip/UiMoreGamesIconsPanelFactory.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "services/crosspromotion/CrossPromo.h"

namespace Quillon::CrossPromotion {

void UiMoreGamesIconsPanelFactory::Initialize() {
  // Old buttons go first, so a repeated call doesn't double the strip.
  ClearUi();
  CreateUi();
}

void UiMoreGamesIconsPanelFactory::CreateUi() {
  for (std::size_t i = 0; i < CrossPromo::Instance()->Entries().size(); ++i) {
    auto& button =
        Engine::Instantiate<UiMoreGamesAppIconButton>(templateIconButton, &scrollView->content->Object());
    button.SetFontColor(fontColor);
    _buttons.emplace_back(button);
  }
}

void UiMoreGamesIconsPanelFactory::ClearUi() {
  // The list is emptied before the loop starts; a reference that no longer holds a button is
  // skipped.
  for (const auto& button : std::exchange(_buttons, {})) {
    if (button) Engine::Destroy(&button->Object());
  }
}

void UiMoreGamesIconsPanelFactory::CalculateAndSetButtonsSize() {
  // An empty strip returns before the flag is set, so a later call can still do the sizing.
  if (_buttons.empty() || std::exchange(_hasButtonSizeBeenSet, true)) return;
  Object().SetLocalScale(1);
  const Engine::Vector2 room = scrollView->Box().Size();
  // Six buttons in a room 900 wide get 900 / 4.5 = 200 each. Three buttons in a room 900 by 200
  // get the smaller of 220 and 300, which is 220.
  const auto count = static_cast<float>(_buttons.size());
  // Half an icon at the edge shows that the strip scrolls.
  const float width = count >= 5 ? room.x / 4.5f : std::min(room.y * 1.1f, room.x / count);
  const auto* canvas = Engine::Canvas::RootOf(Object());
  for (const auto& button : _buttons) {
    // A canvas 1386 high gives a factor of 1, one 2772 high gives 2; without a canvas it is 1.
    button->SetSizeScale(canvas ? canvas->Box().Height() * ReferenceResolutionHeightRatio : 1);
    button->Need<Engine::Rectangle>().SetWidth(width);
  }
  // The opening animation scrolls right after this and needs the new widths in place.
  Engine::RebuildLayoutNow(*scrollView->content);
}

}  // namespace Quillon::CrossPromotion
