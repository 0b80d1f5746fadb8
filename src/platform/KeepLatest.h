#pragma once

#include <utility>
#include <vector>

namespace Platform {

// Adds to a record of what happened, which a long run must not let grow without end.
template <class T>
void KeepLatest(std::vector<T>& entries, T entry) {
  constexpr std::size_t most = 4096;
  if (entries.size() >= most) entries.erase(entries.begin(), entries.begin() + most / 4);
  entries.push_back(std::move(entry));
}

}  // namespace Platform
