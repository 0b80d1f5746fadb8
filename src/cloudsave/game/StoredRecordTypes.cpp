/*
 * Lists the record classes that can be stored, each with functions to write and read it in binary
 * and in JSON. Both readers end in Checked, which throws unless the numbers, dates and times it
 * looks at are in range, so a record from either form has passed the same test.
 * StoredRecordType::All hands the table to the serializers, which search it by class or by stored
 * name.
 */
#include <algorithm>
#include <cmath>

#include "cloudsave/game/CloudDataAds.h"
#include "core/nrbf/NrbfForm.h"
#include "engine/storage/Json.h"

namespace Loomwick::CloudSave {
namespace {

using Brisoka::CloudData::StoredRecordType;
using Engine::JsonValue;

// The game goes on counting from these.
bool IsCount(int number, int least) {
  // The ceiling is under half of the int limit of 2,147,483,647, which leaves room to add to a
  // stored number without overflow.
  return number >= least && number <= 1'000'000'000;
}

bool IsDate(std::int64_t ticks) {
  return ticks >= 0 && ticks <= Engine::DateTime::MaxValue().Ticks();
}

// All is checked before anything is merged, so that no record can fail half-way through being applied.
template <class Record>
SharedRecord Checked(Record record) {
  const auto& profile = record.playerProfileDtoV1;
  const auto& skill = record.skillCategorizationDtoV1;
  // A NaN or an infinity fails isfinite; a NaN let through would make every later comparison with
  // it false.
  const bool isSound =
      IsCount(record.levelDto.globalLevelIndex, 1) && IsCount(record.levelDto.attemptNumber, -1'000) &&
      IsCount(record.wisdomPoints, 0) && IsDate(profile.lastActiveDate) &&
      IsDate(profile.lastTimeRewardedVideoWatched) && std::isfinite(skill.totalCompletionTime) &&
      std::ranges::all_of(skill.levelDataForSkillCategorization,
                          [](const auto& level) { return std::isfinite(level.CompletionTime); });
  if (!isSound) throw Engine::FormatError("The cloud record holds a value that no player can have.");
  return std::make_shared<const Record>(std::move(record));
}

template <class Record>
SharedRecord RecordOfJson(const JsonValue& json) {
  // A default record, written as JSON, shows which members are sections. Each of those must be
  // present and not null in the given text; a missing plain member is not caught here.
  const JsonValue whole = Engine::Json::ToValue(Record());
  for (const auto& [name, member] : whole.AsObject()) {
    const JsonValue* given = json.Find(name);
    if (member.Is<JsonValue::Object>() && (!given || given->IsNull())) {
      throw Engine::JsonError("the section \"" + name + "\" is missing");
    }
  }
  return Checked(Engine::Json::FromValue<Record>(json));
}

template <class Record>
StoredRecordType StoredTypeOf() {
  using Form = Nrbf::Form<Record>;
  // The casts in the writers are unchecked: the record must be of exactly this class, as
  // StoredRecordType::Of ensures by comparing typeid.
  return {
      &typeid(Record),
      Record::StoredAs(),
      [](const IVersionable& record) { return Form::Write(static_cast<const Record&>(record)); },
      [](const Nrbf::Value& value) { return Checked(Form::Read(value)); },
      [](const IVersionable& record) { return Engine::Json::ToValue(static_cast<const Record&>(record)); },
      RecordOfJson<Record>};
}

}  // namespace
}  // namespace Loomwick::CloudSave

std::span<const Brisoka::CloudData::StoredRecordType> Brisoka::CloudData::StoredRecordType::All() {
  using namespace Loomwick::CloudSave;
  static const StoredRecordType types[] = {StoredTypeOf<CloudDataAdsV2>(), StoredTypeOf<CloudDataAdsV1>()};
  return types;
}
