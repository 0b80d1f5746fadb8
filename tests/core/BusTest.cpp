/*
 * Exercises the message bus, the registry that holds a bus per message family, the trackers that
 * count raised messages, a service registry that also finds by base type, and the dispatcher that
 * turns application and screen changes into core messages. The bus tests share a fixture whose
 * handlers append to one list, so a single comparison checks both the order and the number of
 * deliveries. Live deliveries and history replays go into that same list, which is why it is
 * cleared between phases. In the registry tests the order of calls matters: trackers are set up
 * before the bus is registered, and the core bus is registered before anything subscribes to it.
 */
#include <gmock/gmock.h>

#include "core/bus/CoreMessages.h"
#include "core/bus/GlobalEventsDispatcher.h"
#include "core/bus/MediatorLocator.h"
#include "core/bus/MediatorLocatorDebugger.h"
#include "core/bus/MonoEventsTracker.h"
#include "engine/base/Application.h"
#include "engine/draw/Screen.h"
#include "support/Stage.h"

namespace {

using namespace QuillonCore;
using testing::ElementsAre;

// The Family alias puts the message into the family that the fixture's bus is built for.
struct Coins {
  using Family = IHistoryEvent;
  int amount = 0;
};
// A second message of the same family, used to show that handlers and counters keep the two types
// apart.
struct Gems {
  using Family = IHistoryEvent;
  int amount = 0;
};

class Bus : public testing::Test {
 protected:
  // Declared first, so that it is built before the bus and destroyed after it.
  Stage stage;
  Mediator<IHistoryEvent> bus{true};
  std::vector<int> heard;

