/*
 * Collects log messages and shows them in filtered pages. The log's callback only puts entries
 * into the inbox; Update takes them out, passes each to ReceivedLog, and then refreshes the counts
 * and, on the first page, the rows. ShowRows filters a copy of the lines and fills a small set of
 * reused row objects. The window and the popup take turns: opening one hides the other.
 */
#include "debug/console/InGameDebugLogManagerCustom.h"

#include "debug/console/InGameDebugLogItemCustom.h"
#include "debug/console/InGameDebugPopupCustom.h"

namespace Quillon {

void InGameDebugLogManagerCustom::OnCreate() {
  Engine::KeepAcrossScenes(Object());
  clearButton->onClick.Add(this, &InGameDebugLogManagerCustom::ClearLogs);
  closeButton->onClick.Add(this, &InGameDebugLogManagerCustom::HideLogWindow);
  newerButton->onClick.Add(this, [this] { TurnTo(_page - 1); });
  olderButton->onClick.Add(this, [this] { TurnTo(_page + 1); });
  for (Engine::Toggle* filter : filters) {
    filter->onChange.Add(this, [this](bool) { TurnTo(0); });
  }

  // What went wrong during the start-up is what a tester wants to read first.
  for (const Engine::LogEntry& entry : Engine::Log::Current().Entries()) {
    // Earlier entries take the same way as new ones, so they are counted and can raise the popup
    // at the next Update.
    _inbox->Put(entry);
  }
  // The callback holds the inbox itself and not this component, so a call on another thread never
  // touches the component. It is stored so that OnDestroy can remove the same callback.
  _subscription = [inbox = _inbox](const Engine::LogEntry& entry) { inbox->Put(entry); };
  Engine::Log::Current().written.Add(_subscription);
}

void InGameDebugLogManagerCustom::OnDestroy() {
  Engine::Log::Current().written.Remove(_subscription);
}

void InGameDebugLogManagerCustom::Update() {
  std::vector<Engine::LogEntry> entries = _inbox->Take();
  if (entries.empty()) return;
  for (Engine::LogEntry& entry : entries) {
    ReceivedLog(std::move(entry));
  }
  ShowCounts();
  if (_page == 0) ShowRows();  // an older page holds still while it is read
}

void InGameDebugLogManagerCustom::ReceivedLog(Engine::LogEntry entry) {
  const auto line = std::make_shared<ConsoleLine>(ConsoleLine{std::move(entry)});
  // Dropping the oldest line first keeps the list at its limit. The counts are not lowered, and a
  // row that still shows the dropped line shares its ownership and keeps it alive.
  if (_lines.size() == LinesKept) _lines.pop_back();
  _lines.push_front(line);
  ++_counts[line->GetKind()];
  if (line->GetKind() == ConsoleLine::Error && !CheckIfSuppressed(line->Text())) popup->ShowIfHidden();
}

void InGameDebugLogManagerCustom::ShowLogWindow() {
  popup->Hide();
  window->SetActive(true);
  TurnTo(0);
}

void InGameDebugLogManagerCustom::HideLogWindow() {
  window->SetActive(false);
  popup->Show();
}

void InGameDebugLogManagerCustom::ClearLogs() {
  _lines.clear();
  _counts = {};
  ShowCounts();
  TurnTo(0);
}

// Does not check the page; ShowRows keeps it in range by disabling the buttons at both ends.
void InGameDebugLogManagerCustom::TurnTo(int page) {
  _page = page;
  ShowRows();
  list->content->SetAnchoredPosition({});
}

void InGameDebugLogManagerCustom::ShowCounts() {
  constexpr std::array names = {"Info ", "Warnings ", "Errors "};
  for (std::size_t kind = 0; kind < _counts.size(); ++kind) {
    filterLabels[kind]->text = names[kind] + std::to_string(_counts[kind]);
    popup->counts[kind]->text = std::to_string(_counts[kind]);
  }
}

void InGameDebugLogManagerCustom::ShowRows() {
  // No rows are built while the window is closed; ShowLogWindow activates it before turning to
  // page 0, which then catches up.
  if (!window->ActiveSelf()) return;
  auto lines = _lines;
  std::erase_if(lines, [this](const auto& line) { return !filters[line->GetKind()]->IsOn(); });
  const std::size_t first = _page * LinesOnAPage;
  // Rows are created only as needed and never removed. On page 1 with 65 matching lines, `first`
  // is 40, rows 0 to 24 are filled, further rows are switched off, and the older button is
  // disabled because 80 is not below 65.
  while (_rows.size() < LinesOnAPage && first + _rows.size() < lines.size()) {
    _rows.emplace_back(Engine::Instantiate<InGameDebugLogItemCustom>(rowTemplate, &list->content->Object()));
  }
  for (std::size_t row = 0; row < _rows.size(); ++row) {
    const bool used = first + row < lines.size();
    _rows[row]->Object().SetActive(used);
    if (used) _rows[row]->SetContent(lines[first + row]);
  }
  newerButton->interactable = _page > 0;
  olderButton->interactable = first + LinesOnAPage < lines.size();
}

}  // namespace Quillon
