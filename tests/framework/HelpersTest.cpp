/*
 * Exercises the framework's small helpers one by one: hashes, times, calls on the main thread,
 * rectangles, pictures, shared instances, enums and log lines. The tests don't build on each
 * other; those that need a clock, a scene or frames set up their own stage. For bad input they
 * also fix the type of exception a caller can expect.
 */
#include <gmock/gmock.h>

#include <limits>
#include <thread>

#include "core/threading/ThreadManager.h"
#include "framework/Debug.h"
#include "framework/PreloadedAssetSingleton.h"
#include "framework/ServiceLocator.h"
#include "framework/TypeHelper.h"
#include "framework/extensions/ActionExtensions.h"
#include "framework/extensions/AttributesHelper.h"
#include "framework/extensions/Hashes.h"
#include "framework/extensions/PoolManagerExtensions.h"
#include "framework/extensions/Texture2DHelper.h"
#include "framework/extensions/TimeHelper.h"
#include "framework/extensions/VariousExtensions.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;
using Extensions::ActionExtensions;

TEST(Helpers, Hashes) {
  EXPECT_EQ(MD5::Hash(""), "d41d8cd98f00b204e9800998ecf8427e");
  // Characters outside ASCII are hashed as one question mark each, so texts that differ only in
  // them share a hash.
  EXPECT_EQ(MD5::Hash("caf\u00e9 \u20ac"), MD5::Hash("caf? ?"));
  EXPECT_EQ(Crc32Helper::ComputeHash("123456789"), 0xCBF43926u);
  EXPECT_EQ(Crc32Helper::ComputeHexHash(""), "0");
  // Blanks around the digits are ignored. Eight hex digits fill 32 bits, so nine of them overflow
  // below.
  EXPECT_EQ(Crc32Helper::ParseUint(" cbf43926\n"), 0xCBF43926u);
  EXPECT_THROW(Crc32Helper::ParseUint("  "), Engine::FormatError);
  EXPECT_THROW(Crc32Helper::ParseUint("12x"), Engine::FormatError);
  EXPECT_THROW(Crc32Helper::ParseUint("123456789"), Engine::OverflowError);
}

TEST(Helpers, UnixTimeThereAndBack) {
  Stage stage;
  // With local time two hours ahead, mistaking it for UTC would shift a result by 7200 seconds.
  stage.clock.localOffsetTicks = 2 * Engine::TimeSpan::TicksPerHour;
  for (std::int64_t seconds : {0ll, 1568735559ll, -86400ll}) {
    EXPECT_EQ(TimeHelper::ToUnixTime(TimeHelper::ToDateTime(seconds)), seconds);
    EXPECT_EQ(TimeHelper::ToUnixTime(TimeHelper::ToDateTime(seconds).ToLocalTime()), seconds);
  }
  // Far beyond any date, and expected to throw, not to wrap around.
  EXPECT_THROW(TimeHelper::ToDateTime(std::numeric_limits<std::int64_t>::max()), Engine::Error);
}

TEST(Helpers, ActionsAreHandedToTheMainThreadWithTheirArguments) {
  Stage stage;
  QuillonCore::ThreadManager::InitializeAfterAssembliesLoaded();
  QuillonCore::ThreadManager::InitializeAfterSceneLoad();
  std::vector<std::string> heard;
  Engine::CallbackList<const std::string&, int> action;
  // Nobody listens yet, so this call must pass without effect.
  ActionExtensions::InvokeOnMainThread(action, "nobody", 0);
  // Fails on purpose: the error is logged and the next listener still has its turn.
  action.Add([&](const std::string&, int) { throw Engine::Error("first fails"); });
  action.Add([&](const std::string& text, int number) { heard.push_back(text + std::to_string(number)); });

  std::thread([&] {
    std::string text = "coin";
    ActionExtensions::InvokeOnMainThread(action, text, 3);
    // The action runs a frame later, when this string is changed and gone, so the arguments must
    // be copied on handing over.
    text = "changed";
  }).join();
  EXPECT_TRUE(heard.empty());
  stage.Frame();
  EXPECT_THAT(heard, testing::ElementsAre("coin3"));
  EXPECT_TRUE(stage.Logged("first fails"));
}

TEST(Helpers, SceneObjectOfAnything) {
  Stage stage;
  struct Lamp : Engine::Component {};
  Lamp& lamp = stage.Add<Lamp>();
  EXPECT_EQ(&PoolManagerExtensions::GameObject(&lamp), &lamp.Object());
  EXPECT_EQ(&PoolManagerExtensions::GameObject(&lamp.Object()), &lamp.Object());
  EXPECT_THROW(PoolManagerExtensions::GameObject(nullptr), Engine::ArgumentError);
}

