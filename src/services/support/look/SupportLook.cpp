/*
 * Builds the support window in code and registers it, along with the smaller pieces of its pages,
 * as named templates. The main builder puts the connection, the provider and the UI component on
 * one root, then adds a popup with three pages: help center, article and contact form. Each page
 * builder stores references to its widgets in the page's component, which is how the components
 * reach them. Pages and window start inactive. ZenDeskManager creates the whole object by its
 * template name.
 */
#include "services/support/look/SupportLook.h"

#include "engine/objects/Templates.h"
#include "engine/ui/SafeArea.h"
#include "kit/Kit.h"
#include "services/support/ZenDeskManager.h"
#include "services/support/ZendeskMainVariant.h"
#include "services/support/ZendeskSupportProvider.h"
#include "services/support/views/ZendeskArticleRenderVariant.h"
#include "services/support/views/ZendeskArticleUIContainerVariant.h"
#include "services/support/views/ZendeskHelpCenterUIVariant.h"
#include "services/support/views/ZendeskSupportUIVariant.h"
#include "services/support/views/ZendeskUIVariant.h"

namespace Quillon::Support::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr Color Complaint = Color::Hex(0xff8fa0);

// As tall as its text, which comes from the help desk and is shown as it is.
Label& MakeFlowingText(SceneObject& object, float size, Color color) {
  auto& label = object.Add<Label>();
  label.size = size;
  label.color = color;
  label.align = TextAlign::TopLeft;
  label.markup = false;
  return label;
}

ScrollView& AddFlowingList(Parent well, float spacing) {
  auto& list = AddScrollList(well, Place::Fill(12, 8, 12, 8), spacing);
  // The list sets the height of its children, so each text takes the room that it needs.
  list.content->Need<VerticalLayout>().controlHeight = true;
  return list;
}

// Each page fills the whole panel, so they lie over one another. All start inactive, and whoever
// shows one has to switch it on.
template <class Page>
Page& AddSupportPage(Parent panel, const char* name) {
  auto& page = AddWidget<Page>(panel, name, Place::Fill());
  page.Object().SetActive(false);
  return page;
}

Ref<Button> AddContactButton(Parent page) {
  // The helper builds a row of buttons from a list; this row has one, hence the index 0.
  return AddButtons(
      page, {{.key = "usdk_write_to_us", .icon = "mail", .textSize = TextSize, .name = "WriteToUs"}})[0];
}

void BuildArticleLine(SceneObject& root) {
  auto& line = root.Add<ZendeskArticleUIContainerVariant>();
  // Gives the list a fixed height for the line, as its parts are placed relative to the root and
  // don't determine one.
  root.Add<LayoutItem>().preferred.y = 128;
  line.button = root.Add<Button>();
  line.button->target =
      AddBox(root, "Card", {.color = PanelFace, .radius = 34, .side = 8, .rim = 4, .rimColor = CardRim},
             Place::Fill(0, 8, 0, 0));
  // The inset of 180 on the right keeps a long title clear of the votes and the chevron.
  line.title = AddLabel(root, {.size = 42, .align = TextAlign::Left, .place = Place::Fill(32, 16, 180, 8)});
  // The title is shown literally, like the flowing texts.
  line.title->markup = false;
  auto& votes = AddWidget<Rectangle>(root, "Votes", Place::At({1, 0.5f}, {96, 44}, {-80, 4}));
  AddIcon(votes, "heart", Place::Left(36));
  line.votingText = AddLabel(votes, {.size = 32, .color = Quiet, .oneLine = true, .place = Place::Fill(40)});
  // Heart and number share one parent, so the line can show or hide them together.
  line.detailsPanel = votes.Object();
  AddIcon(root, "chevron", Place::At({1, 0.5f}, {48, 48}, {-24, 4}));
}

