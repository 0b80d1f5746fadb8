/*
 * Builds the objects of the mini store and of the strip in code and registers them as templates by
 * name. A panel's builder adds its components and the visible pieces, and hands the pieces to the
 * components as references, which the store's panel, layout, factory and animations later use
 * without looking them up. The panels also hold the template from which their buttons are made.
 */
#include "services/crosspromotion/look/CrossPromoLook.h"

#include "engine/objects/Templates.h"
#include "kit/Gallery.h"
#include "kit/Kit.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanel.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelAnimations.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelFactory.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelInitializer.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelLayout.h"
#include "services/crosspromotion/strip/UiMoreGamesIconsPanel.h"
#include "services/crosspromotion/strip/UiMoreGamesIconsPanelAnimations.h"
#include "services/crosspromotion/strip/UiMoreGamesIconsPanelFactory.h"
#include "services/crosspromotion/strip/UiMoreGamesIconsPanelInitializer.h"

namespace Quillon::CrossPromotion::Look {

using namespace Engine;
using namespace Kit;

namespace {

// Needs icon and appName to be set already. Markup is off so that a game's name is shown as it is
// written.
void MakeGamePressable(AAppIconButton& game) {
  game.button = game.Add<Button>();
  game.button->target = game.icon;
  game.appName->markup = false;
}

// --- the mini store ---

void BuildMiniStoreButton(SceneObject& root) {
  auto& game = root.Add<UiMiniStoreAppIconButton>();
  root.Add<LayoutItem>();
  auto& column = root.Add<VerticalLayout>();
  // The column sets the sizes of the slot and the name; their heights follow the preferred heights
  // that ChangeTextSize gives them.
  column.controlWidth = column.controlHeight = column.expandWidth = true;
  auto& slot = AddWidget<LayoutItem>(root, "Slot");
  game.icon = AddIcon(slot, "app", Place::Fill(10, 10, 10, 10));
  game.LEIcon = slot;
  game.LEText = AddWidget<LayoutItem>(root, "Name");
  game.appName = AddLabel(*game.LEText,
                          {.size = 36, .oneLine = true, .shadow = 3, .place = Place::Fill(-20, 0, -20, 0)});
  MakeGamePressable(game);
}

template <class T>
T& OutsideLayout(T& piece) {
  // Without this the grid would give the piece a cell, as if it were one more game.
  piece.template Add<LayoutItem>().ignoreLayout = true;
  return piece;
}

// Around the icons, whatever size they take. Gives its close button.
Button& AddStoreFrame(Rectangle& icons) {
  // Negative insets push the panel out past the icons' rectangle; as its child, the panel follows
  // when that is resized.
  const Panel panel = AddPanel(
      icons,
      {.titleKey = "qn_settings_more_games", .ribbon = Warm, .place = Place::Fill(-36, -44, -36, -130)});
  OutsideLayout(*panel.box).Object().MoveFirst();
  // These insets nearly undo the panel's: 36 against 36, 40 against 44 and 116 against 130, so the
  // well ends close to the icons' rectangle.
  AddWell(panel, Place::Fill(36, 40, 36, 116));
  panel.close->Object().SetName("CloseMoreGames");
  return *panel.close;
}

Rectangle& AddTapToClose(Rectangle& icons, UiMiniStoreIconsPanel& store) {
  auto& area = OutsideLayout(
      AddWidget<Button>(icons, "TapToClose", {{0.5f, 0}, {0.5f, 0}, {0.5f, 1}, {0, -70}, {600, 120}}));
  AddLabel(area, {.key = "cp_tap_to_close", .size = MiddleSize, .outline = 8});
  area.onClick.Add(&store, &UiMiniStoreIconsPanel::ClosePanel);
  return area.Box();
}

Button& AddStoreArrow(Rectangle& icons, const char* name, const Icon& icon) {
  auto& arrow = OutsideLayout(AddButton(
      icons, {.color = Other, .icon = icon, .place = Place::At({1, 0}, {96, 84}, {0, -84}), .name = name}));
  arrow.Object().SetActive(false);
  return arrow;
}

// Makes two rival panels: the grid, and a scrolling row for more games than the grid takes on a
// wide screen. AdaptOrientation shows one of them at a time.
void AddStoreContents(UiMiniStoreIconsPanel& store, UiMiniStoreIconsPanelLayout& layout) {
  layout.container = AddWidget<Rectangle>(store, "Container", Place::Fill());
  layout.gridLayoutGroup = AddWidget<GridLayout>(*layout.container, "Games", Place::Center({864, 600}));
  layout.gridLayoutGroup->padding = {24, 24, 24, 0};
  layout.gridLayoutGroup->alignment = {0.5f, 0};
  // The content is the grid's own rectangle, so resizing it resizes the grid, and the frame with
  // it.
  layout.content = layout.gridLayoutGroup->Box();
  store.close = AddStoreFrame(*layout.content);
  layout.tapToClose = AddTapToClose(*layout.content, store);
  layout.expandArrow = AddStoreArrow(*layout.content, "Expand", "plus");
  layout.shrinkArrow = AddStoreArrow(*layout.content, "Shrink", "minus");

  layout.contentLandscape = AddWidget<Rectangle>(store, "Landscape", Place::Center({1600, 400}));
  // The store keeps one close button, the grid's, and listens to it in OnAwake. This second one
  // has to be connected here.
  AddStoreFrame(*layout.contentLandscape).onClick.Add(&store, &UiMiniStoreIconsPanel::ClosePanel);
  layout.tapToCloseLandscape = AddTapToClose(*layout.contentLandscape, store);
  layout.row = AddWidget<ScrollView>(*layout.contentLandscape, "Row", Place::Fill());
  layout.row->horizontal = true;
  layout.row->vertical = false;
  // Buttons keep the height that ArrangeRow gives them instead of being stretched to the row's.
  layout.row->AddContent(0, {.left = 24, .right = 24}).Need<HorizontalLayout>().expandHeight = false;
  layout.contentLandscape->Object().SetActive(false);
  layout.contentPortrait = AddWidget<Rectangle>(store, "Portrait", Place::Center({864, 600}));
}

// The panel's OnAwake uses the close button, the animated parts and the background, so these
// references must be filled by the time it runs.
void BuildMiniStore(SceneObject& root) {
  AddCanvas(root, CanvasOrder::Settings + 20);
  auto& store = root.Add<UiMiniStoreIconsPanel>();
  auto& animations = root.Add<UiMiniStoreIconsPanelAnimations>();
  auto& layout = root.Add<UiMiniStoreIconsPanelLayout>();
  auto& factory = root.Add<UiMiniStoreIconsPanelFactory>();
  root.Add<UiMiniStoreIconsPanelInitializer>();
  animations.background = AddBackdrop(root).Object();
  AddStoreContents(store, layout);
  animations.container = layout.container->Object();
  animations.content = factory.content = layout.content->Object();
  animations.contentLandscape = layout.contentLandscape->Object();
  animations.contentPortrait = factory.contentPortrait = layout.contentPortrait->Object();
  // The factory puts buttons into the scrolling content, while the animations scale the whole
  // landscape panel around it.
  factory.contentLandscape = layout.row->content->Object();
  factory.templateIconButton = Templates::Get("MiniStoreButton");
}

// --- the strip ---

void BuildStripButton(SceneObject& root) {
  auto& game = root.Add<UiMoreGamesAppIconButton>();
  root.Add<Rectangle>().Put(Place::Center({200, 200}));
  game.GameIconParent = AddWidget<Rectangle>(root, "IconParent", Place::Fill());
  game.shadow = AddIcon(*game.GameIconParent, "crosspromotion/shadow", Place::Fill(12, 0, 12, 20));
  game.icon = AddIcon(*game.GameIconParent, "app", Place::Fill(12, 12, 12, 8));
  game.appName = AddLabel(root, {.oneLine = true, .place = Place::Bottom(40)});
  game.MinMaxFontSize = {12, 17};
  MakeGamePressable(game);
}

void ShowStrip(Canvas& canvas) {
  Instantiate(Templates::Get("MiniStore"));
  auto& strip = Instantiate<UiMoreGamesIconsPanel>(Templates::Get("MoreGamesStrip"), &canvas.Object());
  // Opening is tied to OnInitialize, so the strip isn't opened here before that event.
  strip.OnInitialize().Add(&strip, &UiMoreGamesIconsPanel::OpenPanel);
}

}  // namespace

void BuildStrip(SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Center({960, 250}));
  root.Add<UiMoreGamesIconsPanel>();
  root.Add<UiMoreGamesIconsPanelInitializer>();
  Solid& card = AddCard(root, Place::Fill());
  // Scale zero keeps the card unseen until something enlarges it; the animations get it as their
  // content.
  card.Object().SetLocalScale(0);
  auto& view = AddWidget<ScrollView>(card, "Games", Place::Fill(30, 25, 30, 25));
  view.horizontal = true;
  view.vertical = false;
  view.AddContent();
  auto& factory = root.Add<UiMoreGamesIconsPanelFactory>();
  factory.templateIconButton = Templates::Get("MoreGamesButton");
  factory.scrollView = view;
  factory.fontColor = White;
  auto& animations = root.Add<UiMoreGamesIconsPanelAnimations>();
  animations.content = card.Object();
  animations.hScroll = view;
  animations.toggleInteractionImages = {card};
}

// BuildMiniStore, BuildStrip and ShowStrip look templates up by these strings, so a name changed
// here must be changed there.
void RegisterTemplates() {
  Templates::Register("MiniStoreButton", BuildMiniStoreButton);
  Templates::Register("MiniStore", BuildMiniStore);
  Templates::Register("MoreGamesButton", BuildStripButton);
  Templates::Register("MoreGamesStrip", BuildStrip);
  Gallery::Add("MoreGames", ShowStrip);
}

}  // namespace Quillon::CrossPromotion::Look
