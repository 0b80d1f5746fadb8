/*
 * Builds the settings' rows in code and registers each builder under a template name. Most rows
 * start from one card with tile, icon and title, to which a builder adds its control at the right
 * end; headings, footnotes, the strip and the divider do without the card. The builders also
 * connect the parts to the fields of the row's view, so a part that is drawn but not assigned
 * stays unknown to the view.
 */
#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "screens/settings/SettingsLanguageEntryGO.h"
#include "screens/settings/framework/MoreGames.h"
#include "screens/settings/framework/SettingHandlerPersonalizedAdsIndicator.h"
#include "screens/settings/look/SettingsLook.h"
#include "screens/settings/views/QzToggleSwitch.h"
#include "screens/settings/views/SettingsActionEntryGO.h"
#include "screens/settings/views/SettingsBooleanEntryGO.h"
#include "screens/settings/views/SettingsIntegerSliderGO.h"
#include "screens/settings/views/SettingsStringListEntryGO.h"
#include "screens/settings/views/SettingsSubPanelEntryGO.h"
#include "services/crosspromotion/look/CrossPromoLook.h"
#include "services/crosspromotion/strip/UiMoreGamesIconsPanel.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

// The width holds for each row sized by SetRowHeight, the height for the cards.
constexpr Vector2 SettingsRowSize{820, 132};

// Call it once per row, as it adds a LayoutItem each time. AddBareTitle and MakeSettingsCard
// already do so for their rows.
void SetRowHeight(SceneObject& row, float height) {
  row.GetOrAdd<Rectangle>().Put(Place::Center({SettingsRowSize.x, height}));
  auto& wish = row.Add<LayoutItem>();
  // Minimum and preferred height are equal, so a crowded list has no leeway to squeeze the row.
  wish.min.y = wish.preferred.y = height;
}

// Measures from the right edge, centred vertically: a 56 wide arrow at the usual 28 takes up the
// last 84 units.
Place AtRowEnd(Vector2 size, float distance = 28) {
  return Place::At({1, 0.5f}, size, {-distance, 0});
}

// `room` must exceed the control's width plus its distance from the edge, or the title runs under
// it. When `pressable` is false, `btn` stays unset and the row's own control takes the touches.
template <class View>
View& AddCardView(SceneObject& row, Color tile, float room, bool pressable) {
  auto& view = row.Add<View>();
  const SettingsCard card = MakeSettingsCard(row, tile, room);
  view.txtTitle = card.title;
  view.imgIcon = card.icon;
  if (pressable) view.btn = MakePressable(row, card);
  return view;
}

Label& AddBareTitle(SceneObject& row, float size) {
  SetRowHeight(row, 64);
  return AddLabel(row, {.size = size, .oneLine = true, .place = Place::Fill(20, 0, 20, 0)});
}

void BuildHeaderRow(SceneObject& row) {
  row.Add<SettingsHeaderEntryGO>().txtTitle = AddBareTitle(row, MiddleSize);
}

// An action that doesn't look like one.
void BuildFootnoteRow(SceneObject& row) {
  auto& view = row.Add<SettingsActionEntryGO>();
  view.txtTitle = AddBareTitle(row, SmallSize);
  // Without a target picture, unlike the buttons of the cards.
  view.btn = row.Add<Button>();
  view.arrow = AddRowArrow(row);
  view.playSoundOnClick = false;
}

void BuildBooleanRow(SceneObject& row) {
  auto& view = AddCardView<SettingsBooleanEntryGO>(row, Gift, 200, true);
  // The switch takes 150 + 28 = 178 of the 200 units kept free. It lets touches through, so a tap
  // on it reaches the row's button.
  view.toggle = AddRowSwitch(row);
}

void BuildIntegerRow(SceneObject& row) {
  auto& view = AddCardView<SettingsIntegerSliderGO>(row, Gift, 430, false);
  // The value lies 16 to 106 units from the edge and the slider 140 to 410, within the 430 kept
  // free.
  view.slider = AddSlider(row, {.place = AtRowEnd({270, 72}, 140)});
  view.txtValue = AddLabel(row, {.size = MiddleSize, .oneLine = true, .place = AtRowEnd({90, 72}, 16)});
}

