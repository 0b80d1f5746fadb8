#pragma once

#include <bit>
#include <cstdint>

namespace Nrbf {

static_assert(std::endian::native == std::endian::little, "Numbers are copied as they stand in memory.");

// The first byte of each record of a stream. Classes without member types and remote calls are refused.
enum class RecordType : std::uint8_t {
  Header = 0,
  ClassWithId = 1,
  SystemClassWithMembersAndTypes = 4,
  ClassWithMembersAndTypes = 5,
  String = 6,
  BinaryArray = 7,
  PrimitiveTyped = 8,
  Reference = 9,
  Null = 10,
  End = 11,
  Library = 12,
  NullMultiple256 = 13,
  NullMultiple = 14,
  PrimitiveArray = 15,
  ObjectArray = 16,
  StringArray = 17,
};

}  // namespace Nrbf
