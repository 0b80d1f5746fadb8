/*
 * Checks how the singleton bases create, choose and give up their instance. The persistent kind is
 * made or adopted at its first use, the scene kind is whichever component wakes first, and the
 * library kind is made once and not again after its destruction. Each test builds its own Stage,
 * adds rival components, runs frames and then looks at the instance, the counters and the log.
 */
#include <gmock/gmock.h>

#include "core/corelib/ApplicationEvents.h"
#include "core/singletons/PersistentSingletonMonoBehaviour.h"
#include "core/singletons/Singleton.h"
#include "core/singletons/SingletonMonoBehaviour.h"
#include "engine/base/Application.h"
#include "support/Stage.h"

namespace {

namespace Framework = QuillonCore::Utilities::Singletons;
namespace Library = Corvanto::Core;

// The destroyed counter is static because it is read after the component has gone. Base names the
// concrete class, so Store and Haptics each get a counter of their own. It outlives a test, so set
// it to 0 before counting.
template <class Base>
struct Counting : Base {
  int awoken = 0;
  static inline int destroyed = 0;
  void OnAwake() override { ++awoken; }
  void OnDestruction() override { ++destroyed; }
};

struct Store : Counting<Framework::PersistentSingletonMonoBehaviour<Store>> {};
struct Haptics : Counting<Framework::SingletonMonoBehaviour<Haptics>> {};
struct Sessions : Library::SingletonMonoBehaviour<Sessions> {};
// Names Sessions instead of itself as the type argument, the mistake that the base is expected to
// log.
struct Impostor : Library::SingletonMonoBehaviour<Sessions> {};

TEST(PersistentSingleton, IsMadeAtItsFirstUse) {
  Stage stage;
  EXPECT_FALSE(Store::UnsafeInstance());
  auto store = Store::Instance();
  EXPECT_EQ(store->Object().Name(), "Store");
  EXPECT_EQ(Store::Instance(), store);
  EXPECT_EQ(store->awoken, 1);

  auto& late = stage.Add<Store>("Late");
  // Kept as a Ref because the frame destroys the whole object of the late rival; the Ref then
  // tests false.
  const Engine::Ref<Engine::SceneObject> lateObject = late.Object();
  stage.Frame();
  EXPECT_FALSE(lateObject);
  EXPECT_EQ(Store::Instance(), store);

  Store::destroyed = 0;
  Engine::DestroyNow(&store->Object());
  EXPECT_EQ(Store::destroyed, 1);
  EXPECT_FALSE(Store::UnsafeInstance());
  // Unlike the library kind below, this one is made anew when asked for after its destruction.
  EXPECT_TRUE(Store::Instance());
}

TEST(PersistentSingleton, OneOfTheSceneAwakesAtTheFirstUse) {
  Stage stage;
  auto& placed = stage.Add<Store>("Placed");
  stage.Frame();
  // Waking with the scene isn't enough: OnAwake runs when Instance first adopts the placed
  // component.
  EXPECT_EQ(placed.awoken, 0);
  EXPECT_EQ(Store::Instance(), &placed);
  EXPECT_EQ(placed.awoken, 1);
}

TEST(PersistentSingleton, IsNotMadeWhenTheApplicationEnds) {
  Stage stage;
  Engine::Application::Current().NotifyQuitting();
  EXPECT_FALSE(Store::Instance());
}

TEST(SceneSingleton, TheFirstToWakeIsTheInstance) {
  Stage stage;
  EXPECT_FALSE(Haptics::Instance());
  auto& first = stage.Add<Haptics>();
  auto& second = stage.Add<Haptics>();
  EXPECT_EQ(Haptics::Instance(), &first);
  EXPECT_EQ(second.awoken, 0);
  Haptics::destroyed = 0;
  stage.Frame();
  EXPECT_EQ(Haptics::destroyed, 0);  // the second never was the instance
  Engine::DestroyNow(&first.Object());
  EXPECT_EQ(Haptics::destroyed, 1);
  EXPECT_FALSE(Haptics::Instance());
  // Once the first has gone the place is free, and the next component to wake takes it.
  auto& third = stage.Add<Haptics>();
  EXPECT_EQ(Haptics::Instance(), &third);
}

TEST(LibrarySingleton, IsMadeOnceAndNeverAgain) {
  Stage stage;
  Library::EngineThreadDispatcher::Initialize();
  auto sessions = Sessions::Instance();
  ASSERT_TRUE(sessions);
  EXPECT_EQ(sessions->Object().Name(), "Singletons");

  auto& duplicate = stage.Add<Sessions>("Other");
  const Engine::Ref<Engine::SceneObject> object = duplicate.Object();
  stage.Frame();
  EXPECT_TRUE(stage.Logged("there should never be more than 1 Sessions singleton!"));
  EXPECT_TRUE(object);  // only the component goes
  EXPECT_FALSE(object->Get<Sessions>());

  stage.Add<Impostor>();
  EXPECT_TRUE(stage.Logged("Make sure you have Sessions : SingletonMonoBehaviour<Sessions>"));

  // Destroys only the component. From then on Instance stays empty and logs the reason.
  Engine::DestroyNow(sessions.Get());
  EXPECT_FALSE(Sessions::Instance());
  EXPECT_TRUE(
      stage.Logged("[SingletonEngineObject] Instance 'Sessions' already destroyed on application quit."));
}

TEST(LibrarySingleton, TellsPausesAndTheEnd) {
  Stage stage;
  Library::EngineThreadDispatcher::Initialize();
  auto events = Library::ApplicationEvents::Instance();
  std::vector<std::string> heard;
  events->Paused.Add([&](bool paused) { heard.push_back(paused ? "paused" : "back"); });
  events->Quitting.Add([&] { heard.push_back("quitting"); });
  stage.Frame();
  Engine::Application::Current().SetPaused(true);
  Engine::Application::Current().SetPaused(false);
  Engine::Application::Current().NotifyQuitting();
  EXPECT_THAT(heard, testing::ElementsAre("paused", "back", "quitting"));
}

}  // namespace
