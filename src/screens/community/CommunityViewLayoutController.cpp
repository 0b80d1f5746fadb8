#include "screens/community/CommunityViewLayoutController.h"

#include "engine/flow/Waits.h"
#include "framework/screen/BannerHeightProvider.h"

namespace Screens {

using Quillon::BannerHeightProvider;

void CommunityViewLayoutController::OnEnable() {
  StartRoutine(WaitOneFrameBeforeLayout());
  BannerHeightProvider::OnFooterHeightChanged().Add(
      this, &CommunityViewLayoutController::LayoutCommunityViewCallback);
}

void CommunityViewLayoutController::OnDisable() {
  BannerHeightProvider::OnFooterHeightChanged().Remove(
      this, &CommunityViewLayoutController::LayoutCommunityViewCallback);
}

void CommunityViewLayoutController::LayoutCommunityViewCallback(int /*footerHeight*/) {
  StartRoutine(WaitOneFrameBeforeLayout());
}

// The safe area has to follow the banner first.
Engine::Routine CommunityViewLayoutController::WaitOneFrameBeforeLayout() {
  co_await Engine::EndOfFrame();
  LayoutCommunityView();
}

void CommunityViewLayoutController::LayoutCommunityView() {
  const float height =
      safeArea->Height() - topBar->Height() - bottomBar->Height() - bottomPart->Height() - header->Height();
  containerToAdjust->SetHeight(height);
  bottomPart->SetAnchoredPosition({bottomPart->AnchoredPosition().x, -(header->Height() + height)});
}

}  // namespace Screens