void BuildStringListRow(SceneObject& row) {
  auto& view = AddCardView<SettingsStringListEntryGO>(row, Gift, 400, false);
  // Starts without options; the view gets the control to fill it.
  view.dropDown = AddDropdown(row, {}, 0, AtRowEnd({360, 96}, 20));
}

template <class View>
View& BuildSpritesRow(SceneObject& row) {
  auto& view = AddCardView<View>(row, Warm, 150, true);
  view.img = AddIcon(row, "app", AtRowEnd({96, 96}));
  return view;
}

void BuildMoreGamesRow(SceneObject& row) {
  auto& view = BuildSpritesRow<QN_Custom::SettingsMoreGamesEntryGO>(row);
  view.settingsFeaturedIconHandler = row.Add<Quillon::CrossPromotion::SettingsFeaturedIconHandler>();
  // The handler shares the picture with the view, so the icon it refreshes is the one in the row.
  view.settingsFeaturedIconHandler->image = view.img;
}

void BuildMoreGamesStripRow(SceneObject& row) {
  // The title's 64 and the strip's 250 add up to 314, which leaves 6 units between them.
  SetRowHeight(row, 320);
  auto& view = row.Add<QN_Custom::SettingsMoreGamesStripGO>();
  view.txtTitle = AddLabel(row, {.size = MiddleSize, .oneLine = true, .place = Place::Top(64)});
  SceneObject& strip = row.AddChild("Strip");
  // Has to come before the lines below, which take the panel from this object.
  Quillon::CrossPromotion::Look::BuildStrip(strip);
  strip.Need<Rectangle>().Put(Place::Bottom(250));
  view.strip = strip.Need<Quillon::CrossPromotion::UiMoreGamesIconsPanel>();
}

void BuildSubPanelRow(SceneObject& row) {
  AddCardView<SettingsSubPanelEntryGO>(row, Cool, 100, true);
  AddRowArrow(row);
}

template <class View>
View& BuildActionRow(SceneObject& row) {
  auto& view = AddCardView<View>(row, Warm, 100, true);
  view.arrow = AddRowArrow(row);
  return view;
}

void BuildIndicatorRow(SceneObject& row) {
  auto& view = BuildActionRow<SettingsActionWithIndicatorEntryGO>(row);
  view.indicatorIcon = AddIcon(row, "bell", Place::At({0, 1}, {56, 56}, {80, 6}));
  // Hidden from the start, until the reminder's handler asks for it.
  view.SetIndicatorVisibility(false);
  auto& handler = row.Add<SettingHandlerPersonalizedAdsIndicator>();
  handler.settingsActionWithIndicatorEntryGo = view;
  // The handler sets this picture on the row again in its OnCreate, so it has to match the bell
  // shown here.
  handler.indicatorSprite = view.indicatorIcon->image;
}

// Assembled by hand because this view names its fields differently and is a choice with a toggle,
// not a button.
void BuildLanguageRow(SceneObject& row) {
  auto& view = row.Add<SettingsLanguageEntryGO>();
  const SettingsCard card = MakeSettingsCard(row, Cool, 130);
  card.icon->image = Icon("globe").Picture();
  view.titleTmp = card.title;
  view.toggle = row.Add<Toggle>();
  view.toggle->target = card.face;
  AddBox(row, "Socket", {.color = Deep, .radius = 38, .side = 0, .rim = 0}, AtRowEnd({76, 76}));
  // Centred on the socket: 22 + 44 and 28 + 38 both come to 66 units from the edge.
  view.toggle->check = AddIcon(row, "tick_badge", AtRowEnd({88, 88}, 22));
}