void AddHelpCenterPage(ZendeskUIVariant& ui, Parent panel) {
  auto& page = AddSupportPage<ZendeskHelpCenterUIVariant>(panel, "HelpCenter");
  Solid& body = AddBody(page);
  page.helpCenterView = AddFlowingList(body, 16);
  // The loading text and the error panel lie in the same body as the list. The page gets each of
  // them separately to switch between them.
  page.loading = AddLabel(body, {.key = "usdk_loading", .color = Quiet, .name = "Loading"}).Object();
  auto& error = AddWidget<Rectangle>(body, "Error", Place::Center({720, 620}));
  AddIcon(error, "no_wifi", Place::Top(200));
  AddLabel(error, {.key = "usdk_no_connection", .size = MiddleSize, .place = Place::Fill(0, 150, 0, 220)});
  page.retry = AddButton(
      error,
      {.key = "usdk_retry", .color = Other, .place = Place::At({0.5f, 0}, {460, 110}), .name = "Retry"});
  page.errorScreen = error.Object();
  // These lookups run when the support object is built, not when its template is registered. By
  // then RegisterTemplates must have registered the three names.
  page.headerTemplate = Templates::Get("HelpHeader");
  page.sectionTemplate = Templates::Get("HelpSection");
  page.articleTemplate = Templates::Get("HelpArticleLine");
  // This page and the article page each add a button to the same list, so the UI component can
  // treat them alike.
  ui.contactButtons.push_back(AddContactButton(page));
  ui.helpCenter = page;
}

void AddArticlePage(ZendeskUIVariant& ui, Parent panel) {
  auto& page = AddSupportPage<ZendeskArticleRenderVariant>(panel, "Article");
  page.articleView = AddFlowingList(AddBody(page), 32);
  // The title belongs to the scrolled content and therefore moves with the article's text.
  page.title = MakeFlowingText(page.articleView->content->Object().AddChild("Title"), 60, Gold);
  page.paragraph = Templates::Get("HelpParagraph");
  ui.contactButtons.push_back(AddContactButton(page));
  ui.article = page;
}

// Spans the width of the body less 72, which leaves 36 on each side, and hangs from its upper
// edge. A line with top 426 and height 100 reaches from 426 to 526 below that edge.
Place FormLine(float top, float height) {
  return {{0, 1}, {1, 1}, {0.5f, 1}, {0, -top}, {-72, height}};
}

void AddCaption(Parent body, const std::string& key, float top) {
  AddLabel(body, {.key = key,
                  .size = SmallSize,
                  .color = Quiet,
                  .align = TextAlign::Left,
                  .oneLine = true,
                  .place = FormLine(top, 50)});
}

// Lays out a caption, a complaint and a framed field, and returns the parts that the page needs
// later. The frame starts 54 below the top, under the caption's 50. A field with top 24 and height
// 100 thus ends at 24 + 54 + 100 = 178, and the next can start at 198. The positions in
// AddFormPage are fixed numbers, so a change of height means moving everything below it.
ZendeskSupportUIVariant::Input AddFormInput(Parent body, const char* name, const std::string& key, float top,
                                            float height) {
  // The height decides the kind of field: 100 gives a single line of up to 100 characters, while
  // the message with 384 gets several lines and 2000 characters.
  const bool isLong = height > 100;
  AddCaption(body, key, top);
  // Shares the caption's line, at its right end. The text key is derived, as in
  // "usdk_email_invalid", so each new field needs such a text too.
  auto& validation = AddLabel(body, {.key = key + "_invalid",
                                     .size = 32,
                                     .color = Complaint,
                                     .align = TextAlign::Right,
                                     .oneLine = true,
                                     .place = FormLine(top, 50)});
  // The field is inset by 4 on every side, which leaves this box visible as a frame that the page
  // can recolour.
  Solid& border =
      AddBox(body, "Border", {.color = White, .radius = 38, .side = 0, .rim = 0}, FormLine(top + 54, height));
  auto& field = AddField(
      border,
      {.characterLimit = isLong ? 2000 : 100, .severalLines = isLong, .place = Place::Fill(4, 4, 4, 4)});
  field.Object().SetName(name);
  return {field, border, validation.Object()};
}

void AddAttachmentLine(ZendeskSupportUIVariant& page, Parent body) {
  // The message field ends at 546 + 54 + 384 = 984, so this line starts just below it. It ends at
  // 1094, above the toast at 1120.
  auto& line = AddWidget<Rectangle>(body, "Attachments", FormLine(1010, 84));
  page.attachmentButton = AddButton(line, {.key = "usdk_attach",
                                           .color = Plain,
                                           .place = Place::At({0, 0.5f}, {330, 84}),
                                           .textSize = SmallSize,
                                           .name = "Attach"});
  // The insets leave room for the buttons on both sides: 330 wide on the left and 84 on the right.
  page.attachmentNames = AddLabel(
      line, {.size = 32, .color = Quiet, .align = TextAlign::Left, .place = Place::Fill(354, 0, 96, 0)});
  page.removeAttachments = AddButton(line, {.color = Danger,
                                            .icon = "close",
                                            .place = Place::At({1, 0.5f}, {84, 84}),
                                            .name = "RemoveAttachments"});
  page.feedbackToast =
      AddLabel(body, {.size = 36, .color = Complaint, .place = FormLine(1120, 96), .name = "Toast"});
  // File names can contain characters that would be read as markup, so they are shown literally;
  // the toast is treated the same way.
  page.attachmentNames->markup = page.feedbackToast->markup = false;
}

