#include "eventservice/client/EventQueue.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/corelib/Json.h"
#include "engine/storage/Files.h"
#include "eventservice/client/TervaskLogger.h"

namespace EventService {

using Corvanto::Core::Json;
using Engine::Files;
using Engine::JsonValue;

namespace {

std::string QueuePath() {
  return Files::Join(Files::PersistentFolder(), EventQueue::FileName);
}

bool CanShareRequest(const Event& a, const Event& b) {
  return a.globalParametersJson == b.globalParametersJson && a.keys.ApiKey == b.keys.ApiKey;
}

JsonValue SavedForm(const Event& event) {
  return JsonValue::Object{{"globalParametersJson", event.globalParametersJson},
                           {"type", event.type},
                           {"json", event.json},
                           {"timeCreated", event.timeCreated}};
}

Event CreateEventFromDictionary(const JsonValue::Object& record, const EnvironmentProperties& keys) {
  Event event{.globalParametersJson = record.at("globalParametersJson").AsText(),
              .type = record.at("type").AsText(),
              .json = record.at("json").AsText(),
              .keys = keys,
              .timeCreated = record.at("timeCreated").AsInteger(),
              .isInFile = true};
  // A damaged text would make the service refuse the whole package around it.
  if (!Json::Deserialize(event.globalParametersJson).Is<JsonValue::Object>() ||
      !Json::Deserialize(event.json).Is<JsonValue::Object>() || event.timeCreated < 0) {
    throw Engine::FormatError("The record is damaged.");
  }
  if (record.contains("apiKey") && record.contains("hmacKey")) {  // as earlier versions wrote them
    event.keys = {record.at("apiKey").AsText(), record.at("hmacKey").AsText()};
    Logger().Hide(event.keys.ApiKey);
    Logger().Hide(event.keys.HmacKey);
  }
  return event;
}

void ReportUnreadableEvents(const std::exception& error) {
  Logger().Error(fmt::format("Error deserializing events: {}", error.what()));
}

}  // namespace

void EventQueue::Add(Event event) {
  _events.push_back(std::move(event));
  DropTheOldest();
  if (_isSuspended) Serialize();
}

void EventQueue::DropTheOldest() {
  auto event = _events.begin();
  while (_events.size() > MostWaiting && event != _events.end()) {
    if (event->type == "in_app_purchase") {
      ++event;
      continue;
    }
    if (event->isInFile) --_leftInFile;
    event = _events.erase(event);
  }
}

std::optional<EventQueue::InFlight> EventQueue::ExtractPackage(std::size_t atMost) {
  if (_events.empty()) return std::nullopt;
  Package package;
  do {
    package.push_back(std::move(_events.front()));
    _events.pop_front();
  } while (package.size() < atMost && !_events.empty() && CanShareRequest(package.back(), _events.front()));
  return _inFlight.insert(_inFlight.end(), std::move(package));
}

EventQueue::InFlight EventQueue::PassTheQueue(Event event) {
  const InFlight package = _inFlight.insert(_inFlight.end(), Package{std::move(event)});
  if (_isSuspended) Serialize();
  return package;
}

void EventQueue::Requeue(InFlight package) {
  _events.insert(_events.begin(), std::move_iterator(package->begin()), std::move_iterator(package->end()));
  _inFlight.erase(package);
  DropTheOldest();
}

void EventQueue::Forget(InFlight package) {
  const auto saved = static_cast<std::size_t>(std::ranges::count(*package, true, &Event::isInFile));
  _inFlight.erase(package);
  if (saved == 0) return;
  _leftInFile -= saved;
  if (_isSuspended) {
    Serialize();
  } else if (_leftInFile == 0) {
    DeleteFile();  // or the next launch after a crash would send its events again
  }
}

void EventQueue::Resume(const EnvironmentProperties& keys, bool isFirstRun) {
  _isSuspended = false;
  if (!std::exchange(_isRestored, true)) Deserialize(keys, isFirstRun);
}

void EventQueue::Suspend() {
  _isSuspended = true;
  Serialize();
}

void EventQueue::Serialize() {
  Logger().Info("Serializing events to " + QueuePath());
  std::vector<Event*> all;
  for (Package& package : _inFlight) {
    for (Event& event : package)
      all.push_back(&event);
  }
  for (Event& event : _events)
    all.push_back(&event);

  JsonValue::List records;
  for (const Event* event : all)
    records.push_back(SavedForm(*event));
  try {
    Files::WriteAtomically(QueuePath(), Json::Serialize(std::move(records)));
  } catch (const Engine::Error& error) {
    Logger().Error(fmt::format("Wasn't able to serialize the events: {}", error.what()));
    return;
  }
  for (Event* event : all)
    event->isInFile = true;
  _leftInFile = all.size();
  Logger().Info(fmt::format("{} events serialized", all.size()));
}

void EventQueue::Deserialize(const EnvironmentProperties& keys, bool isFirstRun) {
  Logger().Info("Deserializing events from " + QueuePath());
  JsonValue::List records;
  try {
    if (!Files::Exists(QueuePath())) {
      if (!isFirstRun) Logger().Warning("Failed to deserialize: File not found at " + QueuePath());
      return;
    }
    records = std::move(Json::Deserialize(Files::ReadAll(QueuePath())).AsList());
  } catch (const Engine::Error& error) {
    ReportUnreadableEvents(error);
    return;
  }
  for (const JsonValue& record : records) {
    try {
      _events.push_back(CreateEventFromDictionary(record.AsObject(), keys));
      ++_leftInFile;
    } catch (const Engine::Error& error) {
      ReportUnreadableEvents(error);
    }
  }
  Logger().Info(fmt::format("{} events deserialized", _events.size()));
  DropTheOldest();
}

void EventQueue::DeleteFile() {
  try {
    Files::Delete(QueuePath());
  } catch (const Engine::Error& error) {
    Logger().Error(fmt::format("Wasn't able to delete the events that were sent: {}", error.what()));
  }
}

}  // namespace EventService
