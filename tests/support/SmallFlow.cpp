/*
 * Builds a game flow on a stage with doubles for the screens and the board, then drives it through
 * the data manager's own calls. The constructor saves the level and turns cloud saves off before
 * the data manager is initialized. The later methods call what the screens double has stored, in
 * place of a player's taps.
 */
#include "support/SmallFlow.h"

#include <cmath>

#include "core/bus/MediatorLocator.h"
#include "engine/storage/Preferences.h"
#include "metagame/collectables/CollectablesManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/progress/UserData.h"
#include "metagame/time/AppTime.h"
#include "play/sample/FooDataManager.h"

SmallFlow::SmallFlow(Stage& stage, int level) : stage(stage) {
  QuillonCore::MediatorLocator::RegisterCoreMediator();
  Engine::Preferences::SetInt(Metagame::UserData::Data::GameDataCacheKey, level);
  Metagame::GameConfiguration::Get().CloudSaveEnabled = false;  // its first sync takes frames
  hub = stage.Add<Metagame::LoomwickEventsManager>("Events");
  stage.Add<Metagame::CollectablesManager>("Collectables");
  game = stage.Add<GameOfTest>("Game");
  screens = stage.Add<ScreensOfTest>("Screens");
  data = stage.Add<Foo::Core::FooDataManager>("Data");
  Metagame::AppTime::Get().Initialize();
  data->Initialize(screens).Result();
}

void SmallFlow::Open(std::shared_ptr<Metagame::IGameMode> mode) {
  // Cleared so that a booster panel left over from an earlier level isn't answered again.
  screens->shown.clear();
  data->OpenLevel(false, std::move(mode));
  if (screens->shown == "boosters") screens->yes();
}

void SmallFlow::Win() {
  data->OnLevelWon();
  data->OnLevelVisualyCompleted();
}

void SmallFlow::Quit() {
  data->ShowPauseGamePanel();
  screens->no();
}

// Rounded to tenths: 30.2 seconds become 302 frames of 0.1 s.
void SmallFlow::PlayFor(float seconds) {
  for (int i = 0; i < std::lround(seconds * 10); ++i)
    stage.Frame(0.1);
}
