#pragma once

#include <typeinfo>
#include <vector>

#include "cloudsave/record/CloudDataDictionary.h"

namespace Brisoka::CloudData {

// Brings a dictionary to the newest version of the record. A game derives one that lists its versions.
class VersionableConverter {
 public:
  // The keys of the last record that was converted in this run; empty before.
  struct Conversion {
    std::string convertedFrom, convertedTo;
  };
  static const Conversion& LastConversion();

  virtual ~VersionableConverter() = default;

  bool ObsoleteDataFound = false;  // a marker stood where data was looked for

  std::string LatestVersionKey() const { return GetKeyOfType(*GetAllVersionTypes().front()); }
  bool MigrateCloudDataIfRequired(CloudDataDictionary& dictionary);  // true: converted or marked

 protected:
  virtual std::vector<const std::type_info*> GetAllVersionTypes() const = 0;  // newest first
  static std::string GetKeyOfType(const std::type_info& type);

 private:
  CloudValue NewestValueIn(const CloudDataDictionary& dictionary) const;
  static CloudValue ConvertToLatest(const CloudValue& value);
};

}  // namespace Brisoka::CloudData
