/*
 * Checks the event channels, the components that listen to them and the scene's events manager.
 * The fixture registers the same listeners with a channel of one value and a channel of two,
 * because the two kinds differ in calling order, in handling a failing listener and in tolerating
 * changes during a delivery. Listeners write their names into one shared list, which the raising
 * helpers clear and return. Components join a channel when they are enabled, so tests that assign
 * a channel later switch the component off and on.
 */
#include <gmock/gmock.h>

#include <optional>

#include "core/events/BaseEventsManager.h"
#include "core/events/GameEventListeners.h"
#include "support/Stage.h"

namespace {

using namespace LoomwickCommon::ScriptableEventSystem;
using namespace GameEvents;
using testing::ElementsAre;

// Notes its name in a common list, then does what it was told.
struct Listener : Listeners::IGameEventListener<int>, Listeners::IGameEventListenerTwoVars<int, int> {
  Listener(std::string name, std::vector<std::string>& heard) : name(std::move(name)), heard(heard) {}
  std::string Name() const override { return name; }
  void RaiseEvent(const int&) override { Hear(); }
  void RaiseEvent(const int&, const int&) override { Hear(); }
  // The name is noted before the action runs, so a listener that throws still appears in the list.
  void Hear() {
    heard.push_back(name);
    if (action) {
      action();
    }
  }
  std::string name;
  std::vector<std::string>& heard;
  std::function<void()> action;
};

class Channels : public testing::Test {
 protected:
  Stage stage;
  std::vector<std::string> heard;
  // These keep references to heard, which is therefore declared above them. D is not registered in
  // SetUp and joins later as the newcomer.
  Listener a{"A", heard}, b{"B", heard}, c{"C", heard}, d{"D", heard};
  IntEvent one{"Amount"};
  IntIntEvent two{"Range"};

