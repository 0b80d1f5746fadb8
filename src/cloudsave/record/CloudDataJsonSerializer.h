#pragma once

#include "cloudsave/record/CloudDataDictionary.h"

namespace Brisoka::CloudData {

// The dictionary as a text: what earlier releases stored.
class ICloudDataSerializer {
 public:
  virtual ~ICloudDataSerializer() = default;

  virtual CloudDataDictionary Deserialize(const std::string& dataString) const = 0;
  virtual std::string Serialize(const CloudDataDictionary& dictionary) const = 0;

  // For a stored text, which may name its classes by their earlier namespace.
  CloudDataDictionary DeserializeLegacy(const std::string& dataString) const;
};

// Indented JSON; a record or marker names its class in the member "$type".
class CloudDataJsonSerializer final : public ICloudDataSerializer {
 public:
  CloudDataDictionary Deserialize(const std::string& dataString) const override;
  std::string Serialize(const CloudDataDictionary& dictionary) const override;
};

}  // namespace Brisoka::CloudData
