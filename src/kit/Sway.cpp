#include "kit/Sway.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>
#include <utility>

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

namespace Kit {

using namespace Engine;

namespace {

// A turning picture is the dearest thing to draw, so only those on the foremost canvas that has any do turn.
class ForemostTurning {
 public:
  bool Admits(const Canvas* canvas) {
    if (!canvas) return true;
    if (!canvas->Enabled()) return false;
    if (std::exchange(_frame, Time::Frame()) != Time::Frame()) _lastFrames = std::exchange(_thisFrames, None);
    _thisFrames = std::max(_thisFrames, canvas->order);
    return canvas->order >= _lastFrames;
  }

 private:
  static constexpr int None = std::numeric_limits<int>::min();
  std::int64_t _frame = 0;
  int _lastFrames = None, _thisFrames = None;  // the highest order
};

RunLocal<ForemostTurning> foremostTurning;

}  // namespace

void Sway::Update() {
  const float passed = Time::UnscaledDelta();
  _phase = std::fmod(_phase + passed / seconds, 1.f);
  Show(std::sin(_phase * 2 * std::numbers::pi_v<float>));
  if (turn != 0 && foremostTurning->Admits(Canvas::Of(Object()))) {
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
