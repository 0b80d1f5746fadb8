/*
 * Reads the shipped records and the defaults of remote values, and checks rules that loading them
 * does not enforce: prizes that hold nothing, names that lead nowhere, lists of unequal length.
 * Some tests walk the raw JSON member by member, others ask for typed records and compare their
 * fields. Each test sets up a Stage before it touches any of them. The checks are mostly non-fatal
 * expectations, so one run can list several slips, and traces tell which record or file a slip of
 * the JSON walk belongs to.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <functional>
#include <set>

#include "ads/config/AdsRemoteConfigData.h"
#include "engine/base/EnumName.h"
#include "engine/draw/Image.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/storage/JsonValue.h"
#include "engine/storage/Records.h"
#include "framework/AppDeclinationManager.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/PreloadedAssets.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/UnlockProperties.h"
#include "metagame/rewards/RewardAmountString.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "metagame/tutorial/TutorialStep.h"
#include "platform/store/LocalStoreProducts.h"
#include "presentation/themes/ColorPaletteScriptable.h"
#include "services/crosspromotion/ResourceProviders.h"
#include "support/Stage.h"

// Slips in the shipped records that the game takes without a word, since another value could be meant.
namespace {

using namespace Engine;

using Names = std::set<std::string>;
using Visit = std::function<void(const std::string& name, const JsonValue& value)>;

// Goes depth first and shows a member before what lies inside it. List elements have no name, so
// they are only searched: {"a": [{"b": 1}]} gives "a" with the whole list and then "b" with 1.
// Plain values end the descent.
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

// Takes in subfolders too, so an empty folder name covers all records. The folder must exist,
// since the directory iterator throws otherwise.
void ForEachMemberOfRecords(const std::string& folder, const Visit& visit) {
  for (const auto& entry : std::filesystem::recursive_directory_iterator(Assets::Path("records/" + folder))) {
    if (entry.path().extension() != ".json") continue;
    SCOPED_TRACE(entry.path().filename());
    ForEachMember(JsonValue::Parse(Files::ReadAll(entry.path())), visit);
  }
}

// What remote configuration may overrule.
template <class T>
T RemoteDefault(const std::string& key) {
  // The preloaded assets come first, so that a test can ask for a shipped value without starting a
  // whole game.
  Quillon::PreloadedAssets::Load();
  return Quillon::DeserializedRemoteConfigExtensions::Shipped<T>(key);
}

// Numbers at or below zero count as nothing, as do null, empty texts and empty lists. A text such
// as "0", a false and an object, even an empty one, count as something.
bool IsNothing(const JsonValue& value) {
  if (value.Is<std::string>()) return value.AsText().empty();
  if (value.Is<JsonValue::List>()) return value.AsList().empty();
  return value.IsNull() || (value.IsNumber() && value.AsDouble() <= 0);
}

// Adds up one member over the elements of a list. As soon as an element lacks it, the list is
// taken for something else and the answer is 1, which passes the caller's check for more than 0.
// Weights of 0 and 3 give 3, while 0 and a missing one give 1. An empty list gives 0.
double TotalOf(const JsonValue& list, const char* member) {
  double total = 0;
  for (const JsonValue& element : list.AsList()) {
    const JsonValue* share = element.Is<JsonValue::Object>() ? element.Find(member) : nullptr;
    if (!share || !share->IsNumber()) return 1;  // no list of chances
    total += share->AsDouble();
  }
  return total;
}

// What a record leaves out has a default, which nobody has chosen.
TEST(Shipped, EveryPrizeHoldsSomethingAndNothingIsFreeOrNeverDrawn) {
  Stage stage;
  // These may be zero, but the file has to say so itself.
  const Names neverLeftOut{"weight",         "chance",       "slotProbability",
                           "StartingAmount", "minimumLevel", "vipSpinsPerDay"};
  // These must stand in the file and also hold something in the sense of IsNothing.
  const Names neverNothing{"RewardContents",
                           "ItemIdToReward",
                           "RewardAmount",
                           "ItemId",
                           "Count",
                           "rewards",
                           "tierRewards",
                           "tier7Rewards",
                           "tier14Rewards",
                           "dailyRewards",
                           "slotRewards",
                           "coinsRewards",
                           "powerUpsRewards",
                           "boostersRewards",
                           "welcomeBackBonusRewards",
                           "tournamentRewardInfoTopTen",
                           "tournamentRewardInfoParticipation",
                           "coins",
                           "powerUps",
                           "boosters",
                           "price",
                           "germanTitle",
                           "coinsCost",
                           "packAmount",
                           "coinsPurchaseValue",
                           "tierCost",
                           "requiredWins",
                           "requiredGems",
                           "levelsToUnlock",
                           "requiredAmountToOpen",
                           "collectablesRequired",
                           "unlockLevel",
                           "level",
                           "maxLivesHeld",
                           "intValue",
                           "AmountPerPeriod",
                           "freeSpinsPerDay",
                           "maxSpinsPerDay",
                           "LWK_lives_regeneration_interval",
                           "RequestLifeTimeHours",
                           "AppRatingDaysInterval",
                           "durationHours",
                           "ReminderDays",
                           "NotificationDefinitions",
                           "Message",
                           "categories"};
  // The loop below walks what is loaded, so the loading has to come first.
  Records::LoadAll();
  for (const auto& [path, record] : Records::Loaded()) {
    SCOPED_TRACE(path);
    std::map<std::string, int> leftOut;  // how many more there are than the file names
    // The loaded record counts up and its file counts down. If three rewards have a "Count" after
    // loading and the file writes only two, 3 - 2 = 1 remains and is reported below.
    ForEachMember(record, [&](const std::string& name, const JsonValue&) { ++leftOut[name]; });
    ForEachMember(JsonValue::ReadFile(Assets::Path("records/" + path)),
                  [&](const std::string& name, const JsonValue& value) {
                    // Drops below zero where the file has a member that the loaded record lacks;
                    // only what is above zero is reported.
                    --leftOut[name];
                    if (neverNothing.contains(name)) EXPECT_FALSE(IsNothing(value)) << name;
                    // An empty list would total 0 and look like one that is never drawn from.
                    // Whether it may be empty is decided by the line above.
                    if (!value.Is<JsonValue::List>() || value.AsList().empty()) return;
                    // One element with a chance above zero is enough, since then something can be
                    // drawn.
                    for (const char* chance : {"weight", "chance", "probability"})
                      EXPECT_GT(TotalOf(value, chance), 0) << name;
                  });
    for (const auto& [name, times] : leftOut) {
      if (neverNothing.contains(name) || neverLeftOut.contains(name))
        EXPECT_LE(times, 0) << name << " is left out";
    }
  }
}

TEST(Shipped, WhatRecordsNameByTextIsThere) {
  using Games = Quillon::CrossPromotion::RemoteConfigResourceProvider::ResourceData;
  Stage stage;
  const auto templates = Templates::Names();
  ForEachMemberOfRecords("holidays", [&](const std::string& name, const JsonValue& value) {
    // In the holiday records a "key" is the name of a template, which has to exist.
    if (name == "key") EXPECT_THAT(templates, testing::Contains(value.AsText()));
  });
  // Each promoted game needs its name and an icon that is found under the common resources path.
  const auto promoted = RemoteDefault<Games>("CPv2");
  for (const auto& game : promoted.Entries) {
    EXPECT_FALSE(game.IsEmpty() || game.AppName.empty());
    EXPECT_TRUE(Image::Exists(promoted.ResourcesPath + "/" + game.IconName)) << game.IconName;
  }
  const auto sold = Records::Get<Platform::LocalStoreProducts>();
  for (const auto& product : sold->products)
    EXPECT_NE(product.title, "") << product.id;
  ForEachMemberOfRecords("", [&](const std::string& name, const JsonValue& value) {
    // Leaving off the first letter catches both "ProductId" and "productId", also at the end of
    // longer names.
    const bool isProduct = name.ends_with("roductId") || name == "SubscriptionId";
    // An empty id is allowed and skipped. Any other must be sold exactly once, so an unknown
    // product fails with 0 and one listed twice with 2.
    if (isProduct && !value.AsText().empty())
      EXPECT_EQ(
          std::ranges::count(sold->products, value.AsText(), &Platform::LocalStoreProducts::Listing::id), 1)
          << value.AsText();
  });
  const auto& app = *Quillon::AppDeclinationManager::AppDeclination();
  for (const auto& reminder : app.NotificationDefinitions) {
    // A reminder may do without a large icon, but one that it names must be in the app's list
    // exactly once.
    if (!reminder.LargeIconId.empty())
      EXPECT_EQ(std::ranges::count(app.LargeNotificationsIcons, reminder.LargeIconId,
                                   &Quillon::NotificationTextures::Id),
                1)
          << reminder.LargeIconId;
  }
}

// Gathers the rows of all "entries" lists in the settings folder. Each row named here must turn up
// exactly once, so a row that is lost fails as well as one that stands in two lists.
TEST(Shipped, TheSettingsHaveWhatAPlayerMustFind) {
  Stage stage;
  std::vector<std::string> rows;
  ForEachMemberOfRecords("settings", [&](const std::string& name, const JsonValue& value) {
    if (name != "entries") return;
    for (const JsonValue& row : value.AsList())
      rows.push_back(row.AsText());
  });
  for (const char* row :
       {"Sound", "Music", "Language", "Legal", "ContactUs", "RemoveAds", "ManageSubscription"})
    EXPECT_EQ(std::ranges::count(rows, row), 1) << row;
}

// With an item that unlocks at level 12, a tutorial at 12 or 15 passes and one at 11 fails. Items
// without a tutorial are skipped.
TEST(Shipped, APowerUpIsTaughtOnceItHasUnlocked) {
  Stage stage;
  const auto unlocking = Records::Get<Metagame::UnlockProperties>();
  for (const auto& item : Records::All<Metagame::GameInventoryItem>()) {
    if (!item->TutorialForThisItem) continue;
    const int level = unlocking->GetUnlockLevel(item->ItemKey);
    // Ruled out first, because an unlock level of 0 would let the comparison below pass for a
    // tutorial at level 0 or any later one.
    EXPECT_GT(level, 0) << item->ItemKey;
    EXPECT_GE(item->TutorialForThisItem->TutorialLevelWantsToBeShown, level) << item->ItemKey;
  }
}

TEST(Shipped, FullScreenAdvertisementsLeaveTimeToPlay) {
  Stage stage;
  using Ads::AdsRemoteConfigData;
  const auto ads = RemoteDefault<AdsRemoteConfigData>(AdsRemoteConfigData::RemoteConfigKey);
  // In seconds, and exactly 60 still passes. This holds for the shipped default only; a server can
  // send another value.
  EXPECT_GE(ads.MinSecondsBetweenInterstitials, 60);
}

// Both lists must be as long as the highest streak, so that each step has a tier and a reward of
// its own.
TEST(Shipped, EveryCrownHasItsWayAndItsPrize) {
  Stage stage;
  const auto streak = Records::Get<Metagame::WinningStreakTierAndTimeBehaviour>();
  EXPECT_EQ(streak->tiers.size(), streak->MaxStreak);
  EXPECT_EQ(streak->tierRewards.size(), streak->MaxStreak);
  // Only the first item of each reward is looked at. A reward without contents ends the test here,
  // since at(0) throws.
  for (const Metagame::BaseReward& reward : streak->tierRewards)
    EXPECT_EQ(reward.RewardContents.at(0).ItemIdToReward,
              Metagame::InventoryItemId::Named("winning_streak_unlimited"));
}

TEST(Shipped, APaletteHasAllColoursAndButtons) {
  using namespace Loomwick::ColorPaletteCore;
  Stage stage;
  for (const auto& palette : Records::All<ColorPaletteScriptable>()) {
    // Comes before the counts, which are compared with the number of values in each enum. After a
    // value is added to LwkColorType or LwkButtonStyle, a palette with one entry too few fails
    // here.
    palette->Initialize();
    EXPECT_EQ(palette->ColorAssociations.size(), EnumValues<LwkColorType>().size());
    EXPECT_EQ(palette->ChallengeButtonStylesDictionary.size(), EnumValues<LwkButtonStyle>().size());
  }
}

}  // namespace