  void SetUp() override {
    for (Listener* listener : {&a, &b, &c}) {
      one.RegisterListener(listener);
      two.RegisterListener(listener);
    }
  }
  std::vector<std::string> RaiseOne() {
    heard.clear();
    // The fixture is passed as the raiser, and its type name turns up in the error log.
    one.Invoke(5, this);
    return heard;
  }
  std::vector<std::string> RaiseTwo() {
    heard.clear();
    two.Invoke(1, 2, this);
    return heard;
  }
};

// The channel of one value calls from the last place to the first, the channel of two from the
// first to the last.
TEST_F(Channels, PlacesDecideTheOrder) {
  EXPECT_THAT(RaiseOne(), ElementsAre("C", "B", "A"));
  EXPECT_THAT(RaiseTwo(), ElementsAre("A", "B", "C"));
  // The second registration adds no second place, so a single UnRegisterListener removes B
  // entirely.
  one.RegisterListener(&b);  // is there already
  one.UnRegisterListener(&b);
  two.UnRegisterListener(&b);
  one.RegisterListener(&d);  // takes the free place
  two.RegisterListener(&d);
  // D stands in the place B left, between C and A. Had it been appended, it would come first here
  // and last in the other channel.
  EXPECT_THAT(RaiseOne(), ElementsAre("C", "D", "A"));
  EXPECT_THAT(RaiseTwo(), ElementsAre("A", "D", "C"));

  for (Listener* listener : {&a, &c, &d}) {
    one.UnRegisterListener(listener);
  }
  EXPECT_TRUE(RaiseOne().empty());
  one.RegisterListener(&a);
  one.RegisterListener(&b);
  EXPECT_THAT(RaiseOne(), ElementsAre("B", "A"));
}

TEST_F(Channels, AFailureIsReportedOrReachesTheRaiser) {
  b.action = [] { throw Engine::InvalidOperationError("broken"); };
  // The channel of one value logs the exception and goes on to A. The channel of two lets it out
  // of Invoke, so C, which follows B there, is not reached.
  EXPECT_THAT(RaiseOne(), ElementsAre("C", "B", "A"));
  EXPECT_TRUE(
      stage.Logged("Game Event: Amount raised by Channels_AFailureIsReportedOrReachesTheRaiser_Test.Error "
                   "while invoking listener "
                   "B with Item: 5"));
  EXPECT_THROW(RaiseTwo(), Engine::InvalidOperationError);
  EXPECT_THAT(heard, ElementsAre("A", "B"));
}

TEST_F(Channels, ListenersMayChangeDuringADelivery) {
  // C is called first here and removes A, which is still called in this delivery and is missing
  // from the next.
  c.action = [&] { one.UnRegisterListener(&a); };
  EXPECT_THAT(RaiseOne(), ElementsAre("C", "B", "A"));
  EXPECT_THAT(RaiseOne(), ElementsAre("C", "B"));
  c.action = [&] { two.UnRegisterListener(&a); };
  // Here A and B have been called before C removes A, and the changed list makes the raise throw.
  EXPECT_THROW(RaiseTwo(), Engine::InvalidOperationError);
}

TEST_F(Channels, EverybodyGetsTheValueThatWasRaised) {
  IntEvent amountChanged{"Amount"};
  int amount = 5;
  std::vector<int> amounts;
  for (int i = 0; i < 2; ++i) {
    auto& listener = stage.Add<Listeners::IntEventListener>();
    listener.SetGameEvent(amountChanged);
    // The component takes up its channel on being enabled, so it is switched off and on after the
    // channel was set.
    listener.SetEnabled(false);
    listener.SetEnabled(true);
    listener.EngineEventResponse().Add([&](int value) {
      amounts.push_back(value);
      // Clears the raiser's variable after the first delivery; the second listener must still get
      // 5, not 0.
      amount = 0;
    });
  }
  amountChanged.Invoke(amount, this);
  EXPECT_THAT(amounts, ElementsAre(5, 5));
}

TEST_F(Channels, ANewListenerMayStandWhereADeadOneStood) {
  struct Passing : Engine::Mortal, Listener {
    using Listener::Listener;
  };
  IntEvent door{"Door"};
  std::optional<Passing> passing;
  for (const char* name : {"first", "second"}) {
    passing.emplace(name, heard);  // at the same address, and the first never left the channel
    door.RegisterListener(&*passing);
  }
  door.Invoke(1, this);
  // The registration left behind by the first must not pass for the second's, which would lose the
  // second or call it twice.
  EXPECT_THAT(heard, ElementsAre("second"));
}

TEST_F(Channels, AComponentListensWhileItIsEnabled) {
  auto& object = stage.Make("Badge");
  // Inactive before the component is added, so the channel is in place when the component is first
  // enabled.
  object.SetActive(false);
  auto& listener = object.Add<Listeners::IntEventListener>();
  IntEvent other{"Other"};
  int sum = 0;
  listener.gameEvent = one;
  listener.engineEventResponse.Add([&](int amount) { sum += amount; });
  one.Invoke(1, nullptr);
  EXPECT_EQ(sum, 0);
  object.SetActive(true);
  one.Invoke(1, nullptr);
  EXPECT_EQ(sum, 1);

  // Another channel counts from the next enabling on, and the old one is left for good.
  listener.SetGameEvent(other);
  object.SetActive(false);
  one.Invoke(1, nullptr);
  object.SetActive(true);
  one.Invoke(1, nullptr);
  other.Invoke(10, nullptr);
  // The 1 from before plus 10 from the new channel. The two raises on the old one add nothing, the
  // first because the object was inactive, the second because the component has moved on.
  EXPECT_EQ(sum, 11);
}

TEST_F(Channels, TheScenesManagerIsFoundAgainAfterItsEnd) {
  using LoomwickCommon::Events::BaseEventsManager;
  EXPECT_FALSE(BaseEventsManager::Get());
  auto& first = stage.Add<BaseEventsManager>();
  SimpleEvent disable{"Disable"};
  first.onDisableInput = disable;
  auto& listener = stage.Add<Listeners::SimpleEventListener>();
  int calls = 0;
  listener.engineEventResponse.Add([&](Void) { ++calls; });
  listener.SetEnabled(false);
  listener.gameEvent = disable;
  listener.SetEnabled(true);
  // The manager passes the call on to the channel assigned to its field, and the listener hears it
  // there.
  BaseEventsManager::Get()->OnDisableInput(this);
  EXPECT_EQ(calls, 1);

  Engine::DestroyNow(&first.Object());
  auto& second = stage.Add<BaseEventsManager>();
  // Get must not hold on to the destroyed manager but has to find the one added afterwards.
  EXPECT_EQ(BaseEventsManager::Get(), &second);
}

}  // namespace
