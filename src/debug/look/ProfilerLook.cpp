/*
 * Registers the template of the profiler's overlay: a dark box in the lower right corner with one
 * label for each of ProfilerOverlay's modules. The box is placed without a size and fitted to its
 * column of labels.
 */
#include "debug/look/Plain.h"
#include "debug/look/ToolLooks.h"
#include "debug/performance/ProfilerOverlay.h"
#include "debug/performance/ProfilerOverlayPositioning.h"
#include "engine/objects/Templates.h"
#include "kit/Panels.h"

namespace DebugMenu::Look {

using namespace Engine;

namespace {

void BuildProfiler(SceneObject& root) {
  // Touches go through the overlay to whatever lies beneath it.
  Kit::AddCanvas(root, OverlayOrder).touchable = false;
  auto& box = AddWidget<Picture>(root, "Readings", Place::At({1, 0}, {}));
  box.color = Color::Hex(0x000000, 0.8f);
  MakeColumn(box, Gap).spacing = 0;
  box.Add<Fitter>();
  auto& positioning = box.Add<Quillon::ProfilerOverlayPositioning>();
  positioning.rectToAdjust = box.Box();
  positioning.adjustFor = Quillon::ProfilerOverlayPositioning::AdjustForEnum::Bottom;

  for (Ref<Label>& module : root.Add<Quillon::ProfilerOverlay>().modules) {
    module = AddText(box);
    module->color = Accent;
    // An inactive label takes no room in the column, so the box is only as large as the modules
    // switched on.
    module->Object().SetActive(false);
  }
}

}  // namespace

void RegisterProfiler() {
  Templates::Register(Quillon::ProfilerOverlay::TemplateName, BuildProfiler);
}

}  // namespace DebugMenu::Look
