/*
 * Shows one console message as a row and carries out its copy, mail and suppress buttons. Rows are
 * reused for other messages: SetContent swaps the shared line, and the unfolded state is kept in
 * that line, not in the row, so it survives a turn of the page. A change of the line, its folding
 * or its suppression ends in Show, which fills the labels anew. SetContent must come before any
 * tap, since the handlers use the line without a check.
 */
#include "debug/console/InGameDebugLogItemCustom.h"

#include "debug/DebugSettings.h"
#include "debug/WithoutMarkup.h"
#include "debug/console/InGameDebugLogManagerCustom.h"
#include "engine/base/Application.h"
#include "engine/draw/Clipboard.h"
#include "engine/values/DateTime.h"
#include "engine/values/Text.h"
#include "framework/AppDeclinationManager.h"

namespace Quillon {

void InGameDebugLogItemCustom::OnCreate() {
  // The manager is looked up among the ancestors, so a row has to be created inside the console.
  debugLogManager = Object().GetInParents<InGameDebugLogManagerCustom>();
  button->onClick.Add(this, [this] {
    _line->isExpanded = !_line->isExpanded;
    Show();
  });
  copyButton->onClick.Add(this, [this] { Engine::Clipboard::SetText(CopyText()); });
  emailButton->onClick.Add(this, &InGameDebugLogItemCustom::EmailTo);
  suppressPopupTransform->onClick.Add(this, &InGameDebugLogItemCustom::SwitchSuppression);
}

void InGameDebugLogItemCustom::SetContent(std::shared_ptr<ConsoleLine> line) {
  _line = std::move(line);
  Show();
}

std::string InGameDebugLogItemCustom::CopyText() const {
  return std::string(Engine::Text::Trim(DebugMenu::WithoutMarkup(_line->Text())));
}

void InGameDebugLogItemCustom::EmailTo() const {
  if (CopyText().empty()) return;
  const auto& app = Engine::Application::Current();
  DebugMenu::DebugSettings::MailToTesters(
      app.productName + " " + AppDeclinationManager::AppDeclination()->CompanyName + " " + app.version,
      CopyText());
}

void InGameDebugLogItemCustom::SwitchSuppression() {
  // The key is the full text with stack and markup, not CopyText, because the manager looks up the
  // same full text when an error arrives.
  const std::string text = _line->Text();
  debugLogManager->CheckIfSuppressed(text) ? debugLogManager->RemoveFromSuppressedLogs(text)
                                           : debugLogManager->AddToSuppressedLogs(text);
  Show();
}

void InGameDebugLogItemCustom::Show() {
  constexpr std::size_t FoldedLength = 110, UnfoldedLength = 4000;
  const std::string& context = _line->entry.context;
  const std::string text = (context.empty() ? "" : context + ": ") + CopyText();
  const Engine::DateTime written(_line->entry.utcTicks, Engine::DateTimeKind::Utc);
  message->text = written.ToLocalTime().ToString("HH:mm:ss  ") +
                  (_line->isExpanded ? Engine::Text::Left(text, UnfoldedLength)
                                     : Engine::Text::Left(text.substr(0, text.find('\n')), FoldedLength));
  message->color = colors[_line->GetKind()];
  actions->SetActive(_line->isExpanded);
  suppressPopupText->text =
      debugLogManager->CheckIfSuppressed(_line->Text()) ? "Disclose Popup" : "Suppress Popup";
}

}  // namespace Quillon
