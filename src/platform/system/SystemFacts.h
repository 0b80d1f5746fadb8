#pragma once

#include <cstdint>
#include <string>

namespace Platform {

// What the system says about itself and about this program, for people to read. Empty when it doesn't say.
class SystemFacts {
 public:
  static std::string DeviceName();
  static std::string OperatingSystem();
  static std::string ProcessorType();
  static int ProcessorCount();
  static std::int64_t MemoryMegabytes();
  static std::string BuildId();  // the linker's, in hexadecimal digits: it finds the build's symbols
};

}  // namespace Platform
