/*
 * Fills a debug page with the state of the cloud save and offers buttons that clear its data or
 * print it. OnEnable builds the page anew: first the rows about the service and the last
 * conversion, then the buttons. The dump is made on request, when ShowRelevantLogs turns the local
 * dictionary into text with the helpers above and puts it in one text control, which later clicks
 * use again.
 */
#include "cloudsave/CloudDataDebugPage.h"

#include "cloudsave/game/CloudDataAds.h"
#include "cloudsave/record/ObjectSerializationExtension.h"
#include "cloudsave/service/CloudData.h"
#include "core/utilities/ColorUtilities.h"
#include "core/utilities/TypeNames.h"
#include "engine/data/Encoding.h"
#include "engine/storage/Json.h"
#include "engine/values/Format.h"

namespace Loomwick::CloudSave {

using Brisoka::CloudData::CloudData;
using Brisoka::CloudData::CloudDataDictionary;
using QuillonCore::Utilities::ColorUtilities;

namespace {

// Names the class that the object really has, not the declared T, as typeid looks through a
// reference to a polymorphic type. Null is caught first, because typeid of a dereferenced null
// pointer throws.
template <class T>
std::string ClassNameOf(const T* object) {
  return object ? QuillonCore::Utilities::ShortTypeName(typeid(*object)) : "None";
}

// A number that is no valid date is shown as it is, so that one bad stamp doesn't cost the whole
// dump.
std::string DumpOfStamp(std::int64_t stamp) {
  try {
    return Engine::DateTime::FromBinary(stamp).ToString();
  } catch (const Engine::ArgumentError&) {
    return std::to_string(stamp) + " (no date)";
  }
}

std::string DumpOf(const CloudDataDictionary& record) {
  using Engine::Text::Format;
  // A double, so that the divisions below keep their fraction: 1,572,864 bytes give 1.5, where
  // whole numbers would give 1.
  constexpr double megabyte = 1024 * 1024;
  const Engine::Bytes bytes = Brisoka::CloudData::ObjectSerializationExtension::SerializeToByteArray(record);
  std::string dump = Format(
      "Size of byte array: {0:N3} mb\nSize of base64String: {1:N3} mb\nSize of base64-to-bytes: {1:N3} mb\n"
      "Key/Values in dictionary:\n",
      bytes.size() / megabyte, Engine::ToBase64(bytes).size() / megabyte);

  for (const auto& [key, value] : record) {
    // The type is checked as well as the key: a value under this key that is no 64-bit number goes
    // through TextOf like the others.
    const bool isStamp =
        key == CloudDataDictionary::LAST_MODIFIED_KEY && std::holds_alternative<std::int64_t>(value);
    dump += Format("{0} -> {1}\n", key, isStamp ? DumpOfStamp(record.LastModified()) : TextOf(value));
  }
  // Adds the game's own record as indented JSON after the raw pairs. It is left out when the key
  // is missing or its value doesn't yield such a record.
  if (const auto* latest = record.Find(CloudDataAdsV2::Key)) {
    if (const auto game = RecordIn<CloudDataAdsV2>(*latest))
      dump += Engine::Json::Write(*game, {.indented = true});
  }
  return dump;
}

}  // namespace

void CloudDataDebugPage::OnEnable() {
  ClearPage();
  // The control belonged to the page that has just been cleared. Without this reset
  // ShowRelevantLogs would write into the old one and add none to the new page.
  _loggerText = nullptr;
  AddServiceInfo();
  AddMigrationInfo();
  AddLongText(ColorUtilities::ToYellow(
                  "After clicking these on Android, please wait a few seconds before closing the app"),
              "");
  // The first argument of Clear stands for the local data, the second for the remote.
  AddButton("Delete Local Cloud Data", [] { CloudData::Instance().Clear(true, false); });
  AddButton("Delete Remote Cloud Data", [] { CloudData::Instance().Clear(false, true); });
  AddButton("Delete Both Cloud Data", [] { CloudData::Instance().Clear(true, true); });
  AddButton<&CloudDataDebugPage::ShowRelevantLogs>("Log relevant cloud data");
}

void CloudDataDebugPage::AddServiceInfo() {
  const CloudData& cloud = CloudData::Instance();
  const auto* remote = cloud.RemoteDataProvider();
  const auto inColor =
      cloud.Status() == Brisoka::CloudData::Status::Ready ? ColorUtilities::ToGreen : ColorUtilities::ToRed;
  AddText("Module status", inColor(Engine::EnumName(cloud.Status())));
  AddText("Cloud Service", ColorUtilities::ToGreen(ClassNameOf(remote)));
  // Without a provider the answer is no, and the null pointer is not followed.
  AddText("Is logged in?", Engine::Text::Of(remote && remote->IsAuthenticated()));
  // Given as a function, not as finished text like the rows above, so it looks up the strategy
  // anew whenever it is called.
  AddText("Current conflict strategy",
          [] { return ClassNameOf(CloudData::Instance().ConflictResolutionStrategy()); });
}

void CloudDataDebugPage::AddMigrationInfo() {
  // Either name may be empty, and then its row is left out.
  const auto& [from, to] = Brisoka::CloudData::VersionableConverter::LastConversion();
  AddText("Current save version: ", CloudData::Instance().LatestCloudDataVersionKey());
  if (!from.empty()) AddText("Converted from version: ", from);
  if (!to.empty()) AddText("Converted to version: ", to);
}

void CloudDataDebugPage::ShowRelevantLogs() {
  if (!_loggerText) _loggerText = AddLongText("Relevant logs", "");
  _loggerText->Setup("Relevant logs", DumpOf(CloudData::Instance().LocalCloudDataDictionary()));
}

}  // namespace Loomwick::CloudSave
