#include "platform/StandIn.h"

#include <algorithm>

#include "engine/base/Device.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "engine/flow/Workers.h"
#include "engine/storage/Profile.h"
#include "platform/KeepLatest.h"

namespace Platform {

namespace {

struct StandInList {
  std::mutex mutex;
  std::vector<StandIn*> all;
};
Engine::RunLocal<StandInList> standInList;

}  // namespace

StandIn::StandIn(std::string name) : _name(std::move(name)) {
  if (const auto* given = Setting("seconds")) seconds = given->AsDouble();
  if (const auto* given = Setting("fails")) fails = given->AsBool();
  if (const auto* given = Setting("present")) present = given->AsBool();
  if (const auto* given = Setting("repeats")) repeats = given->AsBool();
  // A text silences the requests that begin with it, true silences all, and false changes nothing.
  if (const auto* given = Setting("silent")) {
    if (given->Is<std::string>()) {
      FallSilent(given->AsText());
    } else if (given->AsBool()) {
      FallSilent();
    }
  }
  std::lock_guard lock(standInList->mutex);
  standInList->all.push_back(this);
}

StandIn::~StandIn() {
  std::lock_guard lock(standInList->mutex);
  std::erase(standInList->all, this);
}

std::vector<StandIn*> StandIn::All() {
  // The list is copied under the lock, so callers go through it without holding that.
  std::lock_guard lock(standInList->mutex);
  return standInList->all;
}

StandIn& StandIn::Named(const std::string& name) {
  for (StandIn* one : All()) {
    if (one->_name == name) return *one;
  }
  throw Engine::KeyNotFoundError(name);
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

// The first reason that applies gives the message: an absent service comes before a missing
// network, and that before a plain failure. Null means success.
std::exception_ptr StandIn::FailureOf(const std::string& request, bool reachable) const {
  if (!present) return std::make_exception_ptr(Engine::IoError("The service is not there: " + request));
  if (!reachable)
    return std::make_exception_ptr(
        Engine::IoError("The service can't be reached without a network: " + request));
  if (fails) return std::make_exception_ptr(Engine::IoError("The service failed: " + request));
  return nullptr;
}

void StandIn::FallSilent(std::string about) {
  std::lock_guard lock(_mutex);
  _silentAbout = std::move(about);
}

void StandIn::Speak() {
  std::lock_guard lock(_mutex);
  _silentAbout.reset();
}

bool StandIn::IsSilentAbout(const std::string& request) const {
  std::lock_guard lock(_mutex);
  // After FallSilent("Load"), "Load 12" is held back and "Show Rewarded" is not. Without a value
  // nothing is.
  return _silentAbout && request.starts_with(*_silentAbout);
}

// The text is taken by value because the condition refers to it for as long as the coroutine
// waits.
Engine::Task<void> StandIn::Silence(std::string about) const {
  co_await Engine::Until([&] { return !IsSilentAbout(about); });
}

Engine::Task<void> StandIn::Tell(std::string about, std::function<void()> listener) const {
  co_await Silence(about);
  listener();
  // Read after the first call, so a change made during the silence still counts.
  if (!repeats) co_return;
  co_await Engine::NextFrame();
  listener();
}

void StandIn::Take(std::string request) {
  // Comes before the note, which moves the text away that the error's message needs. The throw
  // comes last, so a failed call is noted too.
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

// No coroutine itself: outcome, note and delay are taken at the call, on the caller's thread.
// Changing fails or seconds later affects only later requests.
Engine::Task<void> StandIn::Respond(std::string request, bool reachable) {
  const std::exception_ptr error = FailureOf(request, reachable);
  Note(request);
  Engine::TaskSource<void> answer;
  Engine::Workers::PostToMain(
      [=, this, after = seconds.load()] { End(request, after, answer, error).Detach(); });
  return answer.Get();
}

Engine::Task<void> StandIn::End(std::string request, double after, Engine::TaskSource<void> answer,
                                std::exception_ptr error) const {
  if (after > 0) co_await Engine::RealSeconds(after);
  // Looked at after the delay, so a silence that begins meanwhile holds this answer back as well.
  co_await Silence(request);
  error ? answer.Fail(error) : answer.Succeed();
}

}  // namespace Platform
