/*
 * Converts between a decimal and four 32-bit words by way of its digits, so that no binary
 * fraction comes in between.
 */
#include "ads/revenue/DecimalWords.h"

#include "engine/base/Errors.h"

namespace Ads::PaidEvents {

using Engine::Decimal;

static constexpr std::uint32_t DecimalSignBit = 1u << 31;

// The point and the minus sign are skipped and go into the last word instead: -12.5 gives the
// digits 125 and the words {125, 0, 0, 0x80010000}.
DecimalWords ToWords(const Decimal& number) {
  unsigned __int128 digits = 0;
  for (const char letter : number.ToString({}, Engine::Culture::Invariant())) {
    if (letter >= '0' && letter <= '9') digits = digits * 10 + (letter - '0');
  }
  const auto word = [digits](int index) { return static_cast<std::uint32_t>(digits >> 32 * index); };
  return {word(0), word(1), word(2),
          static_cast<std::uint32_t>(number.Decimals()) << 16 | (number.IsNegative() ? DecimalSignBit : 0)};
}

Decimal FromWords(const DecimalWords& words) {
  const std::uint32_t flags = words[3] & ~DecimalSignBit, decimals = flags >> 16;
  // A scale above 28 is refused, and so is a bit set in the low 16, which the shift there and back
  // would lose.
  if (decimals > 28 || flags != decimals << 16)
    throw Engine::FormatError("These bytes are no decimal number.");
  const Decimal base = std::uint64_t{1} << 32;
  Decimal number = (Decimal(words[2]) * base + words[1]) * base + words[0];
  // Scales by one factor: one decimal gives 0.1, so 125 becomes 12.5, and three give 0.001.
  if (decimals > 0) number *= Decimal::Parse("0." + std::string(decimals - 1, '0') + "1");
  return words[3] & DecimalSignBit ? -number : number;
}

}  // namespace Ads::PaidEvents
