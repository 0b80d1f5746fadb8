#pragma once

#include <string>
#include <vector>

namespace EventService {

// The percentage of the calls that are sent.
enum class SampleRate {
  OnePercent = 1,
  TwoPercent = 2,
  FourPercent = 4,
  FivePercent = 5,
  TenPercent = 10,
  TwentyPercent = 20,
  TwentyFivePercent = 25,
  FiftyPercent = 50,
  HundredPercent = 100,
};

// Tells how the client itself is doing. Nobody waits for these requests, and without an address there are
// none.
class TervaskDatadogReporter {
 public:
  struct Tag {
    std::string name, value;
  };
  using Tags = std::vector<Tag>;

  static void SendCounterMetric(const std::string& eventName, SampleRate rate, const Tags& tags = {},
                                int value = 1) {
    SendEvent(eventName, "counter", rate, tags, value);
  }
  static void SendHistogramMetric(const std::string& eventName, SampleRate rate, const Tags& tags,
                                  int value) {
    SendEvent(eventName, "sample", rate, tags, value);
  }
  static void CountMissingKey(const std::string& key) {
    SendCounterMetric("invalid_event_key", SampleRate::OnePercent, {{"missing_key", key}});
  }

 private:
  static void SendEvent(const std::string& name, const char* type, SampleRate rate, const Tags& tags,
                        int value);
};

}  // namespace EventService
