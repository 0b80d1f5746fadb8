/*
 * Builds the debug menu's window and registers it as a template. BuildMenu puts DebugMenuSystem on
 * the root and everything visible under one inactive child: a header at the top and, below it, the
 * page area and the list of tabs. Tabs, pages and controls are not created here; the menu gets
 * templates from which to make them.
 */
#include "debug/look/MenuLook.h"

#include "debug/look/Plain.h"
#include "debug/menu/DebugMenuContentsResizer.h"
#include "debug/menu/DebugMenuSystem.h"
#include "debug/menu/MenuInitializers.h"
#include "engine/objects/Templates.h"
#include "kit/BackKey.h"
#include "kit/Panels.h"

namespace DebugMenu::Look {

using namespace Engine;
namespace Menu = QuillonCore::DebugSystem;

namespace {

// A button's RowHeight of 76 with the header's padding of 18 above and below it.
constexpr float HeaderHeight = 112;

void BuildTab(SceneObject& root) {
  Paint(root, Kit::White);
  auto& tab = root.Add<Menu::DebugMenuTab>();
  tab.Toggle = root.Add<Toggle>();
  tab.Toggle->colors.normal = Color::Hex(0xc9cfdc);
  // The mark of a chosen tab is a bar 16 wide at the left edge; the text starts at 24 to stay
  // clear of it.
  tab.Toggle->check = AddWidget<Picture>(root, "Chosen", Place::Left(16));
  tab.Toggle->check->color = Color::Hex(0x0277bd);
  tab.Text = Kit::AddLabel(root, {.size = TextSize, .color = Ground, .place = Place::Fill(24, 4, 24, 4)});
}

void BuildPage(SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Fill());
  // The component holds the list's content, not the page's root, so rows added through it scroll.
  root.Add<Menu::DebugMenuPageContent>().PageContent = MakeList(root).content->Object();
}

void AddHeader(Parent frame, Menu::DebugMenuSystem& menu) {
  auto& header = AddWidget<Picture>(frame, "Header", Place::Top(HeaderHeight));
  header.color = Bar;
  MakeRow(header, 18);
  menu.TabsButton = AddButton(header, "Pages");
  menu.Title = Kit::AddLabel(header, {.size = 44, .color = Ink, .oneLine = true, .name = "Title"});
  auto& room = menu.Title->Add<LayoutItem>();
  // A preferred width of 0 keeps a long title from asking for room; being flexible, it gets what
  // the two buttons of 190 leave.
  room.preferred = {0, RowHeight};
  room.flexible.x = 1;
  menu.CloseButton = AddButton(header, "Close");
  FixWidth(*menu.TabsButton, 190);
  FixWidth(*menu.CloseButton, 190);
}

void AddTabList(Parent frame, Menu::DebugMenuSystem& menu) {
  // The same place as the page area: the two share the space under the header.
  auto& panel = AddWidget<Picture>(frame, "Tabs", Place::Fill(ListIndent, 0, 0, HeaderHeight));
  panel.color = Ground;
  auto& grid = AddWidget<GridLayout>(panel, "List", Place::Top(0));
  grid.cellSize = {315, 92};
  grid.spacing = {Gap, Gap};
  grid.padding = {Gap, 20, Gap, 20};
  grid.alignment = {0.5f, 0};
  // The list is placed with no height and the Fitter gives it that of its rows of tabs. The width
  // stays tied to the panel.
  grid.Add<Fitter>().width = false;
  panel.Add<ScrollView>().content = grid.Box();
  menu.TabsContent = panel.Object();
  menu.tabList = grid.Object();
}

// The canvas is a part of what is hidden, so a closed menu is never laid out or drawn.
void BuildMenu(SceneObject& root) {
  auto& menu = root.Add<Menu::DebugMenuSystem>();
  menu.Content = root.AddChild("Debug menu");
  // Switched off before anything is added to it, so the resizer's OnEnable, which reads
  // parentCanvas, does not run before that field is set.
  menu.Content->SetActive(false);
  menu.canvasScaler = Kit::AddCanvas(*menu.Content, MenuOrder);
  AddWidget<Picture>(*menu.Content, "Ground", Place::Fill()).color = Ground;

  auto& frame = AddWidget<Rectangle>(*menu.Content, "Frame", Place::Fill());
  frame.Add<Menu::DebugMenuContentsResizer>().parentCanvas = menu.canvasScaler;
  menu.pageArea =
      AddWidget<Rectangle>(frame, "Page area", Place::Fill(ListIndent, 0, 0, HeaderHeight)).Object();
  AddTabList(frame, menu);
  AddHeader(frame, menu);
  Kit::TakeBackKey(frame, menu.CloseButton);

  menu.TabTemplate = {"Tab", BuildTab};
  // Unlike a tab, a new page starts inactive and stays hidden until it is activated.
  menu.PageTemplate = {"Page", BuildPage, /*active=*/false};
  menu.controlTemplates = ControlTemplates();
}

}  // namespace

void RegisterMenu() {
  Templates::Register(Menu::DebugMenuSystemInitializer::TemplateName, BuildMenu);
}

}  // namespace DebugMenu::Look
