/*
 * Lays out the debug menu for the app's time in code and registers it as a template with a gallery
 * page. The builder creates a canvas and the menu component, then hangs a popup panel from it and
 * stores each widget in the menu's field for it. Nothing here reacts to a tap or changes the time;
 * that is left to the menu component. Positions are measured from the top of the parent down to
 * the middle of the widget, so rows can be read as a column of growing numbers.
 */
#include "screens/economy/look/TimeMenu.h"

#include <tuple>

#include "engine/objects/Templates.h"
#include "kit/Gallery.h"
#include "kit/Kit.h"
#include "screens/economy/AppTimeDebugMenu.h"

namespace Screens::Look {
namespace {

using Engine::Place;
using Menu = Screens::AppTimeDebugMenu;

constexpr int TimeMenuOrder = 32768;  // above the floating panel that opens it

// By its middle, `down` from the panel's top.
Place Cell(float x, float down, Engine::Vector2 size) {
  // Anchored to the middle of the top edge, where y grows upwards, hence the minus. Cell(0, 250,
  // {900, 250}) reaches from 125 to 375 below the top.
  return {.anchorMin = {0.5f, 1}, .anchorMax = {0.5f, 1}, .position = {x, -down}, .size = size};
}

Engine::Label& AddNote(Kit::Parent parent, const std::string& text, const Place& place) {
  return Kit::AddLabel(parent,
                       {.text = text, .size = 34, .color = Kit::Quiet, .oneLine = true, .place = place});
}

Engine::Button& AddKey(Kit::Parent parent, const std::string& text, float x, float down,
                       Engine::Color color = Kit::Other) {
  return Kit::AddButton(parent, {.text = text, .color = color, .place = Cell(x, down, {280, 90})});
}

void AddClockFace(Menu& menu, Kit::Parent panel) {
  Kit::Solid& well = Kit::AddWell(panel, Cell(0, 250, {900, 250}));
  menu.day = Kit::AddLabel(well, {.place = Cell(0, 50, {800, 70})});
  // Pointers to the menu's fields, so that the loop can fill each one as it makes the label. The
  // order here is the order on the screen, from left to right.
  const std::pair<Menu::Label*, const char*> fields[] = {{&menu.year, "Year"},     {&menu.month, "Month"},
                                                         {&menu.date, "Day"},      {&menu.hour, "Hour"},
                                                         {&menu.minute, "Minute"}, {&menu.second, "Second"}};
  // Six columns 142 apart, from -355 to 355, are centred in the well. At a width of 140 they leave
  // gaps of 2.
  float x = -355;
  for (const auto& [field, caption] : fields) {
    *field = Kit::AddLabel(well, {.oneLine = true, .place = Cell(x, 140, {140, 70})});
    AddNote(well, caption, Cell(x, 200, {135, 44}));
    x += 142;
  }
  menu.sourceText = AddNote(panel, "", Cell(0, 410, {900, 50}));
}

// Its state, and the buttons for back, forward and reset.
auto AddUnit(Kit::Parent panel, const std::string& unit, float down) {
  // Three of the four have the same type, so the compiler won't notice a swap: callers must tie
  // their fields in this same order. Braces also fix the order of creation, from left to right.
  return std::tuple<Menu::Label, Menu::Button, Menu::Button, Menu::Button>{
      AddNote(panel, "", Cell(0, down, {900, 50})), AddKey(panel, "-1 " + unit, -305, down + 80),
      AddKey(panel, "+1 " + unit, 0, down + 80),
      AddKey(panel, "Reset " + unit + "s", 305, down + 80, Kit::Danger)};
}

Engine::InputField& AddDaysField(Kit::Parent panel, float down) {
  // Reaches from about -445 to 140, in line with the left key of the rows above and clear of the
  // key at 305, which begins at 165.
  return Kit::AddField(panel,
                       {.placeholder = "Days", .characterLimit = 5, .place = Cell(-152, down, {585, 96})});
}

Engine::Toggle& AddSetting(Kit::Parent panel, const std::string& text, float x) {
  // Both settings share the row at 1350, and x is the middle around which caption and switch are
  // placed.
  AddNote(panel, text, Cell(x - 90, 1350, {240, 60}));
  Engine::Toggle& toggle = Kit::AddSwitch(panel, false, Cell(x + 120, 1350, {148, 80}));
  // Named after its caption, which tells the two switches apart by object name.
  toggle.Object().SetName(text);
  return toggle;
}

void AddIndicators(Menu& menu) {
  float down = 220;
  for (Menu::Label* label :
       {&menu.onScreenDays, &menu.onScreenHours, &menu.onScreenMinutes, &menu.onScreenPersistOnRestart}) {
    *label = Kit::AddLabel(
        menu, {.size = 28, .color = Kit::Alert, .outline = 3, .place = Cell(0, down += 34, {600, 40})});
  }
}

void BuildTimeMenu(Engine::SceneObject& root) {
  Kit::AddCanvas(root, TimeMenuOrder);
  auto& menu = root.Add<Menu>();
  AddIndicators(menu);
  menu.canvasGroup = Engine::AddWidget<Engine::Group>(root, "Popup", Place::Fill());
  // The popup's own rectangle, not the panel's: it fills the canvas.
  menu.container = menu.canvasGroup->Get<Engine::Rectangle>();
  const Kit::Panel panel = Kit::AddPanel(
      *menu.canvasGroup, {.title = "App time", .ribbon = Kit::Plain, .place = Place::Center({980, 1460})});
  menu.closeButton = panel.close;
  AddClockFace(menu, panel);
  // Each unit takes 190: its state at 490, its keys at 570, and the next state at 680.
  std::tie(menu.daysValues, menu.moveDayBack, menu.moveDay, menu.resetDates) = AddUnit(panel, "day", 490);
  std::tie(menu.hoursValues, menu.moveHourBack, menu.moveHour, menu.resetHours) = AddUnit(panel, "hour", 680);
  std::tie(menu.minutesValues, menu.moveMinuteBack, menu.moveMinute, menu.resetMinutes) =
      AddUnit(panel, "minute", 870);
  menu.daysFrontInput = AddDaysField(panel, 1095);
  menu.daysFrontButton = AddKey(panel, "Forward", 305, 1090);
  menu.daysBackInput = AddDaysField(panel, 1220);
  menu.daysBackButton = AddKey(panel, "Back", 305, 1215);
  menu.togglePersist = AddSetting(panel, "Keep values", -230);
  menu.toggleInternetOff = AddSetting(panel, "Internet off", 230);
}

}  // namespace

void RegisterTimeMenu() {
  Engine::Templates::Register("AppTimeDebugMenu", BuildTimeMenu);
  // The page's canvas goes unused, because the menu brings its own.
  Kit::Gallery::Add("AppTime", [](Engine::Canvas&) { Menu::Instance()->ShowPopup(); });
}

}  // namespace Screens::Look
