#pragma once

#include <atomic>
#include <mutex>
#include <string>
#include <vector>

#include "engine/flow/Task.h"

namespace Platform {

// Base of the local stand-ins of outside services. A request is noted and always answered, a frame later at
// the earliest. Tests and debug pages make it slow, let it fail or take it away.
class StandIn {
 public:
  virtual ~StandIn() = default;

  std::atomic<double> seconds{0};  // how long an answer takes
  std::atomic<bool> fails{false};
  std::atomic<bool> present{true};  // false: as on a device without the service; every request fails

  std::vector<std::string> Requests() const;  // the latest few thousand
  int CountRequests(const std::string& request) const;

 protected:
  // From any thread. Ends on the main thread, with an IoError when it should fail.
  Engine::Task<void> Answer(std::string request);
  void Note(std::string request);

 private:
  mutable std::mutex _mutex;
  std::vector<std::string> _requests;
};

}  // namespace Platform
