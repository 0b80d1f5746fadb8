#pragma once

#include <exception>
#include <optional>
#include <string>

#include "engine/storage/Json.h"
#include "engine/storage/Preferences.h"

// Include this in source files only.

namespace Metagame {

// Described structs as JSON under one preferences key each.
class SavedRecords {
 public:
  // None when the key is missing, empty or null. What can't be read is reported, set aside and none too.
  template <class T>
  static std::optional<T> Read(const std::string& key) {
    const std::string text = Engine::Preferences::GetString(key);
    if (text.empty()) return std::nullopt;
    try {
      return Engine::Json::Read<std::optional<T>>(text);
    } catch (const Engine::Error&) {
      SetAside(key, std::current_exception());
      return std::nullopt;
    }
  }
  // On its way to the disk at the end of the frame; Preferences::Flush() for what must be there.
  template <class T>
  static void Write(const std::string& key, const T& record) {
    WriteText(key, Engine::Json::Write(record));
  }
  static void Delete(const std::string& key);
  // For a record that reads well but makes no sense.
  static void SetAside(const std::string& key, std::exception_ptr why);

 private:
  static void WriteText(const std::string& key, std::string text);
};

}  // namespace Metagame
