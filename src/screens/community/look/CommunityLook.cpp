/*
 * Builds the community's smaller pieces: the button over the footer's tab, the panel that
 * announces the unlocking, the card of one request and the ask button. A builder adds the
 * controlling component to its object, creates the labels, bars and buttons around it and stores
 * them in the component's fields, which is how the component reaches them later. MakeHint gives a
 * tooltip its text and its pop-up animation, for the card here and for the bubbles on the
 * community page.
 */
#include "screens/community/look/CommunityLook.h"

#include "kit/Kit.h"
#include "screens/community/AskNowButtonController.h"
#include "screens/community/CommunityButton.h"
#include "screens/community/CommunityDataManager.h"
#include "screens/community/CommunityRequestView.h"
#include "screens/community/CommunityUnlockedPanel.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

void AddCommunityButton(Toggle& tab, Picture& icon) {
  auto& community = AddWidget<Button>(tab, "CommunityButton", Place::Fill()).Add<CommunityButton>();
  const Tooltip hint = AddTooltip(community, {.width = 520, .position = {0, 130}});
  hint.bubble->Box().SetAnchoredPosition({-145, 68});  // clear of the screen's edge
  community.toggle = tab;
  community.communityImage = icon;
  community.communityToolkit = hint.box->Object();
  community.unlockLevelText = AddLocalization(*hint.label);
}

void BuildCommunityUnlockedPanel(SceneObject& root) {
  root.Add<Screens::CommunityDataManager>();
  auto& panel = root.Add<CommunityUnlockedPanel>();
  const Popup popup = MakePopup(panel, {.titleKey = "lwk_community_unlocked_title",
                                        .ribbon = Cool,
                                        .picture = "community/friends",
                                        .closing = Closing::ByOwner,
                                        .size = {880, 680}});
  panel.closeWithBackKey = true;
  panel.closeButton = popup.close;
  AddLabel(AddBody(popup), {.key = "lwk_community_unlocked_description",
                            .size = MiddleSize,
                            .place = Place::Fill(44, 30, 44, 30)});
  // One button is asked for, so the first in the returned list is the one to keep.
  panel.openCommunityButton =
      AddButtons(popup, {{.key = "lwk_community_unlocked_open", .name = "OpenCommunity"}})[0];
}

void BuildCommunityRequestView(SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Center({940, 190}));
  auto& view = root.Add<CommunityRequestView>();
  auto& card = AddCard(root, Place::Fill());
  view.avatar = AddIcon(card, "community/face_1", Place::At({0, 0.5f}, {132, 132}, {28, 0}));
  // The pictures are numbered from 1 and the list from 0: avatars[0] is face_1 and avatars[7] is
  // face_8. Adding a picture means raising the 8.
  for (int face = 1; face <= 8; ++face)
    view.avatars.push_back(Image::Load("community/face_" + std::to_string(face)));
  view.username = AddLabel(card, {.size = MiddleSize,
                                  .align = TextAlign::Left,
                                  .oneLine = true,
                                  .place = Place::At({0, 1}, {420, 64}, {184, -26})});
  // A name may contain characters that look like markup; with markup off they show as they are.
  view.username->markup = false;
  const Bar bar =
      AddBar(card, {.text = "0/5", .color = Alert, .place = Place::At({0, 0}, {420, 52}, {184, 34})});
  view.fillerImage = bar.fill;
  view.percentageText = bar.label;
  AddIcon(bar, "heart", Place::At({1, 0.5f}, {72, 72}, {14, 0}));

  // Shared by both buttons below, which lie on the same spot. The sleeping one starts hidden, so
  // whoever shows it has to hide the other.
  const Place button = Place::At({1, 0.5f}, {270, 112}, {-32, 8});
  view.helpButton =
      AddButton(card, {.key = "lwk_community_help", .icon = "coin", .place = button, .name = "Help"});
  view.helpDisabledButton =
      AddButton(card, {.color = Sleeping, .icon = "tick", .place = button, .name = "Helped"});
  view.helpDisabledButton->Object().SetActive(false);
  // Coins start from the help button, so this has to come after the button is made.
  view.coinSpawn = view.helpButton->Object();

  const Tooltip hint = AddTooltip(root, {.width = 440, .height = 92, .position = {110, 8}});
  // The bubble is moved aside from its usual spot, and the pointer is hidden.
  hint.pointer->Object().SetActive(false);
  hint.bubble->Box().SetAnchoredPosition({-180, 0});
  view.animator = MakeHint(hint, "lwk_community_already_helped");
}

// Shown grows the box from nothing to full size by 0.25, slightly overshooting on the way, holds
// it until 2 and shrinks it away by 2.15. It then passes to Hidden, which keeps the scale at 0, so
// nobody has to close the hint. Hidden stands first in the list of states, and the trigger "Show"
// leads to Shown.
Animator& MakeHint(const Tooltip& hint, const char* key) {
  Localize(*hint.label, key);
  auto& animator = hint.box->Add<Animator>();
  animator.states = {
      {"Hidden", Clip().Scale("", {{0, 0}})},
      {"Shown", Clip().Scale("", {{0, 0}, {0.25f, 1, Ease::OutBack}, {2, 1}, {2.15f, 0}}), 1, "Hidden"}};
  animator.rules = {{.trigger = "Show", .to = "Shown"}};
  return animator;
}

void BuildAskNowButton(SceneObject& root) {
  // The button fills this rectangle, so its size is set here and not at the button.
  root.Add<Rectangle>().Put(Place::Center({540, 140}));
  root.Add<AskNowButtonController>().askButton = AddButton(
      root, {.key = "lwk_community_ask_now", .icon = "people", .place = Place::Fill(), .name = "AskNow"});
}

}  // namespace Screens::Look
