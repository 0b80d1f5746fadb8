/*
 * Follows objects through their lives, from creation over frames to destruction, together with
 * scenes, callbacks and the start and end of a run. Teller components write each hook they get
 * into Story, and the tests compare the order of what was told. Each Stage is one run: hooks such
 * as start and update come as its frames go by, and ending it closes the run. Story belongs to the
 * current run, so it is used only while a Stage stands. Several tests destroy things from within
 * their own hooks, or hold a Ref to see when something is gone.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <atomic>
#include <optional>
#include <thread>

#include "engine/base/Application.h"
#include "engine/flow/Waits.h"
#include "support/Stage.h"

using namespace Engine;
using testing::ElementsAre;

namespace {

// The static is only the handle; the list behind it belongs to the run, so each Stage begins with
// an empty story.
std::vector<std::string>& Story() {
  static RunLocal<std::vector<std::string>> story;
  return story.Get();
}

// Tells what happens to it.
struct Teller : Component {
  explicit Teller(std::string name = "") : name(std::move(name)) {}
  // The name is put straight in front, which is why the names given below end in a space.
  void Tell(const std::string& what) { Story().push_back(name + what); }
  void OnCreate() override { Tell("create"); }
  void OnEnable() override { Tell("enable"); }
  void OnStart() override { Tell("start"); }
  void Update() override { Tell("update"); }
  void OnDisable() override { Tell("disable"); }
  void OnDestroy() override { Tell("destroy"); }
  std::string name;
};

struct Shy : Component {
  void OnCreate() override { throw InvalidOperationError("too shy"); }
};

}  // namespace

TEST(Objects, HooksRunInTheirOrder) {
  Stage stage;
  SceneObject& object = stage.Make();
  object.Add<Teller>();
  EXPECT_THAT(Story(), ElementsAre("create", "enable"));  // before Add returned
  stage.Frame();
  // Disable and enable are told at once here, but start is not repeated for a component that has
  // had it.
  object.SetActive(false);
  object.SetActive(true);
  // Destroy only marks the object: the Ref still holds, and the next frame brings one more update
  // before disable and destroy.
  Destroy(&object);
  Ref<SceneObject> held = object;
  EXPECT_TRUE(held);
  stage.Frame();
  EXPECT_FALSE(held);
  EXPECT_THROW(held->SetActive(true), NullReferenceError);
  EXPECT_THAT(Story(), ElementsAre("create", "enable", "start", "update", "disable", "enable", "update",
                                   "disable", "destroy"));
}

TEST(Objects, ATemplateWakesWhenItsWholeTreeStands) {
  Stage stage;
  const ObjectTemplate family("Family", [](SceneObject& root) {
    // The number of entries so far is kept, since the story need not be empty when the template
    // builds its tree; nothing may be added to it while building.
    const auto told = Story().size();
    root.Add<Teller>("parent ");
    root.AddChild("Child").Add<Teller>("child ");
    SceneObject& sleeper = root.AddChild("Sleeper");
    // Put to sleep before its component is added, so even create waits until somebody wakes it.
    sleeper.SetActive(false);
    sleeper.Add<Teller>("sleeper ");
    EXPECT_EQ(Story().size(), told);
  });
  SceneObject& made = Instantiate(family, Vector3{1, 2, 3});
  // Each component gets create and enable before the next one gets anything, parents before
  // children.
  EXPECT_THAT(Story(), ElementsAre("parent create", "parent enable", "child create", "child enable"));
  EXPECT_EQ(made.Position(), (Vector3{1, 2, 3}));
  Story().clear();
  made.Find("Sleeper")->SetActive(true);
  EXPECT_THAT(Story(), ElementsAre("sleeper create", "sleeper enable"));
  EXPECT_EQ(family.Get<Teller>()->name, "parent ");  // readable without waking anything
}

TEST(Objects, AFailingHookIsLoggedAndTheOthersGoOn) {
  Stage stage;
  SceneObject& object = stage.Make("Corner");
  object.Add<Shy>();
  object.Add<Teller>();
  // Two entries, create and enable, show that the error of Shy neither left Add nor stopped its
  // neighbour.
  EXPECT_EQ(Story().size(), 2u);
  EXPECT_TRUE(stage.Logged("too shy"));
}

TEST(Objects, ScenesLoadWholeAndTellBeforeTheirStarts) {
  Stage stage;
  Scenes::Register("Room", [](auto make) {
    // The word template is needed because the type of make, and so of what it returns, is not
    // known until the lambda is used.
    make("Lamp").template Add<Teller>("lamp ");
    make("Table").template Add<Teller>("table ");
  });
  Scenes::SceneLoaded().Add([](const std::string& name, LoadMode) { Story().push_back("loaded " + name); });
  SceneObject& old = stage.Make("Old");
  SceneObject& kept = stage.Make("Kept");
  KeepAcrossScenes(kept);
  Ref<SceneObject> oldHeld = old, keptHeld = kept;
  Task<void> loading = Scenes::LoadAsync("Room", LoadMode::OnTop);
  // Loading only begins with the call; the scene is built during a later frame.
  EXPECT_FALSE(loading.Done());
  stage.Frames(2);
  EXPECT_TRUE(loading.Succeeded());
  // The whole scene is created before "loaded Room" is told, and only then comes the first start,
  // so a listener can prepare what the starts need.
  EXPECT_THAT(Story(),
              ElementsAre("lamp create", "lamp enable", "table create", "table enable", "loaded Room",
                          "lamp start", "table start", "lamp update", "table update"));
  // Without a mode the scene replaces the one before it, so only one is loaded although Room was
  // loaded twice; the kept object stays.
  Scenes::Load("Room");
  stage.Frames(2);
  EXPECT_TRUE(keptHeld);
  EXPECT_EQ(Scenes::Loaded().size(), 1u);
  // A failed load is told twice: to whoever asks for the result, and in the log for those who drop
  // the task.
  Task<void> missing = Scenes::LoadAsync("Nowhere");
  stage.Frame();
  EXPECT_THROW(missing.Result(), ArgumentError);
  EXPECT_TRUE(stage.Logged("There is no scene 'Nowhere'."));
}

TEST(Objects, DestroyingFromWithinOneselfIsSafe) {
  Stage stage;
  struct Bomb : Component {
    void Update() override {
      // Ends the whole tree while this Update is still running. The component counts as dead at
      // once, so Object() throws, but its memory must last until the call has returned.
      DestroyNow(&Object().Root());
      fuse = 7;  // the memory is still there
      EXPECT_THROW(Object(), NullReferenceError);
    }
    int fuse = 0;
  };
  SceneObject& root = stage.Make();
  root.AddChild("Bomb").Add<Bomb>();
  Ref<SceneObject> held = root;
  stage.Frame();
  EXPECT_FALSE(held);
  // One more frame shows that the loop kept nothing of the dead tree.
  stage.Frame();
}

TEST(Objects, AParentMayBeDestroyedFromItsChildsLastHook) {
  Stage stage;
  struct Fuse : Teller {
    void OnDestroy() override {
      Teller::OnDestroy();
      // The parent's destruction starts while its child is in the middle of its own; the child
      // must not be told a second time.
      DestroyNow(Object().Parent());
    }
  };
  SceneObject& root = stage.Make();
  root.AddChild("Fuse").Add<Fuse>();
  root.AddChild("Other").Add<Teller>("other ");
  const Ref<SceneObject> held = root;
  // Drops the create and enable entries, so that only the destruction is compared.
  Story().clear();
  DestroyNow(&root.Child(0));
  EXPECT_FALSE(held);
  EXPECT_THAT(Story(), ElementsAre("disable", "destroy", "other disable", "other destroy"));
  stage.Frame();
}

TEST(Objects, HooksMayChangeTheTreeThatIsBeingDestroyed) {
  Stage stage;
  struct Pool : Component {
    Ref<SceneObject> piece, latePiece;
    // Leaves while the tree is being switched off, so the piece lives on as a root.
    void OnDisable() override { piece->SetParent(nullptr); }
    void OnDestroy() override {
      // May ask for a component whose end has already been told or is still to come; the story
      // shows one destroy for each of the two.
      DestroyNow(Get<Teller>());
      // By now this child has been disabled with the rest. Leaving at the last moment saves it, so
      // it is enabled again, then starts and updates in the next frame.
      latePiece->SetParent(nullptr);
    }
  };
  SceneObject& board = stage.Make();
  board.Add<Teller>("first ");
  Pool& pool = board.Add<Pool>();
  board.Add<Teller>("last ");
  pool.piece = board.AddChild("Piece");
  pool.latePiece = board.AddChild("Late");
  pool.latePiece->Add<Teller>("late ");
  // A copy, because the Pool and its own reference end with the board.
  const Ref<SceneObject> piece = pool.piece;
  Story().clear();
  DestroyNow(&board);
  stage.Frame();
  EXPECT_THAT(Story(), ElementsAre("first disable", "last disable", "late disable", "first destroy",
                                   "late enable", "last destroy", "late start", "late update"));
  ASSERT_TRUE(piece);
  EXPECT_TRUE(piece->IsActive());
  DestroyNow(piece.Get());
  EXPECT_FALSE(piece);
}

TEST(Objects, AWaitingTaskOutlivesItsComponentAndObject) {
  Stage stage;
  struct Waiting : Component {
    std::string name = "none";
    Task<void> Wait() {
      co_await NextFrame();
      co_await NextFrame();
      // Runs two frames after both were destroyed: the write and Name() need the component's
      // memory, and the component must report itself as inactive and not throw.
      name = Name();
      EXPECT_FALSE(IsActiveAndEnabled());
    }
  };
  SceneObject& object = stage.Make();
  Waiting& waiting = object.Add<Waiting>();
  const Task<void> task = waiting.Wait();
  DestroyNow(&waiting);
  DestroyNow(&object);
  stage.Frames(3);
  EXPECT_EQ(task.Status(), TaskStatus::Succeeded);
}

TEST(Objects, WhatCannotBeBuiltLeavesNothingBehind) {
  Stage stage;
  Scenes::Register("Broken", [](auto make) {
    // Already made when the error comes; the empty list of roots at the end shows that it was
    // taken away again.
    make("Half");
    throw Error("no board");
  });
  const std::string before = Scenes::Active();
  const Task<void> loading = Scenes::LoadAsync("Broken", LoadMode::OnTop);
  stage.Frame();
  EXPECT_EQ(loading.Status(), TaskStatus::Failed);
  EXPECT_TRUE(stage.Logged("no board"));
  EXPECT_FALSE(Scenes::IsLoaded("Broken"));
  EXPECT_EQ(Scenes::Active(), before);
  EXPECT_TRUE(Scenes::AllRoots().empty());
}

TEST(Objects, TheDeadHaveNoPlaceInTheTree) {
  Stage stage;
  SceneObject& dead = stage.Make("Dead");
  SceneObject& alive = stage.Make("Alive");
  // The C++ references stay usable for these checks, since memory is not given back at once; what
  // ends now is the object's life.
  DestroyNow(&dead);
  EXPECT_THROW(dead.SetParent(&alive), NullReferenceError);
  EXPECT_THROW(dead.MoveLast(), NullReferenceError);
  EXPECT_THROW(alive.SetParent(&dead), NullReferenceError);
  EXPECT_THROW(dead.AddChild("Child"), NullReferenceError);
  EXPECT_THROW(Instantiate(ObjectTemplate("Child", [](SceneObject&) {}), &dead), NullReferenceError);
  // None of the refused calls may leave a half-made child behind as a root.
  EXPECT_EQ(Scenes::AllRoots(), std::vector<SceneObject*>{&alive});
}

TEST(Objects, AnAbandonedReferenceIsAbsent) {
  Stage stage;
  Ref<SceneObject> first = stage.Make();
  Ref<SceneObject> second = std::move(first);
  // Moving a Ref empties it, so that one of the two holds the object and not both.
  EXPECT_FALSE(first);
  first = std::move(second);
  EXPECT_FALSE(second);
  EXPECT_TRUE(first);
}

TEST(Objects, PlacesFollowTheirParents) {
  Stage stage;
  SceneObject& parent = stage.Make();
  SceneObject& child = parent.AddChild("Child");
  child.SetLocalPosition({1, 0, 0});
  parent.SetLocalAngles({0, 0, 90});
  parent.SetLocalScale(2);
  // The child's 1 along x is doubled to 2 and turned by 90 degrees onto y.
  EXPECT_NEAR(child.Position().y, 2, 1e-5);
  // Leaving the parent keeps the place in the world, so the parent's turn and size move into the
  // child's own values: angle 90 and scale 2.
  child.SetParent(nullptr);
  EXPECT_NEAR(child.Position().y, 2, 1e-5);
  EXPECT_NEAR(child.Angle(), 90, 1e-4);
  EXPECT_NEAR(child.LocalScale().x, 2, 1e-5);
  // An object under its own child would make a circle in the tree.
  EXPECT_THROW(parent.SetParent(&parent.AddChild("x")), InvalidOperationError);
}

TEST(Callbacks, RemoveThenAddKeepsOneEntry) {
  struct Listener : Mortal {
    void Hear(int volume) { heard += volume; }
    int heard = 0;
  };
  auto listener = std::make_unique<Listener>();
  CallbackList<int> list;
  for (int i = 0; i < 3; ++i) {
    // The same object and method count as one entry, so the call with 5 is heard once and gives 5,
    // not 15.
    list.AddOnce(listener.get(), &Listener::Hear);
  }
  int lambdaHeard = 0;
  Callback<int> lambda([&](int volume) { lambdaHeard += volume; });
  // A copy of a Callback counts as the same one; a lambda has no other way to be recognised.
  const Callback<int> copy = lambda;
  list.AddOnce(lambda);
  list.AddOnce(copy);
  list(5);
  EXPECT_EQ(listener->heard, 5);
  EXPECT_EQ(lambdaHeard, 5);
  listener.reset();
  list(1);  // nobody calls the dead
  // 5 from the first call and 1 from the second.
  EXPECT_EQ(lambdaHeard, 6);
  list.Add([](int) {});
  // What is left is the lambda and the empty callback just added; the listener's entry is gone.
  EXPECT_EQ(list.Count(), 2u) << "the dead leave, or long-lived lists would grow";
}

TEST(Callbacks, ACallGoesOverTheListAsItStood) {
  CallbackList<> list;
  std::vector<int> order;
  Callback<> second([&] { order.push_back(2); });
  list.Add([&] {
    order.push_back(1);
    // Both changes take effect after this call: the removed callback still runs and the added one
    // does not yet, hence 1, 2.
    list.Remove(second);
    list.Add([&] { order.push_back(3); });
  });
  list.Add(second);
  list();
  EXPECT_THAT(order, ElementsAre(1, 2));
  list.Clear();
  list.Add([] { throw Error("stop"); });
  list.Add([&] { order.push_back(4); });
  // A plain call lets the error out and leaves the rest uncalled, so order still has two entries.
  EXPECT_THROW(list(), Error);
  EXPECT_EQ(order.size(), 2u);
  int failures = 0;
  // Hands each error to the function given and goes on with the next callback, so 4 is reached.
  list.RaiseGuarded([&](std::exception_ptr) { ++failures; });
  EXPECT_EQ(failures, 1);
  EXPECT_EQ(order.back(), 4);
}

TEST(Callbacks, AMethodOfAPlainBaseDiesWithItsObject) {
  struct Counter {
    int count = 0;
    void Count() { ++count; }
  };
  // Count comes from a base that knows nothing of Mortal, so the list has to take the life from
  // the object it was given. EndLife is made public to end that life while count can still be
  // read.
  struct Both : Mortal, Counter {
    using Mortal::EndLife;
  };
  Both both;
  CallbackList<> list;
  list.Add(&both, &Both::Count);
  list();
  both.EndLife();
  list();
  EXPECT_EQ(both.count, 1);
}

TEST(Callbacks, ANewObjectIsNotTheDeadOneAtItsAddress) {
  struct Listener : Mortal {
    void Hear() {}
  };
  CallbackList<> list;
  std::optional<Listener> listener;
  listener.emplace();
  list.Add(&*listener, &Listener::Hear);
  EXPECT_TRUE(list.Contains(Callback<>(&*listener, &Listener::Hear)));
  // The new Listener is built in the same storage and has the same address, so comparing pointers
  // alone would take it for the old one.
  listener.emplace();
  EXPECT_FALSE(list.Contains(Callback<>(&*listener, &Listener::Hear)));
}

TEST(Callbacks, ThreadsMayAddAtOnce) {
  CallbackList<> list;
  std::atomic<int> calls = 0;
  std::vector<std::thread> threads;
  for (int i = 0; i < 4; ++i) {
    threads.emplace_back([&] {
      for (int k = 0; k < 250; ++k) {
        list.Add([&] { ++calls; });
      }
    });
  }
  for (std::thread& thread : threads) {
    // The list is called only after all four threads have ended; 4 times 250 entries make 1000
    // calls.
    thread.join();
  }
  list();
  EXPECT_EQ(calls, 1000);
}

TEST(Running, StartUpKeepsItsOrderAndSurvivesFailures) {
  RunOptions options;
  options.firstScene = "First";
  std::vector<std::string> order;
  options.startUp = {
      {StartPhase::AfterFirstScene, "after", [&] { order.push_back("after"); }},
      {StartPhase::CodeLoaded, "scenes",
       [&] {
         order.push_back("code");
         // Registered in the first phase, because the scene must be known by the time the run
         // loads it.
         Scenes::Register("First", [&](auto make) { make("Root"), order.push_back("scene"); });
       }},
      {StartPhase::CodeLoaded, "broken", [] { throw Error("broken step"); }},
      {StartPhase::BeforeFirstScene, "before", [&] { order.push_back("before"); }},
  };
  Stage stage(options);
  // The phase decides and not the place in the list: "after" was given first and comes last. The
  // broken step is logged and holds up none of the others.
  EXPECT_THAT(order, ElementsAre("code", "before", "scene", "after"));
  EXPECT_TRUE(stage.Logged("broken step"));
}

TEST(Running, ClosingTellsEverybodyBeforeAnythingIsDestroyed) {
  // Static because a local struct cannot use the function's other variables, and because the last
  // hooks run while the Stage is ending.
  static std::vector<std::string> order;
  // A static keeps its entries if the test is repeated in the same process.
  order.clear();
  struct Last : Component {
    void OnApplicationFocus(bool focus) override { order.push_back(focus ? "focus" : "focus lost"); }
    void OnApplicationQuit() override { order.push_back("quit"); }
    void OnDestroy() override { order.push_back("destroy"); }
  };
  CancellationToken exit;
  {
    Stage stage;
    stage.Add<Last>();
    // The token is copied out, as it is read after the application has ended.
    exit = Application::Current().ExitToken();
    Application::Current().quitting.Add([] { order.push_back("quitting"); });
  }
  EXPECT_TRUE(exit.IsCancelled());
  EXPECT_THAT(order, ElementsAre("focus lost", "quit", "quitting", "destroy"));
}

TEST(Running, KeptObjectsAreDestroyedLast) {
  struct Player : Component {
    Ref<SceneObject> sounds;
    // Components of a scene may still use kept objects in their last hook, so those have to go
    // after the scene.
    void OnDestroy() override { EXPECT_TRUE(sounds); }
  };
  Stage stage;
  Scenes::Register("Game", [](auto make) { make("Player").template Add<Player>(); });
  Scenes::Load("Game");
  stage.Frame();
  SceneObject& sounds = stage.Make("Sounds");
  KeepAcrossScenes(sounds);
  stage.Find<Player>().sounds = sounds;
  // Closed by hand, so that the roots can be counted while the Stage is still there.
  Run::Current().Close();
  EXPECT_TRUE(Scenes::AllRoots().empty());
}

TEST(Running, WhatAClosingRunStillAsksForIsMadeAnew) {
  struct Late {
    // The text lies on the heap, so reading it after its end would touch freed memory and not
    // bytes left standing in the object.
    std::string text = "a text that is too long to be kept inside its object";
  };
  static RunLocal<Late> late;
  static std::string seen;
  struct Early {
    // Runs while the run is closing, and reads a value that may already be gone by then; a new one
    // is made for it.
    ~Early() { seen = late->text; }
  };
  static RunLocal<Early> early;
  {
    Stage stage;
    early.Get();
    // Asked for after Early, so that with values ended in the reverse order of their making, Late
    // is gone when the destructor of Early wants it.
    late.Get();
  }
  EXPECT_EQ(seen, Late().text);
}
