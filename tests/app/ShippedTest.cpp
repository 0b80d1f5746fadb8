#include <gmock/gmock.h>

#include <filesystem>
#include <functional>
#include <set>

#include "engine/objects/Templates.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/storage/JsonValue.h"
#include "engine/storage/Records.h"
#include "framework/AppDeclinationManager.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "platform/store/LocalStoreProducts.h"
#include "support/Stage.h"

// Slips in the shipped records that the game takes without a word, since another value could be meant.
namespace {

using namespace Engine;

using Visit = std::function<void(const std::string& name, const JsonValue& value)>;

void ForEachMember(const JsonValue& value, const Visit& visit) {
  if (value.Is<JsonValue::List>()) {
    for (const JsonValue& element : value.AsList())
      ForEachMember(element, visit);
  }
  if (!value.Is<JsonValue::Object>()) return;
  for (const auto& [name, member] : value.AsObject()) {
    visit(name, member);
    ForEachMember(member, visit);
  }
}

void ForEachMemberOfRecords(const std::string& folder, const Visit& visit) {
  for (const auto& entry : std::filesystem::recursive_directory_iterator(Assets::Path("records/" + folder))) {
    if (entry.path().extension() != ".json") continue;
    SCOPED_TRACE(entry.path().filename());
    ForEachMember(JsonValue::Parse(Files::ReadAll(entry.path())), visit);
  }
}

double TotalOf(const JsonValue& list, const char* member) {
  double total = 0;
  for (const JsonValue& element : list.AsList()) {
    const JsonValue* share = element.Is<JsonValue::Object>() ? element.Find(member) : nullptr;
    if (!share || !share->IsNumber()) return 1;  // no list of chances
    total += share->AsDouble();
  }
  return total;
}

TEST(Shipped, EveryPrizeHoldsSomethingAndNothingIsFreeOrNeverDrawn) {
  Stage stage;
  const std::set<std::string> neverZero{"RewardAmount",
                                        "Count",
                                        "price",
                                        "coinsCost",
                                        "coinsPurchaseValue",
                                        "packAmount",
                                        "requiredWins",
                                        "requiredGems",
                                        "levelsToUnlock",
                                        "requiredAmountToOpen",
                                        "tierCost",
                                        "maxLivesHeld",
                                        "intValue",
                                        "collectablesRequired",
                                        "AmountPerPeriod",
                                        "freeSpinsPerDay",
                                        "LWK_lives_regeneration_interval"};
  const std::set<std::string> neverEmpty{"RewardContents",
                                         "rewards",
                                         "coins",
                                         "powerUps",
                                         "boosters",
                                         "coinsRewards",
                                         "powerUpsRewards",
                                         "boostersRewards",
                                         "tierRewards",
                                         "tier7Rewards",
                                         "tier14Rewards",
                                         "dailyRewards",
                                         "slotRewards",
                                         "tournamentRewardInfoTopTen",
                                         "tournamentRewardInfoParticipation",
                                         "ReminderDays"};
  ForEachMemberOfRecords("", [&](const std::string& name, const JsonValue& value) {
    if (value.IsNumber() && neverZero.contains(name)) EXPECT_GT(value.AsDouble(), 0) << name;
    if (!value.Is<JsonValue::List>()) return;
    if (neverEmpty.contains(name)) EXPECT_FALSE(value.AsList().empty()) << name;
    for (const char* chance : {"weight", "chance", "probability"}) {
      if (!value.AsList().empty()) EXPECT_GT(TotalOf(value, chance), 0) << name;
    }
  });
}

TEST(Shipped, WhatRecordsNameByTextIsThere) {
  Stage stage;
  const auto templates = Templates::Names();
  ForEachMemberOfRecords("holidays", [&](const std::string& name, const JsonValue& value) {
    if (name == "key") EXPECT_THAT(templates, testing::Contains(value.AsText()));
  });
  ForEachMemberOfRecords("crosspromotion", [&](const std::string& name, const JsonValue& value) {
    if (name == "AppName") EXPECT_NE(value.AsText(), "");
    if (name == "IconName")
      EXPECT_TRUE(Files::Exists(Assets::Path("pictures/crosspromotion/" + value.AsText() + ".svg")))
          << value.AsText();
  });
  const auto sold = Records::Get<Platform::LocalStoreProducts>();
  ForEachMemberOfRecords("", [&](const std::string& name, const JsonValue& value) {
    const bool isProduct = name.ends_with("roductId") || name == "SubscriptionId";
    if (isProduct && !value.AsText().empty())
      EXPECT_EQ(
          std::ranges::count(sold->products, value.AsText(), &Platform::LocalStoreProducts::Listing::id), 1)
          << value.AsText();
  });
  const auto& app = *Quillon::AppDeclinationManager::AppDeclination();
  EXPECT_FALSE(app.NotificationDefinitions.empty());
  for (const auto& reminder : app.NotificationDefinitions) {
    if (!reminder.LargeIconId.empty())
      EXPECT_EQ(std::ranges::count(app.LargeNotificationsIcons, reminder.LargeIconId,
                                   &Quillon::NotificationTextures::Id),
                1)
          << reminder.LargeIconId;
  }
}

TEST(Shipped, TheSettingsHaveWhatAPlayerMustFind) {
  Stage stage;
  std::vector<std::string> rows;
  ForEachMemberOfRecords("settings", [&](const std::string& name, const JsonValue& value) {
    if (name != "entries") return;
    for (const JsonValue& row : value.AsList())
      rows.push_back(row.AsText());
  });
  for (const char* row : {"Sound", "Music", "Language", "Legal", "ContactUs", "ManageSubscription"})
    EXPECT_EQ(std::ranges::count(rows, row), 1) << row;
}

TEST(Shipped, EveryCrownHasItsWayAndItsPrize) {
  Stage stage;
  const auto streak = Records::Get<Metagame::WinningStreakTierAndTimeBehaviour>();
  EXPECT_EQ(streak->tiers.size(), streak->MaxStreak);
  EXPECT_EQ(streak->tierRewards.size(), streak->MaxStreak);
}

}  // namespace
