#pragma once

#include "engine/ui/Rectangle.h"

namespace Screens {

// Gives the list of requests the height that the bars, the banner and the rest of the page leave.
class CommunityViewLayoutController final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> safeArea, topBar, bottomBar;
  Engine::Ref<Engine::Rectangle> header, containerToAdjust, bottomPart;  // all hang from the page's top

  void OnEnable() override;
  void OnDisable() override;
  void LayoutCommunityView();

 private:
  void LayoutCommunityViewCallback(int footerHeight);
  void LayoutSoon();
  Engine::Routine WaitOneFrameBeforeLayout();
};

}  // namespace Screens
