/*
 * Builds a book of canvas-sized pages that show the kit's pieces with sample values.
 * BuildGalleryScene makes the camera and the canvas, lays a page-turning scroll view over it and
 * hands one empty rectangle to each page function in turn. The pages in this file begin with
 * AddList and then fill its column, so the order of their calls is the order from top to bottom.
 * The last page is made from the names that Kit::Gallery holds at that moment, and its buttons
 * load the scenes behind those names.
 */
#include "examples/GalleryScene.h"

#include "engine/draw/Camera.h"
#include "engine/objects/Scenes.h"
#include "engine/ui/ScrollView.h"
#include "kit/Gallery.h"
#include "kit/Kit.h"

namespace Examples {

using namespace Engine;

namespace {

void AddHeading(Kit::Parent parent, const std::string& text) {
  Kit::AddLabel(parent, {.text = text,
                         .size = Kit::MiddleSize,
                         .color = Kit::Quiet,
                         .align = TextAlign::Left,
                         .place = Place::Center({960, 56})});
}

// The middle of a page, filled from above.
VerticalLayout& AddList(Kit::Parent page, const std::string& title) {
  Kit::AddBackground(page);
  Kit::AddTitle(page, title, Place::Top(130, 70));
  // The rows and grids of the pages are laid out for this width of 980, so a change here also
  // touches their sums.
  auto& list = Kit::AddColumn(page, Place::Center({980, 1610}, {0, -90}), 34);
  list.alignment = {0.5f, 0};
  return list;
}

void AddButtonsPage(Kit::Parent page) {
  auto& list = AddList(page, "Buttons");
  auto& large = Kit::AddLine(list, Place::Center({980, 206}));
  Kit::AddButton(large, {.text = "Continue", .place = Place::Center({580, 190})});
  Kit::AddButton(large, {.color = Kit::Gold, .icon = "trophy", .place = Place::Center({190, 190})});

  struct Sort {
    const char *text, *icon;
    Color color;
  };
  // Three cells of 300 and two gaps of 40 fill the 980 exactly. The nine sorts make three rows, 3
  // x 120 + 2 x 40 = 440, which fits into the 480; a fourth row would need 600.
  auto& grid = AddWidget<GridLayout>(list, "Colours", Place::Center({980, 480}));
  grid.cellSize = {300, 120};
  grid.spacing = {40, 40};
  grid.columns = 3;
  for (const Sort& sort :
       {Sort{"Go", "", Kit::Go}, Sort{"Other", "", Kit::Other}, Sort{"Danger", "", Kit::Danger},
        Sort{"Gold", "chest", Kit::Gold}, Sort{"Gift", "gift", Kit::Gift}, Sort{"Warm", "bomb", Kit::Warm},
        Sort{"Cool", "snowflake", Kit::Cool}, Sort{"Berry", "star", Kit::Berry},
        Sort{"Plain", "info", Kit::Plain}}) {
    Kit::AddButton(
        grid,
        {.text = sort.text, .color = sort.color, .icon = sort.icon, .place = Place::Center({300, 120})});
  }

  auto& states = Kit::AddLine(list, Place::Center({980, 140}));
  Kit::AddButton(states, {.text = "Asleep", .place = Place::Center({360, 120})}).interactable = false;
  // One word of 30 letters without a space to wrap at, in a button 520 wide.
  Kit::AddButton(
      states,
      {.text = "Benachrichtigungseinstellungen", .color = Kit::Other, .place = Place::Center({520, 120})});

  auto& small = Kit::AddLine(list, Place::Center({980, 130}), 34);
  Kit::AddCloseButton(small);
  for (const char* icon : {"pause", "gear", "back", "restart", "search", "bell", "people"}) {
    Kit::AddButton(small, {.color = Kit::Plain, .icon = icon, .place = Place::Center({96, 96})});
  }

  AddHeading(list, "Events and badges");
  auto& events = Kit::AddLine(list, Place::Center({980, 240}), 60);
  Kit::AddEventButton(events, {.icon = "wheel", .time = "2d 4h", .progress = 0.6f, .alert = true});
  Kit::AddEventButton(events, {.icon = "trophy", .color = Kit::Gold, .time = "59m 12s", .progress = 0.1f});
  Kit::AddEventButton(events, {.icon = "calendar", .color = Kit::Cool, .time = "Level 40", .locked = true});
  auto& booster =
      Kit::AddButton(events, {.color = Kit::Other, .icon = "magnet", .place = Place::Center({204, 196})});
  // The badge's parent is the button and not the row, so it is placed against the button and takes
  // no room of its own in the line.
  Kit::AddBadge(booster, {.text = "3"});
}

void AddPiecesPage(Kit::Parent page) {
  auto& list = AddList(page, "Pieces");
  auto& counts = Kit::AddLine(list, Place::Center({980, 96}), 70);
  Kit::AddCapsule(counts, {.icon = "heart", .text = "5", .plus = true, .place = Place::Center({210, 80})});
  Kit::AddCapsule(counts, {.text = "1,250", .plus = true});
  Kit::AddCapsule(counts, {.icon = "clock", .text = "2d 4h", .place = Place::Center({230, 80})});

  // Progress and text are separate values that nothing here ties together: 16 / 25 is 0.64, and
  // whoever changes one has to change the other.
  Kit::AddBar(list,
              {.progress = 0.64f, .text = "16 / 25", .icon = "chest", .place = Place::Center({800, 52})});
  auto& rings = Kit::AddLine(list, Place::Center({980, 190}), 60);
  Kit::AddRing(rings, {.progress = 0.3f, .icon = "star"});
  Kit::AddRing(rings, {.progress = 0.75f, .text = "75%", .color = Kit::Gold});
  Kit::AddRing(rings, {.progress = 1, .text = "5/5", .icon = "gift"});
  Kit::AddTag(rings, "NEW", Kit::Danger, Place::Center({160, 58}));

  // The line fills the card and not the list, so the three amounts are spread within the card's
  // frame.
  auto& rewards = Kit::AddLine(Kit::AddCard(list, Place::Center({800, 230})), Place::Fill());
  Kit::AddAmount(rewards, {"coin", "+250"});
  Kit::AddAmount(rewards, {"heart", "30m"});
  Kit::AddAmount(rewards, {"bomb", "x2"});
  // An empty rectangle that holds 150 units of the column and gives both tooltips a common origin.
  // Their positions, 240 to the left and 240 to the right, set them side by side.
  auto& tips = AddWidget<Rectangle>(list, "Tips", Place::Center({980, 150}));
  Kit::AddTooltip(tips, {.text = "Opens at level 40", .width = 420, .position = {-240, -40}});
  Kit::AddTooltip(
      tips, {.text = "Win without a mistake to keep your streak", .above = false, .position = {240, 60}});
}

void AddControlsPage(Kit::Parent page) {
  auto& list = AddList(page, "Controls");
  auto& switches = Kit::AddLine(list, Place::Center({980, 90}), 60);
  Kit::AddSwitch(switches, true);
  Kit::AddSwitch(switches, false);
  Kit::AddSlider(switches, {.value = 0.6f, .place = Place::Center({480, 80})});
  Kit::AddField(list, {.placeholder = "Your name", .characterLimit = 16});
  Kit::AddDropdown(list, {"English", "Deutsch", "Français", "日本語"}, 1);

  auto& bursts = Kit::AddLine(list, Place::Center({980, 130}));
  // Makes a button together with the burst that it sets off. Capturing by reference is fine, as
  // the lambda is used only while this function runs; the click itself is bound to the burst and
  // not to these locals.
  auto add = [&](const char* text, Kit::Burst kind) {
    auto& button =
        Kit::AddButton(bursts, {.text = text, .color = Kit::Gift, .place = Place::Center({280, 110})});
    // Hangs on the page instead of the line, so the row's layout doesn't move it and the three
    // bursts share one spot.
    auto& burst = Kit::AddBurst(page, kind, {0, 100});
    // Otherwise the burst would play as soon as it is enabled, without waiting for a click.
    burst.playOnEnable = false;
    button.onClick.Add(&burst, &ParticleEmitter::Play);
  };
  add("Confetti", Kit::Burst::Confetti);
  add("Coins", Kit::Burst::Coins);
  add("Puff", Kit::Burst::Puff);

  AddHeading(list, "Icons");
  auto& icons = AddWidget<GridLayout>(list, "Icons", Place::Center({980, 900}));
  // Nine cells of 92 and eight gaps of 19 make 828 + 152 = 980. The 56 icons need seven rows, 7 x
  // 92 + 6 x 19 = 758 of the 900 in height, so there is room for one more row (869) but not for
  // two.
  icons.cellSize = {92, 92};
  icons.spacing = {19, 19};
  icons.columns = 9;
  for (const char* icon :
       {"coin",      "coins",     "heart",   "heart_empty", "star",     "star_empty", "gem",
        "key",       "ticket",    "chest",   "chest_open",  "gift",     "crown",      "trophy",
        "medal",     "calendar",  "clock",   "lock",        "magnet",   "bomb",       "hammer",
        "snowflake", "bolt",      "sparkle", "wheel",       "car",      "home",       "shop",
        "video",     "people",    "globe",   "bell",        "mail",     "search",     "gear",
        "play",      "pause",     "restart", "close",       "tick",     "plus",       "minus",
        "arrow",     "back",      "chevron", "info",        "question", "sound",      "sound_off",
        "music",     "vibration", "no_wifi", "no_ads",      "flag",     "hand",       "infinity"}) {
    Kit::AddIcon(icons, icon, Place::Center({92, 92}));
  }
}

// What the features have put into the gallery.
void AddEntriesPage(Kit::Parent page) {
  // The scroll view is the column's only child and at 1600 almost as tall as it, so a long list of
  // names scrolls inside the page.
  auto& list = AddWidget<ScrollView>(AddList(page, "Views"), "Entries", Place::Center({980, 1600}));
  auto& rows = list.AddContent();
  for (const std::string& name : Kit::Gallery::Names()) {
    // The name is captured by value: the click comes long after the loop's reference is gone. The
    // scene is looked up at the click, not while the page is built.
    Kit::AddButton(rows, {.text = name, .color = Kit::Other, .place = Place::Center({900, 110})})
        .onClick.Add([name] { Scenes::Load(Kit::Gallery::SceneOf(name)); });
  }
}

}  // namespace

void BuildGalleryScene(SceneObject& (*make)(std::string name)) {
  make("Camera").Add<Camera>();
  auto& canvas = Kit::AddCanvas(make("Canvas"));
  auto& book = AddWidget<ScrollView>(canvas, "Book", Place::Fill());
  // The book moves sideways only and stops at whole pages.
  book.horizontal = true;
  book.vertical = false;
  book.turnsPages = true;
  auto& pages = book.AddContent();
  // A page gets the size of the canvas, so one turn brings in one whole page.
  Vector2 size = canvas.UnitSize();
  // This order is the order of swiping. The list in braces needs one common type, so a new page
  // function has to take a Kit::Parent and return nothing, like these seven.
  for (auto addPage : {AddButtonsPage, AddPiecesPage, AddControlsPage, AddPopupPage, AddResultsPage,
                       AddHomePage, AddEntriesPage}) {
    addPage(AddWidget<Rectangle>(pages, "Page", Place::Center(size)));
  }
}

}  // namespace Examples
