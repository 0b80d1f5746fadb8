/*
 * Follows a text from the language tables to the labels, pictures and countdowns on the screen.
 * The fixture prepares small tables, and a test calls Enable once its settings are in place; from
 * then on the static controller picks a language, answers lookups and tells its listeners about
 * changes. Controller, preferences and culture are reached through static calls rather than
 * through the fixture, so the order of preparing, enabling and changing decides what a test sees.
 */
#include <gtest/gtest.h>

#include "engine/storage/Json.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "presentation/localization/CountdownText.h"
#include "presentation/localization/LocalizationCaseStyleHelper.h"
#include "presentation/localization/LocalizationDate.h"
#include "presentation/localization/LocalizationSettings.h"
#include "presentation/localization/LocalizationStringHelper.h"
#include "presentation/localization/LocalizationText.h"
#include "presentation/localization/LocalizedImage.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "presentation/localization/StringExtensions.h"
#include "support/Stage.h"

using namespace Brisoka::Localization;
using namespace Brisoka::Localization::Core;
using Controller = LocalizationController;
using Enums::TextCaseStyle;

namespace {

// Must equal the key the controller uses, because tests both plant a choice under it and read it
// back.
constexpr const char* StoredLanguage = "LocalizationCurrentLanguage";

struct LocalizationTest : testing::Test {
  Stage stage;
  std::shared_ptr<LocalizationSettings> settings = std::make_shared<LocalizationSettings>();

  // The culture is global and would otherwise carry over into the next test.
  ~LocalizationTest() override { Engine::Culture::SetCurrent(Engine::Culture::Invariant()); }

  std::shared_ptr<LocalizationDictionary> Table(DeviceLanguage language,
                                                LocalizationDictionary::Texts texts) {
    auto table = std::make_shared<LocalizationDictionary>();
    table->language = language;
    table->data = std::move(texts);
    return table;
  }
  void SetUp() override {
    // The gaps are deliberate: "only_english" exists in English alone and "gift" has no French
    // text, which forces fallbacks. The German "gift" swaps its two places to show that parameters
    // go by number, not by position.
    settings->englishLanguageDictionary =
        Table(DeviceLanguage::English,
              {{"hello", "Hello"}, {"only_english", "Only English"}, {"gift", "{0} gives {1}"}});
    settings->additionalLanguageDictionary = {
        Table(DeviceLanguage::German, {{"hello", "Hallo"}, {"gift", "{1} von {0}"}}),
        Table(DeviceLanguage::French, {{"hello", "Bonjour"}})};
  }
  // Kept out of SetUp so that a test can first change the settings, store a language or look at
  // the state before any texts exist.
  void Enable() { LocalizationSettings::Enable(settings); }
};

}  // namespace

