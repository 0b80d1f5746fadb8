/*
 * Sizes the mini store for the screen it is on. Opening the store or resizing the screen leads to
 * AdaptOrientation, which picks one of four arrangements, shows the panel it needs and starts
 * Arrange, which waits for the canvas and then calls the arrangement. The grid arrangements end in
 * SetGrid; the scrolling row sets its sizes itself.
 */
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelLayout.h"

#include <cmath>

#include "engine/draw/Screen.h"
#include "engine/flow/Waits.h"
#include "engine/motion/Views.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/SafeArea.h"
#include "framework/native/Native.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanel.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelAnimations.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelFactory.h"

namespace Quillon::CrossPromotion {

using Engine::Screen;
using Engine::Vector2;
using StoreLayout = UiMiniStoreIconsPanelLayout;
using StoreFactory = UiMiniStoreIconsPanelFactory;

void StoreLayout::Initialize() {
  Need<UiMiniStoreIconsPanel>().OnOpen.AddOnce(this, &StoreLayout::AdaptOrientation);
  Screen::Resized().AddOnce(this, &StoreLayout::AdaptOrientation);
  expandArrow->onClick.AddOnce(this, &StoreLayout::ExpandLandscape);
  shrinkArrow->onClick.AddOnce(this, &StoreLayout::ShrinkLandscape);
}

void StoreLayout::AdaptOrientation() {
  const auto& factory = Need<StoreFactory>();
  const bool isLandscape = Screen::Size().y < Screen::Size().x;
  // On a wide screen 10 games scroll and 9 don't; with useExpandMethod set, the expanding grid is
  // used for either number.
  const bool scrolls = isLandscape && !factory.FitsTheGrid(factory.Buttons().size());
  // A running resize would overwrite the size that the arrangement sets.
  _resizing.Kill();
  expandArrow->Object().SetActive(false);
  shrinkArrow->Object().SetActive(false);
  container->Object().SetActive(!scrolls);
  contentLandscape->Object().SetActive(scrolls);
  contentPortrait->Object().SetActive(false);
  StartRoutine(Arrange(scrolls                   ? &StoreLayout::ArrangeRow
                       : !isLandscape            ? &StoreLayout::ArrangePortrait
                       : factory.useExpandMethod ? &StoreLayout::ArrangeExpanding
                                                 : &StoreLayout::ArrangeLandscapeGrid));
}

// The canvas has the screen's size only once it has been drawn.
Engine::Routine StoreLayout::Arrange(Arrangement arrangement) {
  co_await Engine::EndOfFrame();
  co_await Engine::EndOfFrame();
  (this->*arrangement)();
  // Gives the row a frame to take its new size before it is scrolled back to the start.
  co_await Engine::EndOfFrame();
  row->StopMovement();
  row->content->SetAnchoredPosition({});
}

Vector2 StoreLayout::PanelSize(float sideShare, float heightShare) const {
  // The side share counts for both sides: 0.1 leaves 0.8 of the canvas width.
  return Need<Engine::Canvas>().UnitSize() * Vector2{1 - 2 * sideShare, heightShare};
}

Vector2 StoreLayout::LandscapeSize() const {
  const bool hasNotch = Engine::SafeArea::Pixels().width != Screen::Size().x;
  return PanelSize(hasNotch ? PercentageOffsetFromSidesNotch : PercentageOffsetFromSidesNormal,
                   Native::IsTablet() ? BGSizeBasedOnScreenHeightPercentageTablet
                                      : BGSizeBasedOnScreenHeightPercentagePhone);
}

// Spreads the columns over the width that the grid's padding leaves.
void StoreLayout::SetGrid(Vector2 size, Vector2 cell, std::size_t columns, float tapShare) {
  Engine::GridLayout& grid = *gridLayoutGroup;
  const auto count = static_cast<float>(columns);
  content->SetSize(size);
  tapToClose->SetSize({size.x, size.y * tapShare});
  grid.columns = static_cast<int>(columns);
  grid.cellSize = cell;
  // With a width of 1000, padding of 24 on each side and three cells of 200, the gaps are (1000 -
  // 48 - 600) / 2 = 176. One column has no gap, and would divide by zero.
  grid.spacing.x =
      columns < 2 ? 0 : (size.x - grid.padding.left - grid.padding.right - count * cell.x) / (count - 1);
  for (const auto& button : Need<StoreFactory>().Buttons())
    button->ChangeTextSize(cell.y);
}

// Two rows of three.
void StoreLayout::ArrangePortrait() {
  const float shape = Screen::Size().y / Screen::Size().x;
  // Picks the nearer shape: 1920 by 1080 is 1.78 and counts as short, 2340 by 1080 is 2.17 and
  // doesn't.
  const bool isShort = std::abs(shape - 1.77f) < std::abs(shape - 2.16f);
  const Vector2 size = Native::IsIos() && Native::IsTablet()
                           ? PanelSize(PercentageOffsetFromSidesNormalPortraitTablet,
                                       BGSizeBasedOnScreenHeightPercentagePortraitTablet)
                           : PanelSize(PercentageOffsetFromSidesNormalPortrait,
                                       BGSizeBasedOnScreenHeightPercentagePortrait * (isShort ? 1.25f : 1));
  const float gap = std::trunc(0.05f * size.y), side = std::trunc(0.03f * size.x);
  // Three gaps of 5% are left out: a panel 1000 high has two rows of 425. With 40 above and 50
  // between them, 60 is left below.
  const float height = (size.y - 3 * 0.05f * size.y) / 2;
  gridLayoutGroup->padding = {.left = side, .top = std::trunc(0.8f * gap), .right = side};
  gridLayoutGroup->spacing.y = gap;
  SetGrid(size, {0.86315787f * height, height}, 3, 0.3f);
}

void StoreLayout::ArrangeLandscapeGrid() {
  const Vector2 size = LandscapeSize();
  const float cell = 0.75f * size.y;
  gridLayoutGroup->padding.top = std::trunc(0.1f * size.y);
  gridLayoutGroup->padding.bottom = 0;
  // One column for each button makes a single row. A panel 400 high gets cells of 300 and a top
  // padding of 40.
  SetGrid(size, {cell, cell}, Need<StoreFactory>().Buttons().size(), 0.5f);
}

// The second row waits below the panel until that grows.
void StoreLayout::ArrangeExpanding() {
  constexpr float BottomPadding = 30;
  const Vector2 size = LandscapeSize();
  const float cell = 0.6f * size.y;
  expandArrow->Object().SetActive(true);
  gridLayoutGroup->padding.bottom = BottomPadding;
  // Pushes the second row past the panel's lower edge: at a height of 400 the cell is 240 and the
  // gap 145, so with a top padding of 24 that row starts at 409.
  gridLayoutGroup->spacing.y = size.y - BottomPadding / 2 - cell;
  SetGrid(size, {cell, cell}, StoreFactory::ButtonsInARow, 0.5f);
}

void StoreLayout::ArrangeRow() {
  const Vector2 size = LandscapeSize();
  const float cell = 0.75f * size.y;
  contentLandscape->SetSize(size);
  tapToCloseLandscape->SetSize({size.x, size.y / 2});
  for (const auto& button : Need<StoreFactory>().Buttons()) {
    // No grid sets the cells here, so each button gets its size directly, as its rectangle and as
    // its preferred size.
    button->Need<Engine::Rectangle>().SetSize({cell, cell});
    button->Need<Engine::LayoutItem>().preferred = {cell, cell};
    button->ChangeTextSize(cell);
  }
  auto& line = row->content->Need<Engine::HorizontalLayout>();
  line.spacing = 57.5f;
  line.padding.top = std::trunc(0.1f * size.y);
  line.padding.bottom = 0;
}

void StoreLayout::SetExpanded(bool expanded) {
  constexpr std::size_t FirstWaiting = StoreFactory::ButtonsInARow + 1;
  expandArrow->Object().SetActive(!expanded);
  shrinkArrow->Object().SetActive(expanded);
  auto& animations = Need<UiMiniStoreIconsPanelAnimations>();
  // Waiting buttons pop in one by one, but vanish at once on the way back.
  expanded ? animations.OpenButtonsFromXandAbove(FirstWaiting)
           : animations.CloseButtonsFromXandAbove(FirstWaiting);
  _resizing.Kill();
  // Starts from LandscapeSize, not from the present size, so repeated presses can't add up: 400
  // becomes 800 and then 400 again.
  _resizing = Engine::Resize(*content, LandscapeSize() * Vector2{1, expanded ? 2.f : 1.f}, 0.25f);
  _resizing.Ease(Engine::Ease::InOutCubic).Unscaled();
}

}  // namespace Quillon::CrossPromotion
