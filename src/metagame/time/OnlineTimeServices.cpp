#include "metagame/time/OnlineTimeServices.h"

#include <algorithm>

#include "engine/net/HttpMessage.h"
#include "engine/storage/JsonValue.h"
#include "engine/values/Text.h"

namespace Metagame {
namespace {

constexpr int FirstYear = 2020, LastYear = 2100;
constexpr int LongestAge = 366 * 24 * 3600;  // in seconds; no cache keeps an answer for longer

std::optional<Engine::DateTime> ParseServerTime(const std::string& text) {
  if (text.empty()) return std::nullopt;
  const auto time = Engine::DateTime::TryParse(text, Engine::Culture::Invariant());
  if (!time)
    throw Engine::FormatError("The date can't be read.");  // it may say anything: nobody shall see it
  const Engine::DateTime universal = time->ToUniversalTime();
  if (universal.Year() < FirstYear || universal.Year() > LastYear)
    return std::nullopt;  // a server that is out of its mind
  return universal;
}

}  // namespace

// An answer out of a cache still has the date on which it was stored, and says how many seconds ago that was.
std::optional<Engine::DateTime> OnlineTimeHeaderService::OnlineTimeParser(
    const Engine::HttpResponse& response) const {
  const auto time = ParseServerTime(response.Header("Date"));
  const double age = std::max(0.0, Engine::Text::TryParseDouble(response.Header("Age")).value_or(0));
  return time && age <= LongestAge ? std::optional(time->AddSeconds(age)) : std::nullopt;
}

std::optional<Engine::DateTime> WorldTimeAPI::OnlineTimeParser(const Engine::HttpResponse& response) const {
  const Engine::JsonValue body = Engine::JsonValue::Parse(response.body);
  const Engine::JsonValue* time = body.Find("datetime");
  return ParseServerTime(time ? time->AsText() : "");
}

}  // namespace Metagame