TEST_F(LocalizationTest, TheLanguageAtTheStart) {
  struct Case {
    const char* what;
    std::string stored, device;
    // Neither flag set means that the supported list decides, together with English as the way
    // out.
    bool onlyEnglish, all;
    std::vector<DeviceLanguage> supported;
    DeviceLanguage expected;
    const char* hello;
  };
  const auto [english, french, german, none] = std::tuple(DeviceLanguage::English, DeviceLanguage::French,
                                                          DeviceLanguage::German, DeviceLanguage::Unknown);
  // The order of precedence shows here: English only beats the device, and a stored choice beats
  // the device as long as it is offered. The old code "gr" still leads to German. An unknown code
  // "xx" does not fall back to the device's German but leaves the language Unknown, with English
  // texts.
  for (const Case& c : std::vector<Case>{
           {"the player's choice", "fr", "de-DE", false, true, {}, french, "Bonjour"},
           {"the device's language", "", "fr-FR", false, false, {french}, french, "Bonjour"},
           {"a device that speaks something else", "", "de-DE", false, false, {french}, english, "Hello"},
           {"English only", "", "fr-FR", true, true, {}, english, "Hello"},
           {"an old code", "gr", "fr-FR", false, true, {}, german, "Hallo"},
           {"a choice that is no longer offered", "fr", "de-DE", false, false, {german}, german, "Hallo"},
           {"a code that nobody knows", "xx", "de-DE", false, true, {}, none, "Hello"}}) {
    // Names the row in a failure message, since all rows share the same checks.
    SCOPED_TRACE(c.what);
    // Removes what the previous row stored, or an empty entry would inherit its choice.
    Engine::Preferences::DeleteAll();
    if (!c.stored.empty()) Engine::Preferences::SetString(StoredLanguage, c.stored);
    Engine::Culture::SetCurrent(Engine::Culture::Of(c.device));
    settings->useOnlyEnglish = c.onlyEnglish;
    settings->supportAllLanguages = c.all;
    settings->supportedLanguages = c.supported;
    Enable();
    EXPECT_EQ(Controller::CurrentLanguage(), c.expected);
    EXPECT_EQ(Controller::Get("hello"), c.hello);
    // This key is missing from the German and French tables, so it proves the fallback in whatever
    // language was chosen.
    EXPECT_EQ(Controller::Get("only_english"), "Only English");
    // Even an outdated or unknown code is left untouched by the start; it is not rewritten or
    // deleted.
    EXPECT_EQ(Engine::Preferences::GetString(StoredLanguage), c.stored)
        << "only the player's choice is stored";
  }
  EXPECT_TRUE(stage.Logged("folder named 'gr'"));
  EXPECT_TRUE(stage.Logged("No language found for ISO code:xx"));
}

TEST_F(LocalizationTest, AChoiceIsRememberedWhenItIsOffered) {
  settings->supportAllLanguages = false;
  // French is listed twice and before English; the list read back further down has English first
  // and French once.
  settings->supportedLanguages = {DeviceLanguage::French, DeviceLanguage::English, DeviceLanguage::French};
  Enable();
  int updates = 0;
  Controller::OnLocalizationUpdateEvent().Add([&] { ++updates; });

  // German is not offered, so the request is dropped: listeners stay quiet and nothing is stored.
  Controller::ChangeLanguage(DeviceLanguage::German);
  EXPECT_EQ(updates, 0);
  EXPECT_FALSE(Engine::Preferences::Has(StoredLanguage));
  Controller::ChangeLanguage(DeviceLanguage::French);
  EXPECT_EQ(updates, 1);
  EXPECT_EQ(Engine::Preferences::GetString(StoredLanguage), "fr");
  EXPECT_EQ(Controller::GetSupportedLanguages(),
            (std::vector{DeviceLanguage::English, DeviceLanguage::French}));

  settings->supportAllLanguages = true;
  // Unknown is accepted as a language here, but having no code it leaves the stored "fr" in place.
  Controller::ChangeLanguage(DeviceLanguage::Unknown);
  EXPECT_EQ(Engine::Preferences::GetString(StoredLanguage), "fr") << "there is no code to store";
  Controller::ChangeLanguage(DeviceLanguage::ChineseTraditional);
  EXPECT_EQ(Engine::Preferences::GetString(StoredLanguage), "zh");
  const auto codes = Controller::GetSupportedLanguagesCodes();
  EXPECT_EQ(codes.size(), 41u);
  // The code "zh" must appear once, even if several languages use it.
  EXPECT_EQ(std::count(codes.begin(), codes.end(), "zh"), 1);
}

