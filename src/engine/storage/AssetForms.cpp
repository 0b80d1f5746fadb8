/*
 * Translates between engine values and the JSON of records. Pictures, sounds and templates are
 * written as names and looked up again on reading; curves become rows of numbers, and easings
 * either a name or such rows. Each Read accepts what its Write gives, and most check the value
 * before they assign it, so that a JsonError leaves the target as it was.
 */
#include "engine/storage/AssetForms.h"

#include <algorithm>

#include "engine/draw/Image.h"
#include "engine/motion/Ease.h"
#include "engine/objects/Templates.h"
#include "engine/sound/AudioClip.h"
#include "engine/storage/Assets.h"
#include "engine/values/Decimal.h"

namespace Engine {
namespace {

using KeyRows = std::vector<std::vector<float>>;

// An empty name passes, as it means "none".
void RequireNamed(bool exists, const std::string& sort, const std::string& name) {
  if (!exists && !name.empty()) throw JsonError("no " + sort + " is called \"" + name + "\"");
}

}  // namespace

JsonValue JsonForm<Image>::Write(const Image& image, const JsonStyle&) {
  return image ? JsonValue(image.Name()) : JsonValue();
}

void JsonForm<Image>::Read(const JsonValue& from, Image& to) {
  const std::string& name = from.AsText();
  // Checked before loading, so that the error names the picture and the folder.
  RequireNamed(Image::Exists(name), "picture below " + Assets::Path("pictures"), name);
  to = name.empty() ? Image() : Image::Load(name);
}

JsonValue JsonForm<AudioClip>::Write(const AudioClip& clip, const JsonStyle&) {
  return clip.Name();
}

void JsonForm<AudioClip>::Read(const JsonValue& from, AudioClip& to) {
  RequireNamed(AudioClip::Exists(from.AsText()), "sound below " + Assets::Path("sounds"), from.AsText());
  to = from.AsText();
}

JsonValue JsonForm<ObjectTemplate>::Write(const ObjectTemplate& what, const JsonStyle&) {
  return what.Name();
}

void JsonForm<ObjectTemplate>::Read(const JsonValue& from, ObjectTemplate& to) {
  const ObjectTemplate found = Templates::Find(from.AsText());
  RequireNamed(bool(found), "template", from.AsText());
  to = found;
}

JsonValue JsonForm<Curve>::Write(const Curve& curve, const JsonStyle& style) {
  KeyRows rows;
  // Tangents are written for every key, also of a curve read from pairs, so reading doesn't smooth
  // it again.
  for (const Keyframe& key : curve.Keys())
    rows.push_back({key.time, key.value, key.inTangent, key.outTangent});
  return Json::ToValue(rows, style);
}

void JsonForm<Curve>::Read(const JsonValue& from, Curve& to) {
  KeyRows rows = Json::FromValue<KeyRows>(from);
  const auto allHave = [&](std::size_t size) {
    return std::all_of(rows.begin(), rows.end(), [&](const auto& row) { return row.size() == size; });
  };
  // Rows of two and four may not be mixed. An empty list passes as having tangents and gives a
  // curve without keys.
  const bool hasTangents = allHave(4);
  if (!hasTangents && !allHave(2)) throw JsonError("the keys of a curve have two numbers each, or four");
  std::vector<Keyframe> keys;
  for (std::vector<float>& row : rows) {
    // Pairs are filled up with zeros: [0.5, 1] becomes 0.5, 1, 0, 0 before it goes to
    // Curve::Smooth.
    row.resize(4);
    keys.push_back({row[0], row[1], row[2], row[3]});
  }
  to = hasTangents ? Curve(std::move(keys)) : Curve::Smooth(std::move(keys));
}

JsonValue JsonForm<Easing>::Write(const Easing& easing, const JsonStyle& style) {
  return easing.OwnCurve() ? Json::ToValue(*easing.OwnCurve(), style) : JsonValue(EnumName(easing.Named()));
}

void JsonForm<Easing>::Read(const JsonValue& from, Easing& to) {
  // A list can only be a curve's keys, since an ease is written as a name.
  to =
      from.Is<JsonValue::List>() ? Easing(Json::FromValue<Curve>(from)) : Easing(Json::FromValue<Ease>(from));
}

JsonValue JsonForm<Decimal>::Write(const Decimal& number, const JsonStyle&) {
  const std::string text = number.ToString({}, Culture::Invariant());
  const JsonValue plain = JsonValue::Parse(text);
  // The number goes through JSON and back as a trial. If it doesn't return exactly equal, digits
  // were lost, and it is written as text.
  return Decimal::TryParse(plain.ToText(), Culture::Invariant()) == number ? plain : JsonValue(text);
}

void JsonForm<Decimal>::Read(const JsonValue& from, Decimal& to) {
  // Takes the same way through ToText that Write has tried.
  to = Decimal::Parse(from.IsNumber() ? from.ToText() : from.AsText(), Culture::Invariant());
}

}  // namespace Engine
