/*
 * Runs the Firebase services on local replacements and looks at what reaches the crash reports and
 * user properties. What is said before Firebase is ready is held back and delivered afterwards,
 * and the installation id is both announced and attached to the reports.
 */
#include <gmock/gmock.h>

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "framework/firebase/Firebase.h"
#include "framework/firebase/LocalFirebase.h"
#include "platform/crashes/LocalCrashReports.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;
using Platform::LocalCrashReports;
using testing::ElementsAre;

class ServiceChain : public testing::Test {
 protected:
  ServiceChain() { QuillonCore::MediatorLocator::RegisterCoreMediator(); }
  Stage stage;
  LocalCrashReports& reports = LocalCrashReports::Instance();
};

TEST_F(ServiceChain, AnnouncesTheInstallationAndReportsCustomKeys) {
  std::string id;
  // Subscribed before initialization starts, so the announcement can't be missed.
  Firebase::Installations().OnIdReady.Add([&](const std::string& known) { id = known; });
  auto start = Firebase::Core().InitializeAsync();
  QuillonCore::MediatorLocator::CoreMediator()->Raise(QuillonCore::CustomKey{"level", "12"});
  // Expected at once: no frame has been played since the message was raised.
  EXPECT_EQ(reports.CustomKey("level"), "12");
  stage.PlayUntil([&] { return start.Done(); });
  EXPECT_FALSE(id.empty());
  EXPECT_EQ(Firebase::Installations().Id(), id);
  EXPECT_EQ(reports.CustomKey("firebase-installation-id"), id);
}

TEST_F(ServiceChain, WhatIsSaidBeforeItIsReadyWaits) {
  LocalFirebase::Instance().ready = false;
  Firebase::Crashlytics().LogAsync("early");
  Firebase::Crashlytics().LogExceptionAsync(std::make_exception_ptr(Engine::Error("first fault")));
  Firebase::Analytics().SetUserPropertyAsync("category", "a");
  stage.Frames(3);
  EXPECT_TRUE(reports.Lines().empty());
  LocalFirebase::Instance().ready = true;
  // One frame after Firebase becomes ready is enough for the log line, the exception and the user
  // property.
  stage.Frame();
  EXPECT_THAT(reports.Lines(), ElementsAre("early"));
  EXPECT_THAT(reports.Exceptions(), ElementsAre("first fault"));
  EXPECT_EQ(LocalFirebase::Instance().userProperties["category"], "a");
}

}  // namespace
