/*
 * A plain set of object templates in one described record, so that the choice of prefab is data
 * and not code. It has no logic: whoever takes a template from it has to deal with an empty one.
 */
#pragma once

#include "engine/base/Describe.h"
#include "engine/objects/ObjectTemplate.h"

namespace Metagame {

// A designer record: the templates that the meta-game makes its objects from. One may be empty.
struct PrefabFactory {
  Engine::ObjectTemplate dataManagerPrefab, splashscreenPrefab, debugFloatingCorePrefab;
  Engine::ObjectTemplate resultsPanelPrefab, revivePanelPrefab, pausePanelPrefab, restartPanelPrefab;
  Engine::ObjectTemplate levelFailedLivesPanelPrefab, homePlayButtonPrefab;
  Engine::ObjectTemplate homeProgressIndicatorPrefab, resultsProgressIndicatorPrefab;
  Engine::ObjectTemplate dailyRewardMachine, homeButtonsDebugView;
  Engine::ObjectTemplate fullScreenStorePanelPrefab, compactStorePanelPrefab, purchaseDonePrefab;
  Engine::ObjectTemplate lookingForRewardedPrefab;
};
// The description knows just the members listed here. A template added to the struct must be added
// to this list as well, or code that goes by the description will not see it.
BOOST_DESCRIBE_STRUCT(PrefabFactory, (),
                      (dataManagerPrefab, splashscreenPrefab, debugFloatingCorePrefab, resultsPanelPrefab,
                       revivePanelPrefab, pausePanelPrefab, restartPanelPrefab, levelFailedLivesPanelPrefab,
                       homePlayButtonPrefab, homeProgressIndicatorPrefab, resultsProgressIndicatorPrefab,
                       dailyRewardMachine, homeButtonsDebugView, fullScreenStorePanelPrefab,
                       compactStorePanelPrefab, purchaseDonePrefab, lookingForRewardedPrefab))

}  // namespace Metagame
