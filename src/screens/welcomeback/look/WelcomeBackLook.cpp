/*
 * Builds the welcome-back popup and the view of a gift part, and registers the popup's template
 * along with a gallery entry that shows it. The builders fill the references that
 * WelcomeBackBonusPanel and WelcomeBackBonusRewardView work with. Those of the panel must be set
 * before its OnCreate runs, because it adds listeners to both buttons and makes a view from
 * `rewardTemplate` for each part.
 */
#include "screens/welcomeback/look/WelcomeBackLook.h"

#include "engine/objects/Templates.h"
#include "kit/Gallery.h"
#include "kit/Kit.h"
#include "metagame/config/GameConfiguration.h"
#include "screens/economy/look/ItemViews.h"
#include "screens/welcomeback/WelcomeBackBonusPanel.h"
#include "screens/welcomeback/WelcomeBackBonusRewardView.h"

namespace Screens::Look {
namespace {

using Engine::Place;
using Engine::SceneObject;

void BuildGiftPart(SceneObject& root) {
  root.GetOrAdd<Engine::Rectangle>().Put(Place::Center({230, 230}));
  auto& view = root.Add<WelcomeBackBonusRewardView>();
  // The root itself is the container, so a standard view lands beside Custom, which Setup hides in
  // that case.
  view.container = root;
  auto& custom = Engine::AddWidget<Engine::Group>(root, "Custom", Place::Fill());
  view.customViewParent = custom.Object();
  view.iconImage = Kit::AddIcon(custom, "gift", Place::Fill(0, 30, 0, 0));
  // The text covers -5 to 78 from the bottom while the icon starts at 30, so the amount overlaps
  // the icon's lower part.
  view.amountText = Kit::AddLabel(
      custom, {.size = 69, .oneLine = true, .shadow = 4, .outline = 6, .place = Place::Bottom(83, -5)});
}

void BuildWelcomeBackPanel(SceneObject& root) {
  auto& panel = root.Add<WelcomeBackBonusPanel>();
  const Kit::Popup popup = Kit::MakePopup(panel, {.order = Kit::CanvasOrder::Chests + 80,
                                                  .titleKey = "lwk_welcome_back_title",
                                                  .ribbon = Kit::Gift,
                                                  .picture = "kit/gift_pile",
                                                  .size = {900, 860}});
  popup.close->onClick.Clear();  // the panel's own listener gives the gift first
  panel.closeButton = popup.close;
  panel.claimButton = Kit::AddButtons(popup, {{.key = "lwk_welcome_back_claim"}})[0];
  panel.rewardTemplate = Engine::ObjectTemplate("Gift", BuildGiftPart);

  Kit::Solid& body = Kit::AddBody(popup);
  Kit::AddLabel(body, {.key = "lwk_welcome_back_description",
                       .size = Kit::MiddleSize,
                       .place = Place::Fill(30, 310, 30, 20)});
  // The row takes 40 to 290 from the bottom, enough for parts 230 high, and the description starts
  // at 310, which leaves 20 units between them.
  panel.rewardsParent = Kit::AddLine(body, Place::Bottom(250, 40), 20).Object();
}

void ShowWelcomeBack(Engine::Canvas&) {
  // This has to come first: creating the panel sets up the gift parts, and those read the current
  // inventory.
  Look::LendInventory();
  const auto& gift = Metagame::GameConfiguration::Get().WelcomeBackBonusConfig;
  Engine::Instantiate<WelcomeBackBonusPanel>(gift->panelPrefab).Show();
}

}  // namespace

void RegisterWelcomeBack() {
  Engine::Templates::Register("WelcomeBackBonusPanel", BuildWelcomeBackPanel);
  Kit::Gallery::Add("WelcomeBack", ShowWelcomeBack);
}

}  // namespace Screens::Look
