#pragma once

#include <string>

#include "engine/motion/Tween.h"

namespace Engine {

// Short forms for what can be seen, in the world or in the interface: renderers, groups, pictures, labels,
// rectangles. The tween's target is the component itself.

template <class View>
  requires requires(View& view) { view.SetAlpha(view.Alpha()); }
Tween Fade(View& view, float to, float seconds) {
  return Animate(
      &view, [v = &view] { return v->Alpha(); }, [v = &view](float alpha) { v->SetAlpha(alpha); }, to,
      seconds);
}
template <class View>
  requires(
      !requires(View& view) { view.SetAlpha(view.Alpha()); } && requires(View& view) { view.color.a = 1; })
Tween Fade(View& view, float to, float seconds) {
  return Animate(
      &view, [v = &view] { return v->color.a; }, [v = &view](float alpha) { v->color.a = alpha; }, to,
      seconds);
}

template <class View>
  requires requires(View& view) { view.color = Color(); }
Tween Tint(View& view, Color to, float seconds) {
  return Animate(
      &view, [v = &view] { return v->color; }, [v = &view](Color color) { v->color = color; }, to, seconds);
}

// How much of a picture is filled, from 0 to 1.
template <class View>
  requires requires(View& view) { view.SetFillAmount(view.FillAmount()); }
Tween Fill(View& view, float to, float seconds) {
  return Animate(
      &view, [v = &view] { return v->FillAmount(); }, [v = &view](float amount) { v->SetFillAmount(amount); },
      to, seconds);
}

// The place of a rectangle's pivot, counted from its anchors.
template <class Box>
  requires requires(Box& box) { box.SetAnchoredPosition(box.AnchoredPosition()); }
Tween MoveAnchored(Box& box, Vector2 to, float seconds) {
  return Animate(
      &box, [b = &box] { return b->AnchoredPosition(); },
      [b = &box](Vector2 place) { b->SetAnchoredPosition(place); }, to, seconds);
}
template <class Box>
  requires requires(Box& box) { box.SetAnchoredPosition(box.AnchoredPosition()); }
Tween MoveAnchoredX(Box& box, float to, float seconds) {
  return Animate(
      &box, [b = &box] { return b->AnchoredPosition().x; },
      [b = &box](float x) {
        b->SetAnchoredPosition({x, b->AnchoredPosition().y});
      },
      to, seconds);
}
template <class Box>
  requires requires(Box& box) { box.SetAnchoredPosition(box.AnchoredPosition()); }
Tween MoveAnchoredY(Box& box, float to, float seconds) {
  return Animate(
      &box, [b = &box] { return b->AnchoredPosition().y; },
      [b = &box](float y) {
        b->SetAnchoredPosition({b->AnchoredPosition().x, y});
      },
      to, seconds);
}

template <class Box>
  requires requires(Box& box) { box.SetSize(box.Size()); }
Tween Resize(Box& box, Vector2 to, float seconds) {
  return Animate(
      &box, [b = &box] { return b->Size(); }, [b = &box](Vector2 size) { b->SetSize(size); }, to, seconds);
}

// A label that counts from one whole number to another. `write` turns a number into the text that is shown.
template <class Text, class Write>
  requires requires(Text& label, Write write) { label.text = write(0LL); }
Tween Count(Text& label, long long from, long long to, float seconds, Write write) {
  return Animate(&label, from, to, seconds,
                 [l = &label, write = std::move(write)](long long number) { l->text = write(number); });
}
template <class Text>
Tween Count(Text& label, long long from, long long to, float seconds) {
  return Count(label, from, to, seconds, [](long long number) { return std::to_string(number); });
}

}  // namespace Engine
