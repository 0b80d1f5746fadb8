/*
 * Centres the target between two lower edges, the reference's and the canvas's: at heights 900 and
 * 100 it goes to 500.
 */
#include "presentation/common/MrecPositionHelper.h"

namespace LoomwickCommon::Helpers {

void MrecPositionHelper::CalculateMrecPosition(Engine::Rectangle& target, const Engine::Canvas& parentCanvas,
                                               const Engine::Rectangle& reference, bool isCanvasOverlay) {
  const float top = reference.WorldBounds().y, bottom = parentCanvas.Box().WorldBounds().y;
  // Only an overlay canvas takes its middle from the screen's width.
  const float x = isCanvasOverlay ? parentCanvas.ScreenSize().x / 2 : 0;
  target.Object().SetPosition({x, (top + bottom) / 2, 0});
}

}  // namespace LoomwickCommon::Helpers
