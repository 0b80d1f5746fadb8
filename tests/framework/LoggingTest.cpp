/*
 * Checks where a Debug call ends up: in the engine's log, in the breadcrumbs of the crash reports,
 * or in both. Two switches govern the breadcrumbs, and the kind of build governs the log.
 * LocalCrashReports keeps lines and exceptions for the tests to read, and the stage answers what
 * was logged. Handled exceptions are covered from the making of their text to the report.
 */
#include <gmock/gmock.h>

#include "engine/base/Application.h"
#include "framework/Debug.h"
#include "platform/crashes/LocalCrashReports.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;
using Platform::LocalCrashReports;
using testing::ElementsAre;
using testing::HasSubstr;

// An empty component; the tests need only its type name, which appears in breadcrumbs and
// messages.
struct Shop : Engine::Component {};

class Logging : public testing::Test {
 protected:
  std::vector<std::string> Breadcrumbs() { return LocalCrashReports::Instance().Lines(); }
  Stage stage;
};

TEST_F(Logging, LogLinesBecomeBreadcrumbsOnlyWithBothSwitches) {
  for (const auto& [enabled, onTop] : {std::pair(false, false), {false, true}, {true, false}}) {
    Debug::SetBreadcrumbsEnabled(enabled);
    Debug::SetBreadcrumbsOnTopOfLogs(onTop);
    Debug::Log("quiet");
  }
  EXPECT_TRUE(Breadcrumbs().empty());

  // The loop ended with the first switch on and the second off, so this one call completes the
  // pair.
  Debug::SetBreadcrumbsOnTopOfLogs(true);
  Debug::Log("opened");
  Debug::LogWarning("never");
  Debug::LogError("broken");
  Debug::Log("coloured", std::nullopt, "tag");
  // Warnings don't become breadcrumbs, and neither does the line that was given a tag.
  EXPECT_THAT(Breadcrumbs(), ElementsAre("opened", "broken"));
  EXPECT_TRUE(stage.Logged("broken"));
}

TEST_F(Logging, BreadcrumbsNameTypeAndFunction) {
  Debug::LogBreadcrumb(stage.Add<Shop>(), "Open");
  // Explicit breadcrumbs depend on the first switch alone; the second concerns log lines.
  EXPECT_TRUE(Breadcrumbs().empty());
  Debug::SetBreadcrumbsEnabled(true);
  Debug::LogBreadcrumb(stage.Add<Shop>(), "Open");
  Debug::LogBreadcrumbFromStack();
  // GoogleTest puts the body of each test into a function named TestBody, which is the caller
  // found on the stack.
  EXPECT_THAT(Breadcrumbs(), ElementsAre("Shop Open", HasSubstr("TestBody")));
  Debug::LogBreadcrumbFromStack_Full();
  EXPECT_GT(Breadcrumbs().size(), 4u);
  // The full variant writes one line per stack frame and begins with itself. Two lines were there
  // before, so its first is at index 2.
  EXPECT_THAT(Breadcrumbs()[2], HasSubstr("LogBreadcrumbFromStack_Full"));
}

TEST_F(Logging, TextOfAHandledException) {
  const auto inner = std::make_exception_ptr(Engine::FormatError("no number"));
  const auto text = &HandledException::GetMessageString;
  // Parts that are missing are left out together with their labels, but the opening words remain.
  EXPECT_EQ(text(nullptr, nullptr, ""), "Handled Exception: ");
  EXPECT_EQ(text(nullptr, nullptr, "Late"), "Handled Exception: \nMessage: Late");
  EXPECT_EQ(text(inner, &stage.Add<Shop>(), ""),
            "Handled Exception: Shop\nInnerException: Engine.FormatError: no number");
}

TEST_F(Logging, AHandledExceptionIsLoggedWhenMadeAndReportedWhenAsked) {
  const HandledException failure(nullptr, "The shop is closed");
  EXPECT_TRUE(stage.Logged("The shop is closed"));
  // Constructing the exception only writes to the log. It reaches the crash reports through
  // LogHandledException.
  EXPECT_TRUE(LocalCrashReports::Instance().Exceptions().empty());

  Debug::LogHandledException(failure);
  EXPECT_THAT(LocalCrashReports::Instance().Exceptions(), ElementsAre(failure.what()));
  EXPECT_TRUE(stage.Logged(std::string("[<b></b>]: <color=#FF00FFFF>Handled exception: ") + failure.what()));
}

TEST_F(Logging, AReleaseBuildWritesOnlyErrors) {
  Engine::Application::Current().isDevelopmentBuild = false;
  // The build kind takes effect in Initialize, so it has to be called again after each change of
  // the flag.
  Debug::Initialize();
  Debug::SetBreadcrumbsEnabled(true);
  Debug::SetBreadcrumbsOnTopOfLogs(true);
  Debug::Log("chatter");
  Debug::LogWarning("careful");
  Debug::LogError("broken");
  EXPECT_FALSE(stage.Logged("chatter"));
  EXPECT_FALSE(stage.Logged("careful"));
  EXPECT_TRUE(stage.Logged("broken"));
  // Breadcrumbs aren't filtered by the build: the line missing from the log is still kept for
  // crash reports.
  EXPECT_THAT(Breadcrumbs(), testing::Contains("chatter"));

  Engine::Application::Current().isDevelopmentBuild = true;
  Debug::Initialize();
  Debug::Log("chatter");
  EXPECT_TRUE(stage.Logged("chatter"));
}

}  // namespace
