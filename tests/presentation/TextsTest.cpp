/*
 * Checks the texts of the game against each other and against whoever uses them. The fixture loads
 * the dictionaries, with English as the measure for the other languages. Some tests compare the
 * tables key by key; others start from the folders of texts, from the source code or from the JSON
 * records and look for what should belong to them. The last one checks how dates are written.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <map>
#include <regex>
#include <set>

#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/storage/JsonValue.h"
#include "presentation/localization/LocalizationController.h"
#include "presentation/localization/LocalizationDate.h"
#include "presentation/localization/LocalizationSettings.h"
#include "support/Stage.h"

using namespace Brisoka::Localization::Core;

namespace {

struct TextsTest : testing::Test {
  Stage stage;
  // Declared after stage because members are initialized in this order, and the texts are to be
  // loaded with the stage already standing.
  const LocalizationDictionary& english = Load();

  static const LocalizationDictionary& Load() {
    LocalizationSettings::Load();
    return *LocalizationController::Settings()->englishLanguageDictionary;
  }
};

// Places for parameters, links, pictures and colours, in any order: languages may turn a sentence round.
std::vector<std::string> PlaceholdersOf(const std::string& text) {
  static const std::regex pattern(R"(\{\d+\}|<[^>]*>|@@)");
  std::vector<std::string> found;
  for (std::sregex_iterator it(text.begin(), text.end(), pattern), end; it != end; ++it) {
    found.push_back(it->str());
  }
  // Sorted but not made unique, so a placeholder used twice must appear twice in the translation.
  // "{1} of <b>{0}</b>" becomes "</b>", "<b>", "{0}", "{1}".
  std::sort(found.begin(), found.end());
  return found;
}

namespace fs = std::filesystem;
using KeysAskedFor = std::map<std::string, std::string>;  // and by which file

// Sources are full of words with underscores, so only these beginnings count there. A key with a
// new beginning goes unchecked in the sources until it is added here.
bool HasKeyPrefix(const std::string& word) {
  return std::ranges::any_of(std::array{"lwk_", "ruv_", "qn_", "lc_", "misc_", "usdk_", "qz_button_",
                                        "qz_reminder_", "app_name", "app_display_name", "cp_tap_",
                                        "settings_modal_", "local_notification_", "notification_welcome_"},
                             [&](const char* prefix) { return word.starts_with(prefix); });
}

// One that ends in '_' is only the beginning of a key.
bool LooksLikeKey(const std::string& word) {
  // "lwk_out_of_lives_title" passes; "title" has no underscore, and "lwk_" is cut short.
  return word.find('_') != word.npos && !word.ends_with('_') &&
         word.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789_") == word.npos;
}

void CollectFromSource(const fs::path& file, KeysAskedFor& keys) {
  // Two remote values, and where an event comes from.
  static const std::set<std::string> others{"lwk_levelfrequency_vip_config", "ruv_blocked_rv_popups",
                                            "qn_facebook_manager"};
  const std::string source = Engine::Files::ReadAll(file.string());
  // Quotes aren't paired: each one starts a candidate that reaches to the next. The code between
  // two strings is tried as well, but its spaces and signs make LooksLikeKey refuse it. After the
  // last quote the length is huge, and substr cuts it to the rest of the file.
  for (std::size_t at = 0; (at = source.find('"', at)) != std::string::npos; ++at) {
    const std::string word = source.substr(at + 1, source.find('"', at + 1) - at - 1);
    if (LooksLikeKey(word) && HasKeyPrefix(word) && !others.contains(word)) keys[word] = file.string();
  }
}

void CollectFromRecord(const Engine::JsonValue& value, const std::string& field, const fs::path& file,
                       KeysAskedFor& keys) {
  using Engine::JsonValue;
  // Finds "ocaliz" anywhere, whatever the case of the letter before it, or a telling word at the
  // end: "titleKey" and "descriptionIds" match, "texture" doesn't.
  static const std::regex namesText("ocaliz|([tT]itle|[tT]ext|[dD]escription|[mM]essage)(Key|Id)?s?$");
  if (value.Is<JsonValue::Object>()) {
    for (const auto& [name, member] : value.AsObject())
      CollectFromRecord(member, name, file, keys);
  } else if (value.Is<JsonValue::List>()) {
    // Items keep the name of their list, so the strings in "titleKeys": [...] are judged by
    // "titleKeys".
    for (const JsonValue& item : value.AsList())
      CollectFromRecord(item, field, file, keys);
  } else if (value.Is<std::string>() && LooksLikeKey(value.AsText()) &&
             (HasKeyPrefix(value.AsText()) || std::regex_search(field, namesText))) {
    keys[value.AsText()] = file.string();
  }
}

}  // namespace

TEST_F(TextsTest, EveryLanguageIsCompleteAndKeepsThePlaceholders) {
  for (const auto& [key, text] : english.data) {
    EXPECT_FALSE(text.find("@@") != std::string::npos) << key << " refers to a key that isn't there";
    // Five arguments serve {0} to {4}.
    EXPECT_NO_THROW(Engine::Text::Format(text, 0, 0, 0, 0)) << key;
  }
  for (const auto& table : LocalizationController::Settings()->additionalLanguageDictionary) {
    for (const auto& [key, text] : table->data) {
      const std::string* original = english.data.Find(key);
      // Must stop here on failure, as the next line reads through the pointer.
      ASSERT_TRUE(original) << table->name << ": " << key << " has no English text";
      EXPECT_EQ(PlaceholdersOf(text), PlaceholdersOf(*original)) << table->name << ": " << key;
    }
    // The loop above finds keys that English lacks; this one finds keys that the translation
    // lacks.
    for (const auto& [key, text] : english.data) {
      EXPECT_TRUE(table->data.contains(key)) << table->name << " lacks " << key;
    }
  }
}

TEST_F(TextsTest, EveryLanguageIsOfferedWithItsPagesAndItsMenuEntry) {
  const std::vector<std::string> languages = LocalizationController::GetSupportedLanguagesCodes();
  const std::string menuEntry =
      Engine::Files::ReadAll(Engine::Assets::Folder() + "/../packaging/tray_away.desktop.in");
  for (const std::string& code : Engine::Files::List(Engine::Assets::Path("texts"))) {
    SCOPED_TRACE(code);
    // Exactly one, so a language offered twice fails like a missing one.
    EXPECT_EQ(std::ranges::count(languages, code), 1);
    LocalizationController::ChangeLanguage(LocalizationController::GetLanguageFromISOLanguageCode(code));
    EXPECT_EQ(LocalizationController::Get("usdk_locale"), code) << "by this the pages are found";
    for (const std::string& page :
         {"pages/" + code + "/terms.html", "pages/" + code + "/privacy.html", "helpdesk/" + code + ".json"})
      EXPECT_TRUE(Engine::Files::Exists(Engine::Assets::Path(page))) << page;
    // English needs no entry of its own, because the plain Comment of a desktop file is the
    // default.
    EXPECT_TRUE(code == "en" || menuEntry.find("Comment[" + code + "]=") != menuEntry.npos);
  }
}

TEST_F(TextsTest, QuotesApostrophesAndEllipsesAreTypeset) {
  // Straight quotes, three single dots, or a space before the ellipsis.
  static const std::regex typewritten(R"(["']|\.\.\.|\s…)");
  // A copy, so adding English doesn't change the settings.
  auto tables = LocalizationController::Settings()->additionalLanguageDictionary;
  tables.push_back(LocalizationController::Settings()->englishLanguageDictionary);
  for (const auto& table : tables) {
    for (const auto& [key, text] : table->data)
      EXPECT_FALSE(std::regex_search(text, typewritten)) << table->name << ": " << key << ": " << text;
  }
}

TEST_F(TextsTest, EveryKeyThatTheGameAsksForHasItsText) {
  // Maps each key to one file that asks for it; if several do, the last one read is named in the
  // message.
  KeysAskedFor keys;
  for (const auto& file : fs::recursive_directory_iterator(Engine::Assets::Folder() + "/../src")) {
    if (file.is_regular_file()) CollectFromSource(file.path(), keys);
  }
  for (const auto& file : fs::recursive_directory_iterator(Engine::Assets::Path("records"))) {
    if (file.path().extension() != ".json") continue;
    CollectFromRecord(Engine::JsonValue::Parse(Engine::Files::ReadAll(file.path().string())), "", file.path(),
                      keys);
  }
  for (const auto& [key, file] : keys)
    EXPECT_TRUE(english.data.contains(key)) << file << " asks for " << key;
  // These two known keys prove that both searches found something; with empty results the loop
  // above would pass.
  EXPECT_TRUE(keys.contains("notification_title")) << "records are searched";
  EXPECT_TRUE(keys.contains("lwk_out_of_lives_title")) << "and so are sources";
}

TEST_F(TextsTest, Dates) {
  EXPECT_EQ(LocalizationController::GetShortDateLocalization(), "01/03/2026");
  EXPECT_EQ(LocalizationController::GetLongDateLocalization(), "1 March 2026");
  LocalizationController::ChangeLanguage(DeviceLanguage::German);
  EXPECT_EQ(LocalizationController::GetShortDateLocalization(), "01.03.2026");
  EXPECT_EQ(LocalizationController::GetLongDateLocalization(), "1. März 2026");
  // Days count from 1, which is Sunday. A month beyond 12 gives an empty text, not an error.
  EXPECT_EQ(LocalizationController::GetDayLocalization(1), "Sonntag");
  EXPECT_EQ(LocalizationController::GetMonthLocalization(13), "");
  // Unlike the long date above, this form names the weekday and writes the day with two digits.
  EXPECT_EQ(Brisoka::Localization::Helpers::LocalizationDate::LocalizedLongDate({2026, 3, 5}),
            "Donnerstag, 05 März, 2026");
}
