/*
 * Builds a tooltip from a small template and checks its text, size and place. The translations and
 * the pool manager are set up before the tooltip is asked for.
 */
#include <gtest/gtest.h>

#include "engine/ui/Canvas.h"
#include "play/TooltipController.h"
#include "presentation/localization/LocalizationSettings.h"
#include "presentation/localization/LocalizedText.h"
#include "support/Stage.h"

using namespace Engine;

TEST(Tooltip, StandsWhereItIsAskedToWithItsText) {
  Stage stage;
  Brisoka::Localization::Core::LocalizationSettings::Load();
  stage.Add<Loomwick::LWKPoolManager::Scripts::PoolManager>("Pools");
  auto& tooltips = stage.Add<Canvas>("Canvas").Object().Add<Play::TooltipController>();
  tooltips.tooltipPrefab = ObjectTemplate("Tooltip", [](SceneObject& root) {
    // The label shares an object with the localized text, and the test reads the translated words
    // from it.
    root.Add<Label>();
    root.Add<Play::RuvTooltip>().txt = root.Add<Brisoka::Localization::Components::LocalizedText>();
  });
  // Takes a text key, then the size, then the anchored position; the key must show up as its
  // translation.
  const auto& tooltip = tooltips.ShowTooltipInPlace("lwk_pause_title", {300, 80}, {10, -20});
  const auto& box = tooltip.Need<Rectangle>();
  EXPECT_EQ(tooltip.Need<Label>().text, "Paused");
  EXPECT_EQ(box.Size(), Vector2(300, 80));
  EXPECT_EQ(box.AnchoredPosition(), Vector2(10, -20));
}
