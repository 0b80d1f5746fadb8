/*
 * Builds the river adventure's controller with its views, and its button for the home screen. Each
 * helper adds one view under the controller, dresses it as a screen or a popup, and hands it the
 * labels and buttons it works with. The board is made once, for the main view, and the ended view
 * refers to the same machine and timer. The checkpoint and winner views register themselves with
 * that machine, so the main view has to come before them. The footer and the loss page are only
 * handed over as templates.
 */
#include "liveops/river/look/RiverLook.h"

#include "kit/BackKey.h"
#include "liveops/look/DevMenuLook.h"
#include "liveops/look/EventButtons.h"
#include "liveops/look/EventPanels.h"
#include "liveops/look/Scenery.h"
#include "liveops/river/RiverAdventureController.h"
#include "liveops/river/look/RiverBoardLook.h"
#include "liveops/river/look/RiverFooterLook.h"
#include "liveops/river/look/RiverPieces.h"
#include "liveops/river/views/RiverAdventureDevMenu.h"
#include "liveops/river/views/RiverAdventureHomeButton.h"
#include "liveops/river/views/RiverAdventureViewActivator.h"
#include "liveops/river/views/RiverAdventureViewCheckpoint.h"
#include "liveops/river/views/RiverAdventureViewEnded.h"
#include "liveops/river/views/RiverAdventureViewMain.h"
#include "liveops/river/views/RiverAdventureViewRetry.h"
#include "liveops/river/views/RiverAdventureViewWinner.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

// The whole prize as text, for the info panel's last step.
std::string Prize() {
  return std::to_string(RiverAdventureViewWinner::PrizeCoins);
}

// The board brings world and header along.
EventScreen MakeRiverScreen(ChallengePanel& view) {
  const EventScreen screen = MakeEventScreen(view, {.timer = false, .close = false});
  // The board has a background of its own that fills the container, so the screen's would only lie
  // beneath it.
  screen.container->Object().Find("Backdrop")->SetActive(false);
  return screen;
}

template <class View>
View& AddRiverView(RiverAdventureController& river, const char* name) {
  auto& view = river.Object().AddChild(name).Add<View>();
  // Set before the popup is made, so the view knows its controller from the start.
  view.controller = river;
  return view;
}

// The frame shared by the retry, checkpoint and winner popups. It offers no way to close, so each
// caller adds its own buttons and decides what the back key does: it closes the retry popup, does
// nothing at a checkpoint, and collects the prize for a winner.
Popup MakeRiverPopup(LoomwickCommon::Panels::BasePanel& view, const char* titleKey, const Icon& picture,
                     float height) {
  return MakePopup(view, {.order = EventPopupOrder,
                          .titleKey = titleKey,
                          .ribbon = Cool,
                          .picture = picture,
                          .closing = Closing::None,
                          .size = {940, height},
                          .unreadSeconds = SecondsOfDoubleTap});
}

void AddRiverActivator(RiverAdventureController& river) {
  auto& view = AddEventPanel<RiverAdventureViewActivator>(river);
  const EventPopup popup = MakeEventPopup(view, {.titleKey = RiverTitleKey,
                                                 .ribbon = Cool,
                                                 .picture = "river/emblem",
                                                 .buttonKey = "lwk_race_start",
                                                 .size = {900, 800},
                                                 .unreadSeconds = SecondsOfDoubleTap});
  Drift(*popup.picture, {0, 8}, 3);
  // Both texts get a localization component that the view holds, so it can change their words
  // later.
  view.startLabel = AddLocalization(*popup.buttonLabel);
  view.levelLabelUnder = AddLocalization(*popup.text);
}

RiverBoard AddRiverMain(RiverAdventureController& river) {
  auto& view = AddEventPanel<RiverAdventureViewMain>(river);
  const EventScreen screen = MakeRiverScreen(view);
  const RiverBoard board = AddRiverBoard(*screen.container, river);
  // Both the controller and the view need the machine. AddRiverCheckpoint and AddRiverWinner go
  // through the controller's reference, which is empty until this line.
  river.machine = view.machine = board.machine;
  view.timeRemainingText = board.timer;

  // A second header area, laid over the board's own. It belongs to the main view's screen, so
  // these buttons are no part of the board that the ended view refers to.
  Rectangle& header = AddRiverHeaderArea(*screen.container);
  view.closeButton = AddCloseButton(header, Place::At({1, 1}, {104, 104}, {-50, -72}));
  view.infoButton = AddInfoButton(header, Place::At({0, 1}, {104, 104}, {50, -72}));
  AddDevMenu<RiverAdventureDevMenu>(river, *screen.container);
  return board;
}

void AddRiverEnded(RiverAdventureController& river, const RiverBoard& board) {
  auto& view = AddEventPanel<RiverAdventureViewEnded>(river);
  const EventScreen screen = MakeRiverScreen(view);
  view.machine = board.machine;
  view.timerText = board.timer;
  // It fills the screen, so a tap anywhere goes on; the hint at the bottom is only a text upon it.
  view.continueButton = AddWidget<Button>(*screen.container, "LeaveRiver", Place::Fill());
  AddTapHint(*view.continueButton, "lwk_rewards_tap_to_continue", Place::At({0.5f, 0}, {620, 120}, {0, 60}));
}

