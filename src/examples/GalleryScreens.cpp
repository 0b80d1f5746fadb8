/*
 * Composes three sample screens out of kit pieces: a popup over a stopped game, a results screen
 * and a home screen. Each function fills the page that it is given and keeps nothing; texts,
 * counts and progress are fixed samples. Later pieces lie over earlier ones, so the background
 * comes first and the order of calls matters wherever pieces overlap. Places are mostly an anchor
 * on the parent, a size and an offset from that anchor, with negative y leading down from a top
 * edge.
 */
#include "examples/GalleryScene.h"
#include "kit/Kit.h"

namespace Examples {

using namespace Engine;

namespace {

// The strip shared by the results and home pages. Offsets point inwards from the anchored corner,
// so they are positive on the left and negative on the right.
void AddTop(Kit::Parent page) {
  auto& top = AddWidget<Rectangle>(page, "Top", Place::Top(104, 76));
  Kit::AddCapsule(
      top, {.icon = "heart", .text = "5", .plus = true, .place = Place::At({0, 1}, {210, 80}, {60, -8})});
  Kit::AddCapsule(
      top, {.icon = "coin", .text = "1,250", .plus = true, .place = Place::At({0, 1}, {280, 80}, {400, -8})});
  Kit::AddButton(top, {.color = Kit::Plain,
                       .icon = "gear",
                       .place = Place::At({1, 1}, {104, 104}, {-56, 0}),
                       .name = "Settings"});
}

void AddBoosters(Kit::Parent page) {
  struct Booster {
    const char *icon, *count;
    Color color;
  };
  // Four buttons of 204 and three gaps of 40 take 4 x 204 + 3 x 40 = 936 units.
  auto& line = Kit::AddLine(page, Place::Bottom(196, 72), 40);
  for (const Booster& booster :
       {Booster{"magnet", "3", Kit::Other}, Booster{"bomb", "1", Kit::Warm},
        Booster{"hammer", "2", Color::Hex(0xdb406e)}, Booster{"snowflake", "5", Kit::Cool}}) {
    // With an icon and no text, the button gets its icon's name, which tells the four objects
    // apart.
    auto& button = Kit::AddButton(line, {.color = booster.color,
                                         .icon = booster.icon,
                                         .place = Place::Center({204, 196}),
                                         .name = booster.icon});
    Kit::AddBadge(button, {.text = booster.count});
  }
}

}  // namespace

void AddPopupPage(Kit::Parent page) {
  Kit::AddBackground(page);
  Kit::AddButton(page,
                 {.color = Kit::Plain, .icon = "pause", .place = Place::At({0, 1}, {104, 104}, {40, -84})});
  Kit::AddCapsule(page, {.text = "1,250", .place = Place::At({1, 1}, {240, 80}, {-40, -94})});
  auto& plate = Kit::AddPlate(page, Place::At({0.5f, 1}, {390, 160}, {0, -58}));
  Kit::AddLabel(plate, {.text = "LEVEL 24", .size = 40, .color = Kit::Quiet, .place = Place::Top(52, 16)});
  Kit::AddLabel(plate, {.text = "1:47", .size = 80, .place = Place::Bottom(96, 6)});
  Kit::AddBar(page, {.progress = 0.66f, .place = Place::At({0.5f, 1}, {500, 22}, {0, -262})});
  AddBoosters(page);

  // Has to come after the pieces of the game and before the panel: it covers what is already on
  // the page and leaves the panel clear.
  Kit::AddBackdrop(page);
  Kit::Panel panel = Kit::AddPanel(page, {.title = "Time is up!"});
  auto& well = Kit::AddWell(panel, Place::Fill(40, 250, 40, 180));
  Kit::AddIcon(well, "clock", Place::Center({244, 244}, {0, 64}));
  // Stretched along the bottom of the well: the -200 leaves 100 units free at either side, and the
  // text box starts 12 up and is 134 high.
  Kit::AddLabel(well, {.text = "Add 60 seconds and keep playing",
                       .place = {{0, 0}, {1, 0}, {0.5f, 0}, {0, 12}, {-200, 134}}});
  auto& buttons = Kit::AddLine(panel, Place::Bottom(140, 56));
  Kit::AddButton(buttons, {.text = "100", .icon = "coin", .place = Place::Center({360, 140})});
  Kit::AddButton(buttons,
                 {.text = "Free", .color = Kit::Gift, .icon = "play", .place = Place::Center({360, 140})});
}

void AddResultsPage(Kit::Parent page) {
  Kit::AddBackground(page);
  AddTop(page);
  // What follows hangs on this rectangle's top edge, so the offsets are depths that must not run
  // into each other. The title ends at 10 + 140 = 150, where the large star begins; the card
  // reaches from 552 to 802, the chest from 866 to 976, and the last button ends at 1330 + 130 =
  // 1460 of the 1500.
  auto& middle = AddWidget<Rectangle>(page, "Middle", Place::Center({1080, 1500}, {0, -49}));
  Kit::AddTitle(middle, "Level Complete!", Place::Top(140, 10));
  for (int i : {-1, 1}) {
    Kit::AddIcon(middle, "star", Place::At({0.5f, 1}, {232, 232}, {i * 240.f, -244}));
  }
  // Added after the side stars because it overlaps them: its half width is 158, while their inner
  // edges lie at 240 - 116 = 124 from the middle.
  Kit::AddIcon(middle, "star", Place::At({0.5f, 1}, {316, 316}, {0, -150}));
  auto& card = Kit::AddCard(middle, Place::At({0.5f, 1}, {900, 250}, {0, -552}));
  auto& rewards = Kit::AddLine(card, Place::Fill(), 60);
  Kit::AddAmount(rewards, {"coin", "+25"});
  Kit::AddAmount(rewards, {"star", "+3"});
  Kit::AddAmount(rewards, {"gem", "+2"});

  auto& chest = AddWidget<Rectangle>(middle, "Chest", Place::At({0.5f, 1}, {900, 110}, {0, -866}));
  Kit::AddLabel(chest, {.text = "Level chest",
                        .size = Kit::MiddleSize,
                        .color = Kit::Quiet,
                        .align = TextAlign::Left,
                        .place = Place::Top(60)});
  // Shares the row with the label before it, one aligned left and one right. The shift of -40 and
  // the width of -80 together keep the left edge in place and end the text 80 units before the
  // right edge.
  Kit::AddLabel(chest, {.text = "4 / 5",
                        .size = Kit::MiddleSize,
                        .align = TextAlign::Right,
                        .place = {{0, 1}, {1, 1}, {0.5f, 1}, {-40, 0}, {-80, 60}}});
  Kit::AddBar(chest, {.progress = 0.8f, .icon = "chest", .place = Place::Bottom(40)});

  Kit::AddButton(middle, {.text = "Continue", .place = Place::At({0.5f, 1}, {580, 190}, {0, -1070})});
  Kit::AddButton(
      middle,
      {.text = "Double rewards", .color = Kit::Other, .place = Place::At({0.5f, 1}, {420, 130}, {0, -1330})});
}

void AddHomePage(Kit::Parent page) {
  Kit::AddDuskWorld(page);
  AddTop(page);
  // Lays out one side of the screen, 0 for the left and 1 for the right. The tops lie at -300,
  // -560 and -820; with buttons 168 high, the step of 260 leaves 92 between them.
  auto column = [&](float side, std::initializer_list<Kit::EventButtonOptions> events) {
    float y = -300;
    // Taken by value, because the elements of an initializer list are const and the place is still
    // to be set.
    for (Kit::EventButtonOptions event : events) {
      event.place = Place::At({side, 1}, {168, 168}, {side == 0 ? 48.f : -48.f, y});
      Kit::AddEventButton(page, event);
      y -= 260;
    }
  };
  column(0, {{.icon = "wheel", .time = "2d 4h", .progress = 0.6f, .alert = true},
             {.icon = "car", .color = Kit::Cool, .time = "17h 20m", .progress = 0.35f},
             {.icon = "gift", .color = Kit::Warm, .time = "Daily", .alert = true}});
  column(1, {{.icon = "chest", .color = Kit::Gold, .time = "3 / 5", .progress = 0.6f},
             {.icon = "star", .color = Kit::Berry, .time = "6d 2h", .progress = 0.2f},
             {.icon = "no_ads", .color = Kit::Danger, .time = "-40%"}});

  auto& play = AddWidget<Rectangle>(page, "Play", Place::At({0.5f, 0}, {1080, 440}, {0, 446}));
  Kit::AddLabel(play,
                {.text = "Winning streak x2", .size = 58, .color = Kit::Quiet, .place = Place::Top(80)});
  // Gives x = -80, 0 and 80, with the first two stars full and the third empty.
  for (int i = 0; i < 3; ++i) {
    Kit::AddIcon(play, i < 2 ? "star" : "star_empty", Place::At({0.5f, 1}, {60, 60}, {(i - 1) * 80.f, -90}));
  }
  auto& level = Kit::AddButton(play, {.text = "Level 24", .place = Place::At({0.5f, 0}, {580, 200}, {0, 4})});
  // Centred on the button's top edge and raised by 5, so of its 58 units 34 stand above the edge
  // and 24 lie on the button.
  Kit::AddTag(level, "HARD", Kit::Danger, {{0.5f, 1}, {0.5f, 1}, {0.5f, 0.5f}, {0, 5}, {220, 58}});
}

}  // namespace Examples
