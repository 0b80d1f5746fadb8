/*
 * Builds the community page and the parts it shares with the lives bank's page. AddCommunityPage
 * creates the view first and passes it to the helpers, which store what they build in its fields.
 * The player's own card holds three faces on the same spot, for asking, waiting and being offline;
 * the last two start inactive, so a new page shows the first. The bars, header, well and foot also
 * go to a layout controller, which gets the well as the container to adjust.
 */
#include "screens/community/look/CommunityPageLook.h"

#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "presentation/common/RetryButtonAnimationEventListener.h"
#include "screens/community/CommunityBadgeController.h"
#include "screens/community/CommunityViewController.h"
#include "screens/community/CommunityViewLayoutController.h"
#include "screens/community/look/CommunityLook.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

// The well hangs at this distance from the top, so header and list stay joined when it changes.
// The own card is 220 high and stands 30 above the header's lower edge, so it begins 710 - 250 =
// 460 down, just below the 450 that the title may take.
constexpr float CommunityHeaderHeight = 710;
// Used for asking, for the sleeping button and for retrying, so the button stays put when the face
// changes.
const Place OwnRequestButton = Place::At({1, 0.5f}, {330, 124}, {-36, 8});

// One of the faces of the player's own card: a picture, a heading and, when it has a key, a line below.
Rectangle& AddOwnRequestFace(Parent card, const char* name, const Icon& icon, const char* titleKey,
                             const char* textKey) {
  // Fills the card, so the faces cover one another and at most one should be active.
  auto& face = AddWidget<Rectangle>(card, name, Place::Fill());
  AddIcon(face, icon, Place::At({0, 0.5f}, {150, 150}, {32, 0}));
  AddLabel(face, {.key = titleKey,
                  .align = TextAlign::Left,
                  .oneLine = true,
                  .shadow = 3,
                  .place = Place::At({0, 1}, {420, 70}, {204, -28})});
  // The waiting face passes null here and puts its progress bar into the free space.
  if (textKey) {
    AddLabel(face, {.key = textKey,
                    .size = 34,
                    .color = Color::Hex(0xe6dcff),
                    .align = TextAlign::Left,
                    .place = Place::At({0, 0}, {420, 96}, {204, 28})});
  }
  return face;
}

Tooltip AddWhyNotBubble(Parent card, float height = 120) {
  const Tooltip bubble = AddTooltip(card, {.width = 600, .height = height, .position = {309, 84}});
  // Half the height plus 14 keeps the lower edge at the same level for bubbles of different
  // heights: 120 gives 74 and 140 gives 84, and both end 14 above the reference point.
  bubble.bubble->Box().SetAnchoredPosition({-110, height / 2 + 14});
  return bubble;
}

void AddWhyNotBubbles(CommunityViewController& view, Parent card) {
  using Screens::Look::MakeHint;
  // The three bubbles share one spot but have an animator each, so the view picks the reason by
  // choosing which one gets the trigger "Show".
  view.anim = MakeHint(AddWhyNotBubble(card), "lwk_full_lives_description");
  view.anim_lives_bank_full = MakeHint(AddWhyNotBubble(card), "lwk_community_bank_full");
  const Tooltip cooldown = AddWhyNotBubble(card, 140);
  // The text gives up the lower 70 of this taller bubble, where the remaining time gets a line of
  // its own.
  cooldown.label->Box().Put(Place::Fill(28, 70, 28, 12));
  view.timeRemainingMessage =
      AddLabel(*cooldown.bubble, {.size = MiddleSize, .color = Ink, .place = Place::Bottom(60, 14)});
  view.anim_cooldown = MakeHint(cooldown, "lwk_community_ask_again_in");
}

