/*
 * Runs the whole game on a calendar that the test controls, and checks that a reward is paid
 * exactly once wherever the game is killed. SetupOf turns the options into the setup of a
 * WholeGame, and the methods of EventGame then move its clock and tap through its screens.
 * ExpectPaidOnce plays a claim once while it notes the disk after the frames, then restarts from
 * each noted state and compares what the player has gained in the end.
 */
#include "support/EventGame.h"

#include <gtest/gtest.h>
#include <array>
#include <cmath>
#include <cstdlib>

#include "engine/base/Random.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryItemsDatabase.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/time/BaseTimerController.h"

using namespace Engine;

namespace {

// The makers may move the shipped ones every week. Who is back after some days isn't welcomed: that window
// would come before an event's.
constexpr const char* OwnWeek = R"({"records": {
  "WeeklyChallengesProperties":
    {"activationDay": "Monday", "activationTimeHour": 0, "minimumStartHours": 0, "durationHours": 168},
  "GemChallengeProperties":
    {"activationDay": "Wednesday", "activationTimeHour": 0, "minimumStartHours": 6, "durationHours": 96},
  "RiverAdventureProperties":
    {"activationDay": "Tuesday", "activationTimeHour": 0, "minimumStartHours": 2, "durationHours": 96},
  "CarRaceProperties": {
    "normalSettings":
      {"activationDay": "Tuesday", "activationTimeHour": 0, "minimumStartHours": 1, "durationHours": 144},
    "conditionalSettings":
      {"activationDay": "Saturday", "activationTimeHour": 0, "minimumStartHours": 1, "durationHours": 48}},
  "TournamentProperties":
    {"dateSettings": [{"activationDay": "Friday", "minimumStartHours": 6, "durationHours": 95}]},
  "FortuneWheelProperties": {"dateSettings": [
    {"activationDay": "Sunday", "durationHours": 96, "minimumStartHours": 97},
    {"activationDay": "Thursday", "durationHours": 24},
    {"activationDay": "Friday", "durationHours": 48, "minimumStartHours": 49}]},
  "MonthlyPassProperties": {"activationDayOfMonth": 1, "activationTimeHour": 0},
  "RenovateProperties":
    {"DynamicLevelActivation": {"offsetFromUnlockDays": 0, "durationDays": 7, "coolDownDays": 2}},
  "JigsawProperties":
    {"DynamicLevelActivation": {"offsetFromUnlockDays": 3, "durationDays": 14, "coolDownDays": 7}},
  "PickOneSaleProperties": {"activationDay": "Tuesday", "activationTimeHour": 10, "durationHours": 48},
  "EndlessSaleProperties": {"activationDay": "Thursday", "activationTimeHour": 10, "durationHours": 24},
  "PuzzleSaleProperties": {"activationDay": "Friday", "activationTimeHour": 10, "durationHours": 62}
}, "remote": {"LWK_welcome_back_bonus": {"enabled": false}}})";

std::int64_t TicksOf(const std::string& date) {
  return DateTime::Parse(date, Culture::Invariant()).Ticks();
}

WholeGame::Setup SetupOf(EventGame::Options options) {
  // Put in front, so that the caller's profiles follow it in the list.
  if (!options.onShippedDays) options.profiles.insert(options.profiles.begin(), OwnWeek);
  if (const char* profile = std::getenv("TRAY_PROFILE"))
    options.profiles.emplace_back(profile);  // see Photograph.h
  return {.profiles = std::move(options.profiles),
          .level = options.level,
          .items = std::move(options.items),
          .saved = std::move(options.saved),
          .prepare = std::move(options.prepare),
          .events = std::move(options.events),
          .utcTicks = TicksOf(options.date),
          .drawsEveryFrame = options.drawsEveryFrame,
          .asShipped = options.asShipped || options.onShippedDays};
}

// If both are given, the function runs before the taps. The clock then goes on for the claim's
// patience, because a payment may come some frames after the last tap: with 2 seconds that is
// about 20 frames of 0.1.
void PlayClaim(const Claim& claim, EventGame& game) {
  if (claim.play) claim.play(game);
  for (const std::string& tap : claim.taps)
    game.TapIfOffered(tap, claim.patience);
  for (const double end = game.clock.steady + claim.patience; game.clock.steady < end;)
    game.Frame(0.1);
}

}  // namespace

std::string Goods(const std::string& item, int amount) {
  return R"("RewardContents": [{"ItemIdToReward": ")" + item + R"(", "RewardAmount": )" +
         std::to_string(amount) + "}]";
}

EventGame::EventGame(Options options) : WholeGame(SetupOf(std::move(options))) {}

void EventGame::StayUntil(const std::string& date) {
  // From 12:00 to the next midnight this passes 43200 seconds. The two frames after it let the
  // game act on the new time.
  PassTime(TimeSpan(TicksOf(date) - clock.utcTicks).TotalSeconds());
  Frames(2);
}

void EventGame::ReturnAt(const std::string& date) {
  // The clock is set between the two, so no frame of the old session sees the new date. It is set
  // outright and not advanced, which is why an earlier date works.
  Quit();
  clock.utcTicks = TicksOf(date);
  Start();
}

