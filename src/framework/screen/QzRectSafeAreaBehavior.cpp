/*
 * Moves a panel up or down in one piece, without resizing it: down for a top offset, up for a
 * bottom one.
 */
#include "framework/screen/QzRectSafeAreaBehavior.h"

#include <cmath>

#include "core/utilities/RectTransformExtensions.h"
#include "engine/draw/Screen.h"
#include "framework/Debug.h"

namespace Quillon {

void QzRectSafeAreaBehavior::AdjustContent(Engine::Canvas& canvas, Engine::Rectangle& content,
                                           float topOffset, float bottomOffset) {
  const auto toUnits = [&](float pixels) {
    return QuillonCore::Utilities::Extensions::RectTransformExtensions::TranslatePixelsToRectUnits(
        canvas.Box(), std::trunc(pixels), Engine::Screen::Size().y);
  };
  // Kept from the first call only, so that repeated adjustments start from the same place and
  // don't add up.
  if (!_firstPosition) _firstPosition = content.AnchoredPosition();
  float up = -toUnits(topOffset);
  // With both offsets set, up holds only the top's share, and the bottom one is dropped.
  if (topOffset > 0 && bottomOffset > 0) {
    Debug::LogError(
        "You're trying to adjust a non-fullscreen modal to both a top and bottom safe area. This is not "
        "supported. Only the top will be adjusted.",
        &content);
  } else if (bottomOffset > 0) {
    up += toUnits(bottomOffset);
  }
  content.SetAnchoredPosition(*_firstPosition + Engine::Vector2{0, up});
}

}  // namespace Quillon
