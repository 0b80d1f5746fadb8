#pragma once

#include <string>
#include <vector>

#include "engine/base/Describe.h"

namespace Metagame {

struct Columns {
  std::vector<std::string> columns;
};
BOOST_DESCRIBE_STRUCT(Columns, (), (columns))

// A designer table of texts.
struct DataFromCSV {
  static const DataFromCSV& PlayerNames();  // of the simulated players, in its first row

  std::vector<Columns> dataList;

  // From the first row, at random and none twice. OutOfRangeError when it has too few.
  std::vector<std::string> DrawNames(int count) const;
};
BOOST_DESCRIBE_STRUCT(DataFromCSV, (), (dataList))

// For a draw between other draws: takes one out of the list at random. OutOfRangeError when none is left.
std::string TakeRandomName(std::vector<std::string>& names);
// At most `maxLength` characters, the last three of a cut one being dots.
std::string TruncateName(const std::string& name, int maxLength, const std::string& whenEmpty = "You");

}  // namespace Metagame
