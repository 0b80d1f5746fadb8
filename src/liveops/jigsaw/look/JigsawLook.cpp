/*
 * Builds the puzzle's objects in code: the controller with its panels, the board, the header, the
 * two kinds of piece and the home button. BuildJigsawController creates the controller and machine
 * first, and the view builders then hang their parts on them. The machine, header, board and
 * footer find each other through the references set here, so a part must exist before the builder
 * that reads it runs. Chest looks and gift positions come from JigsawProperties and JigsawTiers,
 * which keeps the drawing in line with the rules.
 */
#include "liveops/jigsaw/look/JigsawLook.h"

#include "kit/Blocker.h"
#include "liveops/jigsaw/JigsawBoard.h"
#include "liveops/jigsaw/JigsawController.h"
#include "liveops/jigsaw/JigsawDevMenu.h"
#include "liveops/jigsaw/JigsawFooter.h"
#include "liveops/jigsaw/JigsawHeader.h"
#include "liveops/jigsaw/JigsawHomeButton.h"
#include "liveops/jigsaw/JigsawInformationPopup.h"
#include "liveops/jigsaw/JigsawViewMain.h"
#include "liveops/jigsaw/JigsawViews.h"
#include "liveops/look/DevMenuLook.h"
#include "liveops/look/EventButtons.h"
#include "liveops/look/EventPanels.h"
#include "presentation/audio/PopupOpenButtonSound.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr const char* JigsawTitleKey = "lwk_jigsaw_title";
constexpr const char* JigsawToken = "items/jigsaw";

// The layer fills the piece's rectangle and lets touches through, so that a press on a piece still
// reaches the board's button.
Picture& AddPieceLayer(Parent piece, const char* name) {
  auto& layer = AddWidget<Picture>(piece, name, Place::Fill());
  layer.blocksTouches = false;
  return layer;
}

// A blank has neither smoke nor glow; JigsawPiece checks for both before using them.
void BuildJigsawBlank(SceneObject& root) {
  root.Add<Rectangle>();
  auto& blank = root.Add<JigsawPiece>();
  blank.face = AddPieceLayer(root, "Face");
  blank.face->color = Color::Hex(0x6658c4);
}

void BuildJigsawPiece(SceneObject& root) {
  root.Add<Rectangle>();
  auto& piece = root.Add<JigsawPiece>();
  ParticleEmitter& smoke = AddBurst(root, Burst::Puff);
  smoke.bursts = {{0, 14}};
  smoke.size = {22, 50};
  smoke.speed = {200, 380};
  // Smoke and glow start inactive. JigsawPiece::Land switches them on, and its OnDisable switches
  // them off for the next use.
  smoke.Object().SetActive(false);
  piece.smokeParticles = smoke;
  piece.face = AddPieceLayer(root, "Face");
  piece.glow = AddPieceLayer(root, "Glow");
  piece.glow->Object().SetActive(false);
}

// The drawing reaches beyond the stage on all sides, so that the easel stands on the grass on every screen.
void AddJigsawGlade(const EventScreen& screen) {
  // A plain colour behind the panorama, for whatever the picture does not cover.
  auto& beyond = AddWidget<Picture>(*screen.stage, "Beyond", Place::Center({8000, 8000}));
  beyond.color = Color::Hex(0x1b4a58);
  Picture& glade = AddPanorama(screen, "jigsaw/glade", "jigsaw/glade_sides", Place::Center({1440, 2560}));
  Drift(AddPart(glade, "lanterns"), {0, 4}, 5);
  Breathe(AddPart(glade, "fox")).seconds = 3.6f;
  Drift(AddPart(glade, "fireflies-1"), {16, 10}, 7);
  Drift(AddPart(glade, "fireflies-2"), {-12, 14}, 9);
}

// A tier outside 1 to 3 throws in GetChestViewBasedOnTierIndex, so callers keep to
// JigsawTiers::Count.
Icon JigsawChest(int tier) {
  return PictureOfChest(JigsawProperties::GetChestViewBasedOnTierIndex(tier));
}

