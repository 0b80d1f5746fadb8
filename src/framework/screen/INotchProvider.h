#pragma once

namespace Quillon {

// How far each edge of the screen is covered, in pixels; 0: not at all.
class INotchProvider {
 public:
  virtual ~INotchProvider() = default;
  virtual float TopNotchHeight() const = 0;
  virtual float BottomNotchHeight() const = 0;
  virtual float LeftNotchWidth() const = 0;
  virtual float RightNotchWidth() const = 0;
};

}  // namespace Quillon
