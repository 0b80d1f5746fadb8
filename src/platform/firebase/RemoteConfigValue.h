#pragma once

#include <cstdint>
#include <string>

#include "engine/data/Bytes.h"

namespace Platform {

// One value of the remote configuration, with where it came from.
struct RemoteConfigValue {
  enum class Source { None, Default, Remote };

  std::string text;
  Source source = Source::None;

  // A missing value is false, empty or 0. Others throw FormatError when they are no such thing.
  bool BooleanValue() const;  // 1, true, t, yes, y, on; 0, false, f, no, n, off or empty
  std::int64_t LongValue() const;
  double DoubleValue() const;
  const std::string& StringValue() const { return text; }
  Engine::Bytes ByteArrayValue() const { return Engine::ToBytes(text); }
};

}  // namespace Platform
