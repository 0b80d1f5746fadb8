#pragma once

#include "engine/ui/Widget.h"

namespace Engine {

// Base of what is seen: pictures and labels.
class Graphic : public Widget {
 public:
  Color color;
  bool blocksTouches = true;
  Border touchMargins;  // it blocks them that far inside its edges; below 0: outside

  float Alpha() const { return color.a; }
  void SetAlpha(float alpha) { color.a = alpha; }

  // Over the colour, for the states of controls; runs in real time.
  void FadeTint(Color tint, float seconds);
  Color Tint() const;

  bool StopsTouch(Vector2 screenPoint) const override;

 protected:
  Color ShownColor(const Brush& brush) const { return brush.Fade(color * Tint()); }
  float PixelsPerUnit() const;

 private:
  Color _tintFrom, _tintTo;
  double _tintStart = 0;
  float _tintSeconds = 0;
};

}  // namespace Engine
