/*
 * Lifts the newest record found in a dictionary to the latest version, one version at a time, and
 * leaves markers under the older keys. The list of versions from the derived class, newest first,
 * sets both the search order and the target key. The names of the last conversion are kept for
 * LastConversion.
 */
#include "cloudsave/record/VersionableConverter.h"

#include "core/utilities/TypeNames.h"
#include "engine/base/Run.h"

namespace Brisoka::CloudData {
namespace {

Engine::RunLocal<VersionableConverter::Conversion> lastConversion;

}  // namespace

const VersionableConverter::Conversion& VersionableConverter::LastConversion() {
  return *lastConversion;
}

std::string VersionableConverter::GetKeyOfType(const std::type_info& type) {
  return QuillonCore::Utilities::ShortTypeName(type);
}

bool VersionableConverter::MigrateCloudDataIfRequired(CloudDataDictionary& dictionary) {
  const std::string latest = LatestVersionKey();
  // The key alone decides, even with a null under it, so a second call on the same dictionary
  // changes nothing.
  if (dictionary.contains(latest)) return false;

  // This must be a copy: the loop below overwrites the entry it came from.
  const CloudValue current = NewestValueIn(dictionary);
  if (std::holds_alternative<ObsoleteVersionable>(current)) {
    ObsoleteDataFound = true;
    // The marker goes under the latest key too, so later lookups there find no valid data instead
    // of reviving an older version.
    dictionary[latest] = current;
    return false;
  }
  for (const std::type_info* type : GetAllVersionTypes())
    dictionary[GetKeyOfType(*type)] = ObsoleteVersionable();
  // The loop has marked the latest key as well, so this has to come after it. With V2 and V1
  // listed and only V1 present, V1 ends as a marker and V2 as the converted record; with neither
  // present, V2 ends as null.
  dictionary[latest] = ConvertToLatest(current);
  return true;
}

CloudValue VersionableConverter::NewestValueIn(const CloudDataDictionary& dictionary) const {
  for (const std::type_info* type : GetAllVersionTypes()) {
    if (const CloudValue* value = dictionary.Find(GetKeyOfType(*type))) return *value;
  }
  return {};
}

CloudValue VersionableConverter::ConvertToLatest(const CloudValue& value) {
  SharedRecord record = RecordIn<IVersionable>(value);
  if (!record) return {};

  lastConversion->convertedFrom = TextOf(record);
  // Each step must return a record as long as CanBeConvertedToNewerVersion is true, because the
  // result is used at once.
  while (record->CanBeConvertedToNewerVersion()) {
    record = record->ConvertToNextVersion();
    lastConversion->convertedTo = TextOf(record);
  }
  return record;
}

}  // namespace Brisoka::CloudData
