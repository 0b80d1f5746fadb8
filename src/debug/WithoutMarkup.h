#pragma once

#include "engine/ui/Markup.h"

namespace DebugMenu {

// What a label would show of a text; brackets that are no marks stay.
inline std::string WithoutMarkup(std::string_view text) {
  std::string plain;
  for (const Engine::TextSpan& span : Engine::ParseMarkup(text)) {
    plain += span.text;
  }
  return plain;
}

}  // namespace DebugMenu
