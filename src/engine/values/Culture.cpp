/*
 * Builds cultures from ICU's data, starting with a copy of the invariant one so that whatever ICU
 * doesn't supply keeps its English value. Of loads a culture at the first request for its name and
 * keeps it; SetCurrent stores a pointer to one, which Current hands out. Pattern translates ICU's
 * date letters into those used by this program.
 */
#include "engine/values/Culture.h"

#include <unicode/datefmt.h>
#include <unicode/dcfmtsym.h>
#include <unicode/decimfmt.h>
#include <unicode/dtfmtsym.h>
#include <unicode/smpdtfmt.h>
#include <unicode/ucurr.h>

#include <algorithm>
#include <atomic>
#include <map>
#include <memory>
#include <mutex>

#include "engine/base/Run.h"

namespace Engine {
namespace {

// Points to a culture without owning it, so that culture has to stay alive; those from Of and
// Invariant do. Atomic, so threads may read it while another sets it.
struct CurrentCulture {
  std::atomic<const Culture*> value = nullptr;
};
RunLocal<CurrentCulture> currentCulture;

std::string Utf8(const icu::UnicodeString& text) {
  std::string result;
  text.toUTF8String(result);
  return result;
}

icu::Locale LocaleOf(std::string_view name) {
  std::string id(name);
  // ICU's own form has underscores, so "pt-BR" and "pt_BR" lead to the same locale.
  std::replace(id.begin(), id.end(), '-', '_');
  return icu::Locale::createCanonical(id.c_str());
}

template <std::size_t Count>
void Take(std::array<std::string, Count>& names, const icu::UnicodeString* source, int available,
          int first = 0) {
  // Entries beyond what the source offers keep their old text. With first = 1, names[0] comes from
  // source[1].
  for (int i = 0; i < static_cast<int>(Count) && i + first < available; ++i) {
    names[i] = Utf8(source[i + first]);
  }
}

// From the library's pattern letters to ours; years are always written whole.
std::string Pattern(icu::DateFormat* made, const std::string& otherwise) {
  // Takes ownership of the format. Null, or a format without a pattern, leads to the fallback.
  std::unique_ptr<icu::DateFormat> format(made);
  auto* simple = dynamic_cast<icu::SimpleDateFormat*>(format.get());
  if (!simple) {
    return otherwise;
  }
  icu::UnicodeString source;
  simple->toPattern(source);
  // ICU puts this narrow no-break space before the AM or PM mark in some locales.
  source.findAndReplace(icu::UnicodeString(u'\u202F'), icu::UnicodeString(u' '));

  std::string letters = Utf8(source), result;
  bool quoted = false;
  for (std::size_t i = 0; i < letters.size();) {
    char letter = letters[i];
    std::size_t end = i;
    // Equal letters are handled as one run, since their number carries meaning: "EEEE, d MMMM y"
    // becomes "dddd, d MMMM yyyy".
    while (end < letters.size() && letters[end] == letter) {
      ++end;
    }
    std::string run = letters.substr(i, end - i);
    i = end;
    if (letter == '\'') {
      // An odd number of quotes opens or closes a quoted part; a doubled quote is a literal
      // apostrophe and changes nothing. Letters inside, as in "d 'de' MMMM", are copied
      // untranslated.
      quoted = quoted != (run.size() % 2 == 1);
      result += run;
    } else if (quoted) {
      result += run;
    } else if (letter == 'y' || letter == 'u') {
      result += "yyyy";
    } else if (letter == 'L') {
      result += std::string(run.size(), 'M');
    } else if (letter == 'E' || letter == 'c') {
      result += run.size() < 4 ? "ddd" : "dddd";
    } else if (letter == 'a' || letter == 'b' || letter == 'B') {
      result += "tt";
    } else if (letter == 'k') {
      // ICU's k counts hours from 1 to 24 and K from 0 to 11; they become the usual 24-hour and
      // 12-hour letters.
      result += std::string(run.size(), 'H');
    } else if (letter == 'K') {
      result += std::string(run.size(), 'h');
    } else if (letter == 'G' || letter == 'z' || letter == 'v') {
      continue;  // era and zone names
    } else {
      result += run;
    }
  }
  // A dropped era or zone leaves its space behind, which is trimmed at both ends. If nothing
  // remains, the fallback is used.
  std::size_t from = result.find_first_not_of(' ');
  std::size_t to = result.find_last_not_of(' ');
  return from == std::string::npos ? otherwise : result.substr(from, to - from + 1);
}

}  // namespace

const Culture& Culture::Invariant() {
  static const Culture invariant = [] {
    Culture culture;
    culture.months = {"January", "February", "March",     "April",   "May",      "June",
                      "July",    "August",   "September", "October", "November", "December"};
    culture.monthsInDay = culture.months;
    culture.days = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
    for (std::size_t i = 0; i < culture.months.size(); ++i) {
      // The first three letters serve as the short name, "Sep" for "September".
      culture.shortMonths[i] = culture.months[i].substr(0, 3);
    }
    for (std::size_t i = 0; i < culture.days.size(); ++i) {
      culture.shortDays[i] = culture.days[i].substr(0, 3);
    }
    return culture;
  }();
  return invariant;
}

const Culture& Culture::Current() {
  // Outside a run the run's own slot isn't touched, and the invariant culture applies.
  const Culture* culture = Run::Exists() ? currentCulture->value.load() : nullptr;
  return culture ? *culture : Invariant();
}

void Culture::SetCurrent(const Culture& culture) {
  currentCulture->value = &culture;
}

const Culture& Culture::Of(std::string_view name) {
  if (name.empty()) {
    return Invariant();
  }
  static std::mutex mutex;
  static std::map<std::string, Culture, std::less<>> known;
  // Held while loading too, so threads that ask for the same name load it once. The reference
  // stays valid after unlocking because a map doesn't move its entries when others are added.
  // Names are kept as spelled: "de-DE" and "de_DE" get an entry each.
  std::lock_guard lock(mutex);
  auto found = known.find(name);
  if (found == known.end()) {
    found = known.emplace(std::string(name), Load(std::string(name))).first;
  }
  return found->second;
}

Culture Culture::Load(const std::string& name) {
  Culture culture = Invariant();
  icu::Locale locale = LocaleOf(name);
  UErrorCode status = U_ZERO_ERROR;
  // Taken before the keywords are set, or they would become part of the name.
  culture.name = locale.toLanguageTag<std::string>(status);
  // Forces Latin digits and the Gregorian calendar where a locale would prefer others; the marks
  // and names read below belong to these.
  locale.setKeywordValue("numbers", "latn", status);
  locale.setKeywordValue("calendar", "gregorian", status);

  icu::DecimalFormatSymbols symbols(locale, status);
  std::unique_ptr<icu::NumberFormat> numbers(icu::NumberFormat::createInstance(locale, status));
  icu::DateFormatSymbols names(locale, status);
  // One check is enough, because ICU calls do nothing once the status holds a failure. The
  // invariant formats then stay.
  if (U_FAILURE(status)) {
    return culture;
  }
  using Symbols = icu::DecimalFormatSymbols;
  culture.decimalMark = Utf8(symbols.getSymbol(Symbols::kDecimalSeparatorSymbol));
  culture.groupMark = Utf8(symbols.getSymbol(Symbols::kGroupingSeparatorSymbol));
  culture.minusSign = Utf8(symbols.getSymbol(Symbols::kMinusSignSymbol));
  if (auto* decimal = dynamic_cast<icu::DecimalFormat*>(numbers.get())) {
    culture.firstGroup = decimal->isGroupingUsed() ? decimal->getGroupingSize() : 0;
    int others = decimal->getSecondaryGroupingSize();
    // Indian English has groups of 3 and then 2, as in 12,34,567. Without a second size the first
    // one repeats.
    culture.otherGroups = others > 0 ? others : culture.firstGroup;
  }

  using Names = icu::DateFormatSymbols;
  int count = 0;
  // Some languages inflect: Polish has "styczeń" alone but "stycznia" beside a day.
  const icu::UnicodeString* list = names.getMonths(count, Names::STANDALONE, Names::WIDE);
  Take(culture.months, list, count);
  list = names.getMonths(count, Names::FORMAT, Names::WIDE);
  Take(culture.monthsInDay, list, count);
  list = names.getMonths(count, Names::FORMAT, Names::ABBREVIATED);
  Take(culture.shortMonths, list, count);
  list = names.getWeekdays(count, Names::FORMAT, Names::WIDE);
  Take(culture.days, list, count, 1);  // the library counts from 1
  list = names.getWeekdays(count, Names::FORMAT, Names::ABBREVIATED);
  Take(culture.shortDays, list, count, 1);
  list = names.getAmPmStrings(count);
  if (count >= 2) {
    culture.am = Utf8(list[0]);
    culture.pm = Utf8(list[1]);
  }

  using Format = icu::DateFormat;
  culture.shortDate = Pattern(Format::createDateInstance(Format::kShort, locale), culture.shortDate);
  // The full style is the one with the weekday, as in the invariant long date.
  culture.longDate = Pattern(Format::createDateInstance(Format::kFull, locale), culture.longDate);
  culture.shortTime = Pattern(Format::createTimeInstance(Format::kShort, locale), culture.shortTime);
  // The medium style has seconds but no time zone.
  culture.longTime = Pattern(Format::createTimeInstance(Format::kMedium, locale), culture.longTime);
  return culture;
}

std::vector<std::string> Culture::RegionalNames() {
  std::int32_t count = 0;
  // The array belongs to ICU and isn't freed here.
  const icu::Locale* locales = icu::Locale::getAvailableLocales(count);
  std::vector<std::string> names;
  for (const icu::Locale* locale = locales; locale != locales + count; ++locale) {
    // Areas such as Latin America have three digits.
    bool region = std::string_view(locale->getCountry()).size() == 2;
    UErrorCode status = U_ZERO_ERROR;
    if (region && !*locale->getVariant()) {
      names.push_back(locale->toLanguageTag<std::string>(status));
    }
  }
  return names;
}

std::string Culture::MainNameOf(const std::string& country) {
  icu::Locale locale("und", country.c_str());
  UErrorCode status = U_ZERO_ERROR;
  // Fills in the likeliest language and script for the country: "und" with "BR" becomes Portuguese
  // in Latin script, of which the language is used.
  locale.addLikelySubtags(status);
  return std::string(locale.getLanguage()) + "-" + country;
}

std::string Culture::CurrencyOf(std::string_view name) {
  icu::Locale locale = LocaleOf(name);
  if (!*locale.getCountry()) {
    return {};
  }
  UErrorCode status = U_ZERO_ERROR;
  char16_t code[8] = {};
  int length = ucurr_forLocale(locale.getName(), code, 8, &status);
  // Currency codes are three ASCII letters, so narrowing the characters loses nothing.
  return U_SUCCESS(status) ? std::string(code, code + std::clamp(length, 0, 3)) : std::string();
}

}  // namespace Engine
