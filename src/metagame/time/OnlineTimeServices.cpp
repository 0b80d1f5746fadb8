#include "metagame/time/OnlineTimeServices.h"

#include "engine/net/HttpMessage.h"
#include "engine/storage/JsonValue.h"

namespace Metagame {
namespace {

std::optional<Engine::DateTime> ParseServerTime(const std::string& text) {
  if (text.empty()) return std::nullopt;
  return Engine::DateTime::Parse(text, Engine::Culture::Invariant()).ToUniversalTime();
}

}  // namespace

std::optional<Engine::DateTime> OnlineTimeHeaderService::OnlineTimeParser(
    const Engine::HttpResponse& response) const {
  return ParseServerTime(response.Header("Date"));
}

std::optional<Engine::DateTime> WorldTimeAPI::OnlineTimeParser(const Engine::HttpResponse& response) const {
  const Engine::JsonValue body = Engine::JsonValue::Parse(response.body);
  const Engine::JsonValue* time = body.Find("datetime");
  return ParseServerTime(time ? time->AsText() : "");
}

}  // namespace Metagame