void AddRiverRetry(RiverAdventureController& river) {
  auto& view = AddRiverView<RiverAdventureViewRetry>(river, "Retry");
  river.retryView = view;
  const Popup popup = MakeRiverPopup(view, RiverTitleKey, "river/emblem", 760);
  view.closeWithBackKey = true;
  Solid& body = AddBody(popup);
  // The wide margin of 170 keeps the text clear of the timer at the bottom.
  AddLabel(body, {.key = "lwk_river_retry", .size = 50, .place = Place::Fill(36, 170, 36, 24)});
  view.timerText = AddTimer(body, Place::At({0.5f, 0}, {380, 90}, {0, 56})).label;
  view.closeButton = AddButtons(popup, {{.key = "qz_button_continue", .name = "Wait"}})[0];
}

void AddRiverCheckpoint(RiverAdventureController& river) {
  auto& view = AddRiverView<RiverAdventureViewCheckpoint>(river, "Checkpoint");
  river.machine->checkpointView = view;
  const Popup popup = MakeRiverPopup(view, "lwk_river_checkpoint", "river/emblem", 980);
  Solid& body = AddBody(popup);
  view.rewardsHolder =
      AddLine(AddCard(body, Place::At({0.5f, 1}, {780, 250}, {0, -36})), Place::Fill(), 30).Add<RewardList>();
  // The margins of 300 and 110 leave room for the card with the rewards above and the timer below.
  view.question = AddLocalization(AddLabel(body, {.key = "lwk_river_checkpoint_text",
                                                  .parameters = {"", ""},
                                                  .size = MiddleSize,
                                                  .place = Place::Fill(36, 110, 36, 300)}));
  view.rewardsHolder->rewardSize = {190, 190};
  view.timerText = AddTimer(body, Place::At({0.5f, 0}, {260, 60}, {0, 36})).label;
  // The buttons come back in the order in which they are listed, so swapping the two entries here
  // means swapping the indices below; otherwise quitting and staying would trade places.
  const auto answers = AddButtons(popup, {{.key = "lwk_river_quit", .color = Warm, .name = "TakeBoat"},
                                          {.key = "lwk_river_stay", .name = "Stay"}});
  view.quitButton = answers[0];
  view.stayButton = answers[1];
  // No button is given for the key, so it is caught here and does not reach whatever lies behind
  // the popup.
  TakeBackKey(*popup.container);  // the player has to choose
}

void AddRiverWinner(RiverAdventureController& river) {
  auto& view = AddRiverView<RiverAdventureViewWinner>(river, "Winner");
  river.machine->winnerView = view;
  // The amount is 0 for now: a winner's share is not known while the views are being built.
  view.coinsReward = Metagame::BaseReward::Of("coins", 0);
  view.playerTokenPrefab = RiverTokenTemplate();

  const Popup popup = MakeRiverPopup(view, "lwk_river_won", "kit/treasure", 960);
  Solid& body = AddBody(popup);
  Rectangle& stand = AddSpot(body, "Player", {-230, 150});
  // The stand is scaled and rocked instead of the token, which doubles the token's size and leaves
  // its own place and scale free.
  stand.Object().SetLocalScale(2);
  view.playerToken = MakeRiverToken(stand.Object().AddChild("Token"));
  Drift(stand, {0, 8}, 1.2f);
  AddIcon(body, "coin", Place::Center({150, 150}, {-10, 150}));
  view.coinsText = AddLabel(body, {.size = 120,
                                   .align = TextAlign::Left,
                                   .oneLine = true,
                                   .shadow = 6,
                                   .place = Place::Center({300, 150}, {230, 150})});
  view.shareAmountText =
      AddLocalization(AddLabel(body, {.size = 38, .place = Place::Center({820, 120}, {0, -50})}));
  // An empty line for the tokens of playerTokenPrefab, spaced 6 apart.
  view.tokenHolder = AddLine(body, Place::Center({820, 100}, {0, -200}), 6).Object();
  view.closeButton = AddButtons(popup, {{.key = "lwk_river_collect", .name = "Collect"}})[0];
  // The back key acts as the collect button here, so leaving that way goes through the same
  // handler as a tap.
  TakeBackKey(*popup.container, view.closeButton);
  // Added last, so the confetti flies in front of the popup.
  AddBurst(*popup.container, Burst::Confetti, {0, 420});
}

void AddRiverInfo(RiverAdventureController& river) {
  MakeInfoPanel(AddEventPanel<ChallengeInfoPanel>(river),
                {.titleKey = RiverTitleKey,
                 .ribbon = Cool,
                 .steps = {{"river/crowd", "lwk_river_info_start"},
                           {"flag", "lwk_river_info_hop"},
                           {"river/icon", "lwk_river_info_boat"},
                           {"kit/treasure", "lwk_river_info_prize", {Prize()}}}});
}

}  // namespace

// The order matters: AddRiverMain runs first, as the argument of AddRiverEnded, and sets the
// controller's machine. The checkpoint and winner views write themselves into that machine, and
// moving either of them up would use an empty reference.
void BuildRiverAdventureController(SceneObject& root) {
  auto& river = root.Add<RiverAdventureController>();
  // Templates are built when they are instantiated, so neither the footer nor the loss page exists
  // yet after this function.
  river.footerPrefab = {"RiverFooter", BuildRiverFooter};
  river.whatYouLosePagePrefab = {"RiverLossPage", BuildRiverLossPage};
  AddRiverActivator(river);
  AddRiverEnded(river, AddRiverMain(river));
  AddRiverRetry(river);
  AddRiverCheckpoint(river);
  AddRiverWinner(river);
  AddRiverInfo(river);
}

void BuildRiverAdventureButton(SceneObject& root) {
  DressShowButton(root.Add<RiverAdventureHomeButton>(),
                  {.icon = "river/icon", .color = Cool, .collectable = "flag", .gauge = Gauge::Ring});
}

}  // namespace LiveOps::Look
