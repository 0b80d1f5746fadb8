/*
 * Compares the content's preferred width with the limit on each update. Above it, the fitter must
 * let go of the width before the limit is set.
 */
#include "presentation/common/ContentSizeFitterMaxWidth.h"

namespace Presentation {

void ContentSizeFitterMaxWidth::OnEnable() {
  _rectangle = Need<Engine::Rectangle>();
  _fitter = Need<Engine::Fitter>();
}

void ContentSizeFitterMaxWidth::Update() {
  const bool tooWide = Engine::WishOf(*_rectangle, Engine::Axis::Horizontal).preferred > maxWidth;
  _fitter->width = !tooWide;
  if (tooWide) {
    _rectangle->SetWidth(maxWidth);
  }
}

}  // namespace Presentation
