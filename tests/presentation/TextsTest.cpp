#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <regex>

#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "presentation/localization/LocalizationController.h"
#include "presentation/localization/LocalizationDate.h"
#include "presentation/localization/LocalizationSettings.h"
#include "support/Stage.h"

using namespace Brisoka::Localization::Core;

namespace {

struct TextsTest : testing::Test {
  Stage stage;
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
  std::sort(found.begin(), found.end());
  return found;
}

}  // namespace

TEST_F(TextsTest, EveryLanguageIsCompleteAndKeepsThePlaceholders) {
  ASSERT_EQ(LocalizationController::GetSupportedLanguages(),
            (std::vector{DeviceLanguage::English, DeviceLanguage::German}));
  for (const auto& [key, text] : english.data) {
    EXPECT_FALSE(text.find("@@") != std::string::npos) << key << " refers to a key that isn't there";
    EXPECT_NO_THROW(Engine::Text::Format(text, 0, 0, 0, 0)) << key;
  }
  for (const auto& table : LocalizationController::Settings()->additionalLanguageDictionary) {
    for (const auto& [key, text] : table->data) {
      const std::string* original = english.data.Find(key);
      ASSERT_TRUE(original) << table->name << ": " << key << " has no English text";
      EXPECT_EQ(PlaceholdersOf(text), PlaceholdersOf(*original)) << table->name << ": " << key;
    }
    for (const auto& [key, text] : english.data) {
      EXPECT_TRUE(table->data.contains(key)) << table->name << " lacks " << key;
    }
  }
}

TEST_F(TextsTest, EveryKeyThatTheGameAsksForHasItsText) {
  namespace fs = std::filesystem;
  static const std::regex asking(
      R"([^]*(\bGet|\b_|\bL|SetLocalizationKey|ocalizationKey =|LocalizationId =)\s*\(?\s*)");
  int found = 0;
  for (const auto& file : fs::recursive_directory_iterator(fs::path(Engine::Assets::Folder()) / "../src")) {
    if (file.path().extension() != ".cpp" && file.path().extension() != ".h") continue;
    const std::string source = Engine::Files::ReadAll(file.path().string());
    for (const char* prefix : {"\"lwk_", "\"qn_", "\"lc_", "\"ruv_", "\"misc_", "\"qz_button_"}) {
      for (std::size_t at = 0; (at = source.find(prefix, at)) != std::string::npos; ++at) {
        const std::size_t start = at - std::min<std::size_t>(at, 40);
        const std::string before = source.substr(start, at - start);
        const std::string key = source.substr(at + 1, source.find('"', at + 1) - at - 1);
        if (key.back() == '_' || !std::regex_match(before, asking)) continue;
        EXPECT_TRUE(english.data.contains(key)) << file.path() << " asks for " << key;
        ++found;
      }
    }
  }
  EXPECT_GT(found, 5);
}

TEST_F(TextsTest, Dates) {
  EXPECT_EQ(LocalizationController::GetShortDateLocalization(), "01/03/2026");
  EXPECT_EQ(LocalizationController::GetLongDateLocalization(), "1 March 2026");
  LocalizationController::ChangeLanguage(DeviceLanguage::German);
  EXPECT_EQ(LocalizationController::GetShortDateLocalization(), "01.03.2026");
  EXPECT_EQ(LocalizationController::GetLongDateLocalization(), "1. März 2026");
  EXPECT_EQ(LocalizationController::GetDayLocalization(1), "Sonntag");
  EXPECT_EQ(LocalizationController::GetMonthLocalization(13), "");
  EXPECT_EQ(Brisoka::Localization::Helpers::LocalizationDate::LocalizedLongDate({2026, 3, 5}),
            "Donnerstag, 05 März, 2026");
}
