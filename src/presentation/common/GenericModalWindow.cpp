/*
 * Fills one reusable window from a GenericModal and turns its canvas on. The buttons are wired
 * once in OnCreate and run the actions kept by the latest ShowModal, so a new message replaces the
 * old one in place. An area or button with nothing to show is switched off, and the box is rebuilt
 * at the end of the frame.
 */
#include "presentation/common/GenericModalWindow.h"

#include "engine/flow/Waits.h"

namespace LoomwickCommon::Panels {

namespace {

// Shown when it can do something or says something.
void Offer(Engine::Button& button, Engine::Label& label, const std::string& text,
           const Engine::Callback<>& action, Engine::Callback<>& kept) {
  button.Object().SetActive(action || !text.empty());
  label.text = text;
  // Kept even when empty, so that no action of an earlier message stays behind the button.
  kept = action;
}

}  // namespace

void GenericModalWindow::OnCreate() {
  // Switches off the canvas and not the object, so the component stays active and ShowModal can
  // start its routine.
  canvas->SetEnabled(false);
  Need<Engine::Rectangle>().SetAnchoredPosition({});
  confirmButton->onClick.Add(this, &GenericModalWindow::OnConfirm);
  declineButton->onClick.Add(this, &GenericModalWindow::OnDecline);
  alternateButton->onClick.Add(this, &GenericModalWindow::OnAlternate);
  alternateButton2->onClick.Add(this, &GenericModalWindow::OnAlternate2);
  topRightButton->onClick.Add(this, &GenericModalWindow::OnTopRightButton);
}

void GenericModalWindow::ShowModal(const GenericModal& genericModal) {
  const bool hasTopRight{genericModal.topRightButtonAction};
  // A top right action is enough to bring up the header, even with an empty title.
  headerArea->SetActive(!genericModal.title.empty() || hasTopRight);
  title->text = genericModal.title;
  topRightButton->Object().SetActive(hasTopRight);
  // Without an action the old one stays in the field, but the button is hidden and can't call it.
  if (hasTopRight) {
    _topRightButtonAction = genericModal.topRightButtonAction;
    topRightButtonText->text = genericModal.topRightButtonText;
  }

  const bool hasPicture{genericModal.sprite};
  contentArea->SetActive(!genericModal.info.empty() || hasPicture);
  if (hasPicture) {
    image->image = genericModal.sprite;
  }
  image->Object().SetActive(hasPicture);
  info->text = genericModal.info;

  Offer(*confirmButton, *confirmTMP, genericModal.confirmText, genericModal.confirmAction, _confirmAction);
  Offer(*declineButton, *declineTMP, genericModal.declineText, genericModal.declineAction, _declineAction);
  Offer(*alternateButton, *alternateTMP, genericModal.alternateText, genericModal.alternateAction,
        _alternateAction);
  Offer(*alternateButton2, *alternateTMP2, genericModal.alternateText2, genericModal.alternateAction2,
        _alternateAction2);
  // Overrules Offer, which also shows a button for its text alone: this one needs an action, so a
  // text without one leaves it hidden.
  alternateButton2->Object().SetActive(bool{genericModal.alternateAction2});

  canvas->SetEnabled(true);
  StartRoutine(RebuildBox());
}

// Switched off and on, the box takes the size of its new content.
Engine::Routine GenericModalWindow::RebuildBox() {
  co_await Engine::EndOfFrame();
  modalBox->SetActive(false);
  modalBox->SetActive(true);
}

void GenericModalWindow::Close() {
  canvas->SetEnabled(false);
}

void GenericModalWindow::OnConfirm() {
  _confirmAction();
  Close();
}

void GenericModalWindow::OnDecline() {
  _declineAction();
  Close();
}

void GenericModalWindow::OnAlternate() {
  _alternateAction();
  Close();
}

void GenericModalWindow::OnAlternate2() {
  _alternateAction2();
}

void GenericModalWindow::OnTopRightButton() {
  _topRightButtonAction();
}

}  // namespace LoomwickCommon::Panels
