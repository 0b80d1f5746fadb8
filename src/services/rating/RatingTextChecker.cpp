/*
 * Tells whether a text mentions advertisements by looking for each word of a fixed list in several
 * languages. CheckText stops at the first hit, and CheckIsMatch does the search with an ICU
 * regular expression, which handles accents and Greek letters as well as ASCII. No state is kept
 * between calls.
 */
#include "services/rating/RatingTextChecker.h"

#include <unicode/regex.h>

#include <algorithm>
#include <string>

namespace Quillon::Modules::Rating {

namespace {

// With the ways in which players misspell them.
// clang-format off
constexpr std::string_view adPaternsToCheck[] = {
    "ads", "adz", "advertisements", "advertisement", "advert", "adverts", "add", "adds", "ad", "adv",
    "adverstising", "advertising", "advertize", "advertise", "advrts", "advertisment", "adverticement",
    "διαφήμιση", "διαφημίσεις", "διαφημιστικός", "διαφημίζω", "διαφημηση", "διαφημισεις", "διαφημιστικος",
    "διαφημιζω", "annonce", "Anzeige", "annuncio", "anuncios", "anúncio", "ilan", "iklan", "annonces",
    "Anzeigen", "annunci", "publicité", "Werbung", "pubblicità", "publicidad", "publicidade", "reklam",
    "periklanan", "publiciser", "werben", "públicitar", "anunciar", "reklamlar", "mengiklankan", "anonce",
    "Anziege", "aviso", "reklamcılık", "iklan2", "anonces", "Anziegen", "anuncii", "reklam yapmak",
    "publicite", "Werbunng", "pubblicita", "reklamcilik", "publicizer", "pubblicizare"};
// clang-format on

}  // namespace

// "Remove the ADS" matches through "ads"; so does "add more levels", since "add" is listed as a
// misspelling.
bool RatingTextChecker::CheckText(std::string_view text) {
  return std::ranges::any_of(adPaternsToCheck,
                             [&](std::string_view word) { return CheckIsMatch(text, word); });
}

bool RatingTextChecker::CheckIsMatch(std::string_view text, std::string_view word) {
  const auto input = icu::UnicodeString::fromUTF8(std::string(text));
  // The quoting makes the word literal, and the boundaries keep it whole: "ad" isn't found inside
  // "loading".
  const auto pattern = icu::UnicodeString::fromUTF8("\\b\\Q" + std::string(word) + "\\E\\b");
  UErrorCode status = U_ZERO_ERROR;
  // The matcher refers to input without copying it, so input has to be a local that outlives it.
  icu::RegexMatcher matcher(pattern, input, UREGEX_CASE_INSENSITIVE, status);
  // A pattern that fails to compile counts as no match.
  return U_SUCCESS(status) && matcher.find();
}

}  // namespace Quillon::Modules::Rating