bool EventGame::TapIfOffered(std::string_view nameOrText, double patience) {
  // The button is looked for before the time is, so one that is already there gets tapped even
  // with a patience of 0. The wait is in the game's seconds, not in real ones.
  for (const double end = clock.steady + patience; !finger.CanTap(nameOrText); Frame(0.1)) {
    if (clock.steady >= end) return false;
  }
  finger.Tap(nameOrText);
  return true;
}

void EventGame::TapThroughChestsUntil(const std::function<bool()>& isOver) {
  // Giving up isn't reported, so the caller has to check the condition. The waits add up to about
  // 40 seconds of the game: 100 rounds of 0.2 for a chest and 0.2 for the tap.
  for (int tries = 0; tries < 100 && !isOver(); ++tries) {
    if (!TapIfOffered("OpenChest", 0.2)) TapIfOffered("TapAnywhere", 0.2);
  }
}

void EventGame::DismissPopups() {
  // The order counts: when several can be tapped, the first of them is.
  constexpr std::array ways{"Close", "Continue", "Clean up", "OpenChest", "TapAnywhere"};
  double freeSince = clock.steady;
  // Ends once the play button has been free for 3 seconds, looking every half second. A window
  // that is dealt with starts the count again: free from second 10 and covered at 12, it can't end
  // before 15.
  for (const double end = clock.steady + 180; clock.steady < freeSince + 3; Play(0.5)) {
    if (clock.steady > end) throw std::runtime_error("The home screen stays covered. In sight:\n" + Texts());
    // Leaves freeSince as it is, so the free time adds up.
    if (finger.CanTap("HomePlayButton/PlayButton")) continue;
    const auto way = std::ranges::find_if(ways, [&](const char* name) { return finger.CanTap(name); });
    way != ways.end() ? finger.Tap(*way) : Back();
    freeSince = clock.steady;
  }
}

EventGame::Belongings EventGame::Owned() {
  const auto inventory = Metagame::InventoryManager::Current();
  Belongings owned;
  for (const auto& item :
       Metagame::GameConfiguration::Get().InventoryDatabase->AllInventoryItemsOfCurrentGame) {
    const std::string& key = item->ItemKey;
    owned[key] = inventory->GetAmountOf(key);
    if (!inventory->GetUnlimitedState(key)) continue;
    const double minutes = inventory->GetUnlimitedTimerOf(key)->TimeRemaining().TotalMinutes();
    // A retry after a kill reads the timer some seconds later than the first pass did, and exact
    // minutes would then differ. 58.2 minutes become 60; less than 2.5 become 0 and are dropped
    // below.
    owned[key + "_unlimited"] = 5 * static_cast<int>(std::lround(minutes / 5));
  }
  std::erase_if(owned, [](const auto& item) { return item.second == 0; });
  return owned;
}

EventGame::Belongings EventGame::GainedSince(const Belongings& before) {
  Belongings gained = Owned();
  // What was spent comes out negative, even when none is left: 3 before and 0 now give -3, as the
  // missing key starts at 0.
  for (const auto& [key, amount] : before)
    gained[key] -= amount;
  std::erase_if(gained, [](const auto& item) { return item.second == 0; });
  return gained;
}

EventGame::Belongings ExpectPaidOnce(const Claim& claim) {
  struct Moment {
    WholeGame::Disk disk;
    std::int64_t utcTicks;
    int frame;
  };
  // Called again after each launch, so that a retry draws the same as the first pass. The place is
  // copied into the generator, which doesn't depend on the claim then.
  const auto fixChance = [&] {
    if (claim.chance) Random::Replace([place = *claim.chance] { return place; });
  };

  EventGame game(claim.game);
  if (claim.reach) claim.reach(game);
  game.Frame();
  // Stays the base for all the retries. What was saved before a kill counts together with what the
  // retry pays, so a second payment shows as too much and a lost one as too little.
  const EventGame::Belongings before = EventGame::Owned();

  std::vector<Moment> moments;
  int frame = 0;
  game.afterFrame = [&] {
    WholeGame::Disk disk = WholeGame::ReadDisk();
    // Compared with the last noted state only: a disk that goes from A to B and back to A gives
    // three moments.
    if (moments.empty() || disk != moments.back().disk)
      moments.push_back({std::move(disk), game.clock.utcTicks, frame});
    ++frame;
  };
  // Notes the state before the claim as frame 0, for a kill before anything was tapped.
  game.afterFrame();
  fixChance();
  PlayClaim(claim, game);
  // Has to end before the restarts: their frames would otherwise add to the moments while the loop
  // below walks through them.
  game.afterFrame = nullptr;
  const EventGame::Belongings paid = EventGame::GainedSince(before);
  EXPECT_FALSE(paid.empty()) << "The claim has paid nothing. In sight:\n" << game.Texts();

  for (const Moment& moment : moments) {
    game.KillLeaving(moment.disk);
    // Back to the time of the kill before the launch, since the earlier passes have moved the
    // clock on. The claim's reach isn't repeated: its results have to be on the disk.
    game.clock.utcTicks = moment.utcTicks;
    game.Launch();
    fixChance();
    game.ReachThePlayer();
    PlayClaim(claim, game);
    EXPECT_EQ(EventGame::GainedSince(before), paid)
        << "Killed in frame " << moment.frame << " of the claim. In sight:\n"
        << game.Texts();
  }
  return paid;
}
