/*
 * Sets how a string-to-string dictionary is laid out as two lists, m_keys and m_values.
 */
#pragma once

#include <string>

#include "core/corelib/SerializableDictionary.h"

namespace Brisoka::Localization::Helpers {

// Two lists of one length; others are passed over.
struct KeyTextLists : Corvanto::Core::KeyValueLists {
  static constexpr const char* keysName = "m_keys";
  static constexpr const char* valuesName = "m_values";
  static constexpr bool laterEntryWins = true;
  // Three keys with three values pass, three with two don't; two empty lists pass as well.
  static bool Check(std::size_t keys, std::size_t values) { return keys == values; }
};

using StringStringDictionary = Corvanto::Core::SerializableDictionary<std::string, std::string, KeyTextLists>;

}  // namespace Brisoka::Localization::Helpers
