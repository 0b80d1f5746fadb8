/*
 * Builds an event's popups, whole screens, how-to-play panel and small extras, and stores their
 * widgets in the panel objects that run them. MakeEventPopup and MakeInfoPanel both start from the
 * kit's MakePopup and add a body, while MakeEventScreen sets up a canvas with container, stage and
 * header itself. Callers get the parts back and add their own content to them. Parts that the
 * options switch off stay unset, so check a reference such as the title or the info button before
 * using it.
 */
#include "liveops/look/EventPanels.h"

#include <cmath>

#include "liveops/look/Scenery.h"
#include "presentation/common/ConfigurationManager.h"
#include "screens/chest/RewardAnimationProperties.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;
using LoomwickCommon::Panels::BasePanel;

namespace {

constexpr float InfoStepHeight = 230;

// The rows already in listOfItems decide where the next one goes: step 0 starts 20 below the top,
// step 1 at 250, step 2 at 480. Even steps have the picture on the left and the text from 270 on;
// odd steps are mirrored. Since the list is never emptied here, filling the same panel twice would
// continue below the first rows.
Picture& AddInfoStep(ChallengeInfoPanel& panel, Parent body, const InfoStep& step) {
  const std::size_t index = panel.listOfItems.size();
  auto& row = AddWidget<Group>(body, "Step",
                               Place::Top(InfoStepHeight, 20 + InfoStepHeight * static_cast<float>(index)));
  panel.listOfItems.emplace_back(row);
  const bool left = index % 2 == 0;
  AddLabel(row, {.key = step.textKey,
                 .parameters = step.parameters,
                 .size = MiddleSize,
                 .align = left ? TextAlign::Left : TextAlign::Right,
                 .place = Place::Fill(left ? 270 : 40, 20, left ? 40 : 270, 20)})
      .evenLines = true;
  return AddIcon(row, step.picture,
                 Place::At({left ? 0.f : 1.f, 0.5f}, {190, 190}, {left ? 44.f : -44.f, 0}));
}

// Ribbon and timer are stacked from the top of the header: the ribbon takes 50 to 190, the timer
// 220 to 280. A taller ribbon would need the timer moved down as well.
void AddScreenHeader(ChallengePanel& panel, EventScreen& screen, const EventScreenOptions& options) {
  Rectangle& header = *screen.header;
  if (!options.titleKey.empty()) {
    screen.title = AddRibbon(header, {.key = options.titleKey,
                                      .color = options.ribbon,
                                      .tails = true,
                                      .place = Place::At({0.5f, 1}, {600, 140}, {0, -50})});
  }
  if (options.timer)
    panel.timeRemainingText = AddTimer(header, Place::At({0.5f, 1}, {260, 60}, {0, -220})).label;
  if (options.close) panel.closeButton = AddCloseButton(header, Place::At({1, 1}, {108, 108}, {-36, -60}));
  if (options.info) screen.info = AddInfoButton(header, Place::At({0, 1}, {108, 108}, {36, -60}));
}

}  // namespace

EventPopup MakeEventPopup(ChallengePanel& panel, const EventPopupOptions& options) {
  // The type of the panel overrules the options: a ChallengeEndedPanel gets no timer and no
  // closing button even where both are asked for, and its text is larger.
  const bool ended = dynamic_cast<ChallengeEndedPanel*>(&panel), timer = options.timer && !ended;
  EventPopup popup{MakePopup(panel, {.order = EventPopupOrder,
                                     .titleKey = options.titleKey,
                                     .ribbon = options.ribbon,
                                     .picture = options.picture,
                                     .closing = options.close && !ended ? Closing::ByOwner : Closing::None,
                                     .size = options.size,
                                     .unreadSeconds = options.unreadSeconds})};
  panel.closeWithBackKey = true;
  panel.closeButton = popup.close;
  popup.body = AddBody(popup);
  // The timer stands 36 above the bottom of the body and is 60 high, so it ends at 96. The text
  // then starts at 116, which leaves a gap of 20; without a timer it may go down to 24.
  popup.text = AddLabel(*popup.body, {.key = options.textKey,
                                      .size = ended ? 56.f : 50.f,
                                      .place = Place::Fill(36, timer ? 116 : 24, 36, 24),
                                      .name = "Text"});
  if (timer) panel.timeRemainingText = AddTimer(*popup.body, Place::At({0.5f, 0}, {260, 60}, {0, 36})).label;
  panel.continueButton = AddButtons(popup, {{.key = options.buttonKey, .name = "Continue"}})[0];
  popup.buttonLabel = LabelOf(*panel.continueButton);
  return popup;
}

void PutTextOnTop(const EventPopup& popup, float height) {
  popup.text->Box().Put(Place::Top(height, 16));
  // The width follows the parent, so -72 means 36 less on either side, the same margins as in
  // MakeEventPopup. It comes after Put, which sets the whole place and would undo it.
  popup.text->Box().SetSizeDelta({-72, height});
}

