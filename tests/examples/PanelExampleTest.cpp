/*
 * Drives the example panel as a player would, with the back key, taps and a change of language.
 * The fixture opens the panel while it is being built, so a test begins with the panel shown.
 */
#include <gtest/gtest.h>

#include "engine/input/Pointer.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "examples/PanelExample.h"
#include "presentation/localization/LocalizationController.h"
#include "presentation/localization/LocalizationSettings.h"
#include "support/Finger.h"
#include "support/Photograph.h"

using namespace Engine;
using Brisoka::Localization::Core::DeviceLanguage;
using Brisoka::Localization::Core::LocalizationController;

namespace {

struct PanelExampleTest : testing::Test {
  Stage stage;
  // Open uses the stage, so the stage has to stay declared above this member.
  Examples::PanelExample& panel = Open();

  Examples::PanelExample& Open() {
    Brisoka::Localization::Core::LocalizationSettings::Load();
    auto& opened = Instantiate<Examples::PanelExample>(Examples::PanelExampleTemplate);
    opened.ShowPanel();
    stage.Play(0.3);
    return opened;
  }
};

}  // namespace

TEST_F(PanelExampleTest, ClosesWithTheBackKeyAndWithItsButtons) {
  int plays = 0;
  panel.onPlay.Add([&] { ++plays; });
  ASSERT_TRUE(panel.IsOpen());
  Pointer::InjectBack();
  stage.Play(0.3);
  EXPECT_FALSE(panel.IsOpen());

  for (const auto& button : {panel.close, panel.play}) {
    panel.ShowPanel();
    stage.Play(0.3);
    Finger(stage).Tap(*button);
    stage.Play(0.3);
    EXPECT_FALSE(panel.IsOpen());
  }
  // Of the three closings just one may count as a play.
  EXPECT_EQ(plays, 1);
}

TEST_F(PanelExampleTest, AllItsTextsFollowTheLanguageAndFit) {
  auto texts = [&] {
    std::vector<std::string> shown;
    // Comes before the sizes are read, as the texts may have just changed with the language.
    Interface::Current().Prepare();
    for (const Label* label : panel.Object().GetAllInChildren<Label>()) {
      // A label already at its minimum size counts as not fitting.
      EXPECT_GT(label->ShownSize(), label->minSize) << label->text;
      shown.push_back(label->text);
    }
    return shown;
  };
  const auto english = texts();
  LocalizationController::ChangeLanguage(DeviceLanguage::German);
  const auto german = texts();
  for (const char* text : {"Streak gift", "Continue", "FREE"}) {
    // Present exactly once in English and absent in German, so a text left untranslated is
    // noticed.
    EXPECT_EQ(std::count(english.begin(), english.end(), text), 1) << text;
    EXPECT_EQ(std::count(german.begin(), german.end(), text), 0) << text;
  }
  Photograph(stage, "panel_german");
}
