#pragma once

#include <cstdint>

namespace EventService {

// LATER(eventservice): subscribe to the special messages and turn them into records.
class LwkTervaskAdapter {
 public:
  // Milliseconds since the last call, 0 at the first: each message that carries the time uses it up.
  static std::int64_t GetAndUpdateUserEngagementTime();
};

}  // namespace EventService
