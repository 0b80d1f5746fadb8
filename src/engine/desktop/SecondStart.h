#pragma once

#include <string>

namespace Engine {

// Who starts the game twice wants to see it: the second start calls the first one's window forward, and ends.
// A file in the data folder is the call; taking it away is the answer.
class SecondStart {
 public:
  // Asks the game that uses the folder, and may still be loading. False when it has ended, or doesn't answer
  // within the time.
  static bool Call(const std::string& folder, double patience = 20);
  // True once for each call.
  static bool HasCalled();
};

}  // namespace Engine
