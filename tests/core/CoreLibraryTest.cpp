/*
 * Covers the core library's small building blocks: event dispatching, intervals, a heap, a state
 * machine, signals, service lookup, time conversion, JSON, reflection by class name and number
 * helpers. Many of the tests concern what happens when something changes while it is in use, such
 * as subscribers removed during a publish, a state left from within its own entry, or targets
 * dropped while a signal is being sent. Others fix edge values in tables of inputs and expected
 * texts. Helper types note the calls they receive, so the order can be compared at the end.
 */
#include <gmock/gmock.h>

#include "core/corelib/Asserts.h"
#include "core/corelib/BinaryHeap.h"
#include "core/corelib/Collections.h"
#include "core/corelib/EventDispatcher.h"
#include "core/corelib/FSMObject.h"
#include "core/corelib/Interval.h"
#include "core/corelib/Json.h"
#include "core/corelib/Math.h"
#include "core/corelib/PublishType.h"
#include "core/corelib/SerializableDictionaryJson.h"
#include "core/corelib/ServiceProvider.h"
#include "core/corelib/Signal.h"
#include "core/corelib/SystemTime.h"
#include "core/corelib/UnixTimeHelper.h"
#include "support/Stage.h"

namespace {

using namespace Corvanto::Core;
using Engine::DateTime;
using Engine::DateTimeKind;
using Engine::JsonValue;
using testing::ElementsAre;

class Dispatcher : public testing::Test {
 protected:
  Stage stage;
  EventDispatcher<std::string, int> events;
  std::vector<int> heard;
  auto Hear(int id) {
    // One number tells both who heard and what: subscriber 3 hearing the value 5 notes 35.
    return [this, id](const std::string&, int value) { heard.push_back(10 * id + value); };
  }
};

TEST_F(Dispatcher, SubscribersOfTheEventComeBeforeThoseOfAll) {
  events.AddSubscriber(Hear(1), "log");
  events.AddSubscriber("win", Hear(2), "score");
  // The last argument is the subscriber's key. Using "score" again for the same event replaces
  // Hear(2), so no 25 appears.
  events.AddSubscriber("win", Hear(3), "score");  // replaces
  // "log" already hears every event, so this adds nothing; otherwise "win" would also give 45.
  events.AddSubscriber("win", Hear(4), "log");    // listens to all already
  events.Publish("win", 5);
  events.Publish("lose");
  // "win" gives 35 from its own subscriber and then 15 from the one for all. "lose" has none of
  // its own and is published without a value, which counts as 0, so 10 follows.
  EXPECT_THAT(heard, ElementsAre(35, 15, 10));

  heard.clear();
  // The key moves from "win" to all events and is not kept in both, so "win" is heard once, as 51.
  events.AddSubscriber(Hear(5), "score");  // from one event to all
  events.RemoveSubscriber("log");
  events.Publish("win", 1);
  EXPECT_THAT(heard, ElementsAre(51));
}

TEST_F(Dispatcher, APublishServesWhoWasThereWhenItBegan) {
  events.AddSubscriber("win", [&](const std::string&, int value) {
    heard.push_back(value);
    if (value > 0) {
      events.Publish("win", value - 1);
    }
    events.RemoveAllSubscribers();
    throw Engine::InvalidOperationError("listener");
  });
  events.AddSubscriber("win", Hear(1), "late");
  events.Publish("win", 1);
  // The outer publish notes 1 and starts an inner one, which notes 0, removes everybody, throws
  // and still reaches "late" with 10. Back in the outer one the same happens, and "late" notes 11.
  EXPECT_THAT(heard, ElementsAre(1, 0, 10, 11));
  EXPECT_TRUE(stage.Logged("listener"));
  // The exceptions were logged and didn't reach the publisher, but the removals hold: nobody is
  // left to hear this.
  events.Publish("win", 1);
  EXPECT_EQ(heard.size(), 4u);
}

TEST_F(Dispatcher, TheRunsOwnOnePassesArgumentLists) {
  auto& all = EventDispatcher<>::GlobalInstance();
  std::vector<std::size_t> sizes;
  auto count = [&](const std::string&, const std::vector<std::any>& args) { sizes.push_back(args.size()); };
  // Kept as a callback object because the subscriber is later removed by the callback and not by
  // its key.
  Engine::Callback<const std::string&, const std::vector<std::any>&> callback = count;
  all.AddSubscriber("tick", callback);
  all.Publish("tick");
  // An explicit empty list arrives empty, while leaving the argument out delivers a list with one
  // entry, hence 1 and 0.
  all.Publish("tick", {});
  all.RemoveSubscriber(callback);
  all.Publish("tick");
  EXPECT_THAT(sizes, ElementsAre(1, 0));
}

TEST(Interval, RangesOverlapAndMerge) {
  using Range = Interval<int>;
  struct Case {
    Range a, b;
    std::string merged;  // empty: they don't overlap
  };
  // Sharing just an end point, as 0 to 5 and 5 to 10 do, counts as overlapping. An interval
  // without bounds merges with a bounded one, but two without bounds are refused.
  const Case cases[] = {
      {Range::Create(0, 5), Range::Create(5, 10), "[0, 10]"},
      {Range::Create(0, 10), Range::Create(2, 3), "[0, 10]"},
      {Range::Create(0, 3), Range::Create(4, 6), ""},
      {Range::CreateNoBounds(), Range::Create(1, 2), "[-Inf, +Inf]"},
      {Range::CreateNoBounds(), Range::CreateNoBounds(), ""},
      {Range::CreateLowerBound(5), Range::CreateUpperBound(3), ""},
      {Range::CreateLowerBound(5), Range::CreateUpperBound(10), "[-Inf, +Inf]"},
      {Range::CreateLowerBound(5), Range::Create(1, 6), "[1, +Inf]"},
  };
  for (const Case& one : cases) {
    if (one.merged.empty()) {
      EXPECT_THROW(Range::Merge(one.a, one.b), Engine::ArgumentError);
    } else {
      EXPECT_EQ(Range::Merge(one.a, one.b).ToString(), one.merged);
    }
  }
  const Range range = Range::Create(2, 7);
  EXPECT_TRUE(range.IsInRange(2));
  EXPECT_FALSE(range.IsInRange(7));
  // The upper bound is outside the range, yet Clamp returns it, so a clamped value need not pass
  // IsInRange.
  EXPECT_EQ(range.Clamp(9), 7);
  EXPECT_EQ(range.Clamp(1), 2);
}

// Empties the heap, so the result shows the order of the whole content and not just the top.
std::vector<int> PopAll(BinaryHeap<int>& heap) {
  std::vector<int> popped;
  while (heap.Count() > 0) {
    popped.push_back(heap.Pop());
  }
  return popped;
}

TEST(BinaryHeap, KeepsItsOrderThroughChangesInPlace) {
  BinaryHeap<int> heap(0);
  EXPECT_THROW(heap.Peek(), Engine::OutOfRangeError);
  EXPECT_THROW(heap.Pop(), Engine::OutOfRangeError);
  for (int value : {5, 3, 8, 1}) {
    heap.Push(value);
  }
  // The index comes first here: slot 3 held the 5, which becomes 0 and has to rise to the top.
  heap.Set(3, 0);
  EXPECT_EQ(heap.Peek(), 0);
  // Insert takes the value first. The 9 is put in at the top and has to sink, leaving 0 as the
  // smallest.
  heap.Insert(9, 0);
  EXPECT_EQ(heap.Peek(), 0);
  heap.RemoveAt(0);
  // An index equal to the count is allowed and appends; one more is out of range.
  heap.Insert(2, heap.Count());
  EXPECT_THROW(heap.Insert(2, heap.Count() + 1), Engine::OutOfRangeError);
  // Of 5, 3, 8, 1 the 5 was overwritten and its successor 0 removed; 9 and 2 were added.
  EXPECT_THAT(PopAll(heap), ElementsAre(1, 2, 3, 8, 9));

  // The comparer's sign decides what comes first: b - a is negative when a is larger, which puts
  // the largest on top.
  BinaryHeap<int> largestFirst(1, [](int a, int b) { return b - a; });
  for (int value : {5, 3, 8, 1}) {
    largestFirst.Push(value);
  }
  EXPECT_THAT(PopAll(largestFirst), ElementsAre(8, 5, 3, 1));
}

TEST(StateMachine, LeavesAndEntersItsStates) {
  using Machine = FSMObject<std::vector<std::string>*, char>;
  std::vector<std::string> log;
  Machine machine;
  machine.Target = &log;
  auto note = [](std::string text) {
    return [text](std::vector<std::string>* log) { log->push_back(text); };
  };
  // Without any states SetState throws. Once there are some, an unknown state is accepted, as '?'
  // shows below.
  EXPECT_THROW(machine.SetState('A'), Engine::NullReferenceError);
  machine.AddState('A', note("enter A"), note("run A"), nullptr, note("exit A"));
  machine.AddState('B', [&](auto*) { machine.SetState('A'); });
  EXPECT_THROW(machine.AddState('A', nullptr), Engine::ArgumentError);
  machine.SetState('A');
  // Setting the current state again is not ignored: it is left and entered once more.
  machine.SetState('A');
  // Removing the current state doesn't stop it. It still runs on Update and gets its exit call
  // when the machine moves on.
  machine.RemoveState('A');
  machine.Update();
  machine.SetState('?');
  machine.Update();
  EXPECT_THAT(log, ElementsAre("enter A", "exit A", "enter A", "run A", "exit A"));
  EXPECT_EQ(machine.PrevState(), 'A');
  // Adding 'A' is possible again because it was removed; a second 'A' beside the first threw
  // above.
  machine.AddState('A', nullptr);
  machine.SetState('B');  // goes on to A at once
  EXPECT_EQ(machine.State(), 'A');
  // B was entered, if only for the length of its entry handler, so it counts as the previous
  // state.
  EXPECT_EQ(machine.PrevState(), 'B');
}

struct Receiver final : Engine::Component, ISignalReceiver {
  std::vector<std::string> received;
  std::function<void()> action;
  void ReceiveMessage(const std::string& method, const std::any& value) override {
    // Adds the value to the method's name, so Open with 3 becomes "Open3". A value that isn't an
    // int makes the cast throw.
    received.push_back(method + (value.has_value() ? std::to_string(std::any_cast<int>(value)) : ""));
    if (action) {
      action();
    }
  }
};

TEST(Signal, ReachesEverybodyWhoWasThereWhenItWasSent) {
  Stage stage;
  auto& first = stage.Add<Receiver>();
  auto& second = stage.Add<Receiver>();
  auto& dead = stage.Add<Receiver>();
  Signal signal = Signal::Create<int>();
  signal.AddTarget(dead.Object(), "Open");
  signal.AddTarget(first.Object(), "Open");
  signal.AddTarget(second.Object(), "Close");
  Engine::DestroyNow(&dead.Object());
  // Clears the targets while the signal is being sent. second, which comes later, must still get
  // this message.
  first.action = [&] { signal.RemoveAllTargets(); };
  signal.Invoke(3);
  // Reaches nobody, as the targets are gone by now; otherwise the lists would have further
  // entries.
  signal.Invoke();
  EXPECT_THAT(first.received, ElementsAre("Open3"));
  EXPECT_THAT(second.received, ElementsAre("Close3"));
}

struct IClock {
  virtual ~IClock() = default;
};
struct NotingClock : IClock, IServiceImplementation {
  std::vector<std::string> notes;
  void SetSelfAsImplementation() override { ServiceImplementationHolder<IClock>::SetImplementation(this); }
  void OnSetAsImplementation(IServiceImplementation* previous) override {
    notes.push_back(previous ? "set over another" : "set");
  }
  void OnRemovedAsImplementation() override { notes.push_back("removed"); }
};

// Setting other removes the default, and the reset reverses this, so each of the two hears of both
// changes. The notes hold the whole sequence.
TEST(Services, TheDefaultComesBackOnReset) {
  Stage stage;
  using Clocks = ServiceProvider<IClock, NotingClock>;
  NotingClock* byDefault = Clocks::DefaultImplementation();
  ASSERT_TRUE(byDefault);
  NotingClock other;
  other.SetSelfAsImplementation();
  // Setting the current implementation again does nothing; other has no second "set over another"
  // in its notes.
  other.SetSelfAsImplementation();
  EXPECT_EQ(Clocks::Implementation(), static_cast<IClock*>(&other));
  // other lives on the stack, so the holder must let go of it before the test ends.
  Clocks::ResetImplementation();
  EXPECT_THAT(byDefault->notes, ElementsAre("set", "removed", "set over another"));
  EXPECT_THAT(other.notes, ElementsAre("set over another", "removed"));
}

TEST(UnixTime, BothWays) {
  Stage stage;
  stage.clock.localOffsetTicks = 2 * Engine::TimeSpan::TicksPerHour;
  EXPECT_EQ(UnixTimeHelper::ToUnixTimestamp(DateTime(2001, 9, 9, 1, 46, 40, DateTimeKind::Utc)),
            1'000'000'000);
  // A date of unspecified kind is taken as local time and reported in the log: 2:00 less the
  // offset of 2 hours is 0.
  EXPECT_EQ(UnixTimeHelper::ToUnixTimestamp(DateTime(1970, 1, 1, 2, 0, 0)), 0);
  EXPECT_TRUE(stage.Logged("unknown DateTimeKind: Unspecified"));
  // Rounded to whole milliseconds, with halves away from zero: 62.5 becomes 63, 62.4 becomes 62,
  // and -62.5 becomes -63, which is .937 of the second before.
  const std::pair<double, const char*> cases[] = {{0.0625, "1970-01-01 00:00:00.063"},
                                                  {0.0624, "1970-01-01 00:00:00.062"},
                                                  {-0.0625, "1969-12-31 23:59:59.937"}};
  for (const auto& [timestamp, text] : cases) {
    const DateTime date = UnixTimeHelper::ToDateTime(timestamp, DateTimeKind::Unspecified);
    EXPECT_EQ(date.ToString("yyyy-MM-dd HH:mm:ss.fff"), text);
    EXPECT_EQ(date.Kind(), DateTimeKind::Utc);
  }
  EXPECT_EQ(UnixTimeHelper::ToDateTime(0, DateTimeKind::Local).Hour(), 2);
  EXPECT_GT(SystemTime::UptimeSinceBoot(), 0);
}

TEST(ServiceJson, IsCompactAndPlain) {
  // Characters beyond ASCII and 0x7f are escaped, the emoji as a surrogate pair, while the slash
  // stays as it is. A float keeps its short form 0.1 rather than the digits of the widened double,
  // and NaN, which JSON lacks, becomes null.
  const std::pair<JsonValue, const char*> cases[] = {
      {JsonValue::List{1, 2.5, true, nullptr}, "[1,2.5,true,null]"},
      {JsonValue::Object{{"a b", -3}}, "{\"a b\":-3}"},
      {"é/\"\\\n\x7f😀", "\"\\u00e9/\\\"\\\\\\n\\u007f\\ud83d\\ude00\""},
      {0.1f, "0.1"},
      {1e20, "1E+20"},
      {12345678901234567890u, "12345678901234567890"},
      {std::nan(""), "null"},
  };
  for (const auto& [value, text] : cases) {
    EXPECT_EQ(Corvanto::Core::Json::Serialize(value), text);
  }
  EXPECT_EQ(Corvanto::Core::Json::Deserialize("{\"a\":[1,null]}"),
            (JsonValue::Object{{"a", JsonValue::List{1, nullptr}}}));
  JsonValue deep;
  // Nests 200 lists in one another, deeper than the serializer accepts, so it throws instead of
  // recursing on.
  for (int i = 0; i < 200; ++i) {
    deep = JsonValue::List{deep};
  }
  EXPECT_THROW(Corvanto::Core::Json::Serialize(deep), Engine::JsonError);
}

TEST(SerializableDictionary, IsStoredAsTwoLists) {
  using Counts = SerializableDictionary<int, int>;
  using StrictCounts = SerializableDictionary<int, int, EqualKeyValueLists>;
  Counts counts{{0, 5}, {3, 2}};
  EXPECT_EQ(Engine::Json::Write(counts), "{\"keys\":[0,3],\"values\":[5,2]}");
  auto read = Engine::Json::Read<Counts>("{\"keys\":[0,3],\"values\":[5,2]}");
  EXPECT_EQ(read.at(3), 2);
  // By default, lists of different length are tolerated and here give an empty dictionary. With
  // EqualKeyValueLists the same kind of mismatch throws.
  EXPECT_TRUE(Engine::Json::Read<Counts>("{\"keys\":[1,2],\"values\":[]}").empty());
  // A repeated key is an error even though both lists have the same length.
  EXPECT_ANY_THROW(Engine::Json::Read<Counts>("{\"keys\":[1,1],\"values\":[5,6]}"));
  try {
    Engine::Json::Read<StrictCounts>("{\"keys\":[0,3],\"values\":[5]}");
    FAIL();
  } catch (const Engine::Error& error) {
    EXPECT_THAT(error.what(), testing::HasSubstr("There are 2 keys and 1 values after deserialization."));
  }
}

class Shop {
 public:
  Engine::CallbackList<int> sold;

 private:
  int _stock = 3;
  int Take(int count) { return _stock -= count; }
  // The lists stand for bases, public, protected and private members. Naming _stock and Take in
  // the last one makes them reachable by name despite being private.
  BOOST_DESCRIBE_CLASS(Shop, (), (sold), (), (_stock, Take))
};

TEST(ReflectionByClassName, ReadsCallsAndConnects) {
  Stage stage;
  // Has to come first, since the calls below find the class by its name.
  PublishType<Shop>();
  Shop shop, branch;
  EXPECT_EQ(std::any_cast<int>(ReflectionHelper::GetProperty("Shop", "_stock", &shop)), 3);
  EXPECT_EQ(std::any_cast<int>(ReflectionHelper::Invoke("Shop", "Take", &shop, {1})), 2);
  // Connects one object's event to another's method: selling 2 at shop takes 2 from branch, 3 - 2
  // = 1. After the removal the second sale leaves it at 1.
  ReflectionHelper::AddEventHandler("Shop", "sold", &shop, "Shop", "Take", &branch);
  shop.sold(2);
  ReflectionHelper::RemoveEventHandler("Shop", "sold", &shop, "Shop", "Take", &branch);
  shop.sold(2);
  EXPECT_EQ(std::any_cast<int>(ReflectionHelper::GetProperty("Shop", "_stock", &branch)), 1);

  // A wrong argument type, a wrong object or an unknown class gives an empty result instead of an
  // exception.
  EXPECT_FALSE(ReflectionHelper::Invoke("Shop", "Take", &shop, {std::string("one")}).has_value());
  EXPECT_FALSE(ReflectionHelper::GetProperty("Shop", "_stock", &stage).has_value());  // no shop
  EXPECT_FALSE(ReflectionHelper::GetProperty("Mall", "_stock", &shop).has_value());
}

TEST(SmallTypes, Numbers) {
  // The fraction is measured from the next lower whole number, so it isn't negative: -1.5 lies 0.5
  // above -2.
  EXPECT_EQ(Math::Frac(-1.5f), 0.5f);
  EXPECT_EQ(Math::Frac(-0.25f), 0.75f);
  // The last two arguments limit the step up and the step down: 10 may rise by 5 to 15 or fall by
  // 3 to 7. A target of 12 is within reach and is taken exactly.
  EXPECT_EQ(Math::RateLimit(10, 30, 5, 3), 15);
  EXPECT_EQ(Math::RateLimit(10, 0, 5, 3), 7);
  EXPECT_EQ(Math::RateLimit(10, 12, 5, 3), 12);

  Stage stage;
  std::vector<int> list{1, 2, 3, 4, 5, 6, 7, 8}, mixed = list;
  Collections::Shuffle(mixed);
  // A fair shuffle of eight different numbers returns the old order once in 40,320 times, so a
  // shorter list would make this check less reliable.
  EXPECT_NE(mixed, list);
  EXPECT_THAT(mixed, testing::UnorderedElementsAreArray(list));
  // A failed assertion is logged and the test goes on; it neither throws nor ends the program.
  Asserts::Assert(false, "no coins");
  EXPECT_TRUE(stage.Logged(")\nmessage: no coins"));
}

}  // namespace