TEST(Helpers, RectanglesOfTheInterface) {
  Stage stage({.width = 540, .height = 960});
  auto& loose = stage.Add<Engine::Rectangle>();
  // Outside a canvas the factor is 1; inside, 540 / 1080 gives the 0.5 below.
  EXPECT_EQ(VariousExtensions::GetParentCanvasScaleFactor(loose), 1);
  auto& canvas = stage.Add<Engine::Canvas>();
  canvas.referenceSize = {1080, 1920};
  auto& inside = stage.Add<Engine::Rectangle>("Panel");
  inside.Object().SetParent(&canvas.Object());
  EXPECT_FLOAT_EQ(VariousExtensions::GetParentCanvasScaleFactor(inside), 0.5f);

  loose.Put(Engine::Place::Top(80, 10));
  inside.SetPivot({0, 0});
  VariousExtensions::CopyFrom(inside, loose);
  EXPECT_EQ(inside.AnchorMax(), loose.AnchorMax());
  EXPECT_EQ(inside.SizeDelta(), loose.SizeDelta());
  // Copying takes over anchors and size, but the pivot set beforehand stays.
  EXPECT_EQ(inside.Pivot(), (Engine::Vector2{0, 0}));
}

TEST(Helpers, PicturesAreScaledAndPatched) {
  Engine::Pixels source{2, 1, {0x000000ff, 0x808080ff}};
  // Four pixels from two make steps of 0.5. Position 0.5 lies halfway between 0x00 and 0x80, hence
  // 0x40, and 1.5 is past the last pixel and repeats it.
  const Engine::Pixels wide = Texture2DHelper::ScaleTexture(source, 4, 1);
  EXPECT_EQ(wide.rgba, (std::vector<std::uint32_t>{0x000000ff, 0x404040ff, 0x808080ff, 0x808080ff}));
  // Rows are stored from the top but sampled from the bottom, so the repeated pixel ends up in the
  // top row.
  EXPECT_EQ(Texture2DHelper::ScaleTexture({1, 2, {0x808080ff, 0x000000ff}}, 1, 4).rgba,
            (std::vector<std::uint32_t>{0x808080ff, 0x808080ff, 0x404040ff, 0x000000ff}))
      << "from the bottom row";

  Engine::Pixels base{2, 2, {1, 2, 3, 4}};
  // y counts from the bottom, so (1, 0) is the last of the four values.
  Texture2DHelper::ReplaceTexturePart(base, {1, 1, {9}}, 1, 0);  // lower right
  EXPECT_EQ(base.rgba, (std::vector<std::uint32_t>{1, 2, 3, 9}));
  EXPECT_THROW(Texture2DHelper::ReplaceTexturePart(base, {1, 1, {9}}, 2, 0), Engine::ArgumentError);
}

struct Settings : PreloadedAssetSingleton<Settings> {};

TEST(Helpers, TheFirstLoadedRecordStaysTheInstance) {
  // Both outlive the first stage, so the null at the end shows that the instance is forgotten with
  // the stage and not with the record.
  Settings first, second;
  {
    Stage stage;
    EXPECT_EQ(Settings::Instance(), nullptr);
    first.OnEnable();
    second.OnEnable();
    EXPECT_EQ(Settings::Instance(), &first);
  }
  Stage next;
  EXPECT_EQ(Settings::Instance(), nullptr);
}

struct IGreeter {
  virtual ~IGreeter() = default;
};

TEST(Helpers, AServiceIsAbsentUntilSetAndOnceItsComponentIsGone) {
  Stage stage;
  struct Greeter : Engine::Component, IGreeter {};
  EXPECT_FALSE(ServiceLocator<IGreeter>::Instance());
  Greeter& greeter = stage.Add<Greeter>();
  ServiceLocator<IGreeter>::SetInstance(&greeter);
  EXPECT_EQ(ServiceLocator<IGreeter>::Instance(), &greeter);
  // The locator isn't told; it has to notice by itself that the component is gone.
  Engine::DestroyNow(&greeter.Object());
  EXPECT_FALSE(ServiceLocator<IGreeter>::Instance());
}

// A single member makes the random choice predictable.
enum class Only { One };
BOOST_DESCRIBE_ENUM(Only, One)

TEST(Helpers, RandomEnumValue) {
  Stage stage;
  EXPECT_EQ(TypeHelper::GetRandomEnumValue<Only>(), Only::One);
}

}  // namespace

enum class Rarity { Common, Rare };
// Stands outside the unnamed namespace because a specialization must be declared in a namespace
// that encloses the template's own.
template <>
struct Quillon::EnumAttributes<Rarity, int> {
  static constexpr std::pair<Rarity, int> declared[] = {{Rarity::Rare, 3}, {Rarity::Rare, 4}};
};

TEST(Helpers, AMembersFirstAttributeOfAKindCounts) {
  using Quillon::AttributesHelper;
  EXPECT_EQ(AttributesHelper::GetAttribute<int>(Rarity::Rare), 3);
  EXPECT_FALSE(AttributesHelper::GetAttribute<int>(Rarity::Common));
  // The lookup also goes by the attribute's type: no float is declared, so none is found.
  EXPECT_FALSE(AttributesHelper::GetAttribute<float>(Rarity::Rare));
}

TEST(Helpers, FormattedLogLines) {
  Stage stage;
  Quillon::Debug::LogErrorFormat("{0} of {1}", {2, "three"});
  EXPECT_TRUE(stage.Logged("2 of three"));
}
