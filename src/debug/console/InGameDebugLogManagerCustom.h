#pragma once

#include <array>
#include <set>

#include "debug/console/ConsoleLine.h"
#include "debug/console/LogInbox.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"

namespace Quillon {

class InGameDebugLogItemCustom;
class InGameDebugPopupCustom;

// The testers' log console: it collects every message, shows them newest first, and lets its popup appear at
// each error that was not suppressed. Everything but the inbox belongs to the main thread.
class InGameDebugLogManagerCustom final : public Engine::Component {
 public:
  static constexpr std::size_t LinesKept = 2000, LinesOnAPage = 40;

  Engine::Ref<InGameDebugPopupCustom> popup;
  Engine::Ref<Engine::SceneObject> window;
  Engine::Ref<Engine::ScrollView> list;
  Engine::ObjectTemplate rowTemplate;
  std::array<Engine::Ref<Engine::Toggle>, ConsoleLine::KindCount> filters;
  std::array<Engine::Ref<Engine::Label>, ConsoleLine::KindCount> filterLabels;
  Engine::Ref<Engine::Button> clearButton, closeButton, newerButton, olderButton;

  void ShowLogWindow();
  void HideLogWindow();
  void ClearLogs();
  int Count(ConsoleLine::Kind kind) const { return _counts[kind]; }  // since the last clearing

  bool CheckIfSuppressed(const std::string& text) const { return suppressedLogs.contains(text); }
  void AddToSuppressedLogs(const std::string& text) { suppressedLogs.insert(text); }
  void RemoveFromSuppressedLogs(const std::string& text) { suppressedLogs.erase(text); }

  void OnCreate() override;
  void OnStart() override { HideLogWindow(); }
  void Update() override;
  void OnDestroy() override;

 private:
  void ReceivedLog(Engine::LogEntry entry);
  void TurnTo(int page);
  void ShowCounts();
  void ShowRows();

  std::shared_ptr<LogInbox> _inbox = std::make_shared<LogInbox>();
  Engine::Callback<const Engine::LogEntry&> _subscription;
  std::deque<std::shared_ptr<ConsoleLine>> _lines;  // newest first
  std::array<int, ConsoleLine::KindCount> _counts{};
  std::set<std::string> suppressedLogs;
  std::vector<Engine::Ref<InGameDebugLogItemCustom>> _rows;
  int _page = 0;
};

}  // namespace Quillon
