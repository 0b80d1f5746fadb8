/*
 * Checks the binary form of cloud records against streams written out by hand, with the JSON form
 * beside it for whole records. The helpers at the top build pieces of a stream as text, and
 * FreshDictionary joins them into a complete dictionary that serves as expected output and as
 * input. The tests go from exact bytes, through round trips of a well-filled record, to streams
 * and records that must be refused. The malformed streams are matched by a part of the error's
 * message, so rewording an error can fail a test here.
 */
#include <gmock/gmock.h>

#include "CloudRecords.h"
#include "cloudsave/record/CloudDataJsonSerializer.h"
#include "engine/data/Encoding.h"
#include "engine/storage/Json.h"
#include "engine/values/Text.h"
#include "presentation/common/ObjectSerialization.h"

namespace {

using namespace CloudTest;
using Engine::ToText;
using LoomwickCommon::Extensions::ObjectSerialization;
using testing::HasSubstr;
using testing::ThrowsMessage;

// Streams are spelled out here byte by byte, as the published format describes them.
std::string Hex(const std::string& digits) {
  // The spaces only group the digits for the reader and have to go before decoding.
  return ToText(Engine::FromHex(Engine::Text::Replace(digits, " ", "")));
}

std::string Str(const std::string& text) {
  if (text.size() < 128) return char(text.size()) + text;
  // From 128 on, the length takes two bytes, the low seven bits first with the high bit set: 300
  // gives 172 and 2, since 300 % 128 + 128 = 172 and 300 / 128 = 2. Two such bytes reach up to
  // 16383.
  return std::string{char(text.size() % 128 + 128), char(text.size() / 128)} + text;
}

const std::string Header = Hex("00 01000000 ffffffff 01000000 00000000");
// Ends with the bracket that closes one type argument, so the names built from it add only the one
// that closes the whole list.
const std::string Corlib = ", mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089]";
const std::string Comparer =
    "System.Collections.Generic.GenericEqualityComparer`1[[System.String" + Corlib + "]";
const std::string Pair =
    "System.Collections.Generic.KeyValuePair`2[[System.String" + Corlib + ",[System.Object" + Corlib + "]";

// {"last_modified": 258, "CloudDataAdsV2": null, "CloudDataAdsV1": marker}
std::string FreshDictionary(const std::string& library, const std::string& space,
                            const std::string& marker = "Versioning.ObsoleteVersionable") {
  // Numbers go low byte first: 258 appears below as 02 01 and six zeros, 2 + 1 * 256. Objects
  // refer to each other by id, so an id that changes here must change at its references too.
  return Header + Hex("0c 02000000") +
         Str(library + ", Version=0.0.0.0, Culture=neutral, PublicKeyToken=null") + Hex("05 01000000") +
         Str(space + "CloudDataDictionary") + Hex("04000000") + Str("Version") + Str("Comparer") +
         Str("HashSize") + Str("KeyValuePairs") + Hex("00 03 00 03 08") + Str(Comparer) + Hex("08") +
         Str(Pair + "[]") + Hex("02000000 03000000 09 03000000 03000000 09 04000000") +
         // the comparer, and the array
         Hex("04 03000000") + Str(Comparer) + Hex("00000000 07 04000000 00 01000000 03000000 03") +
         Str(Pair) +
         // its three pairs
         Hex("04 fbffffff") + Str(Pair) + Hex("02000000") + Str("key") + Str("value") +
         Hex("01 02 06 06000000") + Str("last_modified") +
         Hex("08 09 0201000000000000 01 f9ffffff fbffffff 06 08000000") + Str("CloudDataAdsV2") +
         Hex("0a 01 f7ffffff fbffffff 06 0a000000") + Str("CloudDataAdsV1") + Hex("09 0b000000") +
         // the marker
         Hex("05 0b000000") + Str(space + marker) + Hex("00000000 02000000 0b");
}

// Has letters outside ASCII, a large 64-bit number and fractions that a float holds exactly, so a
// form that loses any of these shows up in a comparison.
CloudDataAdsV2 Veteran() {
  CloudDataAdsV2 record = Player(120, 500);
  record.wisdomPoints = 77;
  record.tutorialDtoV1.tutorialStepSaves = {{"FirstDrag"}, {"Größe"}};
  record.playerProfileDtoV1 = {2, true, 14, 639'079'632'000'000'000, 3, 5};
  record.skillCategorizationDtoV1 = {{{5, 31.5f}, {6, 12}}, 43.5f, true};
  record.settingsDtoV1 = {true, false, true};
  return record;
}

TEST(BinaryForm, IsThePublishedFormatBothWays) {
  const std::string stream = FreshDictionary("com.brisoka.userdatacloudsave", "Brisoka.CloudData.");
  const CloudDataDictionary fresh{{"last_modified", std::int64_t{258}},
                                  {"CloudDataAdsV2", {}},
                                  {"CloudDataAdsV1", ObsoleteVersionable()}};
  // The comparison is of whole streams, so the pairs must also come out in the order in which they
  // were given.
  EXPECT_EQ(ToText(Binary::SerializeToByteArray(fresh)), stream);

  // A stream with the older library and namespace is read as well, but written again it carries
  // the current names.
  for (const std::string& given : {stream, FreshDictionary("TrayAway", "Quillon.Modules.DataCloud2.")})
    EXPECT_EQ(ToText(Binary::SerializeToByteArray(*Binary::Deserialize(given))), stream);
  // No bytes at all count as no dictionary and not as an error.
  EXPECT_FALSE(Binary::Deserialize(""));
}

TEST(BinaryForm, ReadsAListWithRoomToSpareAndATextUsedTwice) {
  // The array has room for four texts, but _size is 2, so the two nulls at its end are not
  // elements. The second "a" is only a reference to the first.
  const std::string stream =
      Header + Hex("04 01000000") + Str("System.Collections.Generic.List`1[[System.String" + Corlib + "]") +
      Hex("03000000") + Str("_items") + Str("_size") + Str("_version") +
      Hex("06 00 00 08 08 09 02000000 02000000 09000000 11 02000000 04000000 06 03000000") + Str("a") +
      Hex("09 03000000 0d 02 0b");
  EXPECT_THAT(*ObjectSerialization::Deserialize<std::vector<std::string>>(stream),
              testing::ElementsAre("a", "a"));
  // A sound stream of another type is a failed cast, not a damaged stream.
  EXPECT_THROW(ObjectSerialization::Deserialize<LevelDtoV1>(stream), Engine::InvalidCastError);
}

TEST(BinaryForm, AWholeRecordSurvivesBothForms) {
  const CloudDataJsonSerializer json;
  const CloudDataDictionary given = Holding(Veteran());
  for (const auto& back :
       {*Binary::Deserialize(Binary::SerializeToByteArray(given)), json.Deserialize(json.Serialize(given))}) {
    // Comparing the JSON of both records covers their fields in one go and shows the difference
    // when it fails.
    EXPECT_EQ(Engine::Json::Write(*RecordIn<CloudDataAdsV2>(back.at("CloudDataAdsV2"))),
              Engine::Json::Write(Veteran()));
  }
}

TEST(BinaryForm, HostileStreamsAreErrors) {
  const auto id = [](int number) { return std::string{char(number), 0, 0, 0}; };
  std::string deep, doubling;
  // Each array has the next as its only element. A hundred levels have to pass the reader's limit
  // before the stream runs out, or the message would be another one.
  for (int i = 1; i <= 100; ++i)
    deep += Hex("10") + id(i) + id(1);
  // Each array refers twice to the next, so a few hundred bytes would unfold into 2^30 copies of
  // the last one. Depth alone stays at about thirty, so the limit on the total has to catch it.
  for (int i = 1; i <= 30; ++i)
    doubling += Hex("10") + id(i) + id(2) + Hex("09") + id(i + 1) + Hex("09") + id(i + 1);

  const std::pair<std::string, const char*> cases[] = {
      {"{}", "no header"},
      {Header + Hex("0b"), "an object is missing"},
      {Header + Hex("10 01000000 01000000 09 01000000 0b"), "too deeply"},  // holds itself
      {Header + deep, "too deeply"},
      {Header + doubling + Hex("10") + id(31) + id(0) + Hex("0b"), "too much"},
      {Header + Hex("10 01000000 ffffff7f 0e ffffff7f 0b"), "too much"},
      {Header + Hex("10 01000000 01000000 0d 02 0b"), "does not fit"},
      {Header + Hex("10 01000000 ffffffff"), "negative"},
      {Header + Hex("06 01000000 ffffffff07"), "too early"},
      {Header + Hex("06 01000000 00 06 01000000 00 0b"), "one id"},
      {Header + Hex("15 01000000"), "not allowed"},  // a remote call
      {Header + std::string(Nrbf::LargestStream, 0), "too large"},
      {FreshDictionary("Other", "Quillon.Modules.DataCloud2."), "in place of"},
      {FreshDictionary("com.brisoka.userdatacloudsave", "Brisoka.CloudData.", "Process"),
       "in place of a record of this game"},
  };
  for (const auto& one : cases)
    EXPECT_THAT([&] { Binary::Deserialize(one.first); }, ThrowsMessage<Engine::Error>(HasSubstr(one.second)));

  const std::string whole = ToText(Binary::SerializeToByteArray(Holding(Veteran())));
  // Starts at 1 because an empty stream is no error. Steps of 7 keep the test short and still cut
  // the stream inside names, numbers and ids.
  for (std::size_t size = 1; size < whole.size(); size += 7)
    EXPECT_THROW(Binary::Deserialize(whole.substr(0, size)), Engine::FormatError) << size;
}

TEST(BinaryForm, ARecordThatIsNotWholeOrSoundIsRefused) {
  Nrbf::Value lacking = Nrbf::Form<CloudDataAdsV2>::Write(Veteran());
  // Empties the last member, as if the stream had lost it. The record must be refused, not
  // completed with a default.
  std::get<Nrbf::Object>(lacking.held).values.back() = {};
  EXPECT_THROW(StoredRecordType::Of(Veteran()).fromBinary(Nrbf::Read(Nrbf::Write(lacking))), Engine::Error);

  const CloudDataJsonSerializer json;
  EXPECT_THROW(
      json.Deserialize(Engine::Text::Replace(json.Serialize(Holding(Veteran())), "settingsDtoV1", "x")),
      Engine::Error);

  CloudDataAdsV2 undated = Veteran();
  undated.playerProfileDtoV1.lastActiveDate = -1;
  // These streams are well formed, but their values are out of range: a level of 0, the largest
  // int as a level, and a negative date.
  for (const CloudDataAdsV2& unsound : {Player(0), Player(INT_MAX), undated})
    EXPECT_THROW(Binary::Deserialize(Binary::SerializeToByteArray(Holding(unsound))), Engine::FormatError);
}

}  // namespace