void AddAskFace(CommunityViewController& view, Parent card) {
  Rectangle& face =
      AddOwnRequestFace(card, "NotWaiting", "heart", "lwk_community_ask_title", "lwk_community_ask_text");
  view.notWaitingForLives = face.Object();
  view.canAskButton =
      AddButton(face, {.key = "lwk_community_ask", .place = OwnRequestButton, .name = "AskForLives"});
  view.canNotAskButton = AddButton(face, {.color = Sleeping, .place = OwnRequestButton, .name = "CanNotAsk"});
  // Lies exactly on the ask button, so the two have to be switched together.
  view.canNotAskButton->Object().SetActive(false);

  // The sleeping button carries two contents on its face: the plain word, or a clock with the
  // remaining time. Both are built active, and the view holds both objects to choose between them.
  const Parent top = *view.canNotAskButton->face;
  view.canNotAskNoTime =
      AddLabel(top, {.key = "lwk_community_ask", .oneLine = true, .place = Place::Fill(20, 0, 20)}).Object();
  auto& timed = AddWidget<Rectangle>(top, "Cooldown", Place::Fill());
  view.canNotAskWithTime = timed.Object();
  AddIcon(timed, "clock", Place::At({0, 0.5f}, {56, 56}, {22, 0}));
  view.timeRemaining = AddLabel(timed, {.size = 42, .oneLine = true, .place = Place::Fill(86, 0, 18, 0)});
}

void AddWaitingFace(CommunityViewController& view, Parent card) {
  Rectangle& face = AddOwnRequestFace(card, "Waiting", "items/lives_bank", "lwk_community_waiting", nullptr);
  view.waitingForLives = face.Object();
  face.Object().SetActive(false);
  // Begins at 204, right of the icon that ends at 182, and runs to 204 + 776 = 980. On a card 1020
  // wide that leaves 40 at the right, the same as the timer above it.
  const Bar bar =
      AddBar(face, {.text = "0/5", .color = Alert, .place = Place::At({0, 0}, {776, 68}, {204, 42})});
  view.filler = bar.fill;
  view.percentage = bar.label;
  view.timeRemainingWaiting = AddTimer(face, Place::At({1, 1}, {320, 64}, {-40, -32})).label;
}

void AddOfflineFace(CommunityViewController& view, Parent card) {
  constexpr const char* Shown = "Shown";
  Rectangle& face = AddOwnRequestFace(card, "Offline", "no_wifi", "lwk_community_offline_title",
                                      "lwk_community_offline_text");
  view.noInternetContainer = face.Object();
  face.Object().SetActive(false);
  view.RetryButton = AddButton(
      face, {.key = "lwk_community_retry", .color = Cool, .place = OwnRequestButton, .name = "Retry"});
  view.retryButtonContainer = view.RetryButton->Object();

  auto& listener = face.Add<Presentation::RetryButtonAnimationEventListener>();
  listener.m_RetryButton = view.RetryButton;
  auto& animator = face.Add<Animator>();
  // Runs on unscaled time, so slowing or stopping the game's time doesn't hold back the event that
  // enables the button.
  animator.unscaled = true;
  // The icon is at rest again at 0.9, and the event follows at 1, just before the clip ends at
  // 1.1. Whoever changes the length must keep the event within it, or the retry button won't be
  // enabled.
  const Clip shake =
      Clip(1.1f).Rotate("Icon", {{0, 0}, {0.15f, 12}, {0.4f, -12}, {0.65f, 8}, {0.9f, 0}}).Event(1, "Retry");
  animator.states = {{Shown, shake}};
  animator.rules = {{.trigger = "Show", .to = Shown}};
  // The event's name is ignored, which works while "Retry" is the sole event in this animator's
  // clip; a second one would enable the button as well.
  animator.onEvent.Add(&listener, [&listener](const std::string&) { listener.EnableRetryButton(); });
  view.noInternetAnimator = animator;
}

Rectangle& AddCommunityHeader(CommunityViewController& view) {
  auto& header = AddWidget<Rectangle>(view, "Header", Place::Top(CommunityHeaderHeight));
  AddSidePageTitle(header, "community/gathering", "lwk_footer_community", Warm);
  Solid& card = AddBox(header, "OwnRequest", {.color = Color::Hex(0x6a48c4), .radius = 56, .side = 12},
                       Place::At({0.5f, 0}, {SidePageWidth, 220}, {0, 30}));
  AddAskFace(view, card);
  AddWaitingFace(view, card);
  AddOfflineFace(view, card);
  // Added after the faces, which the bubbles overlap.
  AddWhyNotBubbles(view, card);
  return header;
}

}  // namespace

void AddVillageWorld(Parent page) {
  Picture& world = AddWorld(
      page, {.picture = "community/village", .sides = "community/village_sides", .focus = {0.5f, 0.92f}});
  // The distances and times differ from part to part, so that the clouds and lanterns don't move
  // in step.
  Drift(AddPart(world, "cloud-1"), {50, 0}, 28);
  Drift(AddPart(world, "cloud-2"), {-60, 0}, 36);
  Drift(AddPart(world, "lantern-1"), {6, 20}, 7);
  Drift(AddPart(world, "lantern-2"), {-8, 24}, 9);
}

