#include "platform/StandIn.h"

#include <algorithm>

#include "engine/flow/Waits.h"
#include "engine/flow/Workers.h"
#include "platform/KeepLatest.h"

namespace Platform {

namespace {

Engine::Task<void> EndAfter(double seconds, Engine::TaskSource<void> answer, std::exception_ptr error) {
  if (seconds > 0) co_await Engine::RealSeconds(seconds);
  error ? answer.Fail(error) : answer.Succeed();
}

}  // namespace

std::vector<std::string> StandIn::Requests() const {
  std::lock_guard lock(_mutex);
  return _requests;
}

int StandIn::CountRequests(const std::string& request) const {
  std::lock_guard lock(_mutex);
  return static_cast<int>(std::count(_requests.begin(), _requests.end(), request));
}

void StandIn::Note(std::string request) {
  std::lock_guard lock(_mutex);
  KeepLatest(_requests, std::move(request));
}

Engine::Task<void> StandIn::Answer(std::string request) {
  std::exception_ptr error;
  if (!present) {
    error = std::make_exception_ptr(Engine::IoError("The service is not there: " + request));
  } else if (fails) {
    error = std::make_exception_ptr(Engine::IoError("The service failed: " + request));
  }
  Note(std::move(request));
  Engine::TaskSource<void> answer;
  Engine::Workers::PostToMain(
      [answer, error, seconds = seconds.load()] { EndAfter(seconds, answer, error).Detach(); });
  return answer.Get();
}

}  // namespace Platform
