// Dates and numbers in every culture: whatever text arrives is refused, or it makes a value that reads back
// as it was written. Patterns may be anything as well.
#include <fuzzer/FuzzedDataProvider.h>

#include <bit>
#include <cmath>
#include <cstdlib>

#include "engine/storage/AssetForms.h"
#include "engine/values/Decimal.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"

using namespace Engine;

namespace {

void Require(bool isKept) {
  if (!isKept) std::abort();
}

void WriteAndRead(const DateTime& time, const Culture& culture) {
  const DateTime second = time.AddTicks(-(time.Ticks() % TimeSpan::TicksPerSecond));
  Require(DateTime::Parse(time.ToString({}, culture), culture) == second);
  for (const DateTime& back :
       {DateTime::FromBinary(time.ToBinary()), Json::Read<DateTime>(Json::Write(time))})
    Require(back == time && back.Kind() == time.Kind() && back.ToUniversalTime() == time.ToUniversalTime());
}

void WriteAndRead(double number, const Culture& culture) {
  Require(!std::isfinite(number) || Text::TryParseDouble(Text::Of(number, {}, culture), culture) == number);
}

void WriteAndRead(const Decimal& number, const Culture& culture) {
  const Decimal back = Decimal::Parse(number.ToString({}, culture), culture);
  Require(back == number && back.Decimals() == number.Decimals());
  Require(Decimal::Parse(number.ToString("N28", culture), culture) == number);
  Require(Json::Read<Decimal>(Json::Write(number)) == number);
}

}  // namespace

// Summer time comes and goes, so that local times are put to the test.
extern "C" int LLVMFuzzerInitialize(int*, char***) {
  return setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  static const std::vector<std::string> cultures = Culture::RegionalNames();
  FuzzedDataProvider input(data, size);
  const Culture& culture = Culture::Of(cultures[input.ConsumeIntegral<std::uint16_t>() % cultures.size()]);
  const auto bits = input.ConsumeIntegral<std::int64_t>();
  const std::string text = input.ConsumeRemainingBytesAsString();

  if (const auto time = DateTime::TryParse(text, culture)) WriteAndRead(*time, culture);
  if (const auto number = Text::TryParseDouble(text, culture)) WriteAndRead(*number, culture);
  if (const auto number = Decimal::TryParse(text, culture)) WriteAndRead(*number, culture);

  // From bits as well, so that the fuzzer needn't find long texts first.
  const DateTime time((bits & INT64_MAX) % DateTime::MaxValue().Date().Ticks(), DateTimeKind::Utc);
  const auto number = std::bit_cast<double>(bits);
  const Decimal decimal = Decimal(bits) / 1'000'000'000;
  WriteAndRead(time, culture);
  WriteAndRead(time.ToLocalTime(), culture);
  Require(time.ToLocalTime().ToUniversalTime() == time);
  WriteAndRead(number, culture);
  WriteAndRead(decimal, culture);
  WriteAndRead(decimal / 3, culture);  // with all the digits that a decimal holds

  for (const Text::Argument& value :
       std::initializer_list<Text::Argument>{time, TimeSpan(bits), number, bits, decimal}) {
    try {
      const std::string written = Text::FormatList("{0:" + text + "}", std::span(&value, 1), culture);
      DateTime::TryParseExact(written, text, culture);
    } catch (const Error&) {
    }
  }
  return 0;
}
