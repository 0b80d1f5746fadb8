/*
 * Describes the look of the spin button as a set of bits, which SetState applies to the button and
 * its two images.
 */
#pragma once
#include "engine/ui/Button.h"

namespace LiveOps {

// One bit each, so that they combine: Interactable | RewardedAd is 2 | 8 = 10. A new value has to
// be the next power of two.
enum class FortuneWheelSpinButtonState { NonInteractable = 1, Interactable = 2, Vip = 4, RewardedAd = 8 };

constexpr FortuneWheelSpinButtonState operator|(FortuneWheelSpinButtonState a,
                                                FortuneWheelSpinButtonState b) {
  return static_cast<FortuneWheelSpinButtonState>(static_cast<int>(a) | static_cast<int>(b));
}

// One common bit is enough: a combined flag asks for any of its parts, not for all.
constexpr bool HasFlag(FortuneWheelSpinButtonState state, FortuneWheelSpinButtonState flag) {
  return (static_cast<int>(state) & static_cast<int>(flag)) != 0;
}

// The kit paints the pressed and the disabled look, and the label's, from this colour.
struct FortuneWheelSpinButtonStyle {
  Engine::Color color;
};

class FortuneWheelSpinButton final : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::SceneObject> watchAdImage, vipImage;
  FortuneWheelSpinButtonStyle normalStyle, vipStyle;

  void SetState(FortuneWheelSpinButtonState buttonState);
};

}  // namespace LiveOps
