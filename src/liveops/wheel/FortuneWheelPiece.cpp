#include "liveops/wheel/FortuneWheelPiece.h"

#include <fmt/format.h>

#include <cmath>
#include <numbers>

#include "engine/motion/Moves.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

namespace {

// Upright and white, shaded at the rim and the hub. Without a graphics card, a picture of its own is drawn
// many times faster than a part of a disc that is filled clockwise.
Engine::Image WheelSlice(float radius, float share) {
  const float half = std::numbers::pi_v<float> * share, middle = std::ceil(radius * std::sin(half));
  const auto sector = [=](float reach, const char* shade) {
    const float r = radius * reach, x = r * std::sin(half), y = radius - r * std::cos(half);
    return fmt::format(R"(<path d="M{} {}L{} {}A{} {} 0 0 1 {} {}Z" fill="#{}"/>)", middle, radius,
                       middle - x, y, r, r, middle + x, y, shade);
  };
  return Engine::Image::FromSvg(fmt::format(R"(<svg width="{}" height="{}">{}{}{}</svg>)", 2 * middle, radius,
                                            sector(1, "dcd0e0"), sector(0.95f, "fff"),
                                            sector(0.42f, "eee4f2")));
}

}  // namespace

void FortuneWheelPiece::Setup(float rotationAngle, float fillAmount, Engine::Color color,
                              float angleStepOffset) {
  Object().SetLocalAngles({0, 0, -rotationAngle});
  shineParent->SetLocalAngles({0, 0, -angleStepOffset});
  edge2Parent->SetLocalAngles({0, 0, -360 * fillAmount});
  image->image = WheelSlice(Need<Engine::Rectangle>().Width() / 2, fillAmount);
  image->SetNativeSize();
  image->Object().SetLocalAngles({0, 0, -angleStepOffset});
  image->color = color;
}

void FortuneWheelPiece::AnimateShine() {
  shineParent->SetActive(true);
  Presentation::LwkAudioManager::Get()->WeeklyRewardItemReachedTopBar();
  Engine::MoveLocalY(shine->Object(), 230, 0.5f).Unscaled().OnComplete(this, [this] {
    shineParent->SetActive(false);
    shine->SetAnchoredPosition({});
  });
}

}  // namespace LiveOps
