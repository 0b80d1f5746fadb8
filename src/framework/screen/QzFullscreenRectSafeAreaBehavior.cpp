/*
 * Shrinks a full-screen panel by pulling its top and bottom anchors inward.
 */
#include "framework/screen/QzFullscreenRectSafeAreaBehavior.h"

#include "engine/draw/Screen.h"

namespace Quillon {

void QzFullscreenRectSafeAreaBehavior::AdjustContent(Engine::Canvas&, Engine::Rectangle& content,
                                                     float topOffset, float bottomOffset) {
  const float height = Engine::Screen::Size().y;
  // Zeroed so that the anchors alone set the edges.
  content.SetSizeDelta({});
  content.SetAnchoredPosition({});
  // Offsets of 100 and 50 on a height of 2000 give anchors from 0.025 to 0.95.
  content.SetAnchors({0, bottomOffset / height}, {1, 1 - topOffset / height});
}

}  // namespace Quillon
