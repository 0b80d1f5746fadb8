/*
 * Fills one popup again and again with whatever message arrives. EnablePanel sets the title,
 * picture, text and button, hides the pieces that the message lacks, and opens the panel a little
 * later through a routine. The action of the current message is kept until Confirm or the next
 * message takes it out, so it runs at most once.
 */
#include "screens/messages/GenericMessagePopup.h"

#include <utility>

#include "engine/flow/Waits.h"

namespace Screens {

namespace {

constexpr float MessageSeconds = 0.1f;

// An empty fallback is replaced by the plain text. With the text "Hi" and neither key nor
// fallback, the label gets an empty key with "Hi" as its fallback, and then "Hi" directly.
void Word(const GenericMessagePopup::Localized& label, const std::string& text, const std::string& key,
          const std::string& fallback) {
  label->SetLocalizationKey(key, fallback.empty() ? text : fallback);
  if (key.empty()) label->UpdateComponentText(text);
}

}  // namespace

void GenericMessagePopup::OnCreate() {
  PanelWithBackground::OnCreate();
  confirmButton->onClick.Add(this, &GenericMessagePopup::Confirm);
}

void GenericMessagePopup::EnablePanel(const LoomwickCommon::Panels::GenericModal& genericModal) {
  const auto& modal = genericModal;
  titleRibbon->SetActive(!modal.title.empty());
  Word(titleLocalization, modal.title, modal.titleLocalizationKey, modal.titleLocalizationFallback);

  image->image = modal.sprite;
  image->Object().SetActive(bool(modal.sprite));

  messageLocalization->Object().SetActive(!modal.info.empty());
  Word(messageLocalization, modal.info, modal.infoLocalizationKey, modal.infoLocalizationFallback);

  confirmButton->Object().SetActive(modal.confirmAction || !modal.confirmText.empty() ||
                                    !modal.confirmTextLocalizationKey.empty());
  Word(confirmButtonLocalization, modal.confirmText, modal.confirmTextLocalizationKey,
       modal.confirmTextLocalizationFallback);
  std::exchange(_onConfirmAction, modal.confirmAction)();  // of a message whose place this one takes
  StartRoutine(OpenOnceLaidOut());
}

// EnablePanel has just changed texts and hidden pieces; the wait keeps the panel from opening
// before that frame has ended.
Engine::Routine GenericMessagePopup::OpenOnceLaidOut() {
  co_await Engine::EndOfFrame();
  ShowPanel(MessageSeconds, true);
}

// The action is taken out, so that a second tap finds none.
void GenericMessagePopup::Confirm() {
  HidePanel(std::exchange(_onConfirmAction, {}), MessageSeconds);
}

}  // namespace Screens
