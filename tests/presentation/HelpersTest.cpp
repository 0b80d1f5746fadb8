/*
 * Exercises small shared helpers: the configuration registry, singleton lookup, and extensions for
 * lists, numbers, flags, rectangles and dictionaries. Steps inside a test build on each other, so
 * their order matters. The configuration test registers records one by one and looks between them
 * at what the registry accepts, and the singleton test destroys its manager before adding a
 * second.
 */
#include <gtest/gtest.h>

#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Widget.h"
#include "presentation/ListExtensions.h"
#include "presentation/common/ArrayExtensions.h"
#include "presentation/common/BasePanelAnimationTimings.h"
#include "presentation/common/ConfigurationManager.h"
#include "presentation/common/DictionaryExtensions.h"
#include "presentation/common/NumberExtensions.h"
#include "presentation/common/RectTransformExtensions.h"
#include "presentation/common/SingletonMonoBehaviourWithGet.h"
#include "presentation/common/StringExtensions.h"
#include "presentation/common/SystemFlagsExtensions.h"
#include "presentation/common/TransformExtensions.h"
#include "support/Stage.h"

using namespace Presentation;
using namespace LoomwickCommon::Extensions;

namespace {

// The value is a mark that tells which record a lookup returned.
struct Timings : AConfigurationScriptable {
  int value = 0;
};
BOOST_DESCRIBE_STRUCT(Timings, (AConfigurationScriptable), (value))

std::shared_ptr<Timings> MakeTimings(int value, bool enabled, ConfigurationPlatform platform) {
  auto timings = std::make_shared<Timings>();
  timings->value = value;
  timings->isEnabled = enabled;
  timings->platform = platform;
  return timings;
}

class Manager final : public SingletonMonoBehaviourWithGet<Manager> {};

}  // namespace

TEST(Configuration, TheFirstEnabledRecordOfThisPlatformStays) {
  Stage stage;
  EXPECT_THROW(ConfigurationManager::GetConfiguration<Timings>(), ConfigurationManagerException);
  ConfigurationManager::Register(MakeTimings(1, false, ConfigurationPlatform::All));
  ConfigurationManager::Register(MakeTimings(2, true, ConfigurationPlatform::iOS));
  // Record 1 is disabled and record 2 is for iOS, so neither counts and the lookup still throws.
  EXPECT_THROW(ConfigurationManager::GetConfiguration<Timings>(), ConfigurationManagerException);
  ConfigurationManager::Register(MakeTimings(3, true, ConfigurationPlatform::Android));
  // Record 4 would qualify too, but record 3 came first and stays. The log names the newcomer
  // without its .json ending.
  ConfigurationManager::Register(MakeTimings(4, true, ConfigurationPlatform::All), "Other.Timings.json");
  EXPECT_TRUE(stage.Logged("A Timings configuration is already registered, skipping Other.Timings"));
  EXPECT_EQ(ConfigurationManager::GetConfiguration<Timings>()->value, 3);

  using LoomwickCommon::Panels::BasePanelAnimationTimings;
  // Nothing here registers this type, so a positive duration shows that the lookup can load a
  // record by itself.
  EXPECT_GT(ConfigurationManager::GetConfiguration<BasePanelAnimationTimings>()->moveUiElementDuration, 0)
      << "from its file";
}

TEST(Singletons, AManagerIsFoundAgainAfterItsSceneWasLeft) {
  Stage stage;
  EXPECT_FALSE(Manager::Get());
  auto& first = stage.Add<Manager>();
  EXPECT_TRUE(Manager::Get() == &first);
  // Destroying the object must also end the lookup, or the next manager would be hidden behind a
  // dead one.
  Engine::DestroyNow(&first.Object());
  EXPECT_FALSE(Manager::Get());
  auto& second = stage.Add<Manager>();
  EXPECT_TRUE(Manager::Get() == &second);
}

