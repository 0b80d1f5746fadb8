#pragma once

#include <optional>
#include <string>

#include "engine/storage/Json.h"

// Include this in source files only.

namespace Quillon {

// Texts and records straight in the preferences, in Base64; every write asks for a flush.
class DataCacheLite {
 public:
  template <class T>
  static void SaveData(const std::string& key, const T& record) {
    SaveString(key, Serialize(record, false));
  }
  // None when absent. What can't be read counts as absent: it is reported and kept under a side key.
  template <class T>
  static std::optional<T> LoadData(const std::string& key) {
    try {
      return Deserialize<T>(LoadString(key));
    } catch (const Engine::Error&) {
      SetAside(key, std::current_exception());
      return std::nullopt;
    }
  }
  static bool HasData(const std::string& key);
  static void RemoveData(const std::string& key);

  template <class T>
  static std::string Serialize(const T& record, bool prettyJson) {
    return Engine::Json::ToValue(record).ToText(prettyJson);
  }
  // None for an empty text or "null"; throws JsonError.
  template <class T>
  static std::optional<T> Deserialize(const std::string& json) {
    if (json.empty()) return std::nullopt;
    return Engine::Json::Read<std::optional<T>>(json);
  }
  template <class T>
  static std::string SerializeAndEncode(const T& record, bool prettyJson) {
    return EncodeBase64(Serialize(record, prettyJson));
  }
  template <class T>
  static std::optional<T> DecodeAndDeserialize(const std::string& encoded) {
    return Deserialize<T>(DecodeBase64(encoded));
  }

  static void SaveString(const std::string& key, const std::string& text);
  static std::string LoadString(const std::string& key);  // empty when absent
  static std::string EncodeBase64(const std::string& text);
  static std::string DecodeBase64(const std::string& text);  // throws FormatError

 private:
  static void SetAside(const std::string& key, std::exception_ptr error);
};

}  // namespace Quillon
