/*
 * Keeps time-stamped frame rates in a fixed ring and walks them from the newest back to a time
 * limit. A full ring overwrites its oldest sample. The walk stops at the first sample that is too
 * old, so samples must be added in order of time.
 */
#pragma once

#include <algorithm>
#include <iterator>
#include <vector>

namespace Quillon {

// The latest frame rates with their times. Adding never allocates.
class TimeStampedRingBuffer {
 public:
  // The capacity must be at least 1, as the index arithmetic divides by it.
  explicit TimeStampedRingBuffer(int capacity = 1) : _samples(capacity) {}

  void Add(float time, float fps) {
    _samples[_head] = {time, fps};
    _head = (_head + 1) % Capacity();
    _count = std::min(_count + 1, Capacity());
  }
  void Clear() { _head = _count = 0; }

  // Newest first; a view that reads the buffer as it is walked.
  auto GetValuesInLastSeconds(float currentTime, float seconds) const {
    return Values{*this, currentTime - seconds};
  }

 private:
  struct Sample {
    float time = 0, fps = 0;
  };
  struct Values {
    const TimeStampedRingBuffer& buffer;
    float since;
    int age = 0;

    Values begin() const { return *this; }
    std::default_sentinel_t end() const { return {}; }
    float operator*() const { return buffer.OfAge(age).fps; }
    void operator++() { ++age; }
    bool operator==(std::default_sentinel_t) const {
      // The count is tested first, so a slot without a current sample is not read.
      return age == buffer._count || buffer.OfAge(age).time < since;
    }
  };

  int Capacity() const { return int(_samples.size()); }
  // Adding the capacity keeps the index from going negative: with 5 slots, head 2 and age 3, (2 -
  // 1 - 3 + 5) % 5 gives slot 3.
  const Sample& OfAge(int age) const { return _samples[(_head - 1 - age + Capacity()) % Capacity()]; }

  std::vector<Sample> _samples;
  int _head = 0, _count = 0;
};

}  // namespace Quillon