TEST(Helpers, ListsNumbersAndFlags) {
  Stage stage;
  std::vector<int> list{1, 2, 3, 4, 5, 6, 7, 8};
  auto shuffled = list;
  // A count of 0 leaves the order as it was.
  ListExtensions::Shuffle(shuffled, 0);
  EXPECT_FALSE(ListExtensions::IsDifferent(list, shuffled));
  ListExtensions::Shuffle(shuffled);
  EXPECT_TRUE(ListExtensions::IsDifferent(list, shuffled));
  // Shuffling may reorder but must neither lose nor repeat an element.
  EXPECT_TRUE(std::is_permutation(list.begin(), list.end(), shuffled.begin()));
  // The same second argument picks the same element again.
  EXPECT_EQ(ListExtensions::RandomElement(list, 5), ListExtensions::RandomElement(list, 5));
  // An empty list yields the default value of its type instead of failing.
  EXPECT_EQ(ListExtensions::RandomElement(std::vector<int>()), 0);
  ArrayExtensions::ShiftLeft(list, 3, 0);
  EXPECT_EQ(list, (std::vector{4, 5, 6, 7, 8, 0, 0, 0}));

  // 25 lies halfway between 20 and 30; ties go away from zero, hence also -30 for -25.
  EXPECT_EQ(IntExtensions::ToNearestMultiple(25, 10), 30);
  EXPECT_EQ(IntExtensions::ToNearestMultiple(-25, 10), -30);
  // No clamping: 15 is 1.5 times the source range, so the result is 100 + 1.5 * 100 = 250.
  EXPECT_FLOAT_EQ(FloatExtensions::Remap(15, 0, 10, 100, 200), 250);
  EXPECT_TRUE(SystemFlagsExtensions::Has(1, 1 | 2)) << "any bit is enough";
  EXPECT_EQ(SystemFlagsExtensions::Remove(7, 2), 5);
  EXPECT_EQ(StringExtensions::GenerateSHA256Hash("abc"),
            "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}

TEST(Helpers, Rectangles) {
  Stage stage;
  auto& canvas = stage.Add<Engine::Canvas>();
  auto& wide = Engine::AddWidget<Engine::Rectangle>(canvas, "Wide", Engine::Place::Center({400, 100}));
  auto& box = Engine::AddWidget<Engine::Rectangle>(canvas, "Box", Engine::Place::Fill());
  // The box fills the canvas, 1080 wide, and the other is 400 wide: the ratio is taken from the
  // widths.
  EXPECT_FLOAT_EQ(RectTransformExtensions::GetScaleDifference(&wide, box), 1080.f / 400);
  RectTransformExtensions::SetLeft(box, 10);
  RectTransformExtensions::SetTop(box, 20);
  // Each call moves one edge and keeps the opposite one: 1080 - 10 = 1070 and 1920 - 20 = 1900.
  EXPECT_EQ(box.Size(), (Engine::Vector2{1070, 1900}));
  // On the canvas the corner is at (1080 - 400) / 2 = 340 and (1920 - 100) / 2 = 910; a pixel
  // covers two units, so everything is halved.
  EXPECT_EQ(RectTransformExtensions::GetWorldRect(wide), (Engine::Rect{170, 455, 200, 50})) << "in pixels";

  // The second argument is the child to spare.
  TransformExtensions::DestroyChildren(canvas.Object(), &box.Object());
  EXPECT_EQ(canvas.Object().ChildCount(), 1);
}

TEST(Dictionaries, AClonedOneSharesNoValues) {
  const std::map<int, std::shared_ptr<int>> original{{1, std::make_shared<int>(5)}, {2, nullptr}};
  const auto clone = LoomwickCommon::Extensions::DictionaryExtensions::CloneDictionaryCloningValues(original);
  *original.at(1) = 6;
  EXPECT_EQ(*clone.at(1), 5);
  // A null value stays null in the clone and is not dereferenced.
  EXPECT_FALSE(clone.at(2));
}
