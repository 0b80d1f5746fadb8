/*
 * Loads and saves a running sum of revenue and interstitials as a small binary file, and takes
 * over the sums of an older format that listed single events. Loading looks for the old file
 * first, adds up its records and writes the total in the new form. Reads go through a view that
 * shrinks from the front, so fields must be taken in the order in which they were written. Engine
 * errors are caught and reported here, and the caller gets a plain value back.
 */
#include "ads/revenue/Inter25Data.h"

#include "ads/config/AdsConstants.h"
#include "ads/revenue/DecimalWords.h"
#include "engine/storage/Files.h"
#include "engine/values/DateTime.h"
#include "framework/Debug.h"

namespace Ads::PaidEvents {

using Engine::Files;

namespace {

template <class Whole>
Whole TakeLowestFirst(std::string_view& bytes) {
  // Checked before a byte is touched, so a short file throws and nothing is read past its end.
  if (bytes.size() < sizeof(Whole)) throw Engine::IoError("The file ends too early.");
  std::uint64_t value = 0;
  // Runs from the last byte to the first, because the first is the lowest: the bytes 10 27 00 00
  // in hexadecimal give 0x2710, which is 10000. Testing before the decrement ends the loop after
  // index 0, although the index is unsigned.
  for (std::size_t i = sizeof(Whole); i-- > 0;)
    value = value << 8 | static_cast<std::uint8_t>(bytes[i]);
  bytes.remove_prefix(sizeof(Whole));
  // The cast keeps the low bits, so four bytes of FF read as a 32-bit integer give -1.
  return static_cast<Whole>(value);
}

void AppendLowestFirst(std::string& bytes, std::uint32_t word) {
  // The shifts are 0, 8, 16 and 24, and the cast keeps the lowest eight bits of each: 0x102
  // becomes 02 01 00 00.
  for (int shift = 0; shift < 32; shift += 8)
    bytes += static_cast<char>(word >> shift);
}

void ReportFileFailure(const char* message) {
  // Takes the exception now being handled, so this may be called only from inside a catch block.
  Quillon::Debug::LogHandledException(Quillon::HandledException(std::current_exception(), message));
}

// A count, then for each event its millionths, its time and whether it was an interstitial.
Inter25Data SumOldFile(const std::string& path) {
  try {
    const std::string content = Files::ReadAll(path);
    std::string_view bytes = content;
    const auto count = TakeLowestFirst<std::int32_t>(bytes);
    if (count < 0) throw Engine::FormatError("The number of events is negative.");

    Inter25Data sum;
    for (int i = 0; i < count; ++i) {
      // Each event takes 8, 8 and 1 bytes, 17 in all. The three reads must stay separate
      // statements in this order.
      sum.Revenue += AdsConstants::MicroDollarsToDollars() * TakeLowestFirst<std::int64_t>(bytes);
      Engine::DateTime::FromBinary(TakeLowestFirst<std::int64_t>(bytes));  // only tells a damaged file
      sum.Triggers += TakeLowestFirst<std::uint8_t>(bytes) != 0;
    }
    return sum;
  } catch (const Engine::Error&) {
    ReportFileFailure("[LTV] Failed to load aggregator data from binary file, resetting to zero.");
    return {};
  }
}

}  // namespace

Inter25Data Inter25Data::LoadData(const std::string& dataPath) {
  const std::string path = Files::Join(dataPath, FileName), oldPath = Files::Join(dataPath, OldFileName);
  Inter25Data data;
  try {
    if (Files::Exists(oldPath)) {
      data = SumOldFile(oldPath);
      // The old file goes only after the new one was written. If saving fails it stays, and the
      // next load adds it up again.
      if (data.SaveData(dataPath)) Files::Delete(oldPath);
    } else if (Files::Exists(path)) {
      const std::string content = Files::ReadAll(path);
      std::string_view bytes = content;
      DecimalWords words;
      for (std::uint32_t& word : words)
        word = TakeLowestFirst<std::uint32_t>(bytes);
      data.Revenue = FromWords(words);
      // Follows the four words, just as SaveData appends it.
      data.Triggers = TakeLowestFirst<std::int32_t>(bytes);
    }
  } catch (const Engine::Error&) {
    ReportFileFailure("[LTV] LightweightInterstitialBasedPaidEventsAggregator failed to load saved data.");
  }
  return data;
}

bool Inter25Data::SaveData(const std::string& dataPath) const {
  std::string bytes;
  for (const std::uint32_t word : ToWords(Revenue))
    AppendLowestFirst(bytes, word);
  AppendLowestFirst(bytes, static_cast<std::uint32_t>(Triggers));
  try {
    Files::WriteAtomically(Files::Join(dataPath, FileName), bytes);
    return true;
  } catch (const Engine::Error&) {
    ReportFileFailure("[LTV] LightweightInterstitialBasedPaidEventsAggregator failed to save its data.");
    return false;
  }
}

}  // namespace Ads::PaidEvents
