/*
 * Common ground for the event service tests: a fixture that points the client to a test address,
 * answers with success unless told otherwise, and turns what was sent into short text lines. A
 * test starts the client, queues events, lets Tick send them and then takes them with Sent.
 */
#pragma once

#include <gmock/gmock.h>

#include "core/corelib/EngineThreadDispatcher.h"
#include "engine/net/HttpTwin.h"
#include "engine/storage/JsonValue.h"
#include "engine/storage/Records.h"
#include "eventservice/TervaskEndpoints.h"
#include "eventservice/client/Tervask.h"
#include "support/Stage.h"

inline const EventService::EnvironmentProperties TestKeys{"api-0123", "hmac-4567"};

inline EventService::TervaskEndpoints& Endpoints() {
  return *Engine::Records::Get<EventService::TervaskEndpoints>();
}

// The events of the requests as "type {members}", without their times.
inline std::vector<std::string> EventsIn(const std::vector<Engine::HttpRequest>& requests) {
  std::vector<std::string> lines;
  for (const Engine::HttpRequest& request : requests) {
    if (request.url.find(".events.test") == std::string::npos) continue;
    Engine::JsonValue body = Engine::JsonValue::Parse(request.body);
    for (auto& [type, events] : body["events"].AsObject()) {
      for (Engine::JsonValue& event : events.AsList()) {
        // Both depend on the clock; without them a line can be compared as a whole.
        event.AsObject().erase("timestamp");
        event.AsObject().erase("event_age");
        lines.push_back(type + " " + event.ToText());
      }
    }
  }
  return lines;
}

// A small stage with a service that takes everything.
class ServiceTest : public testing::Test {
 protected:
  ServiceTest() {
    Corvanto::Core::EngineThreadDispatcher::Initialize();
    Endpoints().Address = "https://{key}.events.test";
    Answer(200, "{}");
  }

  // The key stays the same, so a later call replaces the earlier answer.
  void Answer(int status, std::string body = {}) { net.answers["https://"] = {status, std::move(body)}; }
  void StartClient(std::string userId = "ada") {
    client.Setup(TestKeys, std::move(userId), "s1");
    client.Start();
  }
  // The timer runs out, and the answer comes.
  void Tick() {
    stage.Frame(5);
    stage.Frames(2);
  }
  // Since the last call.
  std::vector<std::string> Sent() { return EventsIn(std::exchange(net.requests, {})); }

  // Declared first, so it is built before the twin and destroyed after it.
  Stage stage;
  Engine::HttpTwin net;
  EventService::Tervask& client = EventService::Tervask::Instance();
};
