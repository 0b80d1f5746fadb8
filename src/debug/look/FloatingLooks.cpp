/*
 * Builds four floating panels and registers a template for each. A builder adds the panel's
 * component to the root, lets MakeFloating make the button and the body, then fills the body with
 * widgets and stores references to them in the component's fields. No handlers are attached here.
 * What repeats, such as item buttons, collectable rows and home button views, is handed over as a
 * template instead of being built.
 */
#include "debug/controls/ButtonControls.h"
#include "debug/floating/CoreDebugViewCollectable.h"
#include "debug/floating/DebugFloatingCore.h"
#include "debug/floating/DebugFloatingHomeButtons.h"
#include "debug/floating/DebugFloatingLanguage.h"
#include "debug/floating/DebugFloatingTheme.h"
#include "debug/floating/FloatingPanels.h"
#include "debug/floating/LWKHomeButtonViewDebug.h"
#include "debug/look/Floating.h"
#include "debug/look/ToolLooks.h"
#include "engine/objects/Templates.h"

namespace DebugMenu::Look {

using namespace Engine;

namespace {

// Its cells all have the one size given, so callers choose a width at which the columns and the
// gaps between them fit the body.
GridLayout& AddGrid(Parent parent, const std::string& name, Vector2 cell, int columns) {
  auto& grid = AddWidget<GridLayout>(parent, name);
  grid.cellSize = cell;
  grid.spacing = {Gap, Gap};
  grid.columns = columns;
  return grid;
}

Picture& AddSmallPicture(Parent parent) {
  auto& picture = AddWidget<Picture>(parent, "Icon");
  picture.preserveAspect = true;
  auto& room = picture.Add<LayoutItem>();
  // With the minimum equal to the preferred size, a crowded row cannot squeeze the icon below 76
  // by 76.
  room.min = room.preferred = {RowHeight, RowHeight};
  return picture;
}

// Children stand in the order in which they are added, so a row reads like "3 of 10 - + All" after
// its icon. Both amounts are empty until they are set.
void BuildCollectableRow(SceneObject& root) {
  MakeRow(root);
  auto& row = root.Add<CoreDebugViewCollectable>();
  row.img = AddSmallPicture(root);
  row.txtAmountSelected = AddText(root);
  AddText(root, "of");
  row.txtStartingAmount = AddText(root);
  row.btnRemove = AddButton(root, "-");
  row.btnAdd = AddButton(root, "+");
  row.btnAll = AddButton(root, "All");
}

void BuildItemButton(SceneObject& root) {
  auto& control = root.Add<QuillonCore::DebugSystem::ButtonControl>();
  control.Button = MakeButton(root);
  // MakeButton creates a label even when it is given no text, so there is one to find here.
  control.LabelText = Kit::LabelOf(*control.Button);
  control.LabelText->size = TextSize - 6;  // keys are long
}

DebugFloatingCore::Section AddSection(Parent body, const std::string& title) {
  // A braced list is evaluated from left to right: the check box is made first and therefore
  // stands above its column. Written as arguments of an ordinary function call, the two could come
  // out in either order.
  return {AddCheckBox(body, title), AddColumn(body, title + " section").Object()};
}

void AddReadouts(Parent body, DebugFloatingCore& core) {
  // Takes the fields by reference and fills them in. The right label claims the row's spare width
  // and aligns its text to the right, so the two texts stand at opposite ends.
  const auto addPair = [&](Ref<Label>& left, Ref<Label>& right) {
    auto& row = AddRow(body);
    left = AddText(row);
    left->bold = true;
    right = AddText(row);
    right->align = TextAlign::Right;
    right->Add<LayoutItem>().flexible.x = 1;
  };
  addPair(core.txtLWKVersion, core.txtGameFlowState);
  addPair(core.txtLevelIndex, core.txtLevelName);
}

// The rows get their names from AddRow's default. Within each, the pieces share the width equally,
// the level field included, so one more button makes all its neighbours narrower.
void AddCheats(Parent body, DebugFloatingCore& core) {
  auto& level = AddRow(body);
  core.inpLevelIndex = AddField(level, "Level");
  core.btnGoToLevel = AddButton(level, "Go to level");
  core.completeLevel = AddButton(level, "Complete");
  auto& time = AddRow(body);
  core.decreaseLevelTime = AddButton(time, "-30 s");
  core.increaseLevelTime = AddButton(time, "+30 s");
  auto& lives = AddRow(body);
  core.removeLives = AddButton(lives, "-1 life");
  core.addLives = AddButton(lives, "+1 life");
  core.addUnlimitedLives = AddButton(lives, "+15 min lives");
  core.increaseStreakProgress = AddButton(lives, "+1 streak");
  auto& menus = AddRow(body);
  core.debugMenu = AddButton(menus, "Debug Menu");
  core.appTimeMenu = AddButton(menus, "App Time");
}

void AddAnimations(Parent body, DebugFloatingCore& core) {
  // A caption's position is its index in core.animationButtons, so moving a name changes which
  // index it stands for. More names than AnimationCount do not compile; fewer would leave null
  // pointers at the end, from which AddButton cannot make a string.
  constexpr std::array<const char*, DebugFloatingCore::AnimationCount> names = {
      "Weekly",   "Star chest", "Level chest", "Chest", "Gem bronze", "Gem silver",
      "Gem gold", "T1",         "T2",          "T3",    "T4",         "T5"};
  core.animations = AddSection(body, "Animations");
  core.hideDebugToggle = AddCheckBox(*core.animations.parent, "Close this panel first");
  core.hideDebugToggle->isOn = true;
  auto& grid = AddGrid(*core.animations.parent, "Buttons", {233, RowHeight}, 3);
  for (std::size_t index = 0; index < names.size(); ++index) {
    core.animationButtons[index] = AddButton(grid, names[index]);
  }
}

void AddSections(Parent body, DebugFloatingCore& core) {
  // Here the section's parent is the grid itself, not a column as in AddSection, so that whatever
  // is put into it falls into the cells.
  core.debugButtons = {AddCheckBox(body, "Items"),
                       AddGrid(body, "Item buttons", {355, RowHeight}, 2).Object()};
  core.buttonTemplate = {"Item", BuildItemButton};

  core.userCat = AddSection(body, "Profiles");
  core.txtUserProfile = AddText(*core.userCat.parent);
  core.engagementProfileTMP = AddText(*core.userCat.parent);

  core.collectables = AddSection(body, "Collectables");
  core.collectCollectables = AddButton(*core.collectables.parent, "Choose what Complete collects");
  // Starts as an empty column; the template below makes the rows for it.
  core.collectablesListParent = AddColumn(*core.collectables.parent, "Tokens").Object();
  core.collectableTemplate = {"Token", BuildCollectableRow};

  AddAnimations(body, core);

  core.leaderboard = AddSection(body, "Leaderboard");
  core.totalStars = AddText(*core.leaderboard.parent);
  auto& stars = AddRow(*core.leaderboard.parent);
  core.plus1Stars = AddButton(stars, "+1 star");
  core.plus50Stars = AddButton(stars, "+50 stars");
  core.plus200Stars = AddButton(stars, "+200 stars");
}

void BuildCorePanel(SceneObject& root) {
  auto& core = root.Add<DebugFloatingCore>();
  core.iapInventoryItems = {"lives", "lives_bank"};
  core.adInventoryItems = {"winning_streak"};
  // The list's padding of 20 on each side leaves 720 of the 760 for rows. The grids are cut to
  // that: 3 * 233 + 2 * 10 = 719 for the animations and 2 * 355 + 10 = 720 for the items. Change
  // the width and the cells together.
  SceneObject& body = MakeFloating(core, {.mark = "LWK", .slot = 0, .width = 760});
  AddReadouts(body, core);
  AddCheats(body, core);
  AddSections(body, core);
}

void BuildLanguagePanel(SceneObject& root) {
  auto& panel = root.Add<DebugFloatingLanguage>();
  SceneObject& body = MakeFloating(panel, {.mark = "ABC", .slot = 1});
  panel.useOnlyEnglishText = AddText(body);
  panel.supportAllLanguagesText = AddText(body);
  panel.languageText = AddText(body);
  auto& row = AddRow(body);
  panel.previousLanguage = AddButton(row, "Previous");
  panel.nextLanguage = AddButton(row, "Next");
}

void BuildHomeButtonView(SceneObject& root) {
  auto& view = root.Add<LWKHomeButtonViewDebug>();
  view.button = MakeButton(root);
  view.priority = Kit::LabelOf(*view.button);
  // Joins the column that MakeButton laid out, and so stands below the label.
  view.icon = AddSmallPicture(root);
}

void BuildHomeButtonsPanel(SceneObject& root) {
  auto& panel = root.Add<DebugFloatingHomeButtons>();
  SceneObject& body = MakeFloating(panel, {.mark = "BTN", .slot = 2});
  // The return type has to be written out, since a lambda cannot deduce one from a braced list.
  // Five cells take 5 * 108 + 4 * 10 = 580, which is the default width of 620 without the list's
  // padding.
  const auto addSide = [&](const std::string& title) -> DebugFloatingHomeButtons::Side {
    return {AddCheckBox(body, title), AddGrid(body, title + " holder", {108, 150}, 5).Object()};
  };
  panel.leftSide = addSide("Left side");
  panel.rightSide = addSide("Right side");
  panel.allSides = addSide("All buttons");
  // The pool is a component of the root, outside the scrolling body.
  panel.pool = root.Add<LoomwickCommon::PoolSystem::ObjectPooler>();
  panel.pool->itemToPool = {.objectToPool = {"Button view", BuildHomeButtonView}, .shouldExpand = true};
}

void BuildThemePanel(SceneObject& root) {
  auto& panel = root.Add<DebugFloatingTheme>();
  auto& row = AddRow(MakeFloating(panel, {.mark = "DAY", .slot = 3}));
  panel.resetBtn = AddButton(row, "Today");
  panel.christmasBtn = AddButton(row, "Christmas");
  panel.newYearsBtn = AddButton(row, "New Year");
}

}  // namespace

// The order of this list is the order in which the names reach FloatingPanels. Where a round
// button stands depends on its panel's slot instead: 0 to 3 are taken, and a new panel needs one
// of its own, or its button lands on another's.
void RegisterFloatingPanels() {
  for (const ObjectTemplate& panel : {ObjectTemplate("DebugFloatingCore", BuildCorePanel),
                                      ObjectTemplate("DebugFloatingLanguage", BuildLanguagePanel),
                                      ObjectTemplate("DebugFloatingHomeButtons", BuildHomeButtonsPanel),
                                      ObjectTemplate("DebugFloatingTheme", BuildThemePanel)}) {
    Templates::Register(panel);
    FloatingPanels::Add(panel.Name());
  }
}

}  // namespace DebugMenu::Look
