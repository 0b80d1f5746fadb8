#pragma once

namespace Platform {

// How much memory the process uses, in mebibytes.
struct MemoryCounters {
  static MemoryCounters Now();

  double allocated = 0;  // handed out by the allocator
  double reserved = 0;   // resident: what the system has set aside
  double heap = 0;       // of `allocated`, the small objects
};

}  // namespace Platform
