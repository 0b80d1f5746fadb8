/*
 * Builds the weekly challenge's banner for the home screen and the token that flies to it, and
 * wires their parts into the components' fields. BuildWeeklyBanner makes the button and its plank,
 * then lays the locked, running and completed views over each other, each under its own parent
 * object so that they can be switched separately. AddWeeklyBar and AddWeeklyMedal also serve the
 * main screen.
 */
#include "liveops/look/EventButtons.h"
#include "liveops/weekly/WeeklyChallengeHomeButton.h"
#include "liveops/weekly/look/WeeklyLook.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

// Offsets from the banner's centre. The plank spans -400 to 400, so the medal, 140 wide at 372,
// reaches 442 and the token, 146 wide at -356, reaches -429: both overhang the plank yet stay
// within the root's width of 900.
constexpr Vector2 BannerMedalAt{372, 8}, BannerTokenAt{-356, 14};
const Place BannerWords = Place::Center({560, 70}, {6, 14});
const Place BannerTimer = Place::Center({220, 52}, {0, -60});

void BuildFlyingWeeklyToken(SceneObject& root) {
  auto& item = root.Add<CollectedItemAnimationHomeScreen>();
  item.rectTransform = root.GetOrAdd<Rectangle>();
  item.rectTransform->Put(Place::Center({190, 190}));
  const Canvas& above = AddCanvas(root.AddChild("Above"), CanvasOrder::Flights);
  AddShine(above, Place::Center({380, 380}));
  item.image = AddIcon(above, PlainWeeklyToken, Place::Fill());
  item.textTMP = AddLabel(above, {.size = 84,
                                  .oneLine = true,
                                  .shadow = 4,
                                  .outline = 8,
                                  .place = Place::Center({240, 100}, {70, -70})});
}

const ObjectTemplate FlyingWeeklyToken("WeeklyToken", BuildFlyingWeeklyToken);

SceneObject& AddBannerView(Parent banner, const char* name) {
  return AddWidget<Rectangle>(banner, name, Place::Fill()).Object();
}

void AddLockedView(WeeklyChallengeHomeButton& banner, Parent parent) {
  SceneObject& view = AddBannerView(parent, "Locked");
  banner.lockedChallengeParent = view;
  banner.unlocksAtLevelTMP = AddLocalization(
      AddLabel(view, {.size = 50, .oneLine = true, .shadow = 3, .place = Place::Center({560, 70}, {6, 8})}));
  AddIcon(AddWeeklyMedal(view, BannerMedalAt), "lock", Place::Center({88, 88}, {0, 8}));
}

void AddProgressView(WeeklyChallengeHomeButton& banner, Parent parent) {
  SceneObject& view = AddBannerView(parent, "InProgress");
  banner.inProgressChallengeParent = view;
  const Bar bar = AddWeeklyBar(view, Place::Center({690, 60}, {0, 10}));
  banner.fillBar = bar.fill;
  banner.collectablesAmountText = bar.label;
  banner.timeRemainingText = AddTimer(view, BannerTimer).label;
  // Sits at the timer's height and, from -10 to 42, inside its width of -110 to 110, so moving one
  // means looking at the other.
  banner.noWifi = AddIcon(view, "no_wifi", Place::Center({52, 52}, {16, -60})).Object();
  banner.rewardViewParent = AddWeeklyMedal(view, BannerMedalAt);
}

void AddCompletedView(WeeklyChallengeHomeButton& banner, Parent parent) {
  SceneObject& view = AddBannerView(parent, "Completed");
  banner.completedChallengeParent = view;
  AddLabel(view, {.key = "lwk_weekly_challenge_completed",
                  .size = 50,
                  .oneLine = true,
                  .shadow = 3,
                  .place = BannerWords});
  banner.timeUntilNextChallenge = AddTimer(view, BannerTimer).label;
  banner.rewardChallengeParent = AddWeeklyMedal(view, BannerMedalAt);
  AddIcon(view, "tick_badge", Place::Center({60, 60}, BannerMedalAt + Vector2{56, 46}));
}

void AddDoubleTokensBadge(WeeklyChallengeHomeButton& banner, Parent parent) {
  Solid& pill = AddBox(parent, "Double", {.color = Warm, .radius = 26, .side = 0, .rim = 4},
                       Place::Center({180, 52}, {BannerTokenAt.x + 10, -60}));
  banner.doubleTokensCanvasGroups = pill.Add<Group>();
  // Invisible until the alpha is raised, though the pill itself is there from the start.
  banner.doubleTokensCanvasGroups->alpha = 0;
  AddLabel(pill, {.text = "x2", .size = 40, .oneLine = true, .shadow = 2, .place = Place::Left(56, 14)});
  banner.doubleTokensTimeRemaining =
      AddLabel(pill, {.size = 32, .oneLine = true, .place = Place::Fill(72, 0, 14, 0)});
}

}  // namespace

Bar AddWeeklyBar(Parent parent, const Place& place) {
  Bar bar = AddBar(parent, {.place = place});
  bar.label = AddLabel(bar, {.size = 46, .oneLine = true, .outline = 6, .name = "Count"});
  return bar;
}

// Returns the inner slot, not the medal: 106 in 140 leaves 17 on each side, and the shift of 5
// makes that 12 above and 22 below. Callers put the reward, or the lock, into that slot.
Rectangle& AddWeeklyMedal(Parent parent, Vector2 position) {
  const BoxArt medal{
      .color = Color::Hex(0x6a3cc0), .radius = 70, .side = 6, .rim = 7, .rimColor = Color::Hex(0xffd54a)};
  return AddWidget<Rectangle>(AddBox(parent, "Medal", medal, Place::Center({140, 140}, position)), "Reward",
                              Place::Center({106, 106}, {0, 5}));
}

void BuildWeeklyBanner(SceneObject& root) {
  auto& banner = root.Add<WeeklyChallengeHomeButton>();
  // Hangs from the top middle of the parent: the centre is 95 below its edge and the height 180,
  // so the banner starts 5 below it.
  root.GetOrAdd<Rectangle>().Put({{0.5f, 1}, {0.5f, 1}, {0.5f, 0.5f}, {0, -95}, {900, 180}});
  banner.whole = root.Add<Group>();
  auto& open = AddWidget<Button>(root, "Open", Place::Fill());
  banner.openButton = open;
  banner.resultsAppearAnimationDuration = 0.15f;
  AddBox(open, "Plank", {.color = WeeklyGreen, .radius = 58, .side = 12, .rim = 7},
         Place::Center({800, 120}, {0, 8}));
  AddLockedView(banner, open);
  AddProgressView(banner, open);
  AddCompletedView(banner, open);
  AddIcon(open, "weekly/sprig", Place::Center({150, 150}, BannerTokenAt + Vector2{-44, -4}));
  // One picture under two names, so a change through either field shows in both; its box is also
  // the end target of the flying tokens.
  banner.buttonIcon = banner.collectableImage =
      AddIcon(open, PlainWeeklyToken, Place::Center({146, 146}, BannerTokenAt));
  banner.endTarget = banner.collectableImage->Box();
  AddDoubleTokensBadge(banner, open);
  banner.collectedItemAnimationHomeScreen = FlyingWeeklyToken;
}

}  // namespace LiveOps::Look
