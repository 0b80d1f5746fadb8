#pragma once

#include <chrono>
#include <ctime>

using Milliseconds = std::chrono::duration<double, std::milli>;

// What the calling thread has used, so that other programs on the machine don't count.
inline Milliseconds ThreadTime() {
  timespec used;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &used);
  return std::chrono::seconds(used.tv_sec) + std::chrono::nanoseconds(used.tv_nsec);
}

Milliseconds TimeOf(auto&& work) {
  const Milliseconds start = ThreadTime();
  work();
  return ThreadTime() - start;
}
