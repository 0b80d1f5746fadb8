#pragma once

#include <atomic>
#include <mutex>
#include <string>
#include <vector>

#include "engine/flow/Task.h"

namespace Engine {
class JsonValue;
}

namespace Platform {

// Base of the local stand-ins of outside services. A request is noted and always answered, a frame later at
// the earliest. Profiles, tests and debug pages make it slow, let it fail or take it away.
class StandIn {
 public:
  // Under this name a profile's "standIns" reach it.
  explicit StandIn(std::string name = {});
  virtual ~StandIn() = default;

  std::atomic<double> seconds{0};  // how long an answer takes
  std::atomic<bool> fails{false};
  std::atomic<bool> present{true};  // false: as on a device without the service; every request fails

  std::vector<std::string> Requests() const;  // the latest few thousand
  int CountRequests(const std::string& request) const;

 protected:
  // From any thread. Ends on the main thread, with an IoError when it should fail.
  Engine::Task<void> Answer(std::string request);
  // The same for what needs the network: it also fails on a device without one.
  Engine::Task<void> AnswerOnline(std::string request);
  void Note(std::string request);
  // For a call that has no answer: throws the IoError at once when it should fail.
  void Take(std::string request);
  // One of its settings in the run's profile; nullptr when that says nothing.
  const Engine::JsonValue* Setting(const std::string& name) const;

 private:
  std::exception_ptr FailureOf(const std::string& request, bool reachable) const;
  Engine::Task<void> Respond(std::string request, bool reachable);

  std::string _name;
  mutable std::mutex _mutex;
  std::vector<std::string> _requests;
};

}  // namespace Platform
