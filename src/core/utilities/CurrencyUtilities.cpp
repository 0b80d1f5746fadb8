#include "core/utilities/CurrencyUtilities.h"

#include <map>

#include "engine/values/Text.h"

namespace QuillonCore::Utilities {

namespace {

// Arabic abbreviations end with a mark that keeps the amount on their left.
constexpr std::pair<std::string_view, std::string_view> currencies[]{
    {"AED", "د.إ.\u200F"},  {"AFN", "؋ "},          {"ALL", "Lek"},         {"AMD", "դր."},
    {"ARS", "$"},           {"AUD", "$"},           {"AZN", "man."},        {"BAM", "KM"},
    {"BDT", "৳"},           {"BGN", "лв."},         {"BHD", "د.ب.\u200F "}, {"BND", "$"},
    {"BOB", "$b"},          {"BRL", "R$"},          {"BYR", "р."},          {"BZD", "BZ$"},
    {"CAD", "$"},           {"CHF", "fr."},         {"CLP", "$"},           {"CNY", "¥"},
    {"COP", "$"},           {"CRC", "₡"},           {"CSD", "Din."},        {"CZK", "Kč"},
    {"DKK", "kr."},         {"DOP", "RD$"},         {"DZD", "DZD"},         {"EEK", "kr"},
    {"EGP", "ج.م.\u200F "}, {"ETB", "ETB"},         {"EUR", "€"},           {"GBP", "£"},
    {"GEL", "Lari"},        {"GTQ", "Q"},           {"HKD", "HK$"},         {"HNL", "L."},
    {"HRK", "kn"},          {"HUF", "Ft"},          {"IDR", "Rp"},          {"ILS", "₪"},
    {"INR", "₹"},           {"IQD", "د.ع.\u200F "}, {"IRR", "ريال "},       {"ISK", "kr."},
    {"JMD", "J$"},          {"JOD", "د.ا.\u200F "}, {"JPY", "¥"},           {"KES", "S"},
    {"KGS", "сом"},         {"KHR", "៛"},           {"KRW", "₩"},           {"KWD", "د.ك.\u200F "},
    {"KZT", "Т"},           {"LAK", "₭"},           {"LBP", "ل.ل.\u200F "}, {"LKR", "රු."},
    {"LTL", "Lt"},          {"LVL", "Ls"},          {"LYD", "د.ل.\u200F "}, {"MAD", "د.م.\u200F "},
    {"MKD", "ден."},        {"MNT", "₮"},           {"MOP", "MOP"},         {"MVR", "ރ."},
    {"MXN", "$"},           {"MYR", "RM"},          {"NIO", "N"},           {"NOK", "kr"},
    {"NPR", "रु"},           {"NZD", "$"},           {"OMR", "ر.ع.\u200F "}, {"PAB", "B/"},
    {"PEN", "S/"},          {"PHP", "₱"},           {"PKR", "Rs"},          {"PLN", "zł"},
    {"PYG", "Gs"},          {"QAR", "ر.ق.\u200F "}, {"RON", "lei"},         {"RSD", "Din."},
    {"RUB", "р."},          {"RWF", "RWF"},         {"SAR", "ر.س.\u200F "}, {"SEK", "kr"},
    {"SGD", "$"},           {"SYP", "ل.س.\u200F "}, {"THB", "฿"},           {"TJS", "т.р."},
    {"TMT", "m."},          {"TND", "د.ت.\u200F "}, {"TRY", "TL"},          {"TTD", "TT$"},
    {"TWD", "NT$"},         {"UAH", "₴"},           {"USD", "$"},           {"UYU", "$U"},
    {"UZS", "so'm"},        {"VEF", "Bs. F."},      {"VND", "₫"},           {"XOF", "XOF"},
    {"YER", "ر.ي.\u200F "}, {"ZAR", "R"},           {"ZWL", "Z$"},
};

// The culture of a currency's own country, with whose letters its code begins. For one that has none, such as
// the euro, the first in alphabetical order that pays in it.
const std::map<std::string, std::string>& CulturesByCurrency() {
  static const std::map<std::string, std::string> cultures = [] {
    std::map<std::string, std::string> found;
    for (const std::string& name : Engine::Culture::RegionalNames()) {
      const std::string currency = Engine::Culture::CurrencyOf(name), country = name.substr(name.size() - 2);
      found.emplace(currency, name);
      if (currency.starts_with(country)) {
        found[currency] = Engine::Culture::MainNameOf(country);
      }
    }
    return found;
  }();
  return cultures;
}

}  // namespace

std::string CurrencyUtilities::GetCurrencySymbol(std::string_view code) {
  for (const auto& [currency, symbol] : currencies) {
    if (currency == code) {
      return std::string(symbol);
    }
  }
  return std::string(code);
}

std::string CurrencyUtilities::FormatCurrency(Engine::Decimal amount, std::string_view currencyCode) {
  const Engine::Decimal cut = (amount * 100).Truncate() / 100;
  const auto& cultures = CulturesByCurrency();
  auto found = currencyCode.empty()
                   ? cultures.end()
                   : cultures.find(Engine::Text::ToUpper(currencyCode, Engine::Culture::Invariant()));
  return found == cultures.end() ? cut.ToString("0.##", Engine::Culture::Invariant())
                                 : cut.ToString("N2", Engine::Culture::Of(found->second));
}

}  // namespace QuillonCore::Utilities
