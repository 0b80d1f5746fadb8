/*
 * Shows the frame rate monitor's settings and state, starts and stops it, and lowers the target
 * frame rate to give it something to report. The page is built anew on each enabling, because the
 * reporter may appear only after the page was first seen. The rows look up the monitor each time
 * they need it and cope with its absence.
 */
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "debug/performance/PerformanceReporter.h"
#include "engine/base/Application.h"

namespace DebugMenu {

namespace {

using Quillon::FpsMonitor;
using Quillon::PerformanceReporter;

// Drives the frame rate's monitor, and slows the game down for it.
class PerformanceDebugPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Performance Monitor"; }

  void OnEnable() override {
    // Without this, each enabling would add another set of rows below the old ones.
    ClearPage();
    const PerformanceReporter* reporter = PerformanceReporter::Instance();
    if (!reporter) {
      AddText("Performance Reporter is not yet initialized (usually on round start)", "");
    } else if (!reporter->IsAvailable()) {
      AddText("Performance Reporter is not available on this platform", "");
    } else {
      AddMonitorRows(reporter->Config().Fps.Enabled);
    }
  }

 private:
  static Engine::Callback<> OnMonitor(void (FpsMonitor::*operation)()) {
    return [operation] {
      // The monitor is fetched at the tap, not when the button is made, so a button made before
      // the monitor exists works later. With no monitor the tap does nothing.
      if (FpsMonitor* monitor = PerformanceReporter::Instance()->Monitor()) (monitor->*operation)();
    };
  }

  void AddMonitorRows(bool enabled) {
    AddText("FpsMonitor Enabled", [enabled] { return Engine::Text::Of(enabled); });
    AddButton<&PerformanceDebugPage::FoldMonitorRows>("FpsMonitor");
    // A braced list is evaluated from left to right, so the rows are added to the page in the
    // order written. The button that folds them isn't among them, or it would hide itself.
    _monitorRows = {AddLongText("FpsMonitor Data", MonitorData),
                    AddButton("Reset Counter", OnMonitor(&FpsMonitor::ResetEventCount)),
                    AddText("Select a target frame rate from the dropdown below", ""), AddFrameRates(),
                    AddDualButtons("Start Monitoring", OnMonitor(&FpsMonitor::StartMonitoring),
                                   "Stop Monitoring", OnMonitor(&FpsMonitor::StopMonitoring))};
  }

  void FoldMonitorRows() {
    for (Control* row : _monitorRows) {
      row->Object().SetActive(!row->Object().ActiveSelf());
    }
  }

  // Of the rate that the page saw first, or there would be no way back up.
  Control& AddFrameRates() {
    // A reference to the application's own setting: the dropdown's callback writes through it, and
    // the change takes effect there directly.
    int& target = Engine::Application::Current().targetFrameRate;
    // Taken only once. After a change from 60 to 30 the rebuilt page still offers 60.
    if (_fullRate == 0) _fullRate = target;
    std::vector<int> rates;
    std::vector<std::string> options;
    for (int divisor = 1; divisor <= 12; ++divisor) {
      // Only whole rates are offered: 60 gives 60, 30, 20, 15, 12, 10, 6 and 5. The divisor 1
      // always fits, so the list is never empty.
      if (_fullRate % divisor != 0) continue;
      rates.push_back(_fullRate / divisor);
      options.push_back(std::to_string(rates.back()));
    }
    auto& dropdown = AddDropdown(options, [rates, &target](int index) { target = rates.at(index); });
    dropdown.SelectOptionWithoutNotifying(
        int((std::ranges::find(rates, target) - rates.begin()) % rates.size()));
    return dropdown;
  }

  static std::string MonitorData() {
    const FpsMonitor* monitor = PerformanceReporter::Instance()->Monitor();
    if (!monitor) return "FpsMonitor is not initialized";
    const FpsMonitor::Config& config = monitor->Settings();
    return Format(
        "Rolling Window: {0}s\nThreshold: {1} FPS\nMax Events Per Session: {2}\nCurrent Event Count: {3}\n"
        "Is Running: {4}\n",
        config.RollingWindowDuration, config.FpsThreshold, config.MaxEventsPerSession, monitor->EventCount(),
        monitor->IsRunning());
  }

  std::vector<Engine::Ref<Control>> _monitorRows;
  int _fullRate = 0;
};

}  // namespace

void AddPerformanceDebugPage() {
  DebugPages::Add<PerformanceDebugPage>();
}

}  // namespace DebugMenu
