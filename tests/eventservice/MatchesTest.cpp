/*
 * Follows one match through a pause and a change of player, and compares the reports that the
 * business layer gives its delegate, noted as lines of text in the order of the calls.
 */
#include <fmt/format.h>

#include "Service.h"
#include "engine/base/Application.h"
#include "eventservice/sessions/TervaskBusinessLayer.h"

using namespace EventService;

namespace {

struct NotedReports final : ITervaskBusinessLayerDelegate {
  void ReportInitEvent() override { lines.push_back("init"); }
  void ReportClientInitEvent() override {}
  void ReportMatchEvent(const std::string& id, std::int64_t seconds, double exact) override {
    lines.push_back(fmt::format("match {} {} {}", id, seconds, exact));
  }
  void ReportSessionEvent(std::int64_t seconds) override {
    lines.push_back(fmt::format("session {}", seconds));
  }

  std::vector<std::string> lines;
};

using MatchesTest = ServiceTest;

// Starts before Setup or during a match are ignored, as is an end without a match. The pause
// reports 1.234 seconds as 1 and 1.23 and closes the session; its 60 seconds count nowhere.
// Setting the same player changes nothing, but "bob" closes match and session and brings a new
// init. Each report holds just the time since the last: 1, 2 and 3.
TEST_F(MatchesTest, AMatchGoesOnUnderItsIdAfterAPauseAndAChangeOfPlayer) {
  const auto reports = std::make_shared<NotedReports>();
  auto& layer = TervaskBusinessLayer::Instance();
  layer.OnMatchStart("too early");
  layer.Setup(TestKeys, reports, "ada");
  layer.OnMatchEnd();
  layer.OnMatchStart("m1");
  layer.OnMatchStart("second");
  stage.PassTime(1.234);
  Engine::Application::Current().SetPaused(true);
  stage.PassTime(60);
  Engine::Application::Current().SetPaused(false);
  stage.PassTime(2);
  layer.SetUserId("ada");
  layer.SetUserId("bob");
  stage.PassTime(3);
  layer.OnMatchEnd();
  EXPECT_THAT(reports->lines, testing::ElementsAre("init", "match m1 1 1.23", "session 1", "match m1 2 2",
                                                   "session 2", "init", "match m1 3 3"));
}

}  // namespace
