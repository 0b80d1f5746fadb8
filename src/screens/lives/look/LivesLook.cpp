/*
 * Builds two popups in code: one that offers lives and one for a failed level. MakeLivesPopup
 * gives both the same size, closing behaviour and BottomMrec. Each builder adds its panel
 * component to the root first and then stores the created widgets in the component's references.
 * The lives popup gets three contents laid over one another, from which LivesPanel chooses.
 */
#include "screens/lives/look/LivesLook.h"

#include "kit/Kit.h"
#include "screens/booster/look/BoosterLook.h"
#include "screens/lives/BottomMrec.h"
#include "screens/lives/LevelFailedLivesPanel.h"
#include "screens/lives/LivesPanel.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr float LivesPanelHeight = 980;
const Place LivesHeart = Place::At({0.5f, 1}, {300, 300}, {0, -16});

Popup MakeLivesPopup(LoomwickCommon::Panels::BasePanel& panel, PopupOptions options) {
  // The closing mode and the size are set over whatever the caller passed, so both popups stay
  // alike; order and title remain the caller's choice.
  options.closing = Closing::ByOwner;
  options.size = {880, LivesPanelHeight};
  const Popup popup = MakePopup(panel, options);
  panel.closeWithBackKey = true;
  // LivesPanel asks for this component whenever it opens or closes, so it has to be on the panel's
  // object.
  panel.Add<BottomMrec>().panel = popup.box->Box();
  return popup;
}

// The shine is added at 1.3 times the place's size and the icon is inset by 20 on each side: a
// place of 300 gives a shine of 390 and an icon of 260. The icon is returned; its parent is the
// spot that holds both.
Picture& AddShiningHeart(Parent well, const Icon& heart, const Place& place) {
  auto& spot = AddWidget<Rectangle>(well, "Heart", place);
  AddShine(spot, Place::Center(place.size * 1.3f), Color::Hex(0xff9db0));
  return AddIcon(spot, heart, Place::Fill(20, 20, 20, 20));
}

// The outline and the inset grow with the text: at size 120 they are about 10.9 and 17.1, so the
// number keeps its proportions in a larger heart.
Label& AddHeartCount(Picture& heart, const std::string& text, float size) {
  Label& count = AddLabel(heart, {.text = text,
                                  .size = size,
                                  .oneLine = true,
                                  .outline = size / 11,
                                  .place = Place::Fill(0, size / 7, 0, 0),
                                  .name = "Lives"});
  count.outlineColor = Color::Hex(0x9c1634);
  return count;
}

SceneObject& AddRefill(Parent popup, LivesPanel& panel) {
  auto& content = AddWidget<Rectangle>(popup, "Refill", Place::Fill());
  auto& well = AddWell(content, Place::Fill(40, 410, 40, 124));
  panel.livesAmountText = AddHeartCount(AddShiningHeart(well, "heart", LivesHeart), "0", 120);
  // Right-aligned and ending at 30 + 380 = 410, so that the text stays beside the timer, which
  // starts at 434, however short its translation is.
  AddLabel(well, {.key = "lwk_lives_next_life",
                  .size = MiddleSize,
                  .color = Quiet,
                  .align = TextAlign::Right,
                  .oneLine = true,
                  .place = Place::At({0, 0}, {380, 76}, {30, 32})});
  panel.timeRemainingToGetLiveText = AddTimer(well, Place::At({0, 0}, {310, 76}, {434, 32})).label;

  // Measured from the bottom, the lower button covers 60 to 200 and the upper 234 to 374, both
  // clear of the well, which begins at 410. The two buttons for free lives share the lower place,
  // so only one may be active at a time.
  const Place upper = Place::At({0.5f, 0}, {680, 140}, {0, 234}),
              lower = Place::At({0.5f, 0}, {680, 140}, {0, 60});
  // The text stands in until EnablePanel sets the price through refillPrice, which works on this
  // button's own label.
  panel.refillLivesButton = AddButton(content, {.text = "Refill", .place = upper, .name = "RefillLives"});
  panel.refillPrice = AddLocalization(LabelOf(*panel.refillLivesButton));
  panel.freeLivesButton = AddButton(
      content, {.key = "lwk_lives_free", .color = Gift, .icon = "gift", .place = lower, .name = "FreeLives"});
  panel.useFreeLivesButton = AddButton(
      content,
      {.key = "lwk_lives_use_free", .color = Gift, .icon = "gift", .place = lower, .name = "UseFreeLives"});
  panel.useFreeLivesText = LabelOf(AddBadge(*panel.useFreeLivesButton, {.text = "0"}));
  return content.Object();
}

