/*
 * Builds the tournament's screens in code and wires their parts to the components that run them.
 * BuildController puts the controller and its machine on one root, links them to each other, and
 * then adds the invitation, the main view, the ended view and the nickname popup. The main and the
 * ended view share the stadium layout, and each offers its own container for the leaderboard. The
 * list itself is made once, in the main view, and handed to the machine. BuildButton dresses a
 * separate tile that shows the player's rank.
 */
#include "liveops/tournament/look/TournamentLook.h"

#include "kit/BackKey.h"
#include "liveops/look/DevMenuLook.h"
#include "liveops/look/EventButtons.h"
#include "liveops/look/EventPanels.h"
#include "liveops/tournament/look/LeaderboardLook.h"
#include "liveops/tournament/views/ShowTournamentButton.h"
#include "liveops/tournament/views/TournamentActivatorPanel.h"
#include "liveops/tournament/views/TournamentDevMenu.h"
#include "liveops/tournament/views/TournamentNicknameController.h"
#include "liveops/tournament/views/TournamentViewEndedPanel.h"
#include "liveops/tournament/views/TournamentViewMain.h"
#include "liveops/views/Spinner.h"

namespace LiveOps::Tournament::Look {

using namespace Engine;
using namespace Kit;
using namespace LiveOps::Look;

namespace {

// The three gifts stand side by side with a slight overlap. Rank 1 is 300 wide around 0 and so
// spans -150 to 150, while rank 2 spans -370 to -130 and rank 3 spans 140 to 360.
void AddInvitation(TournamentController& tournament) {
  const EventPopup popup = MakeEventPopup(AddEventPanel<TournamentActivatorPanel>(tournament),
                                          {.titleKey = TitleKey,
                                           .ribbon = Cool,
                                           .picture = "tournament/stadium#champions",
                                           .textKey = "lwk_ch_tournament_description",
                                           .size = {900, 1000}});
  PutTextOnTop(popup, 220);
  AddIcon(*popup.body, GiftOfRank(2), Place::At({0.5f, 0}, {240, 232}, {-250, 124}));
  AddIcon(*popup.body, GiftOfRank(3), Place::At({0.5f, 0}, {220, 212}, {250, 124}));
  Breathe(AddIcon(*popup.body, GiftOfRank(1), Place::At({0.5f, 0}, {300, 290}, {0, 120})));
}

// The event screen's own timer and close button are left out: the stadium brings its own time
// label, and only the main view adds a way to close.
Stadium MakeStadiumScreen(ChallengePanel& panel) {
  return AddStadium(*MakeEventScreen(panel, {.timer = false, .close = false}).container);
}

// The three tabs fill the same well, so TournamentInternetController has to keep no more than one
// of them active.
void AddMainTabs(TournamentInternetController& tabs, Parent well) {
  tabs.normalTab = AddWidget<Rectangle>(well, "Normal", Place::Fill()).Object();

  tabs.spinnerTab = AddWidget<Rectangle>(well, "Loading", Place::Fill()).Object();
  // The 0.3 is a fixed arc and not the state of the loading; nothing here keeps the ring to update
  // it.
  AddRing(*tabs.spinnerTab, {.progress = 0.3f, .color = Gold, .place = Place::Center({220, 220}, {0, 70})})
      .track->Add<Spinner>();
  AddIcon(*tabs.spinnerTab, "trophy", Place::Center({110, 110}, {0, 70}));
  AddLabel(
      *tabs.spinnerTab,
      {.key = "lwk_ch_tournament_loading", .color = Quiet, .place = Place::Center({800, 80}, {0, -110})});

  tabs.noInternetTab = AddWidget<Rectangle>(well, "Offline", Place::Fill()).Object();
  AddIcon(*tabs.noInternetTab, "no_wifi", Place::Center({220, 220}, {0, 200}));
  AddLabel(*tabs.noInternetTab, {.key = "lwk_ch_tournament_offline", .place = Place::Center({780, 160})});
  tabs.tryInternetAgain = AddButton(*tabs.noInternetTab, {.key = "lwk_ch_tournament_try_again",
                                                          .color = Other,
                                                          .place = Place::Center({520, 140}, {0, -190}),
                                                          .name = "TryAgain"});
}

void AddMainView(TournamentController& tournament) {
  auto& main = AddEventPanel<TournamentViewMain>(tournament);
  const Stadium stadium = MakeStadiumScreen(main);
  main.timeRemainingText = stadium.time;
  main.closeButton = AddCloseButton(*stadium.column, Place::At({1, 1}, {108, 108}, {-36, -44}));

  auto& tabs = main.Add<TournamentInternetController>();
  tabs.tournamentController = tournament;
  AddMainTabs(tabs, AddListWell(stadium));
  main.tournamentInternetController = tabs;
  // The list lives in the normal tab, so it goes out of sight whenever the spinner or the offline
  // tab is on.
  main.leaderboardContainer = tabs.normalTab;
  // The machine holds the list, not this view, because the ended view asks the machine to show the
  // same leaderboard in its own container.
  tournament.tournamentMachine->tournamentWebView = AddLeaderboard(*tabs.normalTab);
  AddDevMenu<TournamentDevMenu>(tournament, *main.container);
}

void AddEndedView(TournamentController& tournament) {
  auto& ended = AddEventPanel<TournamentViewEndedPanel>(tournament);
  const Stadium stadium = MakeStadiumScreen(ended);
  // The label that counts down in the main view carries a fixed text here.
  Localize(*stadium.time, BaseChallengeController::EndedLocalizationKey);
  // The 280 below the list leave room on the panel for the claim button.
  ended.leaderboardContainer = AddListWell(stadium, 280).Object();
  // It starts without a key; TournamentViewEndedPanel::OnBeforeShow sets the text together with
  // the rank.
  ended.congratsText = AddLocalization(AddLabel(
      *stadium.panel,
      {.size = 50, .oneLine = true, .shadow = 4, .place = Place::At({0.5f, 0}, {920, 80}, {0, 210})}));
  ended.claimButton = AddButtons(*stadium.panel, {{.key = "lwk_ch_tournament_claim", .name = "Claim"}})[0];
  // There is no close button here to answer the back key, so the claim button takes it.
  TakeBackKey(*ended.claimButton, ended.claimButton);
  AddBurst(*stadium.column, Burst::Confetti, {0, 300});
}

void AddNicknamePopup(TournamentMachine& machine) {
  auto& nickname = machine.Object().AddChild("Nickname").Add<TournamentNicknameController>();
  // The popup leaves closing to its owner, since TournamentNicknameController::OnClose must also
  // lift the ban on ads.
  const Popup popup = MakePopup(nickname, {.order = InfoOrder,
                                           .titleKey = "lwk_ch_tournament_nickname_title",
                                           .ribbon = Cool,
                                           .closing = Closing::ByOwner,
                                           .size = {900, 720}});
  Solid& body = AddBody(popup);
  AddLabel(
      body,
      {.key = "lwk_ch_tournament_nickname_text", .size = MiddleSize, .place = Place::Fill(36, 180, 36, 20)});
  nickname.inputField =
      AddField(body, {.characterLimit = 30, .place = Place::At({0.5f, 0}, {720, 110}, {0, 50})});
  // This is the field's own object, so the shake on an empty name moves the field and not the
  // popup.
  nickname.newNameInputFieldParent = nickname.inputField->Object();
  nickname.closeButton = popup.close;
  nickname.confirmButton = AddButtons(popup, {{.key = "qz_button_ok", .name = "Confirm"}})[0];
  nickname.closeWithBackKey = true;
  nickname.tournamentMachine = machine;
  // The link goes both ways: the popup reads and sets the name through the machine, and the main
  // view reaches the popup through it.
  machine.nicknameController = nickname;
}

}  // namespace

void BuildController(SceneObject& root) {
  auto& tournament = root.Add<TournamentController>();
  auto& machine = root.Add<TournamentMachine>();
  // The two must be linked before the views are added, as AddMainView writes through
  // tournament.tournamentMachine.
  tournament.tournamentMachine = machine;
  machine.tournamentController = tournament;
  machine.leaderboardEntry = RowTemplate;
  AddInvitation(tournament);
  AddMainView(tournament);
  AddEndedView(tournament);
  AddNicknamePopup(machine);
}

void BuildButton(SceneObject& root) {
  auto& button = root.Add<ShowTournamentButton>();
  const EventButton tile = DressShowButton(button, {.icon = "trophy", .color = Cool, .collectable = "star"});
  // AddRankDisc gives the label inside the disc; the button later shows or hides the label's
  // parent.
  button.rankText = AddRankDisc(tile);
}

}  // namespace LiveOps::Tournament::Look
