/*
 * Checks that the shipped records, remote defaults and templates fit the code that reads them, and
 * that mistakes in them do little harm. Some tests load everything on a bare Stage, others run a
 * WholeGame over altered records and play on. Records are shared by whatever runs, so a test that
 * compares two states copies the first before it starts the second. The rest reads a small struct
 * of its own to show how names in JSON become pictures, sounds, templates and curves.
 */
#include <gmock/gmock.h>

#include "ads/RewardedVideoManager.h"
#include "engine/draw/Image.h"
#include "engine/motion/Ease.h"
#include "engine/objects/Templates.h"
#include "engine/sound/AudioClip.h"
#include "engine/storage/LoadLater.h"
#include "engine/ui/Canvas.h"
#include "engine/values/Decimal.h"
#include "kit/Kit.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/SaleItems.h"
#include "support/EventGame.h"
#include "support/WholeGame.h"

namespace {

using namespace Engine;

// Has a field for each kind of value that JSON gives by name or in a form of its own.
struct Stall {
  Image icon;
  AudioClip sound;
  ObjectTemplate panel;
  Easing ease;
  Curve curve;
  Decimal price;
};
// Reading and writing know a struct by this list alone, so a new field must be added here too.
BOOST_DESCRIBE_STRUCT(Stall, (), (icon, sound, panel, ease, curve, price))

TEST(Features, EveryShippedRecordLoads) {
  Stage stage;
  Records::LoadAll();  // the stage fails for what the log names
}

TEST(Features, SlipsInRecordsNeitherKeepTheGameFromStartingNorGiveAnythingAway) {
  // Mixes wrong types, misspelt names and a negative price. The first endless offer has its
  // productIdd misspelt, so without a product it would hand out 500 coins for nothing.
  WholeGame game({.profiles = {R"({"records": {
      "GameConfiguration": {"InventoryDatabase": 5, "Prefabz": "PrefabFactory", "RewardedVideoConfig": "Lost"},
      "lives.PowerUpPriceSettings": {"coinsCost": -100},
      "booster1.GameInventoryItem": {"CanHaveUnlimitedState": 2},
      "store.RemoteConfigDefaults": {"StoreConfig": {"Assortmentz": []}},
      "Endless.SaleItemProperties": {"SaleItems": [
        {"productIdd": "com.trayaway.game.endless1", "items": [{)" +
                               Goods("coins", 500) + R"(}]}, {"items": [{)" + Goods("coins", 5) + "}]}]}}}"},
                  .level = 8,
                  .items = {{"lives", 1}, {"coins", 99}}});
  game.Allow("records/");
  // A price of -100 would be covered by the 99 coins, so a refill here would mean that the slip
  // was taken as a price.
  EXPECT_FALSE(Metagame::DataManager::Get()->RefillLives());
  EXPECT_TRUE(Ads::RewardedVideoManager::IsRewardedVideoAllowedByRules()) << "asked when the time is up";
  const auto& offers = Metagame::GameConfiguration::Get().EndlessSaleSaleItems->SaleItems;
  ASSERT_EQ(offers.size(), 1u) << "only the gift";
  EXPECT_EQ(offers.front().items.front(), Metagame::BaseReward::Of("coins", 5));
  EXPECT_TRUE(game.Logged("The shipped StoreConfig: "));
  game.Back();  // out of the store
  // The game started at level 8; reaching the button for level 9 shows that it can still be played
  // on.
  game.WinLevel();
  game.Tap("Level 9");
}

// Else a changed record would change nothing: the remote default would overrule it.
TEST(Features, RecordsAndRemoteDefaultsAgree) {
  // Declared outside the block, because the copy must outlive the stage, which has to end before
  // the whole game starts.
  std::map<std::string, JsonValue> shipped;
  {
    Stage stage;
    Records::LoadAll();
    shipped = Records::Loaded();
  }
  const WholeGame game({.level = 60, .events = {"*"}, .prompts = true, .asShipped = true});
  for (auto& [path, record] : Records::Loaded()) {
    // Members are compared one by one, so records that are lists or plain values are passed over.
    if (!record.Is<JsonValue::Object>() || path.starts_with("GameConfiguration/")) continue;
    for (const auto& [member, value] : record.AsObject()) {
      if (member == "IsTutorialComplete") continue;  // noted by the run itself
      EXPECT_EQ(value.ToText(), shipped[path][member].ToText())
          << path << ": write the same " << member
          << " into the record and into the RemoteConfigDefaults.json that overrules it.";
    }
  }
}

// Of those that stand on a plain face. A white one is coloured later, and the logo is a picture.
std::string TextsLostOnTheirFace(const SceneObject& root) {
  std::string lost;
  // The true includes sleeping objects; the shelf sleeps, so without it no label would be found
  // and the test would pass for nothing.
  for (const Label* label : root.GetAllInChildren<Label>(true)) {
    // The search starts at the parent, so that a label is not taken for its own face.
    const auto* below = label->Object().Parent()->GetInParents<Graphic>();
    const auto* face = dynamic_cast<const Kit::Solid*>(below);
    const std::string path = Finger::PathOf(label->Object());
    // See-through colours mix with what lies below and an outline adds a contrast of its own, so
    // the two colours alone would say nothing about such labels.
    const bool isPlain = face && face->FaceColor().a == 1 && face->FaceColor() != Kit::White &&
                         label->color.a == 1 && label->outline == 0 && path.find("/Logo/") == path.npos;
    // One path a line, so that the comparison with an empty text lists the lost labels in a single
    // failure.
    if (isPlain && Kit::Contrast(label->color, face->FaceColor()) < 3) lost += path + "\n";
  }
  return lost;
}

// Below a sleeping parent: many of them wake only where their feature runs.
TEST(Features, EveryTemplateBuildsAndCanBeReadInTheSun) {
  Stage stage;
  SceneObject& shelf = stage.Add<Canvas>("Shelf").Object();
  shelf.SetActive(false);
  for (const std::string& name : Templates::Names())
    EXPECT_NO_THROW(Instantiate(Templates::Get(name), &shelf)) << name;
  EXPECT_EQ(TextsLostOnTheirFace(shelf), "");
}

TEST(Features, RecordsNameWhatIsNotPlainData) {
  Stage stage;
  Templates::Register("StallPanel", [](SceneObject&) {});
  // Read, written and read again: the checks below hold only if names survive the way out as well
  // as the way in.
  const auto written = Json::Write(Json::Read<Stall>(R"({"icon": "icons/coin", "sound": "button",
      "panel": "StallPanel", "ease": "InQuad", "curve": [[0, 1], [2, 5]], "price": 1.2345678901234567})"));
  const auto stall = Json::Read<Stall>(written);
  EXPECT_EQ(stall.icon, Image::Load("icons/coin"));
  EXPECT_EQ(stall.sound.Name(), "button");
  EXPECT_EQ(stall.panel, Templates::Get("StallPanel"));
  // InQuad squares the time: 0.5 * 0.5 = 0.25.
  EXPECT_DOUBLE_EQ(stall.ease.At(0.5), 0.25);
  // Halfway between the points (0, 1) and (2, 5): 1 + (5 - 1) / 2 = 3.
  EXPECT_FLOAT_EQ(stall.curve.At(1), 3);
  EXPECT_EQ(stall.price.ToString({}, Culture::Invariant()), "1.2345678901234567");
}

TEST(Features, ANameThatLeadsNowhereNamesItsField) {
  Stage stage;
  // These four are looked up by name; the curve and the price hold their values themselves.
  for (const std::string field : {"icon", "sound", "panel", "ease"}) {
    EXPECT_THAT([&] { Json::Read<Stall>("{\"" + field + "\": \"nowhere\"}"); },
                testing::ThrowsMessage<JsonError>(testing::HasSubstr(field)));
  }
}

TEST(Features, WhatIsNamedLoadsOnALaterFrame) {
  Stage stage;
  Task<Image> coin = LoadLater<Image>("icons/coin");
  // Not done even for a small picture, so callers can rely on the result coming no sooner than the
  // next frame.
  EXPECT_FALSE(coin.Done());
  stage.Frame();
  EXPECT_EQ(coin.Result(), Image::Load("icons/coin"));
}

}  // namespace
