#pragma once

#include <initializer_list>
#include <string>

#include "engine/base/Errors.h"

namespace RUV::Competitor {

// The entry of a table whose codes count from 0; an OutOfRangeError of that name for any other code.
template <class T>
T Decode(int code, std::initializer_list<T> table, const std::string& name) {
  if (code < 0 || code >= static_cast<int>(table.size())) throw Engine::OutOfRangeError(name);
  return table.begin()[code];
}

// 0 to 3 for 0 to 270 degrees; no code for any other angle.
inline int QuarterTurns(int degrees) {
  return degrees % 90 == 0 ? degrees / 90 : -1;
}

}  // namespace RUV::Competitor
