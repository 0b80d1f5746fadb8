/*
 * Works out the list's height from what the other parts leave. Changes of the banner or the window
 * wait until the end of the frame, while the page can ask for a layout directly.
 */
#include "screens/community/CommunityViewLayoutController.h"

#include "engine/draw/Screen.h"
#include "engine/flow/Waits.h"
#include "framework/screen/BannerHeightProvider.h"

namespace Screens {

using Quillon::BannerHeightProvider;

void CommunityViewLayoutController::OnEnable() {
  // Changes that came while it was disabled were not heard, so enabling starts with a layout.
  LayoutSoon();
  BannerHeightProvider::OnFooterHeightChanged().Add(
      this, &CommunityViewLayoutController::LayoutCommunityViewCallback);
  Engine::Screen::Resized().Add(this, &CommunityViewLayoutController::LayoutSoon);
}

void CommunityViewLayoutController::OnDisable() {
  BannerHeightProvider::OnFooterHeightChanged().Remove(
      this, &CommunityViewLayoutController::LayoutCommunityViewCallback);
  Engine::Screen::Resized().Remove(this, &CommunityViewLayoutController::LayoutSoon);
}

void CommunityViewLayoutController::LayoutCommunityViewCallback(int /*footerHeight*/) {
  LayoutSoon();
}

void CommunityViewLayoutController::LayoutSoon() {
  StartRoutine(WaitOneFrameBeforeLayout());
}

// The safe area has to follow the banner and the window first.
Engine::Routine CommunityViewLayoutController::WaitOneFrameBeforeLayout() {
  co_await Engine::EndOfFrame();
  LayoutCommunityView();
}

// A safe area of 2000 less bars of 100 and 150, a bottom part of 250 and a header of 200 leaves
// 1300. The bottom part then goes to -1500, right below header and list.
void CommunityViewLayoutController::LayoutCommunityView() {
  const float height =
      safeArea->Height() - topBar->Height() - bottomBar->Height() - bottomPart->Height() - header->Height();
  containerToAdjust->SetHeight(height);
  bottomPart->SetAnchoredPosition({bottomPart->AnchoredPosition().x, -(header->Height() + height)});
}

}  // namespace Screens
