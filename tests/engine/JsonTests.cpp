/*
 * Writes values as JSON text and reads them back, by way of types whose members are described to
 * Boost. The described types cover a base class, lists, optional and shared values, both kinds of
 * map and an enum. Failures are compared by their message, which ErrorOf catches as text. The last
 * test covers OrderedMap by itself, the map that keeps the order in which keys came.
 */
#include "engine/storage/Json.h"

#include <gmock/gmock.h>

#include <map>

#include "support/Stage.h"

using namespace Engine;
using testing::HasSubstr;

namespace JsonTests {

// The gap makes the value of Rare differ from its position, so the tests can tell which of the two
// is written.
enum class Rarity { Common, Rare = 5 };
BOOST_DESCRIBE_ENUM(Rarity, Common, Rare)

struct Prize {
  std::string item = "coins";
  int amount = 1;
  Rarity rarity = Rarity::Common;
  bool operator==(const Prize&) const = default;
};
BOOST_DESCRIBE_STRUCT(Prize, (), (item, amount, rarity))

struct Chest : Prize {
  std::vector<Prize> prizes;
  std::optional<float> weight;
  std::shared_ptr<Prize> extra;
  OrderedMap<std::string, int> costs;
  std::map<int, std::vector<bool>> slots;
  std::int64_t ticks = 0;
  // The trailing underscore avoids the keyword; in the text the member is called "default".
  bool default_ = false;
};
// The base has to be named here for its members to be written; they come before those of Chest.
BOOST_DESCRIBE_STRUCT(Chest, (Prize), (prizes, weight, extra, costs, slots, ticks, default_))

struct Ring {
  std::shared_ptr<Ring> next;
};
BOOST_DESCRIBE_STRUCT(Ring, (), (next))

std::string ErrorOf(const std::function<void()>& action) {
  // Only a JsonError is turned into text; an exception of another type passes through and fails
  // the test.
  try {
    action();
  } catch (const JsonError& error) {
    return error.what();
  }
  return "no error";
}

TEST(JsonTest, WritesFieldsInDeclaredOrderAndReadsThemBack) {
  Chest chest;
  chest.item = "chest";
  chest.rarity = Rarity::Rare;
  chest.prizes = {{"gem", 2}};
  chest.weight = 0.1f;
  chest.costs = {{"zinc", 1}, {"amber", 2}};
  chest.slots = {{7, {true, false}}};
  // This is 2^53 + 1, the first whole number a double cannot hold; on the way through one it would
  // become 9007199254740992.
  chest.ticks = 9007199254740993;

  std::string text = Json::Write(chest);
  // Keys that are texts make an object, in the order they were added, with zinc before amber; keys
  // that are numbers make a list of Key and Value pairs. Empty pointers are written as null, not
  // left out.
  EXPECT_EQ(
      text,
      R"({"item":"chest","amount":1,"rarity":5,"prizes":[{"item":"gem","amount":2,"rarity":0}],"weight":0.1,)"
      R"("extra":null,"costs":{"zinc":1,"amber":2},"slots":[{"Key":7,"Value":[true,false]}],)"
      R"("ticks":9007199254740993,"default":false})");
  Chest read = Json::Read<Chest>(text);
  // The texts are compared because the only == a Chest has is the one from Prize, which would not
  // look at its own members.
  EXPECT_EQ(Json::Write(read), text);
  EXPECT_EQ(read.weight, 0.1f);
  EXPECT_THAT(Json::Write(chest, {.enumNames = true}), HasSubstr(R"("rarity":"Rare")"));
}

TEST(JsonTest, KeepsDefaultsForWhatIsMissingOrNull) {
  // Null leaves the default "coins" in place, the unknown member "else" is passed over, and an
  // enum may be given by name even when no option is set.
  Chest chest = Json::Read<Chest>(R"({"item":null,"weight":null,"extra":{"rarity":"Rare"},"else":[{}]})");
  EXPECT_EQ(chest.item, "coins");
  EXPECT_EQ(chest.weight, std::nullopt);
  EXPECT_EQ(*chest.extra, (Prize{"coins", 1, Rarity::Rare}));
  EXPECT_EQ(Json::Read<std::optional<Prize>>("null"), std::nullopt);
}

TEST(JsonTest, ErrorsNameThePlaceAndTheReason) {
  // Places count from 0, so the second prize is prizes[1]; an error at the very top has no place
  // in front. 3000000000 is whole but above the 2147483647 of an int.
  const std::pair<const char*, const char*> cases[] = {
      {R"({"prizes":[{},{"amount":"2"}]})", "prizes[1].amount: expected a whole number, found a text"},
      {R"({"amount":2.5})", "amount: expected a whole number, found 2.5"},
      {R"({"amount":3000000000})", "amount: the number 3000000000 is out of range"},
      {R"({"rarity":"Epic"})", "rarity: no Rarity is called \"Epic\""},
      {R"({"costs":{"a.b":[]}})", "costs.a.b: expected a whole number, found a list"},
      {R"({"slots":[{"Value":[]}]})", "slots[0]: the member \"Key\" is missing"},
      {R"({"weight":1e300})", "weight: the number 1e+300 is out of range"},
      {"[]", "expected an object, found a list"},
  };
  for (auto [text, error] : cases) {
    EXPECT_EQ(ErrorOf([&] { Json::Read<Chest>(text); }), error);
  }
  // Among these are a text after the end of the object and a byte that is not UTF-8.
  for (const char* broken : {"", "{", "{\"a\":1}x", "{\"item\":\"\xff\"}", "nul"}) {
    EXPECT_THAT(ErrorOf([&] { Json::Read<Chest>(broken); }), HasSubstr("parse error at line 1")) << broken;
  }
}

TEST(JsonTest, RefusesBottomlessNesting) {
  // A million open brackets must meet a limit; following them all by recursion would exhaust the
  // stack.
  EXPECT_THAT(ErrorOf([] { JsonValue::Parse(std::string(1000000, '[')); }), HasSubstr("nested deeper"));
  auto ring = std::make_shared<Ring>();
  ring->next = ring;
  EXPECT_THAT(ErrorOf([&] { Json::Write(ring); }), HasSubstr("circle"));
  // The ring owns itself, so it would never be freed without breaking the circle.
  ring->next = nullptr;
}

TEST(JsonTest, NumbersKeepTheirValue) {
  // Includes the smallest and the largest finite float; 16777217 already becomes 16777216 in the
  // literal, as a float holds 24 bits.
  for (float value : {0.1f, 1e-45f, 3.4028235e38f, 16777217.f, -0.0f, 1.f / 3}) {
    EXPECT_EQ(Json::Read<float>(Json::Write(value)), value);
  }
  // The shortest text that reads back as the same float; widened to a double, 0.3f would show as
  // 0.30000001 and more digits.
  EXPECT_EQ(Json::Write(0.3f), "0.3");
  EXPECT_EQ(Json::Write(2.0), "2.0");
  EXPECT_EQ(Json::Read<std::int64_t>(Json::Write(INT64_MIN)), INT64_MIN);
  EXPECT_EQ(Json::Read<std::uint64_t>(Json::Write(UINT64_MAX)), UINT64_MAX);
  // A whole number may carry an empty fraction, while 2.5 is refused above.
  EXPECT_EQ(Json::Read<int>("5.0"), 5);
  // NaN is not equal even to itself, so it cannot be compared like the others.
  EXPECT_TRUE(std::isnan(Json::Read<float>(Json::Write(std::nanf("")))));
}

TEST(JsonTest, TextsKeepTheirCharacters) {
  // The length of 8 keeps the zero byte and what follows it.
  for (std::string text : {std::string("a\0b\x01\n\"\\/", 8), std::string("Käse 🧀 \u2028")}) {
    EXPECT_EQ(Json::Read<std::string>(Json::Write(text)), text);
  }
  // Writing replaces a byte that is not UTF-8, whereas reading one is a parse error.
  EXPECT_EQ(Json::Read<std::string>(Json::Write(std::string("bad \xff byte"))), "bad \uFFFD byte");
}

TEST(JsonTest, DatesAreIsoTexts) {
  Stage stage;
  // With an offset of two hours, any mix-up of local and UTC time would move noon and show.
  stage.clock.localOffsetTicks = 2 * TimeSpan::TicksPerHour;
  const DateTime noon(2025, 3, 14, 12, 0, 0);
  EXPECT_EQ(Json::Write(noon), R"("2025-03-14T12:00:00")");
  // One tick is 100 nanoseconds, hence seven digits; without the tick the fraction is left out.
  EXPECT_EQ(Json::Write(noon.WithKind(DateTimeKind::Utc).AddTicks(1)), R"("2025-03-14T12:00:00.0000001Z")");
  EXPECT_EQ(Json::Write(DateTime()), R"("0001-01-01T00:00:00")");
  const DateTime local = Json::Read<DateTime>(Json::Write(noon.WithKind(DateTimeKind::Local)));
  EXPECT_EQ(local, noon);
  EXPECT_EQ(local.Kind(), DateTimeKind::Local);
  EXPECT_THAT(ErrorOf([] { Json::Read<std::vector<DateTime>>(R"(["soon"])"); }),
              testing::StartsWith("[0]: "));
}

TEST(JsonTest, MapsWithOtherKeysReadBothForms) {
  using Counts = std::map<Rarity, int>;
  Counts expected{{Rarity::Common, 1}, {Rarity::Rare, 2}};
  // A key in an object may be the enum's name or its number as text, so "5" is Rare.
  EXPECT_EQ(Json::Read<Counts>(R"({"Common":1,"5":2})"), expected);
  EXPECT_EQ(Json::Read<Counts>(Json::Write(expected, {.enumNames = true})), expected);
}

TEST(JsonTest, IndentedTextIsReadable) {
  // Empty lists and objects stay on one line even when indented, and b stays before a.
  EXPECT_EQ(JsonValue::Parse(R"({"b":[1,{}],"a":[]})").ToText(true),
            "{\n  \"b\": [\n    1,\n    {}\n  ],\n  \"a\": []\n}");
}

TEST(OrderedMapTest, KeepsOrderAndFindsEntriesAtAnySize) {
  OrderedMap<int, int> map;
  // This reference has to stay valid while 50 more entries come in; the 7 is written through it
  // afterwards.
  int& first = map[100];
  for (int i = 0; i < 50; ++i) {
    map[i] = i;
  }
  first = 7;
  EXPECT_EQ(map.at(100), 7);
  map.erase(3);
  // An erased key comes back at the end, so the last entry is 33. The count is 100 and 0 to 49,
  // which makes 51.
  map[3] = 33;
  OrderedMap<int, int> copy = map;
  // Emptying the original shows that the copy has entries of its own.
  map.clear();
  EXPECT_TRUE(map.empty());
  EXPECT_EQ(copy.size(), 51u);
  EXPECT_EQ(copy.begin()->first, 100);
  EXPECT_EQ(std::prev(copy.end())->second, 33);
  EXPECT_EQ(*copy.Find(49), 49);
  EXPECT_EQ(copy.Find(50), nullptr);
  EXPECT_THROW(copy.at(50), KeyNotFoundError);
  OrderedMap<int, int> moved = std::move(copy);
  moved[51] = 1;
  // Both a key added after the move and one from before it must be found.
  EXPECT_EQ(moved.count(51) + moved.count(49), 2u);
}

}  // namespace JsonTests
