/*
 * Tests the wheel's rules piece by piece on a bare stage, without a whole game around them: the
 * draw, the chest's place, the day's record and the lights. Weights and saved texts are written
 * out in the tests and chance is a fixed number, so the results can be worked out by hand. The
 * record passes through Preferences as text, which shows both what is read and what is written
 * back.
 */
#include <gmock/gmock.h>

#include "engine/base/Random.h"
#include "engine/storage/Preferences.h"
#include "liveops/wheel/FortuneWheelDataManager.h"
#include "liveops/wheel/FortuneWheelLights.h"
#include "liveops/wheel/FortuneWheelProperties.h"
#include "support/Stage.h"

namespace {

using namespace LiveOps;
using Engine::Preferences;

TEST(WheelRules, ASlotWithoutAWeightIsNeverDrawn) {
  Stage stage;
  const FortuneWheelConfiguration wheel{
      .forWheelSlots = {{.spinsProbability = {{5}}},
                        {.spinsProbability = {{0}, {1}}},
                        {.spinsProbability = {{5}}, .vipOrChestGrantedProbability = {1}}}};
  struct Case {
    double chance;
    int spin;
    bool vipOrChest;
    int slot;
  };
  // The chance marks a place on the sum of the weights. Spin 0 has 5, 0 and 5, so 0.49 falls at
  // 4.9 in slot 0, while 0.5 falls at 5, which is already past it, and lands in slot 2. In spin 1
  // only slot 1 has a weight. No list reaches spin 2, and slot 0 is the answer then.
  for (const Case& one :
       {Case{0, 0, false, 0}, Case{0.49, 0, false, 0}, Case{0.5, 0, false, 2}, Case{0.99, 0, false, 2},
        Case{0, 1, false, 1}, Case{0.99, 2, false, 0}, Case{0, 0, true, 2}}) {
    Engine::Random::Replace([=] { return one.chance; });
    EXPECT_EQ(wheel.DrawSlot(one.spin, one.vipOrChest), one.slot) << one.chance << " in spin " << one.spin;
  }
}

TEST(WheelRules, ExactlyOneSlotIsTheChest) {
  FortuneWheelConfiguration wheel{.forWheelSlots = {{}, {}, {}}};
  // No chest and two chests both throw, so neither mistake in a configuration can pass for a valid
  // index.
  EXPECT_THROW(wheel.GetChestIndex(), Engine::Error);
  wheel.forWheelSlots[1].isChestReward = true;
  EXPECT_EQ(wheel.GetChestIndex(), 1);
  wheel.forWheelSlots[2].isChestReward = true;
  EXPECT_THROW(wheel.GetChestIndex(), Engine::Error);
}

TEST(WheelRules, TheRecordKeepsADaysCountsUntilALaterDay) {
  Stage stage;
  const std::string saved =
      R"({"CurrentSpin":3,"RewardsNoOfTimesCollected":{"0":1,"4":3},"EventEndTime":0,"LastTimeShown":0,)"
      R"("LastTimeTokenCollected":639083088000000000,"FirstTimeShowing":false,"VipSpinsUsed":1})";
  Preferences::SetString("FORTUNE_WHEEL_SAVE_KEY", saved);
  auto& record = stage.Add<FortuneWheelDataManager>();
  record.Load();
  // BeginSpin counts nothing itself: on the day of the record the 3 spins stay 3. The text is
  // compared whole, so the order of the keys matters too.
  record.BeginSpin({2026, 3, 5, 12, 0, 0});
  EXPECT_EQ(record.NoOfTimesRewardCollected(4), 3);
  record.Save();
  EXPECT_EQ(Preferences::GetString("FORTUNE_WHEEL_SAVE_KEY"), saved);

  // Twelve hours later is enough, because midnight lies between: the calendar day decides, not the
  // time that has passed.
  record.BeginSpin({2026, 3, 6, 0, 0, 0});
  record.Save();
  EXPECT_THAT(Preferences::GetString("FORTUNE_WHEEL_SAVE_KEY"),
              testing::AllOf(testing::StartsWith(R"({"CurrentSpin":0,"RewardsNoOfTimesCollected":{},)"),
                             testing::EndsWith(R"("VipSpinsUsed":0})")));
}

TEST(WheelRules, ASpoiltRecordIsAFreshDay) {
  for (const std::string saved : {"", "{", R"({"CurrentSpin":-40})"}) {
    Stage stage;
    // Only the text that breaks off may report an error. The empty one and the negative count have
    // to become 0 quietly.
    if (saved == "{") {
      stage.Allow("Error loading FortuneWheelData: ");
      stage.Allow("set aside");
    }
    Preferences::SetString("FORTUNE_WHEEL_SAVE_KEY", saved);
    auto& record = stage.Add<FortuneWheelDataManager>();
    record.Load();
    EXPECT_EQ(record.currentSpin, 0) << saved;
  }
}

TEST(WheelRules, TheRingsChaseInOppositeDirectionsAndWaitForASpin) {
  Stage stage;
  auto& lights = stage.Add<FortuneWheelLights>();
  lights.raysImage = lights.Object();
  for (int i = 0; i < 6; ++i) {
    lights.outerRingLights.emplace_back(stage.Add<Engine::Picture>());
    lights.innerRingLights.emplace_back(stage.Add<Engine::Picture>());
  }
  const auto lit = [](const FortuneWheelLights::Lamps& ring) {
    std::string marks;
    // Any alpha above 0 makes a star, so a lamp that is still fading counts as lit.
    for (const auto& lamp : ring)
      marks += lamp->Alpha() > 0 ? '*' : '.';
    return marks;
  };
  lights.StartIdling();
  stage.Play(0.6);
  // Every third lamp is lit, which leaves three positions: from lamps 0 and 3, a step forward
  // gives 1 and 4, a step back 2 and 5.
  EXPECT_EQ(lit(lights.outerRingLights), ".*..*.");
  EXPECT_EQ(lit(lights.innerRingLights), "..*..*");
  lights.StartFlashing();
  stage.Play(0.9);
  EXPECT_EQ(lit(lights.outerRingLights), "******");
  lights.StopFlashing();
  stage.Play(0.8);
  EXPECT_EQ(lit(lights.outerRingLights), "*..*..");
}

}  // namespace
