#pragma once

#include <string>

namespace Quillon {

// The texts of all entries with "|" between them, for reports.
template <class List>
std::string Joined(const List& entries) {
  std::string text;
  for (const auto& entry : entries) {
    if (!text.empty()) text += "|";
    text += entry.ToString();
  }
  return text;
}

}  // namespace Quillon
