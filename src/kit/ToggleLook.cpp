/*
 * Moves one share between 0 and 1 in 0.12 unscaled seconds and derives the label's colour, the
 * icon's size and the knob's place from it.
 */
#include "kit/ToggleLook.h"

#include "engine/base/Time.h"

namespace Kit {

using namespace Engine;

void ToggleLook::BeforeDraw(bool) {
  constexpr float Seconds = 0.12f;
  bool isOn = Need<Toggle>().IsOn();
  float step = Time::UnscaledDelta() / Seconds;
  // Below 0 it is the first draw, which takes the state at once without sliding.
  _share = _share < 0 ? float(isOn) : Clamp01(_share + (isOn ? step : -step));
  if (label) {
    label->color = Lerp(off, on, _share);
  }
  if (icon) {
    icon->SetLocalScale(Lerp(1.f, 1.2f, _share));
  }
  if (knob) {
    // Share 0 gives -knobWay, 0.5 the middle and 1 gives +knobWay.
    knob->SetAnchoredPosition({knobWay * (2 * _share - 1), knob->AnchoredPosition().y});
  }
}

}  // namespace Kit
