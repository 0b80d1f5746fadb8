/*
 * Writes the body as text instead of building a JSON tree. A sort brings events of one type
 * together, and the members of each event's own object are spliced in behind the times written
 * here. The checksum covers the finished text, so the body must be sent exactly as it was signed.
 */
#include "eventservice/client/RequestBody.h"

#include <algorithm>

#include "core/corelib/Json.h"
#include "engine/data/Encoding.h"
#include "engine/data/Hash.h"
#include "engine/values/Text.h"
#include "engine/values/TimeSpan.h"

namespace EventService {

namespace {

std::size_t EstimateJSONSize(const Package& package, const std::string& globalsJson) {
  constexpr std::size_t room = 128;  // for the names and times around a text
  std::size_t size = globalsJson.size() + room;
  for (const Event& event : package) {
    size += event.type.size() + event.json.size() + room;
  }
  return size;
}

std::string MillisecondsText(std::int64_t ticks) {
  return std::to_string(ticks / Engine::TimeSpan::TicksPerMillisecond);
}

// Ends the open object of the body with the members of another.
void CloseWithMembersOf(std::string& body, std::string_view object) {
  // The text must contain a '{'. From {"a":1} this leaves "a":1}, whose own brace then closes the
  // object in the body.
  const std::string_view members = object.substr(object.find('{') + 1);
  // An empty object adds no members, so the comma has to be left out too.
  if (Engine::Text::TrimStart(members).starts_with('}')) {
    body += '}';
    return;
  }
  body += ',';
  body += members;
}

}  // namespace

std::string BuildBody(Package& package, const std::string& globalsJson, std::int64_t nowTicks) {
  // The grouping below relies on equal types being neighbours; a stable sort also keeps their
  // order within a type.
  std::ranges::stable_sort(package, {}, &Event::type);
  std::string body;
  body.reserve(EstimateJSONSize(package, globalsJson));
  body += R"({"global_parameters":{"timestamp":)" + MillisecondsText(nowTicks);
  CloseWithMembersOf(body, globalsJson);
  body += R"(,"events":{)";
  for (std::size_t i = 0; i < package.size(); ++i) {
    const Event& event = package[i];
    // For the types a, a, b an array opens at 0 and 2 and closes at 1 and 2, which gives
    // "a":[{..},{..}],"b":[{..}].
    const bool opensType = i == 0 || package[i - 1].type != event.type;
    const bool closesType = i + 1 == package.size() || package[i + 1].type != event.type;
    if (i > 0) body += ',';
    if (opensType) body += Corvanto::Core::Json::Serialize(event.type) + ":[";
    body += R"({"timestamp":)" + MillisecondsText(event.timeCreated);
    // The player may have set the clock back since.
    body += R"(,"event_age":)" + MillisecondsText(std::max(std::int64_t{0}, nowTicks - event.timeCreated));
    CloseWithMembersOf(body, event.json);
    if (closesType) body += ']';
  }
  body += "}}";
  return body;
}

std::string Checksum(const std::string& body, const std::string& hmacKey) {
  return Engine::ToBase64(Engine::HmacSha1(hmacKey, body));
}

}  // namespace EventService
