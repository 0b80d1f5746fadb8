#pragma once

#include "puzzle/levels/Vocabulary.h"

namespace Puzzle {

// The field that is named after a colour of the game; nullptr for blockers and for what is no colour.
template <class Fields>
auto FieldOf(const Fields& fields, ElementColor color) -> decltype(&fields.red) {
  switch (color) {
    case ElementColor::Lightgreen:
      return &fields.lightgreen;
    case ElementColor::Navy:
      return &fields.navy;
    case ElementColor::Pink:
      return &fields.pink;
    case ElementColor::Green:
      return &fields.green;
    case ElementColor::Red:
      return &fields.red;
    case ElementColor::Blue:
      return &fields.blue;
    case ElementColor::Purple:
      return &fields.purple;
    case ElementColor::Yellow:
      return &fields.yellow;
    case ElementColor::Teal:
      return &fields.teal;
    case ElementColor::Orange:
      return &fields.orange;
    case ElementColor::BlockedPiece:
      break;
  }
  return nullptr;
}

}  // namespace Puzzle