EventScreen MakeEventScreen(ChallengePanel& panel, const EventScreenOptions& options) {
  SceneObject& root = panel.Object();
  AddCanvas(root, MainOrder);
  root.GetOrAdd<Group>();
  EventScreen screen;
  // World or backdrop, stage and header are added in this order, and later ones lie above earlier
  // ones. The header is a sibling of the stage, so content that callers put on the stage
  // afterwards still stays below the ribbon and the buttons.
  screen.container = AddWidget<Rectangle>(root, "Container", Place::Fill());
  if (options.world.empty()) {
    AddBackdrop(*screen.container);
  } else {
    screen.world = AddWorld(*screen.container, {.picture = options.world, .focus = options.focus});
  }
  screen.stage = AddWidget<Rectangle>(*screen.container, "Stage", Place::Center({1080, 1920}));
  screen.header = AddWidget<Rectangle>(*screen.container, "Header", Place::Center({1080, 1920}));
  AddScreenHeader(panel, screen, options);

  panel.container = screen.container->Object();
  panel.openAnimation = panel.closeAnimation = BasePanel::AnimationType::Fade;
  panel.startDisabled = panel.disableParentCanvas = panel.unscaledTime = panel.closeWithBackKey = true;
  return screen;
}

Button& AddInfoButton(Parent parent, const Place& place) {
  return AddButton(parent, {.color = Other, .icon = "info", .place = place, .name = "Info"});
}

Solid& AddTapHint(Parent parent, const std::string& key, const Place& place) {
  Solid& hint =
      AddBox(parent, "Hint", {.color = Deep, .radius = 48, .side = 0, .rim = 4, .rimColor = PanelRim}, place);
  hint.blocksTouches = false;
  // The letters grow with the pill: a height of 100 gives a size of 44.
  AddLabel(hint, {.key = key,
                  .size = std::round(place.size.y * 0.44f),
                  .oneLine = true,
                  .place = Place::Fill(28, 0, 28, 0)});
  Breathe(hint);
  return hint;
}

Icon PictureOfChest(Metagame::AnimationOrigin origin) {
  using Screens::AllChestsRewardAnimationProperties;
  const auto chests =
      Presentation::ConfigurationManager::GetConfiguration<AllChestsRewardAnimationProperties>();
  const auto* chest = chests->Find(origin);
  // An origin without an entry gives an empty Icon, not an error.
  return chest ? chest->picture : Icon();
}

std::vector<Ref<Picture>> MakeInfoPanel(ChallengeInfoPanel& panel, const InfoOptions& options) {
  // Each step adds one row of 230 to a fixed 400 for the rest of the popup: three steps give 1090,
  // five give 1550.
  const float height = 400 + InfoStepHeight * static_cast<float>(options.steps.size());
  const Popup popup = MakePopup(panel, {.order = InfoOrder,
                                        .titleKey = options.titleKey,
                                        .ribbon = options.ribbon,
                                        .closing = Closing::None,
                                        .size = {940, height}});
  panel.closeWithBackKey = true;
  // The popup is made with Closing::None, so this button is what closes the panel and is stored as
  // its closeButton.
  panel.closeButton = AddButtons(popup, {{.key = "qz_button_continue", .name = "GotIt"}})[0];
  Solid& body = AddBody(popup);
  std::vector<Ref<Picture>> pictures;
  // The pictures come back in the order of the steps, so index i belongs to options.steps[i].
  for (const InfoStep& step : options.steps)
    pictures.emplace_back(AddInfoStep(panel, body, step));
  return pictures;
}

RewardBox& AddRewardBox(Parent parent, bool aboveTarget) {
  constexpr Color Paper = Color::Hex(0xfff3d6);
  // One sign mirrors the whole box: 1 puts pointer and bubble above the spot, -1 below it.
  const float up = aboveTarget ? 1 : -1;
  auto& rewards = AddWidget<Rectangle>(parent, "RewardBox", Place::Fill()).Add<RewardBox>();
  rewards.box = AddSpot(rewards, "Box");
  // A square turned by 45 degrees, of which the bubble, added later, covers the larger part. With
  // up = 1 the bubble reaches from 24 to 224 above the spot. The square's middle is at 30 and its
  // half diagonal about 31, so the tip that peeks out ends close to the spot itself.
  AddBox(*rewards.box, "Pointer", {.color = Paper, .radius = 6, .side = 0, .rim = 0},
         Place::Center({44, 44}, {0, up * 30}))
      .Object()
      .SetAngle(45);
  Solid& bubble =
      AddBox(*rewards.box, "Bubble", {.color = Well, .radius = 40, .side = 0, .rim = 8, .rimColor = Paper},
             Place::Center({400, 200}, {0, up * 124}));
  rewards.bubble = bubble.Box();
  rewards.rewardsParent = AddLine(bubble, Place::Fill(), 0).Object();
  // Hides the inner box alone; the object that carries the RewardBox stays active.
  rewards.box->Object().SetActive(false);
  return rewards;
}

}  // namespace LiveOps::Look
