#pragma once

#include <cstdint>
#include <string>

namespace EventService {

// Turns the moments of a session into the records of one library.
class ITervaskBusinessLayerDelegate {
 public:
  virtual ~ITervaskBusinessLayerDelegate() = default;
  virtual void ReportInitEvent() = 0;
  virtual void ReportClientInitEvent() = 0;
  virtual void ReportMatchEvent(const std::string& matchId, std::int64_t durationInSeconds,
                                double durationInSecondsWithDecimals) = 0;
  virtual void ReportSessionEvent(std::int64_t durationInSeconds) = 0;
};

}  // namespace EventService