// For a player who lacks nothing. Gives the continue button.
Ref<Button> AddNothingToBuy(Rectangle& content, bool unlimited) {
  auto& well = AddBody(content);
  Picture& heart = AddShiningHeart(well, unlimited ? "heart_infinite" : "heart",
                                   Place::At({0.5f, 1}, {380, 380}, {0, -40}));
  // Fixed text, unlike the count in the refill content. It has to agree with
  // ConstantsLWK::MAX_LIVES, the count at which LivesPanel shows this content.
  if (!unlimited) AddHeartCount(heart, "5", 150);
  // Starts 440 below the top, under the heart, which ends at 40 + 380 = 420.
  AddLabel(well, {.key = unlimited ? "lwk_unlimited_lives_description" : "lwk_full_lives_description",
                  .place = Place::Fill(60, 30, 60, 440)});
  return AddButtons(content, {{.key = "qz_button_continue", .name = "Continue"}})[0];
}

}  // namespace

void BuildLivesPanel(SceneObject& root) {
  auto& panel = root.Add<LivesPanel>();
  const Popup popup = MakeLivesPopup(panel, {.order = CanvasOrder::Lives,
                                             .titleKey = LivesPanel::GetMoreLivesTitleKey,
                                             .unreadSeconds = SecondsOfDoubleTap});
  panel.headerTitle = AddLocalization(*popup.title);
  panel.closeButton = popup.close;
  panel.refillLivesPopup = AddRefill(popup, panel);
  // The contents are all left active here; SwitchPanel picks one when the panel opens.
  auto& full = AddWidget<Rectangle>(*popup.box, "Full", Place::Fill());
  panel.fullOfLivesPopup = full.Object();
  panel.continueButtonFullLives = AddNothingToBuy(full, false);
  auto& unlimited = AddWidget<Rectangle>(*popup.box, "Unlimited", Place::Fill());
  panel.unlimitedLivesPopup = unlimited.Object();
  panel.continueButtonUnlimitedLives = AddNothingToBuy(unlimited, true);
}

void BuildLevelFailedLivesPanel(SceneObject& root) {
  auto& panel = root.Add<LevelFailedLivesPanel>();
  const Popup popup = MakeLivesPopup(
      panel, {.order = CanvasOrder::LevelFailed, .titleKey = LevelFailedLivesPanel::LevelFailedTitleKey});
  panel.closeButton = popup.close;

  // Shared by the broken and the infinite heart, which therefore cover each other unless the panel
  // switches one off.
  const Place top = Place::At({0.5f, 1}, {250, 250}, {0, -104});
  Picture& lost = AddShiningHeart(popup, "lives/heart_broken", top);
  AddLabel(lost, {.text = "-1", .size = 84, .outline = 8, .place = Place::At({1, 0}, {130, 100}, {50, -6})});
  // Takes the icon's parent, so that switching it off hides the shine and the "-1" together with
  // the heart.
  panel.lifeLostGo = lost.Object().Parent();
  panel.unlimitedLivesGo = AddShiningHeart(popup, "heart_infinite", top).Object().Parent();

  // Begins 374 below the top, 20 under the hearts, which end at 104 + 250 = 354.
  panel.boosterToggles = AddBoosterToggles(popup, Place::Fill(40, 236, 40, 374));
  panel.tryAgainButton =
      AddButtons(popup, {{.key = "lwk_level_failed_try_again", .icon = "restart", .name = "TryAgain"}})[0];
}

}  // namespace Screens::Look
