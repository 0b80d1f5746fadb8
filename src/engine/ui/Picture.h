#pragma once

#include <optional>

#include "engine/ui/Graphic.h"

namespace Engine {

// An image on a rectangle; a plain area of its colour when it has none.
class Picture : public Graphic {
 public:
  enum class Fill { All, FromLeft, FromRight };

  Image image;
  bool sliced = false;   // the image's borders keep their size
  float sliceScale = 1;  // their size in reference units for one unit of the image
  bool preserveAspect = false;
  Fill fill = Fill::All;  // which way the picture grows with `fillAmount`, unless it is tilted
  float fillAmount = 1;
  std::optional<Color> lowerColor;  // from `color` at its top to this one at its bottom

  float FillAmount() const { return fillAmount; }
  void SetFillAmount(float amount) { fillAmount = amount; }
  // The rectangle takes the size of the image.
  void SetNativeSize();

  void Draw(const Brush& brush) override;
  LayoutWish Wish(Axis axis) const override;

 protected:
  // In the picture's colours. `slices`: as `sliceScale`; 0: stretched as a whole.
  void Paint(const Brush& brush, const Image& what, Rect area, float slices) const;

 private:
  Rect ShownArea() const;
};

}  // namespace Engine
