// Whatever text arrives as preferences or as JSON: it is refused, or what it says reads back as it was
// written.
#include <cstdlib>

#include "RealInputs.h"
#include "engine/storage/JsonValue.h"
#include "engine/storage/PreferencesXml.h"

using namespace Engine;

namespace {

void WriteAndRead(const PreferenceValues& values) noexcept {
  const PreferenceValues same = values;  // but for a NaN, which equals nothing
  if (same == values && PreferencesXml::Read(PreferencesXml::Write(values)) != values) std::abort();
}

void WriteAndRead(const JsonValue& value) noexcept {
  if (JsonValue::Parse(value.ToText()) != value) std::abort();
}

}  // namespace

Engine::Bytes RealInput(unsigned int seed) {
  static const std::string real[] = {
      PreferencesXml::Write({{"level", 30}, {"volume", 0.5f}, {"name", "Ann & Bo"}, {"\r", "100 %\x01"}}),
      R"({"prizes":[{"item":"Käse\n","amount":-2.5e3},null],"ticks":18446744073709551615,"won":true})"};
  if (seed % 16 >= std::size(real)) return {};
  return {real[seed % 16].begin(), real[seed % 16].end()};
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const std::string text(data, data + size);
  WriteAndRead(PreferenceValues{{text, text}});
  for (auto read : {+[](const std::string& xml) { WriteAndRead(PreferencesXml::Read(xml)); },
                    +[](const std::string& json) { WriteAndRead(JsonValue::Parse(json)); }}) {
    try {
      read(text);
    } catch (const Error&) {
    }
  }
  return 0;
}