TEST_F(LocalizationTest, TextsAndTheirFallbacks) {
  // The key itself is the last resort, so a lookup works before Enable.
  EXPECT_EQ(Controller::Get("hello"), "hello") << "before there are any texts";
  Enable();
  Controller::ChangeLanguage(DeviceLanguage::German);
  EXPECT_EQ(Controller::Get(""), "");
  EXPECT_EQ(Controller::Get("", "none"), "none");
  EXPECT_EQ(Controller::Get("missing", "none"), "none");
  // Has to come before the next lookup: a caller who gives a fallback gets no log entry, one who
  // gives none does.
  EXPECT_FALSE(stage.Logged("missing"));
  EXPECT_EQ(Controller::Get("missing"), "missing");
  EXPECT_TRUE(stage.Logged("Key: missing not found even in the fallback language!"));

  // The German text is "{1} von {0}", so 3 goes first and Ann last.
  EXPECT_EQ(Controller::Get("gift", "", {"Ann", 3}), "3 von Ann");
  // The German text needs {1}, but there is one parameter. The fallback then comes back as
  // written, with its own {0} unfilled.
  EXPECT_EQ(Controller::Get("gift", "a {0}", {"Ann"}), "a {0}") << "a place without a parameter";
  // A brace that is never closed makes the fallback unusable as a pattern, so it is returned raw
  // instead of raising an error.
  EXPECT_EQ(Controller::Get("missing", "a {0", {"Ann"}), "a {0");
  // For a missing key the parameters are filled into the fallback.
  EXPECT_EQ(Helpers::_("missing", "{0}!", Controller::Parameters{7}), "7!");
  EXPECT_EQ(Controller::GetValueForLanguage("only_english", DeviceLanguage::French), "Only English");
  // The argument is a country code rather than a language code: MX stands for Mexico and leads to
  // Spanish.
  EXPECT_EQ(Controller::GetLanguageFromISOCountryCode("MX"), DeviceLanguage::Spanish);
  EXPECT_EQ(Controller::GetLanguageFromISOCountryCode("US"), DeviceLanguage::English);
  EXPECT_EQ(Helpers::LocalizationStringHelper::Apply("Hello name, NAME", {Helpers::L::Param("NAME", "Bob")}),
            "Hello Bob, Bob");
}

TEST_F(LocalizationTest, AStoredLanguageThatFailsGivesWayToTheDevices) {
  Engine::Preferences::SetString(StoredLanguage, "de");
  // Added before Enable so that it already hears the first choice. It throws for the German
  // "Hallo" and accepts the English "Hello", which makes the stored language fail and the next
  // attempt succeed.
  Controller::OnLocalizationUpdateEvent().Add([] {
    if (Controller::Get("hello") != "Hello") throw Engine::Error("no font");
  });
  Enable();
  EXPECT_EQ(Controller::Get("hello"), "Hello");
  EXPECT_TRUE(stage.Logged("no font"));
}

TEST_F(LocalizationTest, ALabelStaysWithoutTextAndFallback) {
  Enable();
  auto& label = stage.Add<Engine::Label>();
  label.text = "as designed";
  // A plain lookup would return the key "missing", but the component keeps the designer's text
  // rather than show a raw key.
  label.Object().Add<Components::LocalizedTextMeshPro>().SetLocalizationKey("missing");
  EXPECT_EQ(label.text, "as designed");
}

TEST_F(LocalizationTest, ReplacingIgnoresTheCaseOfAllLetters) {
  // The umlaut lies outside ASCII, so lowering single bytes would not match the two spellings.
  EXPECT_EQ(Helpers::LocalizationStringHelper::Apply("ÄPFEL, äpfel", {{"Äpfel", "3"}}), "3, 3");
}

TEST_F(LocalizationTest, ReferencesToOtherKeys) {
  // A reference is a key between double @ signs. "chain" needs two steps: it takes in "both",
  // which itself refers to "y", and ends as "<Y and Y>".
  auto table = Table(DeviceLanguage::German, {{"both", "@@y@@ and @@y@@"},
                                              {"chain", "<@@both@@>"},
                                              {"english", "@@hello@@"},
                                              {"half", "@@y@@ @@nowhere@@"},
                                              {"y", "Y"}});
  // The English table is the second source; "hello" is absent from the German one and is found
  // there.
  table->FormatKeysReferencingAnotherKey(settings->englishLanguageDictionary.get());
  EXPECT_EQ(table->data.at("both"), "Y and Y");
  EXPECT_EQ(table->data.at("chain"), "<Y and Y>");
  EXPECT_EQ(table->data.at("english"), "Hello");
  // One unknown key keeps the whole text as it was, including the "y" that could have been
  // replaced.
  EXPECT_EQ(table->data.at("half"), "@@y@@ @@nowhere@@") << "never half resolved";
}

