/*
 * Draws random names for simulated players from the first row of a designer table, and shortens
 * names that are too long to show.
 */
#include "metagame/bots/DataFromCSV.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/storage/Records.h"
#include "engine/values/Text.h"

namespace Metagame {

const DataFromCSV& DataFromCSV::PlayerNames() {
  return *Engine::Records::Get<DataFromCSV>("PlayerNames");
}

std::vector<std::string> DataFromCSV::DrawNames(int count) const {
  // Draws from a copy: each name taken is erased from it, which rules out repeats and leaves the
  // shared record whole.
  std::vector<std::string> left = dataList.at(0).columns, drawn;
  for (int i = 0; i < count; ++i)
    drawn.push_back(TakeRandomName(left));
  return drawn;
}

std::string TakeRandomName(std::vector<std::string>& names) {
  if (names.empty()) throw Engine::OutOfRangeError("The table of names is too short.");
  const auto drawn = names.begin() + Engine::Random::Range(0, static_cast<int>(names.size()));
  std::string name = std::move(*drawn);
  names.erase(drawn);
  return name;
}

std::string TruncateName(const std::string& name, int maxLength, const std::string& whenEmpty) {
  if (name.empty()) return whenEmpty;
  if (std::cmp_less_equal(Engine::Text::Length(name), maxLength)) return name;
  // Room for the dots comes off the limit: at a maxLength of 10, a name of 12 characters keeps 7
  // and gets three dots.
  return Engine::Text::Left(name, static_cast<std::size_t>(std::max(0, maxLength - 3))) + "...";
}

}  // namespace Metagame
