/*
 * Shows the logs of the current or the previous round and mails them. _onCurrentRound decides
 * which; ShownLogs reads it for both the view and the mail, so testers receive what is on show.
 * RebuildView replaces the log row and the switch button whenever the page is enabled or the round
 * is switched.
 */
#include "debug/DebugSettings.h"
#include "debug/WithoutMarkup.h"
#include "debug/diagnostics/AiLogger.h"
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"

namespace DebugMenu {

namespace {

// What the computer players thought in this round or in the last.
class AiLoggerDebugPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Ai Logger"; }

  void OnStart() override {
    AddButton<&AiLoggerDebugPage::SendEmail>("Send email with the logs");
    RebuildView();
  }

  // The log row holds a fixed text, so new entries appear when the page is shown again, not while
  // it stays open.
  void OnEnable() override { RebuildView(); }

 private:
  static constexpr const char* LAST_ROUND_TEXT = "See Previous Round";
  static constexpr const char* CURRENT_ROUND_TEXT = "See Current Round";

  void RebuildView() {
    RemoveItem(_logControl);
    RemoveItem(_toggleRoundButton);
    const Quillon::AiLogger* logger = Quillon::AiLogger::Instance();
    // With 5 rounds counted, the current view is headed "Round 5" and the previous one "Round 4".
    const int round = (logger ? logger->Rounds() : 0) - (_onCurrentRound ? 0 : 1);
    // The label names the round that a press leads to, not the one on show.
    _toggleRoundButton =
        AddButton<&AiLoggerDebugPage::ToggleRound>(_onCurrentRound ? LAST_ROUND_TEXT : CURRENT_ROUND_TEXT);
    _logControl = AddLongText(Format("Round {0}", round), ShownLogs());
  }

  void ToggleRound() {
    _onCurrentRound = !_onCurrentRound;
    RebuildView();
  }

  std::string ShownLogs() const {
    const Quillon::AiLogger* logger = Quillon::AiLogger::Instance();
    if (!logger) return "";
    return _onCurrentRound ? logger->CurrentRoundLogs() : logger->LastRoundLogs();
  }

  void SendEmail() { DebugSettings::MailToTesters("Logs", WithoutMarkup(ShownLogs())); }

  Engine::Ref<TextControl> _logControl;
  Engine::Ref<ButtonControl> _toggleRoundButton;
  bool _onCurrentRound = true;
};

}  // namespace

void AddAiLoggerDebugPage() {
  DebugPages::Add<AiLoggerDebugPage>();
}

}  // namespace DebugMenu