TEST_F(LocalizationTest, StoredTables) {
  LocalizationDictionary::Texts texts;
  // Keys and values are stored as parallel lists; for a repeated key the later value wins, so "a"
  // ends as "3".
  texts.keys = {"a", "b", "a"};
  texts.values = {"1", "2", "3"};
  texts.OnAfterDeserialize();
  EXPECT_EQ(texts.size(), 2u);
  EXPECT_EQ(texts.at("a"), "3");
  // Three keys now face two values. Pairs can no longer be trusted, so the table is emptied rather
  // than partly filled.
  texts.values.pop_back();
  texts.OnAfterDeserialize();
  EXPECT_TRUE(texts.empty()) << "lists of different lengths";
}

TEST_F(LocalizationTest, LabelsFollowTheLanguage) {
  Enable();
  // Despite its name it creates nothing; it fetches the label that sits beside the component.
  auto make = [&](auto& text) -> Engine::Label& { return text.template Need<Engine::Label>(); };
  auto& shown = stage.Add<Engine::Label>("Shown").Add<Components::LocalizedTextMeshPro>();
  auto& hidden = stage.Add<Engine::Label>("Hidden").Add<Components::LocalizedTextMeshPro>();
  auto& framework = stage.Add<Engine::Label>("Framework").Add<Quillon::LocalizationText>();
  shown.SetLocalizationKey("hello");
  hidden.SetLocalizationKey("hello");
  framework.LocalizedString.LocalizationId = "hello";
  // The framework text got its key through a plain field, so it needs frames to pass before its
  // label is compared.
  stage.Frames(2);
  EXPECT_EQ(make(framework).Text(), "Hello");

  // The two inactive components behave differently: the framework one still follows the change,
  // the other keeps "Hello" and catches up when it is activated.
  hidden.Object().SetActive(false);
  framework.Object().SetActive(false);
  Controller::ChangeLanguage(DeviceLanguage::German);
  EXPECT_EQ(make(shown).Text(), "Hallo") << "before the call returns";
  EXPECT_EQ(make(hidden).Text(), "Hello");
  EXPECT_EQ(make(framework).Text(), "Hallo");
  hidden.Object().SetActive(true);
  EXPECT_EQ(make(hidden).Text(), "Hallo");

  // A destroyed label must drop out of the updates, or the next change would reach a dead object.
  Engine::DestroyNow(&shown.Object());
  Controller::ChangeLanguage(DeviceLanguage::English);
  EXPECT_EQ(make(hidden).Text(), "Hello");

  // "{0} gives {1}" needs two parameters and gets one, so the fallback is shown unfilled.
  hidden.SetLocalizationKey("gift", "{0}?", {"Ann"});
  EXPECT_EQ(make(hidden).Text(), "{0}?") << "the parameters don't fit";
  // Passing true redraws the label at once, without setting the key again.
  hidden.UpdateParameters({"Ann", "tea"}, true);
  EXPECT_EQ(make(hidden).Text(), "Ann gives tea");
  hidden.platformSpecific = true;
  // A platform key without a text goes to the fallback, not to the plain "hello".
  hidden.SetLocalizationKey("hello", "none");
  EXPECT_EQ(make(hidden).Text(), "none") << "there is no hello_android";
}

TEST_F(LocalizationTest, CaseStylesLeaveMarksAlone) {
  auto& text = stage.Add<Engine::Label>().Add<Components::LocalizedTextMeshPro>();
  text.overwriteCaseStyle = true;
  // Upper case is left to the label's own letter case, so the text stays "Hi You". The other
  // styles rewrite the text and must step over tags: in "<b>wORLD</b>" the W after the tag counts
  // as the start of a word.
  for (auto [style, given, expected] : std::vector<std::tuple<TextCaseStyle, std::string, std::string>>{
           {TextCaseStyle::UpperCase, "Hi You", "Hi You"},
           {TextCaseStyle::CamelCase, "HELLO <b>wORLD</b>", "Hello <b>World</b>"},
           {TextCaseStyle::CapitalFirst, "hELLO World", "Hello world"}}) {
    text.textCaseStyle = style;
    // An empty key makes the given text appear directly, so no table is involved.
    text.SetLocalizationKey("", given);
    EXPECT_EQ(text.Need<Engine::Label>().Text(), expected);
    // The second half matters after the first row: leaving upper case must reset the label, or
    // later styles would be drawn in capitals.
    EXPECT_EQ(text.Need<Engine::Label>().letterCase == Engine::LetterCase::Upper,
              style == TextCaseStyle::UpperCase);
  }
  EXPECT_EQ(Helpers::LocalizationCaseStyleHelper::ApplyCapitalFirst(""), "");
}