void AddThanks(ZendeskSupportUIVariant& page) {
  auto& thanks = AddWidget<Rectangle>(page, "Thanks", Place::Fill());
  Solid& body = AddBody(thanks);
  AddIcon(body, "tick_badge", Place::Center({280, 280}, {0, 260}));
  AddLabel(
      body,
      {.key = "usdk_sent_title", .size = BigSize, .shadow = 5, .place = Place::Center({760, 110}, {0, 0})});
  // No text key is set here. The page gets the localization component instead and can choose the
  // text when the ticket has been sent.
  page.thanks = AddLocalization(
      AddLabel(body, {.size = MiddleSize, .color = Quiet, .place = Place::Center({720, 220}, {0, -180})}));
  page.doneButton = AddButtons(thanks, {{.key = "qz_button_ok", .name = "TicketDone"}})[0];
  page.feedbackPanel = thanks.Object();
}

void AddFormPage(ZendeskUIVariant& ui, Parent panel) {
  auto& page = AddSupportPage<ZendeskSupportUIVariant>(panel, "ContactForm");
  // The form and its send button sit in a group of their own, with the thanks panel beside it, so
  // the page can swap one for the other.
  page.form = AddWidget<Group>(page, "Form", Place::Fill());
  Solid& body = AddBody(*page.form);
  page.name = AddFormInput(body, "Name", "usdk_name", 24, 100);
  page.email = AddFormInput(body, "Email", "usdk_email", 198, 100);
  AddCaption(body, "usdk_category", 372);
  page.categoryDropdown = AddDropdown(body, {}, 1, FormLine(426, 100));
  page.message = AddFormInput(body, "Message", "usdk_message", 546, 384);
  AddAttachmentLine(page, body);
  page.sendButton = AddButtons(*page.form, {{.key = "usdk_send", .name = "SendTicket"}})[0];
  AddThanks(page);
  ui.supportForm = page;
}

void BuildSupportObject(SceneObject& root) {
  auto& main = root.Add<ZendeskMainVariant>();
  // The main component hands the desk's settings to this provider, and the manager passes its
  // cached keys through the same reference.
  main.supportProvider = root.Add<ZendeskSupportProvider>();
  auto& ui = root.Add<ZendeskUIVariant>();
  // The window is a child of its own, so it can be hidden while the components on the root stay
  // active.
  ui.window = root.AddChild("SupportWindow");
  const Popup popup = MakePopup(*ui.window, {.order = CanvasOrder::Settings + 40,
                                             .titleKey = "usdk_title",
                                             .ribbon = Cool,
                                             .closing = Closing::ByOwner,
                                             .size = {980, 1600}});
  ui.close = popup.close;
  ui.close->Object().SetName("CloseSupport");
  ui.back = AddButton(popup, {.color = Plain,
                              .icon = "back",
                              .place = Place::At({0, 1}, {120, 104}, {-14, 40}),
                              .name = "SupportBack"});
  AddHelpCenterPage(ui, popup);
  AddArticlePage(ui, popup);
  AddFormPage(ui, popup);
  // Only these two pages get the main component, through which they can ask for a connection. Both
  // must exist by now, so this follows the page builders.
  ui.helpCenter->main = ui.supportForm->main = main;
  // Last step: the window stays hidden until the UI component opens it.
  ui.window->SetActive(false);
}

}  // namespace

void RegisterTemplates() {
  Templates::Register("HelpHeader", [](SceneObject& root) { MakeFlowingText(root, 60, Gold); });
  Templates::Register("HelpSection", [](SceneObject& root) { MakeFlowingText(root, SmallSize, Quiet); });
  Templates::Register("HelpParagraph", [](SceneObject& root) { MakeFlowingText(root, 44, White); });
  Templates::Register("HelpArticleLine", BuildArticleLine);
  // The name is the manager's constant, so registration and lookup can't drift apart.
  Templates::Register(ZenDeskManager::TemplateName, BuildSupportObject);
}

}  // namespace Quillon::Support::Look
