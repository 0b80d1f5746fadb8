/*
 * Takes one reading of the process's memory from the kernel's page counts and the allocator's own
 * statistics.
 */
#include "platform/memory/MemoryCounters.h"

#include <malloc.h>
#include <unistd.h>

#include <fstream>

namespace Platform {

MemoryCounters MemoryCounters::Now() {
  constexpr double Mebibyte = 1 << 20;
  long pages = 0, residentPages = 0;
  // The second count is resident pages: 2560 of 4096 bytes give 10.
  std::ifstream("/proc/self/statm") >> pages >> residentPages;
  const auto allocator = mallinfo2();
  return {.allocated = (allocator.uordblks + allocator.hblkhd) / Mebibyte,
          .reserved = residentPages * sysconf(_SC_PAGESIZE) / Mebibyte,
          .heap = allocator.uordblks / Mebibyte};
}

}  // namespace Platform
