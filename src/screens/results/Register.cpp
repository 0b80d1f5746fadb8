#include "screens/results/Register.h"

#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "screens/results/AResultsPanel.h"

namespace Screens {

using namespace Engine;
using namespace Kit;

void RegisterResults() {
  Templates::Register("ResultsPanel", [](SceneObject& root) {
    auto& panel = root.Add<AResultsPanel>();
    const Popup popup = MakePopup(
        panel,
        {.order = CanvasOrder::Results, .picture = "star", .closing = Closing::None, .size = {880, 260}});
    panel.continueButton = AddButtons(popup, {{.key = "qz_button_continue"}})[0];
  });
}

}  // namespace Screens
