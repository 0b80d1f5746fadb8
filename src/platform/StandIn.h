#pragma once

#include <atomic>
#include <functional>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

#include "engine/flow/Task.h"

namespace Engine {
class JsonValue;
}

namespace Platform {

// Base of the local stand-ins of outside services. A request is noted and always answered, a frame later at
// the earliest. Profiles, tests and debug pages make it slow or silent, let it fail or take it away.
class StandIn {
 public:
  // Under this name a profile's "standIns" reach it.
  explicit StandIn(std::string name = {});
  StandIn(const StandIn&) = delete;
  virtual ~StandIn();

  const std::string& ServiceName() const { return _name; }
  static std::vector<StandIn*> All();              // that this run has made so far
  static StandIn& Named(const std::string& name);  // among them; throws KeyNotFoundError

  std::atomic<double> seconds{0};  // how long an answer takes
  std::atomic<bool> fails{false};
  std::atomic<bool> present{true};   // false: as on a device without the service; every request fails
  std::atomic<bool> repeats{false};  // calls every listener back twice

  // From now on it answers nothing, or no request that begins so ("Restore"), also when that was made before.
  // All that waits is answered when it speaks again.
  void FallSilent(std::string about = {});
  void Speak();
  // Over at once unless it is silent about that.
  Engine::Task<void> Silence(std::string about) const;
  // For what ends in a callback: comes after the silence, and again when it repeats itself.
  Engine::Task<void> Tell(std::string about, std::function<void()> listener) const;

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
  Engine::Task<void> End(std::string request, double after, Engine::TaskSource<void> answer,
                         std::exception_ptr error) const;
  bool IsSilentAbout(const std::string& request) const;

  std::string _name;
  mutable std::mutex _mutex;
  std::vector<std::string> _requests;
  std::optional<std::string> _silentAbout;  // how the requests begin; empty: all
};

}  // namespace Platform
