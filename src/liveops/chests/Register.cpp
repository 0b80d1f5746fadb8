/*
 * Registers the chests' properties, templates and views in a single AddChests call. The Level and
 * Star views open the shared panel for the chest they find in the scene, while the Reward view
 * puts up the reward panel directly.
 */
#include "liveops/chests/Register.h"

#include "engine/objects/Scenes.h"
#include "engine/objects/Templates.h"
#include "liveops/chests/ChestRewardPanel.h"
#include "liveops/chests/LevelChestDataManager.h"
#include "liveops/chests/StarChestDataManager.h"
#include "liveops/chests/look/ChestsLook.h"
#include "liveops/look/AddEvent.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/ConstantsLWK.h"

namespace LiveOps {

namespace {

// The same chest is passed twice because OpenChestsPanel takes it in two roles; the key tells the
// panel which chest it is.
template <class Chest>
void ShowPanelOfChest(const char* key) {
  Chest& chest = *Engine::Ref<Chest>(Engine::Scenes::Find<Chest>());
  Metagame::LoomwickEventsManager::Get()->OpenChestsPanel(key, &chest, &chest);
}

// Shows a real draw from the level chest, but does not call OnOpenChest, so the chest keeps its
// count. The claim callback is left empty.
void ShowChestRewardPanel() {
  const Engine::Ref<LevelChestDataManager> chest = Engine::Scenes::Find<LevelChestDataManager>();
  Engine::Instantiate<ChestRewardPanel>(Engine::Templates::Get("ChestRewardPanel"))
      .ShowChest(Engine::Image::Load("chests/level"), chest->DrawRewards(), {});
}

}  // namespace

void RegisterChests() {
  using Keys = Metagame::ConstantsLWK;
  // The names on the left are what templates are looked up by: ShowChestRewardPanel above asks for
  // "ChestRewardPanel", so the two have to change together.
  AddChests<ChestChallengeProperties>(
      {.name = "Chests",
       .templates = {{"LevelChest", Look::BuildLevelChest},
                     {"StarChest", Look::BuildStarChest},
                     {"LevelChestHomeButton", Look::BuildLevelChestHomeButton},
                     {"StarChestHomeButton", Look::BuildStarChestHomeButton},
                     {"LevelChestResultsButton", Look::BuildLevelChestResultsButton},
                     {"StarChestResultsButton", Look::BuildStarChestResultsButton},
                     {"ChestRewardPanel", Look::BuildChestRewardPanel}},
       .views = {{"Level", [] { ShowPanelOfChest<LevelChestDataManager>(Keys::LEVEL_CHEST_KEY); }},
                 {"Star", [] { ShowPanelOfChest<StarChestDataManager>(Keys::STAR_CHEST_KEY); }},
                 {"Reward", ShowChestRewardPanel}}},
      12);
}

}  // namespace LiveOps
