/*
 * Ties the names of the results templates to their builders. Both forms of the screen are
 * registered, and whoever instantiates one picks it by name.
 */
#include "screens/results/Register.h"

#include "engine/objects/Templates.h"
#include "screens/results/look/ResultsLook.h"

namespace Screens {

using namespace Engine;

void RegisterResults() {
  Templates::Register("ResultsPanelWithChallenges", Look::BuildResults);
  Templates::Register("ResultsPanel", Look::BuildClassicResults);
  Templates::Register("GoalReached", Look::BuildGoalReached);
  // The three indicators share a builder and differ only in the picture key, which the lambda
  // supplies because a template's builder takes just the root.
  Templates::Register("WisdomProgressIndicator",
                      [](SceneObject& root) { Look::BuildWisdomIndicator(root, "home/wisdom"); });
  Templates::Register("ChristmasWisdom",
                      [](SceneObject& root) { Look::BuildWisdomIndicator(root, "holidays/bauble"); });
  Templates::Register("NewYearWisdom",
                      [](SceneObject& root) { Look::BuildWisdomIndicator(root, "holidays/party_hat"); });
}

}  // namespace Screens
