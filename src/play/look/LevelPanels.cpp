/*
 * Provides the builders of two panels and registers them as templates under their names. One is
 * the break in mid-game, a popup with three pages for the countdown, the choice between an ad and
 * VIP, and the reward. The other is a floating debug panel with sliders for a vibration and a
 * button to log the grid. Each builder adds the controller to the given root, then fills its
 * fields with the widgets it makes.
 */
#include "play/look/LevelPanels.h"

#include "debug/look/Floating.h"
#include "engine/objects/Templates.h"
#include "kit/BackKey.h"
#include "kit/Kit.h"
#include "play/DebugFloatingRUV.h"
#include "play/panels/InterstitialMidGamePanel.h"

namespace Play::Look {

using namespace Engine;
using namespace Kit;

namespace {

void BuildBreakPanel(SceneObject& root) {
  auto& panel = root.Add<InterstitialMidGamePanel>();
  // The popup has no closing control of its own, so the way on is through the buttons of its
  // pages.
  const Popup popup = MakePopup(
      panel, {.titleKey = "ruv_break_title", .ribbon = Cool, .closing = Closing::None, .size = {880, 840}});

  SceneObject& timer = AddPanelPage(popup, "Countdown", "ruv_break_countdown");
  panel.timerParent = timer;
  const Bar ring =
      AddRing(timer, {.progress = 1, .text = "3", .place = Place::Center({240, 240}, {-170, -30})});
  panel.countdownText = ring.label;
  // The upper limit is raised along with the size, so that it does not hold the digit below
  // TitleSize.
  panel.countdownText->maxSize = panel.countdownText->size = TitleSize;
  panel.countdownText->Box().Put(Place::Center({160, 130}));
  // The blank only reserves the label; the amount is written later through timerRewardAmount.
  const Reward promised = AddAmount(timer, {"coins", " "}, Place::Center({240, 240}, {170, -30}));
  panel.timerRewardIcon = promised.icon;
  panel.timerRewardAmount = promised.label;
  panel.skipButton =
      AddButtons(timer, {{.key = "ruv_break_skip", .color = Other, .name = "SkipCountdown"}})[0];

  SceneObject& choice = AddPanelPage(popup, "Choice", "ruv_break_choice");
  panel.vipOrAdParent = choice;
  AddIcon(choice, "vip", Place::Center({260, 260}, {0, -30}));
  const auto answers = AddButtons(choice, {{.key = "ruv_break_watch_ad", .color = Other, .name = "WatchAd"},
                                           {.key = "ruv_break_vip", .color = Gold, .name = "BecomeVip"}});
  // The answers come back in the order they were listed, so reordering the list above means
  // changing these indices too.
  panel.watchAdButton = answers[0];
  panel.vipButton = answers[1];

  SceneObject& thanks = AddPanelPage(popup, "Reward", "ruv_break_thanks");
  panel.rewardParent = thanks;
  AddShine(thanks, Place::Center({420, 420}, {0, -30}));
  const Reward given = AddAmount(thanks, {"coins", " "}, Place::Center({260, 260}, {0, -30}));
  panel.rewardIcon = given.icon;
  panel.rewardAmount = given.label;
  panel.claimButton = AddButtons(thanks, {{.key = "lwk_rewards_tap_to_claim", .name = "ClaimBreak"}})[0];
  // On this page the back key claims the reward, as a tap on the button would.
  TakeBackKey(thanks, panel.claimButton);
  panel.claimParticles = {AddBurst(thanks, Burst::Confetti)};
}

void BuildFloatingLevelPanel(SceneObject& root) {
  namespace Plain = DebugMenu::Look;
  auto& panel = root.Add<DebugFloatingRUV>();
  SceneObject& body = Plain::MakeFloating(panel, {.mark = "RUV", .slot = 4});
  panel.txtDebug = Plain::AddText(body);
  // Takes the panel's fields by reference and fills them, giving each slider a text of its own
  // just before it in the column.
  const auto addSlider = [&body](Ref<Label>& text, Ref<Slider>& slider) {
    text = Plain::AddText(body);
    slider = AddSlider(body, {});
    slider->Add<LayoutItem>().preferred = {500, Plain::RowHeight};
  };
  addSlider(panel.txtDuration, panel.durationScrollbar);
  addSlider(panel.txtIntensity, panel.intensityScrollbar);
  addSlider(panel.txtSharpness, panel.sharpnessScrollbar);
  panel.btnVibrate = Plain::AddButton(body, "Vibrate");
  panel.btnLogGridManager = Plain::AddButton(body, "Log the grid");
}

}  // namespace

// Nothing is built here, only the builders are stored, so this has to run before either panel is
// asked for by name.
void RegisterLevelPanels() {
  Templates::Register("InterstitialMidGamePanel", BuildBreakPanel);
  Templates::Register("DebugFloatingRUV", BuildFloatingLevelPanel);
}

}  // namespace Play::Look