// Below a row it hangs in the gap; in a list it is a row of its own.
void BuildDivider(SceneObject& root) {
  // Hangs from the parent's lower edge, 24 high. The line of 4 is centred in it and so runs from
  // 10 to 14 units below the row.
  root.Add<Rectangle>().Put({{0, 0}, {1, 0}, {0.5f, 1}, {}, {0, 24}});
  root.Add<LayoutItem>().preferred.y = 4;
  AddBox(root, "Line", {.color = CardFace, .radius = 2, .side = 0, .rim = 0}, Place::Center({720, 4}));
}

}  // namespace

SettingsCard MakeSettingsCard(SceneObject& row, Color tile, float room) {
  SetRowHeight(row, SettingsRowSize.y);
  Solid& face =
      AddBox(row, "Card", {.color = PanelFace, .radius = 38, .side = 8, .rim = 4, .rimColor = CardRim},
             Place::Fill());
  Solid& box = AddBox(row, "Tile", {.color = tile, .radius = 28, .side = 6, .rim = 5},
                      Place::At({0, 0.5f}, {96, 94}, {20, 3}));
  // The tile ends at 20 + 96 = 116, so the title starts 28 units after it. With a `room` of 200 it
  // has 820 - 144 - 200 = 476 units. The gear is a default that a row can replace, as the language
  // row does.
  return {face, AddIcon(box, "gear", Place::Center({66, 66})),
          AddLabel(row, {.size = 50,
                         .align = TextAlign::Left,
                         .oneLine = true,
                         .shadow = 3,
                         .place = Place::Fill(144, 0, room, 0)})};
}

Button& MakePressable(SceneObject& row, const SettingsCard& card) {
  auto& button = row.Add<Button>();
  // The card's face is what reacts to the press, not the icon or the title.
  button.target = card.face;
  return button;
}

SceneObject& AddRowArrow(Parent row) {
  return AddIcon(row, "chevron", AtRowEnd({56, 56})).Object();
}

Toggle& AddRowSwitch(Parent row) {
  auto& toggle = AddWidget<Toggle>(row, "Switch", AtRowEnd({150, 84}));
  toggle.Add<Group>().blocksTouches = false;
  auto& look = toggle.Add<QzToggleSwitch>();
  // Reaches 6 units beyond the switch on each side: 150 by 84 becomes 162 by 96, so a radius of 48
  // rounds the ends fully, as 42 does for the track.
  AddBox(toggle, "Socket", {.color = Deep, .radius = 48, .side = 0, .rim = 0}, Place::Fill(-6, -6, -6, -6));
  look.switchTrack =
      AddBox(toggle, "Track", {.color = White, .radius = 42, .side = 0, .rim = 0}, Place::Fill());
  // A radius of half its 66 units makes the knob a circle.
  look.thumbBall =
      AddBox(toggle, "Knob",
             {.color = White, .radius = 33, .side = 6, .sideColor = CardRim, .rim = 3, .rimColor = Quiet},
             Place::Center({66, 66}, {0, 3}))
          .Box();
  return toggle;
}

// The names are the keys by which the templates are found, so renaming one means changing its
// users too. The builders are passed as functions, and the two generic ones are registered here
// with their plain views.
void RegisterSettingsRows() {
  Templates::Register("SettingsHeader", BuildHeaderRow);
  Templates::Register("SettingsFootnote", BuildFootnoteRow);
  Templates::Register("SettingsBoolean", BuildBooleanRow);
  Templates::Register("SettingsInteger", BuildIntegerRow);
  Templates::Register("SettingsStringList", BuildStringListRow);
  Templates::Register("SettingsSprites", BuildSpritesRow<SettingsSpriteListEntryGO>);
  Templates::Register("SettingsMoreGames", BuildMoreGamesRow);
  Templates::Register("SettingsMoreGamesStrip", BuildMoreGamesStripRow);
  Templates::Register("SettingsSubPanelRow", BuildSubPanelRow);
  Templates::Register("SettingsAction", BuildActionRow<SettingsActionEntryGO>);
  Templates::Register("SettingsActionWithIndicator", BuildIndicatorRow);
  Templates::Register("SettingsLanguage", BuildLanguageRow);
  Templates::Register("SettingsDivider", BuildDivider);
}

}  // namespace Screens::Look
