/*
 * Turns a list of named fields into a JSON object and back. Reading first makes a Change from each
 * value and runs them only when all values have been read. The members hold references, so the
 * fields must outlive this object.
 */
#include "liveops/SavedFields.h"

#include <algorithm>

namespace LiveOps {

using Engine::JsonValue;

SavedFields& SavedFields::AddCount(std::string name, int& field) {
  const auto read = [&field](const JsonValue& from) -> Change {
    constexpr std::int64_t Most = 1'000'000'000;
    // Clamped while still 64 bits wide, so the cast can't overflow: -5 becomes 0 and 5'000'000'000
    // becomes 1'000'000'000.
    return [&field, count = std::clamp<std::int64_t>(from.AsInteger(), 0, Most)] {
      field = static_cast<int>(count);
    };
  };
  _members.push_back({std::move(name), [&field] { return Engine::Json::ToValue(field); }, read});
  return *this;
}

SavedFields& SavedFields::AddTicks(std::string name, std::int64_t& field) {
  const auto read = [&field](const JsonValue& from) -> Change {
    // The DateTime is made while reading, not in the Change, so a bad number fails before a field
    // is touched.
    return [&field, moment = Engine::DateTime(from.AsInteger())] { field = moment.Ticks(); };
  };
  _members.push_back({std::move(name), [&field] { return JsonValue(field); }, read});
  return *this;
}

JsonValue SavedFields::Write() const {
  JsonValue record = JsonValue::Object();
  for (const Member& member : _members)
    record[member.name] = member.write();
  return record;
}

void SavedFields::Read(const JsonValue& from) const {
  if (!from.Is<JsonValue::Object>()) throw Engine::JsonError("an object is expected");
  std::vector<Change> changes;
  for (const Member& member : _members) {
    const JsonValue* value = from.Find(member.name);
    // A null counts as missing.
    if (value && !value->IsNull())
      Engine::Json::Within("." + member.name, [&] { changes.push_back(member.read(*value)); });
  }
  for (const Change& change : changes)
    change();
}

}  // namespace LiveOps
