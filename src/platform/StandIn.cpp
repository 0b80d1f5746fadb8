#include "platform/StandIn.h"

#include <algorithm>

#include "engine/base/Device.h"
#include "engine/flow/Waits.h"
#include "engine/flow/Workers.h"
#include "engine/storage/Profile.h"
#include "platform/KeepLatest.h"

namespace Platform {

namespace {

Engine::Task<void> EndAfter(double seconds, Engine::TaskSource<void> answer, std::exception_ptr error) {
  if (seconds > 0) co_await Engine::RealSeconds(seconds);
  error ? answer.Fail(error) : answer.Succeed();
}

}  // namespace

StandIn::StandIn(std::string name) : _name(std::move(name)) {
  if (const auto* given = Setting("seconds")) seconds = given->AsDouble();
  if (const auto* given = Setting("fails")) fails = given->AsBool();
  if (const auto* given = Setting("present")) present = given->AsBool();
}

const Engine::JsonValue* StandIn::Setting(const std::string& name) const {
  return _name.empty() ? nullptr : Engine::Profile::Find({"standIns", _name, name});
}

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

std::exception_ptr StandIn::FailureOf(const std::string& request, bool reachable) const {
  if (!present) return std::make_exception_ptr(Engine::IoError("The service is not there: " + request));
  if (!reachable)
    return std::make_exception_ptr(
        Engine::IoError("The service can't be reached without a network: " + request));
  if (fails) return std::make_exception_ptr(Engine::IoError("The service failed: " + request));
  return nullptr;
}

void StandIn::Take(std::string request) {
  const std::exception_ptr error = FailureOf(request, true);
  Note(std::move(request));
  if (error) std::rethrow_exception(error);
}

Engine::Task<void> StandIn::Answer(std::string request) {
  return Respond(std::move(request), true);
}

Engine::Task<void> StandIn::AnswerOnline(std::string request) {
  return Respond(std::move(request), Engine::Device::HasNetwork());
}

Engine::Task<void> StandIn::Respond(std::string request, bool reachable) {
  const std::exception_ptr error = FailureOf(request, reachable);
  Note(std::move(request));
  Engine::TaskSource<void> answer;
  Engine::Workers::PostToMain(
      [answer, error, seconds = seconds.load()] { EndAfter(seconds, answer, error).Detach(); });
  return answer.Get();
}

}  // namespace Platform
