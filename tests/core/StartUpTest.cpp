/*
 * Runs the start-up steps of the core in their three phases, loads a second scene over the first
 * and checks that main-thread calls and the events tracker still work. The scenes are registered
 * while code loads, since the first one must be known by name before it can be opened.
 */
#include <gtest/gtest.h>

#include "core/bus/GlobalEventsDispatcher.h"
#include "core/bus/MediatorLocator.h"
#include "core/corelib/EngineThreadDispatcher.h"
#include "core/threading/ThreadManager.h"
#include "support/Stage.h"

namespace {

using namespace QuillonCore;
using Engine::StartPhase;

TEST(StartUp, TheCoreLivesThroughSceneLoads) {
  Stage stage(
      {.startUp =
           {
               {StartPhase::CodeLoaded, "main thread", ThreadManager::InitializeAfterAssembliesLoaded},
               {StartPhase::CodeLoaded, "core bus", MediatorLocator::RegisterCoreMediator},
               {StartPhase::CodeLoaded, "scenes",
                [] {
                  for (const char* name : {"Home", "Board"}) {
                    Engine::Scenes::Register(name, [](auto make) { make("Camera"); });
                  }
                }},
               {StartPhase::BeforeFirstScene, "dispatcher",
                Corvanto::Core::EngineThreadDispatcher::Initialize},
               {StartPhase::AfterFirstScene, "threads", ThreadManager::InitializeAfterSceneLoad},
               {StartPhase::AfterFirstScene, "application events",
                GlobalEvents::GlobalEventsDispatcher::AfterAssembliesLoaded},
           },
       .firstScene = "Home"});
  Engine::Scenes::Load("Board");
  stage.Frames(2);
  ASSERT_EQ(Engine::Scenes::Active(), "Board");

  int calls = 0;
  // One call goes through each of the two ways onto the main thread, so a count of 2 after the
  // frame means that both outlived the change from Home to Board.
  ThreadManager::RunOnMainThread([&] { ++calls; });
  Corvanto::Core::EngineThreadDispatcher::Invoke([&] { ++calls; }, false);
  stage.Frame();
  EXPECT_EQ(calls, 2);
  EXPECT_TRUE(Engine::Scenes::FindObject("MonoEventsTracker"));
}

}  // namespace