  // The factor shows which handler was called: for Coins{2}, Hear() notes 2 and Hear(10) notes 20.
  // The callback captures the fixture, so it must not be called after the test has ended.
  Engine::Callback<const Coins&> Hear(int factor = 1) {
    return [this, factor](const Coins& coins) { heard.push_back(coins.amount * factor); };
  }
  // Replays the recorded coins into a cleared list, so earlier live deliveries don't mix with the
  // result. The replay also stays in heard, and a test that goes on using the list has to clear it
  // again.
  std::vector<int> History(SortDirection order) {
    heard.clear();
    bus.ReceiveCompleteHistoryOf<Coins>(Hear(), order);
    return heard;
  }
};

TEST_F(Bus, HandlersOfTheTypeRunInTheOrderOfSubscribing) {
  // Kept in variables because Unsubscribe has to be given the same callback as Subscribe.
  auto once = Hear(), tenfold = Hear(10);
  bus.Subscribe<Coins>(once);
  bus.Subscribe<Coins>(tenfold);
  // A callback may be subscribed twice and then runs twice per message, in both of its places: 1,
  // 10, 1.
  bus.Subscribe<Coins>(once);
  bus.Raise(Coins{1});
  bus.Raise(Gems{5});
  EXPECT_THAT(heard, ElementsAre(1, 10, 1));

  heard.clear();
  // Removing the first entry instead would leave tenfold in front and give 20, 2.
  bus.Unsubscribe<Coins>(once);  // the last one
  bus.Raise(Coins{2});
  EXPECT_THAT(heard, ElementsAre(2, 20));
}

// A raise works with the handlers that were there when it began. The first handler drops leaving
// and adds late, yet this delivery still reaches leaving (10) and not late (100).
TEST_F(Bus, ChangesDuringADeliveryCountFromTheNextOne) {
  auto late = Hear(100), leaving = Hear(10);
  bus.Subscribe<Coins>([&](const Coins&) {
    bus.Subscribe<Coins>(late);
    bus.Unsubscribe<Coins>(leaving);
  });
  bus.Subscribe<Coins>(leaving);
  bus.Raise(Coins{1});
  EXPECT_THAT(heard, ElementsAre(10));
  // Now leaving is gone and the late added by the first raise is heard once. This raise subscribes
  // late again, but that entry would count from a third raise on.
  bus.Raise(Coins{1});
  EXPECT_THAT(heard, ElementsAre(10, 100));
}

TEST_F(Bus, TheOnlyHandlerMayLeaveDuringItsDelivery) {
  Engine::Callback<const Coins&> self;
  // self is captured by reference because it has no value yet when the lambda is built.
  // Unsubscribe gets a copy, not the very object that is being run.
  self = [&](const Coins&) { bus.Unsubscribe<Coins>(Engine::Callback<const Coins&>(self)); };
  bus.Subscribe<Coins>(self);
  bus.Raise(Coins{1});
  // Coins{1} was raised, but with its last handler gone the type has no entry left.
  EXPECT_TRUE(bus.CountMessages().empty());
}

TEST_F(Bus, AMessageStaysAsItWasRaised) {
  Coins purse{5};
  // Changes the raiser's own variable in the middle of the delivery. The next handler and the
  // history must still see 5, so neither may look at purse again.
  bus.Subscribe<Coins>([&](const Coins&) { purse.amount = 0; });
  bus.Subscribe<Coins>(Hear());
  bus.Raise(purse);
  EXPECT_THAT(heard, ElementsAre(5));
  EXPECT_THAT(History(SortDirection::Descending), ElementsAre(5));
}

TEST_F(Bus, AFailingHandlerStopsTheDeliveryAndKeepsTheMessageOutOfTheHistory) {
  bus.Subscribe<Coins>([](const Coins&) { throw Engine::InvalidOperationError("no"); });
  bus.Subscribe<Coins>(Hear());
  EXPECT_THROW(bus.Raise(Coins{1}), Engine::InvalidOperationError);
  EXPECT_TRUE(heard.empty());
  // Receiving the last message returns false when nothing is recorded, which shows that the failed
  // raise left no trace.
  EXPECT_FALSE(bus.ReceiveLastMessage<Coins>(Hear()));
}

TEST_F(Bus, HistoryIsReplayedOnRequestInBothOrders) {
  EXPECT_FALSE(bus.ReceiveFirstMessage<Coins>(Hear()));
  for (int amount : {1, 2, 3}) {
    bus.Raise(Coins{amount});
  }
  // The orders read the other way round than one may expect: Descending goes from the oldest
  // message to the newest, Ascending from the newest to the oldest.
  EXPECT_THAT(History(SortDirection::Descending), ElementsAre(1, 2, 3));
  EXPECT_THAT(History(SortDirection::Ascending), ElementsAre(3, 2, 1));
  heard.clear();
  EXPECT_TRUE(bus.ReceiveFirstMessage<Coins>(Hear()));
  EXPECT_TRUE(bus.ReceiveLastMessage<Coins>(Hear()));
  EXPECT_THAT(heard, ElementsAre(1, 3));

  // What is raised during a replay is recorded but not replayed; erasing meanwhile does no harm.
  int replayed = 0;
  bus.ReceiveCompleteHistoryOf<Coins>(
      [&](const Coins& coins) {
        bus.Raise(Coins{coins.amount + 10});
        // At the third replayed coin the history holds 1, 2, 3 and the newly raised 11, 12, 13.
        // Erasing it all at this point must neither disturb the running replay nor lengthen it.
        if (++replayed == 3) {
          bus.EraseData();
        }
      },
      SortDirection::Descending);
  EXPECT_EQ(replayed, 3);
  EXPECT_FALSE(bus.ReceiveLastMessage<Coins>(Hear()));
}

struct ICoinAdapter {
  virtual ~ICoinAdapter() = default;
  virtual void OnCoins(const Coins& coins) = 0;
  virtual void Reset() = 0;
  virtual void OnGems(Gems gems) = 0;
  virtual void OnKey(const CustomKey& key) = 0;
  // The list of candidates for subscribing is kept by hand, so a new method has to be added here
  // too. The four differ on purpose: a message by reference, no argument, a message by value, and
  // a CustomKey.
  static auto Handlers() {
    return std::tuple(&ICoinAdapter::OnCoins, &ICoinAdapter::Reset, &ICoinAdapter::OnGems,
                      &ICoinAdapter::OnKey);
  }
};
struct CoinAdapter final : ICoinAdapter {
  int coins = 0, gems = 0;
  void OnCoins(const Coins& message) override { coins += message.amount; }
  // Would wipe the sums if the bus called it after a message; the 3 and 4 expected in the test
  // show that it doesn't.
  void Reset() override { coins = gems = 0; }
  void OnGems(Gems message) override { gems += message.amount; }
  void OnKey(const CustomKey&) override {}
};

TEST_F(Bus, AHandlerInterfaceIsSubscribedAsAWhole) {
  CoinAdapter adapter;
  bus.SubscribeFrom<ICoinAdapter>(&adapter);
  bus.Raise(Coins{3});
  bus.Raise(Gems{4});
  EXPECT_EQ(adapter.coins, 3);
  EXPECT_EQ(adapter.gems, 4);
  // Four methods are listed, but just the ones taking Coins and Gems lead to an entry.
  EXPECT_EQ(bus.CountMessages().size(), 2u);
  // Without the explicit argument the type is deduced as CoinAdapter, the class and not the
  // interface, and that is refused.
  EXPECT_THROW(bus.SubscribeFrom(&adapter), Engine::ArgumentError);
}

TEST_F(Bus, RequestsAreAnsweredByTheOneResponder) {
  Coins coins{9};
  // Without a responder the request returns false and also resets the caller's value, here from 9
  // to 0.
  EXPECT_FALSE(bus.TryRequest(coins));
  EXPECT_EQ(coins.amount, 0);

  // Asked before there is a responder, the request stays open instead of failing.
  Engine::Task<Coins> waiting = bus.RequestAsync<Coins>();
  stage.Play(1);
  EXPECT_FALSE(waiting.Done());
  EXPECT_TRUE(bus.TryRegisterResponse<Coins>([] { return Coins{1}; }));
  // The first responder keeps its place, so the waiting request is answered with 1 and not 2.
  EXPECT_FALSE(bus.TryRegisterResponse<Coins>([] { return Coins{2}; }));
  stage.Play(0.6);
  EXPECT_EQ(waiting.Result().amount, 1);

  // Unlike TryRegisterResponse, this replaces the responder that is there: the answers change from
  // 1 to 3.
  bus.RegisterResponse<Coins>([] { return Coins{3}; });
  EXPECT_TRUE(bus.TryRequest(coins));
  EXPECT_EQ(coins.amount, 3);
  EXPECT_EQ(bus.RequestAsync<Coins>().Result().amount, 3);
}

TEST(Buses, AreRegisteredOncePerFamily) {
  Stage stage;
  EXPECT_FALSE(MediatorLocator::CoreMediator());
  auto& core = MediatorLocator::ResolveOrRegister<ICoreEvent>(false);
  MediatorLocator::RegisterCoreMediator();
  // Registering the core bus after it was already created keeps the existing one, so references to
  // it stay good.
  EXPECT_EQ(MediatorLocator::CoreMediator(), &core);
  // A duplicate is refused with false when the first argument is false, and with an exception when
  // it is true.
  EXPECT_FALSE(MediatorLocator::TryRegister<ICoreEvent>(false, true));
  try {
    MediatorLocator::TryRegister<ICoreEvent>(true, true);
    FAIL();
  } catch (const Engine::InvalidOperationError& error) {
    EXPECT_STREQ(error.what(),
                 "Service of type QuillonCore.Mediator<QuillonCore.ICoreEvent> has already been registered.");
  }
  MediatorLocator::Remove<ICoreEvent>();
  EXPECT_FALSE(MediatorLocator::Resolve<ICoreEvent>());
  // Removing the family empties the registry's entry, yet CoreMediator goes on returning the same
  // bus.
  EXPECT_EQ(MediatorLocator::CoreMediator(), &core);
}

TEST(Buses, TrackersCountWhatWasRaised) {
  Stage stage;
  // Comes before the registrations, because a bus gets its tracker when it is registered.
  MediatorLocatorDebugger::SetupMediatorTrackers();
  MediatorLocator::TryRegister<IHistoryEvent>(true, true);
  MediatorLocator::Remove<IHistoryEvent>();
  MediatorLocator::TryRegister<IHistoryEvent>(true, true);  // again, with a new tracker
  auto bus = MediatorLocator::Resolve<IHistoryEvent>();
  bus->Subscribe<Coins>([](const Coins&) {});
  bus->Subscribe<Gems>([](const Gems&) {});
  bus->Raise(Coins{1});
  bus->Raise(Coins{2});

  auto* tracker = MediatorLocatorDebugger::Resolve<IHistoryEvent>();
  ASSERT_TRUE(tracker);
  // Gems has a handler but was not raised, so it is listed here with no calls, while Coins counts
  // both raises.
  EXPECT_EQ(tracker->GetNotCalledMethods(), "Name: Gems\n");
  EXPECT_EQ(tracker->GetCalledMethods(), "Name: Coins, invoked: 2 times.\n");
  EXPECT_EQ(tracker->ToString(),
            "<color=green>Event: Coins - Called: 2 time(s)</color>\n"
            "<color=red>Event: Gems - Called: 0 time(s)</color>\n");
  EXPECT_FALSE(MediatorLocatorDebugger::Resolve<ICoreEvent>());
}

struct Animal {
  virtual ~Animal() = default;
};
struct Dog : Animal {};
struct Puppy : Dog {};

TEST(ServiceLocator, FindsByTypeAndBase) {
  ServiceLocator<Animal> locator;
  Dog dog;
  Puppy puppy;
  EXPECT_TRUE(locator.TryRegister(&puppy, true));
  EXPECT_EQ(locator.Resolve<Dog>(), &puppy);
  EXPECT_FALSE(locator.TryRegister(&dog, false));  // a puppy is a dog
  // Naming Animal files the dog under that type, but the puppy already answers for Animal as well.
  EXPECT_FALSE(locator.TryRegister<Animal>(&dog, false));
  locator.Remove<Dog>();  // by its own type only
  EXPECT_EQ(locator.Resolve<Animal>(), &puppy);
  locator.Remove<Puppy>();
  EXPECT_TRUE(locator.TryRegister(&dog, false));
  EXPECT_TRUE(locator.TryRegister(&puppy, false));  // not every dog is a puppy
  // A null pointer throws even though a Dog is registered and a mere duplicate would just return
  // false.
  EXPECT_THROW(locator.TryRegister<Dog>(nullptr, false), Engine::ArgumentNullError);
}

TEST(ApplicationEvents, ReachTheCoreBus) {
  Stage stage;
  MediatorLocator::RegisterCoreMediator();
  std::vector<std::string> heard;
  auto core = MediatorLocator::CoreMediator();
  core->Subscribe<GlobalEvents::OnApplicationPauseChanged>(
      [&](const auto& message) { heard.push_back(message.IsPaused ? "pause" : "resume"); });
  core->Subscribe<GlobalEvents::OnApplicationFocusChanged>(
      [&](const auto& message) { heard.push_back(message.HasFocus ? "focus" : "no focus"); });
  core->Subscribe<GlobalEvents::OnOrientationChanged>([&](const auto& message) {
    heard.push_back(message.Orientation == GlobalEvents::ScreenOrientation::Portrait ? "portrait"
                                                                                     : "landscape");
  });
  GlobalEvents::GlobalEventsDispatcher::AfterAssembliesLoaded();
  // Frames without a change raise nothing, so the state found at the start is not announced.
  stage.Frames(2);
  EXPECT_TRUE(heard.empty());

  Engine::Application::Current().SetFocus(false);
  Engine::Application::Current().SetPaused(true);
  Engine::Application::Current().SetPaused(false);
  EXPECT_THAT(heard, ElementsAre("no focus", "pause", "resume"));

  heard.clear();
  Engine::Screen::Resize(960, 540);
  // Focus and pause are heard right after the call, whereas the orientation is checked after
  // frames have run. It follows from the size: 960 by 540 is landscape, 540 by 960 portrait.
  stage.Frames(2);
  Engine::Screen::Resize(540, 960);
  stage.Frames(2);
  EXPECT_THAT(heard, ElementsAre("landscape", "portrait"));
}

}  // namespace
