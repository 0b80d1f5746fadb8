/*
 * Builds the settings window and its language and legal pages as trees of widgets, and stores the
 * parts in the fields of the modal and sub-panel components that work with them. Each builder
 * takes an empty root object, adds the component first and then hangs the widgets below it. The
 * window and both pages share the same nested contents groups and the same scrolling list.
 * RegisterSettingsWindow ties the builders to template names, and the window starts to listen to
 * the hub channels as soon as it is built.
 */
#include "engine/objects/Templates.h"
#include "engine/ui/Mask.h"
#include "kit/Blocker.h"
#include "kit/ConfirmationPrompt.h"
#include "kit/Kit.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "screens/settings/LanguageSelectionSubPanel.h"
#include "screens/settings/SettingsModal.h"
#include "screens/settings/framework/LegalSettingsSubPanel.h"
#include "screens/settings/look/SettingsLook.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;
using Modals::TransitionAnimation;

namespace {

// Both groups fill their parent, one inside the other. Callers hang their widgets under
// contentsInnerParent, so this has to run before anything else is added to the showable.
void AddShowableContents(Modals::AbstractShowable& window) {
  window.contentsParent = AddWidget<Group>(window, "Contents", Place::Fill());
  window.contentsInnerParent = AddWidget<Group>(*window.contentsParent, "Inner", Place::Fill());
  window.easeInAnimType = Ease::OutQuad;
}

// Gives the content of the scroll list, not the list itself, so that rows added to the result
// scroll. The column controls both sides of its rows, which is why a row sets its height through
// its layout item, as SettingsEntryGO::Initialize does.
Rectangle& AddSettingsList(Parent parent) {
  Rectangle& rows = *AddScrollList(parent, Place::Fill(), 28).content;
  auto& column = rows.Need<VerticalLayout>();
  column.controlWidth = column.controlHeight = column.expandWidth = true;
  return rows;
}

// Gives its list of rows.
Rectangle& MakeSubPanel(SettingsSubPanel& page) {
  // The root may already have a rectangle, which is then reused and stretched.
  page.Object().GetOrAdd<Rectangle>().Put(Place::Fill());
  AddShowableContents(page);
  page.showTransitionAnimation = TransitionAnimation::SwipeLeft;
  page.hideTransitionAnimation = TransitionAnimation::SwipeRight;
  return AddSettingsList(AddWell(*page.contentsInnerParent, Place::Fill()));
}

// Prepares only the frame of the page: the list stays empty here, and the component gets the
// templates for language rows and dividers.
void BuildLanguagePage(SceneObject& root) {
  auto& page = root.Add<LanguageSelectionSubPanel>();
  page.content = MakeSubPanel(page);
  // Changes the column that AddSettingsList has set up, so it must follow MakeSubPanel.
  page.content->Need<VerticalLayout>().spacing = 16;
  page.toggleGroup = root.Add<ToggleGroup>();
  page.languageEntryGo = Templates::Get("SettingsLanguage");
  page.divider = Templates::Get("SettingsDivider");
}

// Adds one pressable row and gives its button. With arrow set to false the row gets no arrow, and
// the card is made with 200 instead of 100; the targeted ads row uses this, because it carries a
// switch.
Button& AddLegalRow(Rectangle& list, const char* name, const char* key, const Icon& icon, Color tile,
                    bool arrow = true) {
  SceneObject& row = list.Object().AddChild(name);
  const SettingsCard card = MakeSettingsCard(row, tile, arrow ? 100 : 200);
  card.icon->image = icon.Picture();
  Localize(*card.title, key);
  if (arrow) AddRowArrow(row);
  Button& button = MakePressable(row, card);
  return button;
}

void BuildLegalPage(SceneObject& root) {
  auto& page = root.Add<QN_Custom::LegalSettingsSubPanel>();
  Rectangle& list = MakeSubPanel(page);
  page.privacy = AddLegalRow(list, "Privacy", "qn_settings_privacy", "lock", Cool);
  page.terms = AddLegalRow(list, "TermsOfService", "qn_settings_terms", "info", Cool);
  page.consentFormShowButton = AddLegalRow(list, "ConsentForm", "qn_settings_consent_form", "tick", Gift);
  // The visual is the object that carries the button, so hiding it takes the button away as well.
  page.consentButtonVisual = page.consentFormShowButton->Object();
  page.hiddenButton =
      AddLegalRow(list, "TargetedAds", "qn_gdpr_consent_settings_popup_title", "video", Gift, false);
  page.targetedAdsVisual = page.hiddenButton->Object();
  // The switch goes onto the row made just above, so hiddenButton must be set by then.
  page.toggle = AddRowSwitch(*page.hiddenButton);
  page.deleteAccountButton =
      AddLegalRow(list, "DeleteAccount", "qn_settings_delete_account", "close", Danger);
}

// Fills the bar's fields with its two buttons and with the localizations of the title and of the
// right button, not with the labels themselves.
SettingsTopBar& AddSettingsTopBar(Parent panel) {
  auto& bar = AddWidget<Rectangle>(panel, "TopBar", Place::Top(0)).Add<SettingsTopBar>();
  bar.txtTitle = AddLocalization(
      AddRibbon(bar, {.key = "qn_settings_modal_title", .color = Other, .place = Place::Center({500, 150})}));
  bar.btnBack = AddButton(bar, {.color = Plain,
                                .icon = "back",
                                .place = Place::At({0, 0.5f}, {130, 104}, {-16, -10}),
                                .name = "Back"});
  bar.btnSecondary = AddButton(bar, {.key = "qn_settings_close",
                                     .color = Danger,
                                     .place = Place::At({1, 0.5f}, {236, 104}, {22, -10}),
                                     .textSize = 42,
                                     .name = "CloseSettings"});
  bar.txtSecondaryButton = AddLocalization(LabelOf(*bar.btnSecondary));
  return bar;
}

// The modal sits on the root, with the blocker and the contents as its two branches. Inside the
// contents, the panel holds a well with three layers, added in this order: the list of entries,
// the blocker for them and the mask for sub-panels.
void BuildSettingsWindow(SceneObject& root) {
  AddCanvas(root, CanvasOrder::Settings);
  auto& modal = root.Add<SettingsModal>();
  // Lets the window animate even while the game's time scale is 0.
  modal.ignoreTimeScale = true;
  modal.showAnimationDuration = 0.35f;
  modal.blocker = AddWidget<Group>(root, "Blocker", Place::Fill());
  AddBackdrop(*modal.blocker);
  AddShowableContents(modal);

  auto& safe = AddWidget<Rectangle>(*modal.contentsInnerParent, "Safe", Place::Fill());
  AddIcon(safe, "settings/workshop", Place::Center({520, 316}, {0, 690}));
  // The panel brings no close button of its own, since the top bar has one.
  const Panel panel = AddPanel(safe, {.close = false, .place = Place::Center({960, 1240}, {0, -150})});
  Solid& well = AddWell(panel, Place::Fill(40, 44, 40, 108));
  modal.entriesParent = AddSettingsList(well);
  modal.entriesBlocker = AddBlocker(well, "EntriesBlocker").Object();
  // Starts switched off, so that the rows can be pressed when the window first opens.
  modal.entriesBlocker->SetActive(false);
  // Sub-panels swipe in and out sideways; the mask cuts off whatever lies outside the well
  // meanwhile.
  modal.subPanelsParent = AddWidget<Mask>(well, "SubPanels", Place::Fill()).Box();
  modal.topBar = AddSettingsTopBar(panel);

  // One template for each kind of row. The names are plain strings, so a renamed template has to
  // be changed here too; the divider also serves the language page.
  modal.headerPrefab = Templates::Get("SettingsHeader");
  modal.booleanEntryPrefab = Templates::Get("SettingsBoolean");
  modal.integerPrefab = Templates::Get("SettingsInteger");
  modal.stringListEntryPrefab = Templates::Get("SettingsStringList");
  modal.spritesPrefab = Templates::Get("SettingsSprites");
  modal.subPanelPrefab = Templates::Get("SettingsSubPanelRow");
  modal.actionPrefab = Templates::Get("SettingsAction");
  modal.separatorPrefab = Templates::Get("SettingsDivider");
  modal.confirmationPromptPrefab = ConfirmationPromptTemplate;

  // Listening starts after all fields are filled, so Show meets a complete window.
  Metagame::Listen(Metagame::HubChannels::Get().onShowSettings, &modal, &SettingsModal::Show);
  Metagame::Listen(Metagame::HubChannels::Get().onCloseSettings, &modal, &SettingsModal::Hide);
}

}  // namespace

// Hands over the functions, not finished objects. The names are the keys for fetching the
// templates, so they must stay the same as where they are used.
void RegisterSettingsWindow() {
  Templates::Register("SettingsModal", BuildSettingsWindow);
  Templates::Register("SettingsLanguagePage", BuildLanguagePage);
  Templates::Register("SettingsLegalPage", BuildLegalPage);
}

}  // namespace Screens::Look