TEST_F(LocalizationTest, PicturesOfALanguage) {
  Enable();
  const auto french = Engine::Image::FromPixels({1, 1, {1}}),
             english = Engine::Image::FromPixels({1, 1, {2}}), other = Engine::Image::FromPixels({1, 1, {3}});
  auto& image = stage.Add<Engine::Picture>().Add<Components::LocalizedImage>();
  // Held by reference, so the checks below see each later change of the picture.
  auto& shown = image.Need<Engine::Picture>().image;
  image.sprites = {{DeviceLanguage::French, french}, {DeviceLanguage::English, english}};
  image.fallbackSprite = other;
  Controller::ChangeLanguage(DeviceLanguage::French);
  EXPECT_TRUE(shown == french);
  // German has no picture, so the English one is used, ahead of the general fallback.
  Controller::ChangeLanguage(DeviceLanguage::German);
  EXPECT_TRUE(shown == english);
  // Drops the English entry. The language stays the same, so no event comes and the update is
  // called by hand.
  image.sprites.pop_back();
  image.OnLocalizationUpdate();
  EXPECT_TRUE(shown == other);
  image.fallbackSprite = {};
  image.OnLocalizationUpdate();
  // With neither a German or English picture nor a fallback, the first remaining entry is better
  // than none.
  EXPECT_TRUE(shown == french);
}

TEST_F(LocalizationTest, CountdownsInEveryStyle) {
  using Helpers::CountdownStyle;
  // Four numbers are days, hours, minutes, seconds; three start at hours. Smaller units are cut,
  // not rounded: 59m 59s is "59m" as the largest unit. MinutesBegun adds one to the whole minutes,
  // so 1:00 gives "2m", but zero gives "0s". The Amount styles leave out empty units and do not
  // turn 26 hours into days.
  for (auto [time, style, expected] : std::vector<std::tuple<Engine::TimeSpan, CountdownStyle, std::string>>{
           {{1, 1, 59, 0}, CountdownStyle::DaysToSeconds, "1d 1h"},
           {{1, 0, 0}, CountdownStyle::DaysToSeconds, "1h 0m"},
           {{0, 59, 59}, CountdownStyle::DaysToSeconds, "59m 59s"},
           {{1, 1, 5, 0}, CountdownStyle::HoursToSeconds, "1h 5m"},
           {{0, 0, 59}, CountdownStyle::HoursToSeconds, "59s"},
           {{0, 59, 59}, CountdownStyle::MinutesBegun, "60m"},
           {{0, 1, 0}, CountdownStyle::MinutesBegun, "2m"},
           {{0, 0, 0}, CountdownStyle::MinutesBegun, "0s"},
           {{3, 5, 9}, CountdownStyle::AllUnits, "3h 5m 9s"},
           {{0, 45, 0}, CountdownStyle::Amount, "45m"},
           {{26, 30, 0}, CountdownStyle::Amount, "26h 30m"},
           {{2, 0, 0}, CountdownStyle::AmountInLongWords, "2h"},
           {{0, 45, 0}, CountdownStyle::AmountInLongWords, "45 min"},
           {{26, 30, 0}, CountdownStyle::LargestUnit, "26h"},
           {{0, 59, 59}, CountdownStyle::LargestUnit, "59m"},
           {{0, 0, 59}, CountdownStyle::LargestUnit, "59s"}}) {
    EXPECT_EQ(Helpers::CountdownText::Of(time, style), expected);
  }
}