CommunityViewController& AddCommunityPage(Rectangle& content, Rectangle& topBar, Rectangle& bottomBar) {
  // Built transparent and open to touches, since it covers the same area as the unlocked part. It
  // stays empty here; the view gets both parents and decides between them.
  auto& locked = AddWidget<Group>(content, "Locked", Place::Fill());
  locked.alpha = 0;
  locked.blocksTouches = false;
  auto& unlocked = AddWidget<Rectangle>(content, "Unlocked", Place::Fill());
  auto& view = AddWidget<Rectangle>(unlocked, "Community", Place::Fill()).Add<CommunityViewController>();
  view.lockedParent = locked.Object();
  view.unlockedParent = unlocked.Object();
  view.requestSystem = view.Add<LiveRequestsSystem::LiveRequestController>();
  // Needs the template that RegisterCommunity registers.
  view.requestPrefab = Templates::Get("CommunityRequestView");

  // The 700 is a starting height, as the layout controller receives this box as its container to
  // adjust.
  Solid& well =
      AddSidePageWell(view, Place::At({0.5f, 1}, {SidePageWidth, 700}, {0, -CommunityHeaderHeight}));
  // The cards go into the list's moving content, not into the well, or they wouldn't scroll.
  view.requestsParent = AddScrollList(well, Place::Fill(16, 10, 16, 10)).content->Object();
  view.noRequestsNote = AddEmptyNote(well, "community/asleep", "lwk_community_no_requests");

  auto& layout = view.Add<CommunityViewLayoutController>();
  view.communityViewLayoutController = layout;
  // The content is already cut short by the two bars, so the whole area is that of its parent.
  layout.safeArea = content.Parent();
  layout.topBar = topBar;
  layout.bottomBar = bottomBar;
  layout.header = AddCommunityHeader(view);
  layout.containerToAdjust = well.Box();
  layout.bottomPart = AddWidget<Rectangle>(view, "Foot", Place::At({0.5f, 1}, {SidePageWidth, 120}));
  AddLabel(*layout.bottomPart, {.key = "lwk_community_coin_hint",
                                .size = SmallSize,
                                .oneLine = true,
                                .shadow = 3,
                                .place = Place::Top(60, 10)});
  return view;
}

CommunityBadgeController& AddTabBadge(Parent tab) {
  Solid& disc = AddBadge(tab, {.text = "0", .color = Go, .place = Place::At({0.5f, 0}, {60, 60}, {64, 122})});
  disc.Object().SetActive(false);
  auto& badge = disc.Add<CommunityBadgeController>();
  badge.badgeHolder = disc.Object();
  // The disc has just been switched off, so the search has to include inactive objects, which is
  // what true asks for.
  badge.amount = disc.Object().GetInChildren<Label>(true);
  return badge;
}

// The picture is 360 high and the ribbon starts 314 down, so it covers the picture's lowest 46. It
// ends at 314 + 116 = 430, within the height promised to callers.
void AddSidePageTitle(Parent parent, const Icon& picture, const char* key, Color color) {
  AddIcon(parent, picture, Place::At({0.5f, 1}, {760, 360}));
  AddRibbon(
      parent,
      {.key = key, .color = color, .tails = true, .place = Place::At({0.5f, 1}, {620, 116}, {0, -314})});
}

Solid& AddSidePageWell(Parent parent, const Place& place) {
  return AddBox(parent, "Well", {.color = Night.WithAlpha(0.4f), .radius = 56, .side = 0, .rim = 0}, place);
}

SceneObject& AddEmptyNote(Parent well, const Icon& picture, const char* key) {
  // Of the 420, the picture takes the upper 260 and the text the lower 140, which leaves 20
  // between them. The note is built visible, and its object is returned so that the caller can
  // hide it once there is something to list.
  auto& note = AddWidget<Rectangle>(well, "Empty", Place::Center({820, 420}));
  AddIcon(note, picture, Place::Top(260));
  AddLabel(note, {.key = key, .size = MiddleSize, .shadow = 3, .place = Place::Bottom(140)});
  return note.Object();
}

}  // namespace Screens::Look
