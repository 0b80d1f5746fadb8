#include <gmock/gmock.h>

#include "debug/floating/DebugFloatingCore.h"
#include "debug/floating/DebugFloatingHomeButtons.h"
#include "debug/floating/DebugFloatingLanguage.h"
#include "engine/base/Application.h"
#include "engine/objects/Templates.h"
#include "engine/ui/Picture.h"
#include "liveops/ChallengeShowButton.h"
#include "metagame/DataManager.h"
#include "play/LevelRuntimeData.h"
#include "presentation/localization/LocalizationController.h"
#include "presentation/localization/LocalizationSettings.h"
#include "support/Tester.h"
#include "support/WholeGame.h"

namespace {

using namespace DebugMenu;
using namespace Brisoka::Localization::Core;
using Metagame::DataManager;

void AddLanguagePanel(bool onATestDevice) {
  Engine::Application::Current().isDevelopmentBuild = onATestDevice;
  LocalizationSettings::Load();
  LocalizationController::Settings()->supportAllLanguages = true;
  Engine::Instantiate(Engine::Templates::Get("DebugFloatingLanguage"));
}

TEST(FloatingPanel, DestroysItselfOnAPlayersDevice) {
  Stage stage;
  AddLanguagePanel(false);
  EXPECT_FALSE(Engine::Scenes::Find<DebugFloatingPage>(true));
}

TEST(FloatingPanel, OpensOnTheSideOfItsButtonAndStaysOpenAfterAQuickDoubleTap) {
  Stage stage;
  AddLanguagePanel(true);
  auto& panel = stage.Find<DebugFloatingLanguage>();
  stage.Frame();
  Finger(stage).Drag(Finger::MiddleOf(*panel.openCloseButton), {530, 300});
  EXPECT_FALSE(panel.IsOpen());

  for (int tap = 0; tap < 3; ++tap) {
    Finger(stage).Tap("ABC button");
  }
  stage.Play(0.3);
  EXPECT_TRUE(panel.content->Object().IsActive());
  EXPECT_EQ(panel.content->AnchorMin(), (Engine::Vector2{1, 1}));
}

TEST(FloatingPanel, StepsBackFromTheFirstLanguageToTheLast) {
  Stage stage;
  AddLanguagePanel(true);
  LocalizationController::ChangeLanguage(DeviceLanguage::Afrikaans);
  auto& panel = stage.Find<DebugFloatingLanguage>();
  panel.OpenClose();
  panel.previousLanguage->Click();
  EXPECT_EQ(panel.languageText->text, "Language: 42 - ChineseTraditional");
}

TEST(FloatingPanel, ATesterCheatsThroughALevel) {
  WholeGame game({.profiles = {"tester"}});
  const auto data = DataManager::Get();
  game.PlayUntil([&] {
    return data->CurrentState() == Metagame::GameFlowState::LevelTimerRunning ||
           data->CurrentState() == Metagame::GameFlowState::LevelOpened;
  });
  game.Tap("LWK button");
  game.Play(0.2);

  const int lives = data->LivesCount();
  game.Tap("-1 life");
  EXPECT_EQ(data->LivesCount(), lives - 1);
  game.Tap("Items");
  game.Play(0.1);
  auto& core = game.Find<DebugFloatingCore>();
  const int coins = data->GetInventoryAmountOf("coins");
  for (Engine::Button* button : core.debugButtons.parent->GetAllInChildren<Engine::Button>()) {
    button->Click();
  }
  EXPECT_GT(data->GetInventoryAmountOf("coins"), coins);
  if (const char* folder = std::getenv("TRAY_PICTURES"))
    game.SavePicture(folder + std::string("/Floating.png"));

  game.Tap("Complete");
  EXPECT_EQ(data->GlobalLevelIndex(), 2);
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("Results"); }));

  core.inpLevelIndex->SetText("twelve");
  game.Tap("Go to level");
  EXPECT_TRUE(game.Logged("not in a correct format"));
  core.inpLevelIndex->SetText("12");
  game.Tap("Go to level");
  EXPECT_EQ(data->GlobalLevelIndex(), 12);
}

}  // namespace
