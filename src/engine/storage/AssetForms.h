#pragma once

#include "engine/storage/Json.h"

// How records name what is not plain data. A name that leads nowhere is an error; "" and null name nothing.

namespace Engine {

class AudioClip;
class Curve;
class Decimal;
class Easing;
class Image;
class ObjectTemplate;

// Its name below assets/pictures/: "icons/coin".
template <>
struct JsonForm<Image> {
  static JsonValue Write(const Image& image, const JsonStyle&);
  static void Read(const JsonValue& from, Image& to);
};

// Its name below assets/sounds/: "button".
template <>
struct JsonForm<AudioClip> {
  static JsonValue Write(const AudioClip& clip, const JsonStyle&);
  static void Read(const JsonValue& from, AudioClip& to);
};

// The name under which a feature registered it.
template <>
struct JsonForm<ObjectTemplate> {
  static JsonValue Write(const ObjectTemplate& what, const JsonStyle&);
  static void Read(const JsonValue& from, ObjectTemplate& to);
};

// A list of keys: [time, value] for a smooth curve, or all as [time, value, inTangent, outTangent].
template <>
struct JsonForm<Curve> {
  static JsonValue Write(const Curve& curve, const JsonStyle& style);
  static void Read(const JsonValue& from, Curve& to);
};

// The name of an ease, "OutBack", or a curve.
template <>
struct JsonForm<Easing> {
  static JsonValue Write(const Easing& easing, const JsonStyle& style);
  static void Read(const JsonValue& from, Easing& to);
};

// A number, or a text where more than 15 digits count. Written as a number when that loses nothing.
template <>
struct JsonForm<Decimal> {
  static JsonValue Write(const Decimal& number, const JsonStyle&);
  static void Read(const JsonValue& from, Decimal& to);
};

}  // namespace Engine
