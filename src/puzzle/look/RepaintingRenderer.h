#pragma once

#include <utility>

#include "engine/draw/PictureRenderer.h"

namespace Puzzle::Look {

// Shows a picture that it paints itself, anew whenever the facts that it depends on have changed.
template <class Facts>
class RepaintingRenderer : public Engine::PictureRenderer {
 public:
  Engine::Image Shown() const final {
    if (Facts wanted = Wanted(); !_shown || wanted != _drawn) {
      _drawn = std::move(wanted);
      _shown = Paint();
    }
    return _shown;
  }

 protected:
  virtual Facts Wanted() const = 0;
  virtual Engine::Image Paint() const = 0;  // from `_drawn`

  mutable Facts _drawn;

 private:
  mutable Engine::Image _shown;
};

}  // namespace Puzzle::Look
