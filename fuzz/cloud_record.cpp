// Whatever bytes arrive as a saved game: they are refused, or they make a record that reads back as it was
// written.
#include <cstdlib>

#include "RealInputs.h"
#include "cloudsave/game/CloudDataAds.h"
#include "cloudsave/record/ObjectSerializationExtension.h"

using namespace Loomwick::CloudSave;
using Brisoka::CloudData::CloudDataDictionary;
using Binary = Brisoka::CloudData::ObjectSerializationExtension;

namespace {

// Mixes both record versions, a marker and a plain integer in one dictionary, so that mutations
// start from several kinds of value.
Engine::Bytes RealRecord() {
  CloudDataAdsV2 record(true);
  record.levelDto = {12, 11, 2};
  record.tutorialDtoV1.tutorialStepSaves = {{"FirstDrag"}, {"Hammer"}};
  record.skillCategorizationDtoV1.levelDataForSkillCategorization = {{5, 31.5f}};
  CloudDataAdsV1 older;
  older.levelDto = record.levelDto;
  return Binary::SerializeToByteArray({{"CloudDataAdsV2", std::make_shared<const CloudDataAdsV2>(record)},
                                       {"CloudDataAdsV1", std::make_shared<const CloudDataAdsV1>(older)},
                                       {"marker", Brisoka::CloudData::ObsoleteVersionable()},
                                       {"last_modified", std::int64_t{7}}});
}

}  // namespace

// A real record needs room: -max_len=16384 -len_control=0
Engine::Bytes RealInput(unsigned int seed) {
  // Serialized on the first call only; later runs copy it. Seeds divisible by four start from it,
  // so 8 does, while 9 gets empty bytes and keeps the fuzzer's own input.
  static const Engine::Bytes real = RealRecord();
  return seed % 4 == 0 ? real : Engine::Bytes();
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  std::optional<CloudDataDictionary> read;
  try {
    read = Binary::Deserialize({data, size});
  } catch (const Engine::Error&) {
  }
  if (!read) return 0;

  const Engine::Bytes written = Binary::SerializeToByteArray(*read);
  // Compares the two written forms, not the input, which may encode the same record differently.
  // This second reading stands outside the try: what the serializer wrote must not be refused.
  if (Binary::SerializeToByteArray(*Binary::Deserialize(written)) != written) std::abort();
  return 0;
}