void AddJigsawGifts(JigsawHeader& header, const Bar& bar) {
  for (int tier = 1; tier <= JigsawTiers::Count; ++tier) {
    // The gifts stand at 0.34, 0.67 and 1 of the track, the last one at its very end. A changed
    // threshold moves its gift along.
    const float share = static_cast<float>(JigsawTiers::Thresholds[tier]) / JigsawTiers::MAX_PIECES;
    // Higher tiers look bigger: 96, 108 and 120.
    const float size = 84 + 12 * static_cast<float>(tier);
    const std::string number = std::to_string(tier);
    // Both anchors are the same point, so the gift keeps its size and only its position follows
    // the track's width.
    auto& gift = AddWidget<Button>(*bar.track, "Gift" + number,
                                   {{share, 0.5f}, {share, 0.5f}, {0.5f, 0.5f}, {0, 4}, {size, size}});
    gift.face = AddIcon(gift, JigsawChest(tier), Place::Fill()).Box();
    // Added in tier order, so the first button belongs to tier 1.
    header.giftButtons.emplace_back(gift);
  }
}

// Builds the plate at the top with the piece count, the progress bar, the gifts and the timer, and
// gives the header component its references to them.
JigsawHeader& AddJigsawHeader(JigsawController& jigsaw, const EventScreen& screen) {
  Solid& plate = AddBox(
      screen, "Plate",
      {.color = PanelFace, .radius = 60, .side = 16, .sideColor = PanelSide, .rim = 10, .rimColor = PanelRim},
      Place::At({0.5f, 1}, {980, 226}, {0, -126}));
  auto& header = plate.Add<JigsawHeader>();
  header.controller = jigsaw;
  // This button comes from the event screen, which AddJigsawMainView asks for with .info set.
  header.infoButton = screen.info;
  header.bannerText =
      AddCapsule(plate, {.icon = JigsawToken, .place = Place::Center({240, 70}, {-318, -26})}).label;
  const Bar bar = AddBar(plate, {.place = Place::Center({580, 48}, {114, -28})});
  header.sliderImg = bar.fill;
  AddJigsawGifts(header, bar);
  header.timerText = AddTimer(plate, Place::At({0.5f, 0}, {280, 64}, {10, -50})).label;
  // The reward box belongs to the screen's header and not to the plate, unlike the other parts
  // here.
  header.rewardsObj = AddRewardBox(*screen.header, false);
  return header;
}

// Needs main.machine to be set already, because the board component is added to the machine's
// object. The visible part is a button 900 wide and high that holds the blanks and the pieces.
JigsawBoard& AddJigsawBoard(JigsawViewMain& main, const EventScreen& screen) {
  main.infoButton = AddWidget<Button>(*screen.stage, "Board", Place::Center({900, 900}, {0, -46}));
  main.infoButton->Add<Presentation::PopupOpenButtonSound>();
  auto& board = main.machine->Add<JigsawBoard>();  // it cuts its picture while the view is closed
  // Blanks and pieces have separate parents that both fill the button, so a piece and its blank
  // with the same data land on the same spot.
  board.bg = AddWidget<Rectangle>(*main.infoButton, "Blanks", Place::Fill());
  board.fg = AddWidget<Rectangle>(*main.infoButton, "Pieces", Place::Fill());
  // These pair a name with a builder; no piece is made at this point.
  board.jigsawPiecePrefabBG = {"JigsawBlank", BuildJigsawBlank};
  board.jigsawPiecePrefab = {"JigsawPiece", BuildJigsawPiece};
  return board;
}

JigsawInformationPopup& AddJigsawHint(Parent footer) {
  Solid& card = AddCard(footer, Place::Center({960, 210}), "Hint");
  auto& hint = card.Add<JigsawInformationPopup>();
  hint.group = card.Add<Group>();
  hint.group->greysControls = false;
  const auto addText = [&](const char* key) -> SceneObject& {
    // Both texts use the same place. The 360 kept free on the right holds the button, which is 290
    // wide and 40 from the edge, 330 in all.
    return AddLabel(card, {.key = key,
                           .size = MiddleSize,
                           .align = TextAlign::Left,
                           .place = Place::Fill(44, 20, 360, 20)})
        .Object();
  };
  hint.playMore = addText("lwk_jigsaw_play_more");
  hint.completedObject = addText("lwk_jigsaw_completed");
  hint.myButton = AddButton(
      card,
      {.key = "lwk_jigsaw_play", .place = Place::At({1, 0.5f}, {290, 120}, {-40, 8}), .name = "PlayMore"});
  return hint;
}

