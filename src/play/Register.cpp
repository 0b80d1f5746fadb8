/*
 * Makes the records, panels, scenes and templates of this part of the game known to the engine
 * under the names by which they are looked up. The registered functions build their contents on
 * the scene object they are given.
 */
#include "play/Register.h"

#include "debug/floating/FloatingPanels.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Records.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/rewards/RewardAmountString.h"
#include "metagame/tutorial/TutorialStep.h"
#include "play/BackgroundTheme.h"
#include "play/RuvDataManager.h"
#include "play/look/BoardScene.h"
#include "play/look/LevelPanels.h"
#include "play/look/LevelTestScene.h"
#include "play/panels/RuvInterstitialMidGameConfig.h"
#include "play/powerups/PowerUpReferences.h"
#include "play/sample/FooDataManager.h"
#include "play/sample/look/SampleScene.h"

namespace Play {

using Engine::Records;

void Register() {
  // The theme type is registered ahead of the template below, which fetches three of its records.
  Records::Register<BackgroundTheme>();
  Records::Register<PowerUpReferences>();
  Records::Register<RuvInterstitialMidGameConfig, Ads::InterstitialMidGameConfig>();
  Look::RegisterLevelPanels();
  DebugMenu::FloatingPanels::Add("DebugFloatingRUV");

  Engine::Templates::Register("RuvDataManager", [](Engine::SceneObject& root) {
    // The order matters, because RuvDataManager uses a board's hardness as the index into this
    // list: 0 takes Normal, 1 takes Hard, and 2 or more takes ExtraHard.
    root.Add<RuvDataManager>().backgroundThemes = {Records::Get<BackgroundTheme>("Normal"),
                                                   Records::Get<BackgroundTheme>("Hard"),
                                                   Records::Get<BackgroundTheme>("ExtraHard")};
  });
  Engine::Scenes::Register("Gameplay", Look::BuildGameplayScene);
  Engine::Templates::Register("FooDataManager",
                              [](Engine::SceneObject& root) { root.Add<Foo::Core::FooDataManager>(); });
  Engine::Scenes::Register("FooGameplay", Foo::Core::BuildSampleScene);
  Engine::Scenes::Register("LevelTest", Look::BuildLevelTestScene);
}

}  // namespace Play
