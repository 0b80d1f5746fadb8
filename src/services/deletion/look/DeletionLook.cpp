/*
 * Builds the two screens of account deletion from kit panels. The popup gets a hidden group with
 * three panels, for the question, the progress and the failure, and their objects and buttons are
 * stored in the fields of DeleteAccountPopup. The farewell scene gets one panel and a
 * QuitAppHelper that holds its button. No click is handled here; the code makes objects and fills
 * fields.
 */
#include "services/deletion/look/DeletionLook.h"

#include "kit/Kit.h"
#include "services/deletion/DeleteAccountPopup.h"
#include "services/deletion/QuitAppHelper.h"

namespace Quillon::Modules::DeleteAccount::Look {

using namespace Engine;
using namespace Kit;

namespace {

// A panel with a picture and a few lines in its well.
Panel AddNotice(Parent parent, const char* name, const std::string& key, const Icon& icon, Color ribbon) {
  // The title's key is derived from the body's: "qn_delete_account_failed" gives
  // "qn_delete_account_failed_title", so a new notice needs both texts.
  const Panel panel = AddPanel(parent, {.titleKey = key + "_title",
                                        .ribbon = ribbon,
                                        .close = false,
                                        .place = Place::Center({900, 960}),
                                        .name = name});
  Solid& body = AddBody(panel);
  AddIcon(body, icon, Place::Top(200, 40));
  AddLabel(body, {.key = key, .size = MiddleSize, .place = Place::Fill(40, 30, 40, 260)});
  return panel;
}

void AddDeletionQuestion(DeleteAccountPopup& view) {
  const Panel panel = AddPanel(*view.popup, {.titleKey = "qn_settings_delete_account",
                                             .close = false,
                                             .place = Place::Center({900, 1180}),
                                             .name = "Confirmation"});
  view.confirmationScreen = panel.box->Object();
  Solid& body = AddBody(panel);
  AddIcon(body, "deletion/bin", Place::Top(240, 30));
  // The lower part is a stack: the button takes 50 to 146, the note 160 to 290, and the question
  // keeps clear of them with its 300. A change to one height moves the others.
  AddLabel(body,
           {.key = "qn_delete_account_question", .size = MiddleSize, .place = Place::Fill(40, 300, 40, 270)});
  view.subscriptionNote = AddLabel(body, {.key = "qn_delete_account_subscription",
                                          .size = SmallSize,
                                          .color = Color::Hex(0xffe27a),
                                          .place = Place::At({0.5f, 0}, {720, 130}, {0, 160})})
                              .Object();
  view.readMoreButton = AddButton(body, {.key = "qn_delete_account_read_more",
                                         .color = Plain,
                                         .place = Place::At({0.5f, 0}, {440, 96}, {0, 50}),
                                         .name = "ReadMore"});
  const auto buttons = AddButtons(
      panel, {{.key = "qz_button_cancel", .color = Other, .textSize = TextSize, .name = "KeepAccount"},
              {.key = "qn_delete_account_confirm",
               .color = Danger,
               .textSize = TextSize,
               .name = "ConfirmDeletion"}});
  // The buttons come back in the order of the list above, so these indices must change along with
  // it.
  view.confirmationCloseButton = buttons[0];
  view.confirmationAcceptButton = buttons[1];
}

void AddDeletionProgress(DeleteAccountPopup& view) {
  // This panel has no close button and no other button, so the player cannot leave it; the popup's
  // code has to move on from it.
  const Panel panel =
      AddPanel(*view.popup, {.close = false, .place = Place::Center({800, 500}), .name = "Loading"});
  view.loadingScreen = panel.box->Object();
  Breathe(AddIcon(panel, "deletion/bin", Place::Center({220, 220}, {0, 80})));
  view.loadingStatus = AddLabel(panel, {.place = Place::Fill(50, 50, 50, 310)});
}

}  // namespace

void BuildPopup(SceneObject& root) {
  auto& view = root.Add<DeleteAccountPopup>();
  AddCanvas(root, CanvasOrder::Settings + 60);
  // The group must exist before the panels, because they are built inside *view.popup.
  view.popup = AddWidget<Group>(root, "Popup", Place::Fill()).Object();
  AddBackdrop(*view.popup);
  AddDeletionQuestion(view);
  AddDeletionProgress(view);
  const Panel failed = AddNotice(*view.popup, "Failed", "qn_delete_account_failed", "no_wifi", Warm);
  view.processFailed = failed.box->Object();
  view.tryAgainLater = AddButtons(
      failed,
      {{.key = "qn_delete_account_try_later", .color = Other, .textSize = TextSize, .name = "TryLater"}})[0];
  // The three panels are left active themselves. Switching off their group hides them together,
  // while the root with its DeleteAccountPopup stays active.
  view.popup->SetActive(false);
}

void BuildFarewell(SceneObject& root) {
  AddCanvas(root, CanvasOrder::Splash);
  AddDuskWorld(root);
  AddBackdrop(root);
  const Panel panel = AddNotice(root, "Farewell", "qn_delete_account_done", "tick_badge", Other);
  // The button is set right away because QuitAppHelper::OnStart uses it without a test.
  root.Add<QuitAppHelper>().quitAppButton =
      AddButtons(panel, {{.key = "qn_delete_account_quit", .name = "Quit"}})[0];
}

}  // namespace Quillon::Modules::DeleteAccount::Look