// Builds the main panel and links it with the machine. The order matters: the machine is handed to
// the panel before the board is built, and the footer exists before the hint is put into it.
void AddJigsawMainView(JigsawController& jigsaw) {
  auto& main = AddEventPanel<JigsawViewMain>(jigsaw);
  // The screen's own timer is left out because the header's plate carries one.
  const EventScreen screen =
      MakeEventScreen(main, {.titleKey = JigsawTitleKey, .timer = false, .info = true});
  AddJigsawGlade(screen);

  JigsawMachine& machine = *jigsaw.machine;
  main.machine = machine;
  machine.header = AddJigsawHeader(jigsaw, screen);
  machine.board = AddJigsawBoard(main, screen);

  auto& footer = AddWidget<Group>(*screen.stage, "Footer", Place::Bottom(260, 110));
  jigsaw.footer = footer.Add<JigsawFooter>();
  // The footer's group also contains the hint card, so changes to the group reach the card too.
  jigsaw.footer->canvasGroup = footer;
  main.informationPopup = AddJigsawHint(footer);

  machine.celebration = AddBurst(screen, Burst::Confetti, {0, -200});
  // Opening the view must not set off the confetti; it waits until it is started on purpose.
  machine.celebration->playOnEnable = false;
  // Placed on the container rather than the stage. The machine holds the blocker's object, which
  // it can switch as a whole.
  machine.placingPiecesBlocker = AddBlocker(*screen.container, "Placing").Object();
  AddDevMenu<JigsawDevMenu>(jigsaw, *screen.container);
}

// Builds the offer popup: a teaser picture, the three chests, the text and the start button.
void AddJigsawActivator(JigsawController& jigsaw) {
  auto& activator = AddEventPanel<JigsawViewActivator>(jigsaw);
  const EventPopup popup = MakeEventPopup(activator, {.titleKey = JigsawTitleKey,
                                                      .picture = "jigsaw/teaser",
                                                      .buttonKey = "lwk_race_start",
                                                      .size = {900, 920}});
  popup.text->Box().Put(Place::Fill(30, 290, 30, 20));
  for (int tier = 1; tier <= JigsawTiers::Count; ++tier) {
    // Sizes are 130, 150 and 170. Subtracting 2 from the tier centres the row, with offsets of
    // -190, 0 and 190.
    const float size = 110 + 20 * static_cast<float>(tier);
    AddIcon(*popup.body, JigsawChest(tier),
            Place::At({0.5f, 0}, {size, size}, {190 * static_cast<float>(tier - 2), 120}));
  }
  // The panel sets its texts through these two components, so both must be linked before it is
  // shown.
  activator.startLabel = AddLocalization(*popup.buttonLabel);
  activator.levelLabelUnder = AddLocalization(*popup.text);
}

}  // namespace

void BuildJigsawController(SceneObject& root) {
  auto& jigsaw = root.Add<JigsawController>();
  // The machine has to be in place before AddJigsawMainView, which dereferences jigsaw.machine.
  jigsaw.machine = root.Add<JigsawMachine>();
  jigsaw.machine->jigsawController = jigsaw;
  AddJigsawMainView(jigsaw);
  AddJigsawActivator(jigsaw);
  AddEventPanel<JigsawViewEnded>(jigsaw);
  // The three steps show collecting, placing and winning; the last uses the chest of the highest
  // tier, 3.
  MakeInfoPanel(AddEventPanel<ChallengeInfoPanel>(jigsaw),
                {.titleKey = JigsawTitleKey,
                 .steps = {{JigsawToken, "lwk_jigsaw_info_collect"},
                           {"jigsaw/teaser", "lwk_jigsaw_info_place"},
                           {JigsawChest(JigsawTiers::Count), "lwk_jigsaw_info_win"}}});
}

void BuildJigsawButton(SceneObject& root) {
  DressShowButton(root.Add<JigsawHomeButton>(), {.icon = JigsawToken});
}

}  // namespace LiveOps::Look
