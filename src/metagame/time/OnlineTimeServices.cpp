#include "metagame/time/OnlineTimeServices.h"

#include "engine/net/HttpMessage.h"
#include "engine/storage/JsonValue.h"

namespace Metagame {
namespace {

constexpr int FirstYear = 2020, LastYear = 2100;

std::optional<Engine::DateTime> ParseServerTime(const std::string& text) {
  if (text.empty()) return std::nullopt;
  const Engine::DateTime time = Engine::DateTime::Parse(text, Engine::Culture::Invariant()).ToUniversalTime();
  if (time.Year() < FirstYear || time.Year() > LastYear)
    return std::nullopt;  // a server that is out of its mind
  return time;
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
