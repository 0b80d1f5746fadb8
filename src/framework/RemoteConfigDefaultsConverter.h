#pragma once

#include "engine/storage/Json.h"
#include "framework/RemoteConfigDefaults.h"

// Include this in source files only.

namespace Quillon {

// The designer's file is one object, key by key: a text is the value itself, anything else its compact JSON.
class RemoteConfigDefaultsConverter {
 public:
  static void Read(const Engine::JsonValue& from, RemoteConfigDefaults& to);  // throws JsonError
};

}  // namespace Quillon

template <>
struct Engine::JsonForm<Quillon::RemoteConfigDefaults> {
  static void Read(const JsonValue& from, Quillon::RemoteConfigDefaults& to) {
    Quillon::RemoteConfigDefaultsConverter::Read(from, to);
  }
};
