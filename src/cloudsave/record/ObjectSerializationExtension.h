#pragma once

#include <optional>

#include "cloudsave/record/CloudDataDictionary.h"
#include "engine/base/Errors.h"
#include "engine/data/Bytes.h"

namespace Brisoka::CloudData {

// A record of the game in a class that this release doesn't know.
class NewerRecordError final : public Engine::FormatError {
 public:
  explicit NewerRecordError(const std::string& name)
      : FormatError("A newer release of the game has saved this: " + name) {}
};

// The dictionary's binary form, which every store keeps. Bytes that are no such dictionary raise an Error.
class ObjectSerializationExtension {
 public:
  static Engine::Bytes SerializeToByteArray(const CloudDataDictionary& dictionary);
  static std::optional<CloudDataDictionary> Deserialize(Engine::ByteView bytes);  // none for no bytes

  // For stores of texts; no text is an empty dictionary.
  static std::string SerializeToBase64(const CloudDataDictionary& dictionary);
  static CloudDataDictionary DeserializeBase64(std::string_view text);
};

}  // namespace Brisoka::CloudData
