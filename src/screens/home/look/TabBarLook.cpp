/*
 * Builds the bar at the foot of the home screen: four tabs in one toggle group, dividers between
 * them and a dark strip that continues below. AddTabBar walks the designs in page order, lets
 * AddFooterTab make each toggle with its hidden highlight, and stores the result in the controller
 * under the same index. The community button comes last, because it is attached to a tab that the
 * loop must have made.
 */
#include "kit/Kit.h"
#include "kit/ToggleLook.h"
#include "presentation/themes/LWKColorImage.h"
#include "screens/community/CommunityViewController.h"
#include "screens/community/look/CommunityLook.h"
#include "screens/home/FooterController.h"
#include "screens/home/look/HomeLook.h"
#include "screens/lives/LivesBankButton.h"
#include "store/shop/StorePopup.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;
using Loomwick::ColorPaletteCore::LWKColorImage;
using Loomwick::ColorPaletteCore::LwkColorType;

namespace {

struct TabDesign {
  const char *name, *key, *icon;
};
// The position in this table is the page index: entry 2 becomes footer.tabs[2]. A row that moves
// takes its tab to another index, so the order has to agree with the page constants of
// FooterController.
constexpr TabDesign TabDesigns[] = {{"StoreTab", "lwk_footer_store", "shop"},
                                    {"LivesTab", "lwk_footer_lives", "heart"},
                                    {"HomeTab", "lwk_footer_home", "home/house"},
                                    {"CommunityTab", "lwk_footer_community", "people"}};
constexpr float TabWidth = 270;
constexpr float BelowTheScreen = 300;  // the bar goes on under the system's own

FooterController::Tab AddFooterTab(Parent row, const TabDesign& design, float x) {
  auto& toggle = AddWidget<Toggle>(row, design.name, Place::Center({TabWidth, FooterHeight}, {x, 0}));
  auto& look = toggle.Add<FooterButton>();
  auto& raised = AddBox(toggle, "Highlight", {.color = White, .radius = 56, .side = 0, .rim = 0},
                        Place::Fill(6, -60, 6, -40));
  raised.Add<LWKColorImage>().color = LwkColorType::NavigationBarCircleColor;
  auto& face =
      AddBox(raised, "Face", {.color = White, .radius = 48, .side = 0, .rim = 0}, Place::Fill(8, 8, 8, 8));
  face.Add<LWKColorImage>().color = LwkColorType::NavigationBarSelectedColor;
  // The highlight starts switched off and is handed to the FooterButton, which holds it from here
  // on.
  raised.Object().SetActive(false);
  look.highlight = raised.Object();

  auto& paint = toggle.Add<ToggleLook>();
  paint.icon = AddIcon(toggle, design.icon, Place::At({0.5f, 0}, {112, 112}, {0, 66})).Object();
  paint.label = AddLabel(toggle, {.key = design.key,
                                  .size = SmallSize,
                                  .oneLine = true,
                                  .place = Place::At({0.5f, 0}, {TabWidth - 44, 56}, {0, 12})});
  return {.toggle = toggle, .look = look};
}

}  // namespace

FooterController& AddTabBar(Parent parent) {
  auto& bar = AddWidget<ToggleGroup>(parent, "Footer", Place::Bottom(FooterHeight));
  auto& footer = bar.Add<FooterController>();
  auto& ground = AddWidget<Picture>(bar, "Ground", Place::Fill());
  ground.Add<LWKColorImage>().color = LwkColorType::NavigationBarBaseColor;
  auto& edge = AddWidget<Picture>(bar, "Edge", Place::Top(12, -8));
  edge.Add<LWKColorImage>().color = LwkColorType::NavigationBarSelectedColor;
  for (int page = 0; page < 4; ++page) {
    // The centres lie evenly around the middle: pages 0 to 3 give -405, -135, 135 and 405.
    const float x = (float(page) - 1.5f) * TabWidth;
    auto& tab = footer.tabs[page] = AddFooterTab(bar, TabDesigns[page], x);
    tab.toggle->group = bar;
    // The first tab has no neighbour on its left, so four tabs get three dividers.
    if (page == 0) continue;
    // Half a tab to the left of the centre is the border: for page 1 that is -135 - 135 = -270,
    // where tab 0 ends.
    auto& divider = AddWidget<Picture>(bar, "Divider", Place::Center({4, 116}, {x - TabWidth / 2, 0}));
    divider.color = Well;
    divider.blocksTouches = false;
    // A divider belongs to the tabs on both sides, so each of the two must be able to switch it
    // off. The tab before it already exists, since the loop runs upwards.
    tab.look->dividersToDisable.emplace_back(divider.Object());
    footer.tabs[page - 1].look->dividersToDisable.emplace_back(divider.Object());
  }
  // The tabs end here also while no banner fills the room that is kept for it.
  auto& plinth = AddWidget<Picture>(bar, "Plinth", Place::Bottom(BelowTheScreen, -BelowTheScreen));
  plinth.color = Night;
  Toggle& community = *footer.tabs[FooterController::CommunityPage].toggle;
  AddCommunityButton(community, IconOf(community));
  return footer;
}

}  // namespace Screens::Look
