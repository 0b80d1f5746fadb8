/*
 * Opens the link at the place where a label was clicked, if it begins with one of three accepted
 * prefixes.
 */
#include "presentation/common/SimpleOpenHyperlinks.h"

#include <boost/algorithm/string/predicate.hpp>

#include "framework/native/Native.h"

namespace Presentation {

void SimpleOpenHyperlinks::OnCreate() {
  _text = Need<Engine::Label>();
  _text->blocksTouches = true;  // otherwise it would hear of none
}

void SimpleOpenHyperlinks::OnPointerClick(const Engine::PointerEvent& event) {
  const std::string link = _text->LinkAt(event.position);
  const auto isA = [&](const char* kind) { return boost::istarts_with(link, kind); };
  if (isA("https://") || isA("http://") || isA("page:")) Quillon::Native::OpenUrl(link);
}

}  // namespace Presentation
