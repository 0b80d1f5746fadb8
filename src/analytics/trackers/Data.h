#pragma once

#include <cstdint>

#include "engine/base/Describe.h"

namespace Analytics::AutoTrackers {

inline constexpr const char* GroupAutoTracker = "auto_tracker";

// The trackers' saved record.
struct Data {
  bool FirstLaunch = true;
  int LaunchNumber = 0;
  std::int64_t PlayedSeconds = 0;

  static Data& Get();  // loaded at its first use
  static void Set(const Data& data);
  static void Save();
};
BOOST_DESCRIBE_STRUCT(Data, (), (FirstLaunch, LaunchNumber, PlayedSeconds))

}  // namespace Analytics::AutoTrackers
