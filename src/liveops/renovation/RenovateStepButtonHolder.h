#pragma once

#include "engine/objects/SceneObject.h"

namespace LiveOps {

enum class PlayPopupPlacement {
  TopLeft = 0,
  TopRight = 1,
  BottomLeft = 2,
  BottomRight = 3,
  Top = 4,
  Bottom = 5
};

// Where in a place the button of a step stands, and on which side of it there is room for a bubble.
class RenovateStepButtonHolder final : public Engine::Component {
 public:
  PlayPopupPlacement whereToPlacePopup = PlayPopupPlacement::TopLeft;
  float topDistance = 120, botDistance = -150, leftDistance = -40, rightDistance = 40;

  Engine::Vector3 GetPosition() const { return Object().Position(); }

  // In its parent.
  Engine::Vector3 GetPlayMorePopupPosition() const {
    using enum PlayPopupPlacement;
    const PlayPopupPlacement side = whereToPlacePopup;
    const bool left = side == TopLeft || side == BottomLeft, right = side == TopRight || side == BottomRight;
    const bool above = side == TopLeft || side == TopRight || side == Top;
    return Object().LocalPosition() + Engine::Vector3{left    ? leftDistance
                                                      : right ? rightDistance
                                                              : 0,
                                                      above ? topDistance : botDistance, 0};
  }
};

}  // namespace LiveOps
