#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// How a language and region write numbers and dates. Cultures are made once and live as long as the program.
class Culture {
 public:
  // The same everywhere: a point before decimals, English names. For stored and sent texts.
  static const Culture& Invariant();
  // The player's; the invariant one until somebody sets it. Formatting uses it unless told otherwise.
  static const Culture& Current();
  static void SetCurrent(const Culture& culture);

  // By name: "de-DE", "pt_BR", "fr". What a region doesn't define comes from its language.
  static const Culture& Of(std::string_view name);
  // The names of all cultures that are tied to one region, in alphabetical order.
  static std::vector<std::string> RegionalNames();
  // The culture of a country's main language: "pt-BR" for "BR".
  static std::string MainNameOf(const std::string& country);
  // ISO 4217 code of the currency that a culture's region uses; empty without a region.
  static std::string CurrencyOf(std::string_view name);

  std::string name;  // as in "de-DE"; empty for the invariant culture

  std::string decimalMark = ".";
  std::string groupMark = ",";
  int firstGroup = 3;   // digits of the group next to the decimal mark; 0: no groups
  int otherGroups = 3;  // digits of the groups before it
  std::string minusSign = "-";

  std::array<std::string, 12> months;       // on their own: "MMMM" alone
  std::array<std::string, 12> monthsInDay;  // beside a day: "d MMMM"
  std::array<std::string, 12> shortMonths;
  std::array<std::string, 7> days;  // Sunday first
  std::array<std::string, 7> shortDays;
  std::string am = "AM", pm = "PM";

  // In the letters of DateTime::ToString.
  std::string shortDate = "MM/dd/yyyy";
  std::string longDate = "dddd, dd MMMM yyyy";
  std::string shortTime = "HH:mm";
  std::string longTime = "HH:mm:ss";

 private:
  Culture() = default;
  static Culture Load(const std::string& name);
};

}  // namespace Engine
