/*
 * Checks the settings window with rows made up for the test. A test adds entries, adjusts them and
 * calls Show, which puts them into the game's configuration and opens the window. It then works
 * the rows by tapping or through their controls and looks at the stored values. Entries have to be
 * complete before Show, because the window is built from them there.
 */
#include <gmock/gmock.h>

#include "engine/objects/Templates.h"
#include "metagame/config/GameConfiguration.h"
#include "presentation/localization/LocalizationSettings.h"
#include "presentation/settings/SettingsActionEntry.h"
#include "presentation/settings/SettingsBooleanEntry.h"
#include "presentation/settings/SettingsEntries.h"
#include "presentation/settings/SettingsIntegerEntry.h"
#include "presentation/settings/SettingsSpriteListEntry.h"
#include "presentation/settings/SettingsStringListEntry.h"
#include "screens/settings/SettingsModal.h"
#include "screens/settings/views/SettingsIntegerSliderGO.h"
#include "screens/settings/views/SettingsStringListEntryGO.h"
#include "support/Finger.h"

namespace {

using namespace Engine;
using namespace Screens;
using namespace Presentation;

struct SettingsRows : testing::Test {
  Stage stage;
  Finger finger{stage};
  std::vector<std::shared_ptr<Presentation::SettingsEntryAbstract>> entries;
  Ref<SettingsModal> modal;

  // Returns a reference that stays valid because entries shares ownership. Without localization
  // the record name serves as the text of the row, and behind "PP_Settings_" it is the key of the
  // stored value.
  template <class Kind>
  Kind& Add(const char* name) {
    const auto entry = std::make_shared<Kind>();
    entry->recordName = name;
    entry->useLocalization = false;
    entries.push_back(entry);
    return *entry;
  }
  void Show() {
    Brisoka::Localization::Core::LocalizationSettings::Load();
    // Replaces the game's own entries, so the window holds only the rows of the test.
    Metagame::GameConfiguration::Get().settingsEntries->entries.assign(entries.begin(), entries.end());
    modal = Instantiate<SettingsModal>(Templates::Get("SettingsModal"));
    modal->Show();
    stage.Play(0.4);
  }
  void Tap(const char* name) {
    finger.Tap(name);
    stage.Play(0.4);
  }
};

TEST_F(SettingsRows, AGuardedSwitchFlipsOnlyAfterAYes) {
  auto& entry = Add<Presentation::SettingsBooleanEntry>("Guarded");
  entry.defaultValue = entry.shouldAskForUserConfirmation = true;
  // The last two texts are the buttons for yes and no, which the test taps by name.
  entry.questionFields = {"Sure?", "Really?", "Do it", "Leave it"};
  int announced = 0;
  // Added before the counting listener, to show that its error is logged and does not keep the
  // next one from being called.
  SettingsModal::OnSettingInvoked().Add([](auto&) { throw Error("a careless listener"); });
  SettingsModal::OnSettingInvoked().Add([&](auto&) { ++announced; });
  Show();
  Tap("Guarded");
  Tap("Leave it");
  EXPECT_TRUE(entry.LoadValue());
  Tap("Guarded");
  Tap("Do it");
  // The default of -1 tells a value that was never stored from a stored "off".
  EXPECT_EQ(Preferences::GetInt("PP_Settings_Guarded", -1), 0);
  EXPECT_EQ(announced, 1);
  EXPECT_TRUE(stage.Logged("a careless listener"));
}

TEST_F(SettingsRows, SlidersCountStepsAndListsStoreIndexes) {
  auto& number = Add<Presentation::SettingsIntegerEntry>("Number");
  // The default lies between two steps: 9 is 3.5 steps above 2, and it is shown as 3 steps, 2 + 3
  // * 2 = 8.
  number.minValue = 2, number.maxValue = 12, number.step = 2, number.defaultValue = 9;
  auto& word = Add<Presentation::SettingsStringListEntry>("Word");
  word.options = {"a", "b", "c"}, word.defaultValue = "b";
  auto& picture = Add<Presentation::SettingsSpriteListEntry>("Choice");
  picture.sprites = {Image::Load("icons/coin"), Image::Load("icons/gem")}, picture.defaultValue = 1;
  Show();

  EXPECT_EQ(stage.Find<SettingsIntegerSliderGO>().txtValue->text, "8");
  // The slider holds the number of steps, not the value: 5 steps give 2 + 5 * 2 = 12.
  stage.Find<SettingsIntegerSliderGO>().slider->SetValue(5);
  EXPECT_EQ(number.LoadValue(), 12);
  EXPECT_EQ(stage.Find<SettingsStringListEntryGO>().GetCurrentValue(), "b");
  stage.Find<SettingsStringListEntryGO>().dropDown->SetValue(2);
  // The default is given as a word, but what is stored is the index, 2 for "c".
  EXPECT_EQ(Preferences::GetInt("PP_Settings_Word", -1), 2);
  // A tap moves on to the next picture; after the last, index 1, it begins again at 0.
  Tap("Choice");
  EXPECT_EQ(Preferences::GetInt("PP_Settings_Choice", -1), 0);
}

TEST_F(SettingsRows, UnsoundEntriesDoNotStopTheOthers) {
  // Each of these is broken in its own way: no kind, an unknown alignment, a step of 0, an empty
  // list. "Last" comes after them all, so its tap works only if none has stopped the building of
  // the window.
  Add<Presentation::SettingsEntryAbstract>("OfNoKind");
  Add<SettingsHeaderEntry>("Crooked").alignment = 9;
  Add<SettingsIntegerEntry>("NoStep").step = 0;
  Add<SettingsSpriteListEntry>("NoPictures");
  auto& word = Add<SettingsStringListEntry>("Word");
  word.options = {"a", "b"};
  // Index 7 lies outside the two options, so loading falls back to the first.
  Preferences::SetInt("PP_Settings_Word", 7);
  bool acted = false;
  Add<SettingsActionEntry>("Last").OnSettingInvoked.Add([&](auto*) { acted = true; });
  Show();
  Tap("NoPictures");
  Tap("Last");
  EXPECT_TRUE(acted);
  EXPECT_EQ(word.LoadValue(), "a");
  EXPECT_TRUE(stage.Logged("no such alignment"));
  EXPECT_TRUE(stage.Logged("NoPictures. No options supplied"));
}

TEST_F(SettingsRows, SubPanelsPileUpAndCloseWithTheWindow) {
  Show();
  Ref<SettingsSubPanel> first, second;
  const auto openBoth = [&] {
    modal->AddSubPanel(Templates::Get("SettingsLanguagePage"), first);
    modal->AddSubPanel(Templates::Get("SettingsLanguagePage"), second);
    // Asking again with a reference that is already filled adds no further panel: a single Back
    // leaves just the first.
    modal->AddSubPanel(Templates::Get("SettingsLanguagePage"), second);
    stage.Play(0.3);
  };
  openBoth();
  Tap("Back");
  EXPECT_THAT(modal->ActiveSubPanels(), testing::ElementsAre(first));
  EXPECT_FALSE(finger.CanTap("CloseSettings"));
  Tap("Back");
  EXPECT_FALSE(finger.CanTap("Back"));
  EXPECT_TRUE(finger.CanTap("CloseSettings"));

  openBoth();
  // Hiding with both panels open has to clear them and release the rows, or the next opening would
  // start blocked.
  modal->Hide();
  stage.Play(0.6);
  EXPECT_TRUE(modal->ActiveSubPanels().empty());
  EXPECT_FALSE(modal->entriesBlocker->ActiveSelf());
}

}  // namespace
