#include "kit/Sway.h"

#include <cmath>
#include <numbers>

#include "engine/base/Time.h"
#include "engine/ui/Rectangle.h"

namespace Kit {

using namespace Engine;

void Sway::Update() {
  const float passed = Time::UnscaledDelta();
  _phase = std::fmod(_phase + passed / seconds, 1.f);
  Show(std::sin(_phase * 2 * std::numbers::pi_v<float>));
  if (turn != 0) {
    Object().SetAngle(std::fmod(Object().LocalAngles().z + turn * passed, 360.f));
  }
}

void Sway::OnDisable() {
  _phase = 0;
  Show(0);
}

// By the difference, so that others can move the piece meanwhile.
void Sway::Show(float wave) {
  if (auto* box = Get<Rectangle>(); box && way != Vector2{}) {
    box->SetAnchoredPosition(box->AnchoredPosition() + way * (wave - _wave));
  }
  if (swell != 0) {
    Object().SetLocalScale(Object().LocalScale() * ((1 + swell * wave) / (1 + swell * _wave)));
  }
  _wave = wave;
}

}  // namespace Kit
