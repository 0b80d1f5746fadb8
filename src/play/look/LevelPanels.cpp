#include "play/look/LevelPanels.h"

#include "debug/look/Floating.h"
#include "engine/objects/Templates.h"
#include "kit/BackKey.h"
#include "kit/Kit.h"
#include "play/DebugFloatingRUV.h"
#include "play/panels/CompactStorePopupPanel.h"
#include "play/panels/InterstitialMidGamePanel.h"
#include "play/panels/LookingForRewardedPanel.h"
#include "store/shop/StorePopup.h"
#include "store/shop/look/StoreLook.h"

namespace Play::Look {

using namespace Engine;
using namespace Kit;

namespace {

// One of a popup's pages, with a text at its top.
SceneObject& AddPanelPage(Parent popup, const char* name, const char* textKey) {
  SceneObject& page = AddWidget<Rectangle>(popup, name, Place::Fill()).Object();
  AddLabel(page, {.key = textKey, .size = 50, .place = Place::At({0.5f, 1}, {760, 150}, {0, -124})});
  return page;
}

void BuildBreakPanel(SceneObject& root) {
  auto& panel = root.Add<InterstitialMidGamePanel>();
  const Popup popup = MakePopup(
      panel, {.titleKey = "ruv_break_title", .ribbon = Cool, .closing = Closing::None, .size = {880, 840}});

  SceneObject& timer = AddPanelPage(popup, "Countdown", "ruv_break_countdown");
  panel.timerParent = timer;
  const Bar ring =
      AddRing(timer, {.progress = 1, .text = "3", .place = Place::Center({240, 240}, {-170, -30})});
  panel.countdownText = ring.label;
  panel.countdownText->maxSize = panel.countdownText->size = TitleSize;
  panel.countdownText->Box().Put(Place::Center({160, 130}));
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
  panel.watchAdButton = answers[0];
  panel.vipButton = answers[1];

  SceneObject& thanks = AddPanelPage(popup, "Reward", "ruv_break_thanks");
  panel.rewardParent = thanks;
  AddShine(thanks, Place::Center({420, 420}, {0, -30}));
  const Reward given = AddAmount(thanks, {"coins", " "}, Place::Center({260, 260}, {0, -30}));
  panel.rewardIcon = given.icon;
  panel.rewardAmount = given.label;
  panel.claimButton = AddButtons(thanks, {{.key = "lwk_rewards_tap_to_claim", .name = "ClaimBreak"}})[0];
  TakeBackKey(thanks, panel.claimButton);
  panel.claimParticles = {AddBurst(thanks, Burst::Confetti)};
}

void BuildVideoSearchPanel(SceneObject& root) {
  auto& panel = root.Add<LookingForRewardedPanel>();
  const Popup popup = MakePopup(
      panel,
      {.titleKey = "ruv_video_title", .ribbon = Gift, .closing = Closing::ByOwner, .size = {880, 760}});
  panel.closeWithBackKey = true;
  panel.closeButton = popup.close;

  SceneObject& looking = AddPanelPage(popup, "Looking", "ruv_video_searching");
  panel.lookingForVideoParent = looking;
  panel.spinner = AddIcon(looking, "play/spinner", Place::Center({300, 300}, {0, -100}));
  AddIcon(looking, "video", Place::Center({130, 130}, {0, -100}));

  SceneObject& offline = AddPanelPage(popup, "NoInternet", "ruv_video_no_internet");
  panel.noInternetParent = offline;
  AddIcon(offline, "no_wifi", Place::Center({220, 220}, {0, -30}));
  panel.okButton = AddButtons(offline, {{.key = "ok", .color = Other, .name = "Ok"}})[0];
}

void BuildCompactStore(SceneObject& root) {
  auto& panel = root.Add<CompactStorePopupPanel>();
  const Popup popup = MakePopup(panel, {.order = CanvasOrder::Store,
                                        .titleKey = "ruv_store_title",
                                        .ribbon = Gold,
                                        .closing = Closing::ByOwner,
                                        .size = {1000, 1380}});
  panel.closeWithBackKey = true;
  panel.closeButton = popup.close;
  panel.storeRect = AddWidget<Rectangle>(*popup.container, "Store", Place::Fill());
  popup.box->Object().SetParent(&panel.storeRect->Object(), false);
  popup.box->Box().Put({{0, 0.5f}, {1, 0.5f}, {0.5f, 0.5f}, {}, {-80, 1380}});

  panel.storePopup =
      Store::Look::AddCompactStore(AddWell(popup, Place::Fill(20, 28, 20, 104)), Place::Fill(0, 6, 0, 6));
}

void BuildFloatingLevelPanel(SceneObject& root) {
  namespace Plain = DebugMenu::Look;
  auto& panel = root.Add<DebugFloatingRUV>();
  SceneObject& body = Plain::MakeFloating(panel, {.mark = "RUV", .slot = 4});
  panel.txtDebug = Plain::AddText(body);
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

void RegisterLevelPanels() {
  Templates::Register("InterstitialMidGamePanel", BuildBreakPanel);
  Templates::Register("LookingForRewardedPanel", BuildVideoSearchPanel);
  Templates::Register("CompactStorePopupPanel", BuildCompactStore);
  Templates::Register("DebugFloatingRUV", BuildFloatingLevelPanel);
}

}  // namespace Play::Look
