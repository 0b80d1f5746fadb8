/*
 * Checks the binary form of levels, its packing and the refusal of damaged payloads. WriteLevel
 * turns a level into bytes, GZipCompression packs them behind a count of four bytes, and
 * CompressLevel does both; DecompressLevel goes the way back and also checks that the level makes
 * sense. A payload it refuses gives a null level and a crash report, which Reports counts.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <random>
#include <thread>

#include "engine/base/Errors.h"
#include "engine/data/Gzip.h"
#include "platform/crashes/CrashReports.h"
#include "puzzle/grid/GridManager.h"
#include "puzzle/remote/ByteArrayExtensions.h"
#include "puzzle/remote/GZipCompression.h"
#include "puzzle/remote/LevelDataBinaryWriterReaderExtensions.h"
#include "puzzle/remote/RcLevelCompressionDecompression.h"
#include "support/Levels.h"
#include "support/Stage.h"

using namespace Puzzle;
using Engine::Bytes;
using Format = LevelDataBinaryWriterReaderExtensions;
using Packing = RcLevelCompressionDecompression;

namespace {

Bytes Write(const LevelDataScriptable& level) {
  RuvLevelBinaryWriter writer;
  Format::WriteLevel(writer, level);
  return writer.Data();
}

std::shared_ptr<LevelDataScriptable> Read(const Bytes& bytes) {
  RuvLevelBinaryReader reader(bytes);
  return Format::ReadLevel(reader);
}

std::size_t Reports() {
  return Platform::CrashReports::Current().Exceptions().size();
}

}  // namespace

// Pins the layout byte by byte. A field that is moved, widened or put in between would make a
// reader take bytes for the wrong field.
TEST(BinaryLevel, HasItsReleasedLayout) {
  EXPECT_EQ(Write({}), Bytes(32));

  LevelDataScriptable level;
  level.gridSize = {6, 8};
  level.pieces = {Levels::Piece({2, 3}, ElementColor::Red)};
  Bytes expected;
  auto ints = [&expected](std::initializer_list<int> values) {
    for (int value : values) {
      // Lowest byte first: 6 becomes 6, 0, 0, 0.
      for (int shift = 0; shift < 32; shift += 8)
        expected.push_back(static_cast<std::uint8_t>(value >> shift));
    }
  };
  auto zeros = [&expected](int count) { expected.resize(expected.size() + static_cast<std::size_t>(count)); };
  ints({6, 8, 1, 2, 3, 0, 4, 0, 0});
  zeros(1);
  ints({0, 0, 0, 0});
  zeros(3);
  ints({0, 0});
  zeros(1);
  ints({0, -1});
  zeros(2);
  ints({0, 0, 0, 0, 0});
  // 22 integers of four bytes and 7 single bytes: 88 + 7 = 95.
  EXPECT_EQ(expected.size(), 95u);
  EXPECT_EQ(Write(level), expected);

  level.pieces[0].ropes.resize(2);
  EXPECT_EQ(Write(level).size(), 95u + 16);
  level.exits = {Levels::Exit(ExitTypes::Left, {0, 2}, 1, {{}, {}, {}})};
  EXPECT_EQ(Write(level).size(), 95u + 16 + 44);
}

TEST(BinaryLevel, ReadsWhatWasWritten) {
  const LevelDataScriptable level = Levels::Rich();
  Bytes later = Write(level);
  EXPECT_EQ(*Read(later), level);
  later.resize(later.size() + 20, 1);
  EXPECT_EQ(*Read(later), level) << "what a later game adds is passed over";

  auto given = std::make_shared<LevelDataScriptable>();
  // Reading into a level that is already filled must replace these cells, not add to them.
  given->emptyCellsBlackList = {{1, 1}, {2, 2}};
  const Bytes bytes = Write(level);
  RuvLevelBinaryReader reader(bytes);
  EXPECT_EQ(Format::ReadLevel(reader, given), given);
  EXPECT_EQ(*given, level);
}

TEST(BinaryLevel, PackedBytesCarryTheirCount) {
  const Bytes packed = GZipCompression::Compress(Bytes(95, 7));
  // 95 is the count before packing, lowest byte first; 31 and 139 begin a gzip stream.
  EXPECT_EQ(Bytes(packed.begin(), packed.begin() + 6), (Bytes{95, 0, 0, 0, 31, 139}));
  EXPECT_EQ(GZipCompression::Decompress(packed), Bytes(95, 7));
  EXPECT_TRUE(GZipCompression::Decompress(GZipCompression::Compress(Bytes())).empty());

  Stage stage;
  EXPECT_EQ(GZipCompression::DecompressToString(GZipCompression::CompressFromString("Tür")), "Tür");
  EXPECT_EQ(ByteArrayExtensions::CreateHash("abc"), "A9993E364706816ABA3E25717850C26C9CD0D89D");
}

TEST(RemoteLevel, BadPayloadsGiveAReportAndNoLevel) {
  Stage stage;
  const RcLevel good = Packing::CompressLevel(3, Levels::Rich());
  ASSERT_EQ(*Packing::DecompressLevel(good), Levels::Rich());
  ASSERT_EQ(Reports(), 0u);

  auto packed = [](Bytes bytes) { return GZipCompression::Compress(bytes); };
  // Overwrites only the count in front and leaves the gzip stream as it is. The counts tried below
  // are 2147483647, -1 if read as signed, and 65535.
  auto declaring = [&good](std::initializer_list<std::uint8_t> count) {
    Bytes bytes = good.c;
    std::copy(count.begin(), count.end(), bytes.begin());
    return bytes;
  };
  Bytes manyPieces = Write({});
  // Bytes 8 to 11 hold the count of pieces, after the two integers of the size, and byte 11 is the
  // highest. 0xff there makes the count negative.
  manyPieces[11] = 0x7f;  // two thousand million
  Bytes fewerThanNone = Write({});
  fewerThanNone[11] = 0xff;
  // The last byte goes before the packing, so the gzip stream is whole and only the level inside
  // ends too early.
  Bytes shortened = Write(Levels::Rich());
  shortened.pop_back();
  LevelDataScriptable senseless = Levels::Rich();
  senseless.exits[1].colorsList.clear();

  const Bytes cases[] = {
      {},
      {1, 2},
      Bytes(good.c.begin(), good.c.end() - 20),
      declaring({0xff, 0xff, 0xff, 0x7f}),
      declaring({0xff, 0xff, 0xff, 0xff}),
      declaring({0xff, 0xff, 0, 0}),  // more than there is: nothing is filled up with zeros
      packed(manyPieces),
      packed(fewerThanNone),
      packed(shortened),
      Packing::CompressLevel(1, senseless).c,
  };
  std::size_t reports = 0;
  for (const Bytes& bytes : cases) {
    EXPECT_EQ(Packing::DecompressLevel({1, bytes}), nullptr) << reports;
    // Each refusal adds exactly one report; the number also tells which case failed.
    EXPECT_EQ(Reports(), ++reports);
  }
}

TEST(RemoteLevel, UnpacksOnAWorkerToo) {
  Stage stage;
  auto good = Packing::DecompressLevelAsync(Packing::CompressLevel(3, Levels::Rich()));
  auto bad = Packing::DecompressLevelAsync({3, {1, 2, 3}});
  stage.WaitFor([&] { return good.Done() && bad.Done(); });
  EXPECT_EQ(*good.Result(), Levels::Rich());
  EXPECT_EQ(bad.Result(), nullptr);
  EXPECT_EQ(Reports(), 1u);
}

// Damage of every kind, always the same: what gets through must be a level that a board can be built from.
TEST(RemoteLevel, DamagedBytesNeverDoHarm) {
  Stage stage;
  // The fixed seed gives the same damage in each run. A plain % keeps it the same with another
  // standard library too, which the standard distributions don't promise.
  std::mt19937 random(7);
  auto draw = [&random](std::size_t count) { return random() % count; };
  const Bytes raw = Write(Levels::Rich());
  const Bytes packed = Packing::CompressLevel(1, Levels::Rich()).c;
  int accepted = 0;
  for (int round = 0; round < 6000; ++round) {
    const bool damageInside = round % 2;
    // Odd rounds damage the bytes before they are packed, because gzip's checksum would otherwise
    // stop most of the damage before the level is read.
    Bytes bytes = damageInside ? raw : packed;
    for (std::size_t hits = 1 + draw(4); hits > 0; --hits) {
      // Two of three hits write a random byte, the third writes 0 or 255, which can turn a count
      // huge or negative.
      bytes[draw(bytes.size())] = static_cast<std::uint8_t>(draw(3) ? draw(256) : 255 * draw(2));
    }
    if (draw(5) == 0) bytes.resize(draw(bytes.size()));
    if (draw(50) == 0) std::generate(bytes.begin(), bytes.end(), random);

    auto level = Packing::DecompressLevel({1, damageInside ? GZipCompression::Compress(bytes) : bytes});
    if (level) {
      ++accepted;
      EXPECT_GT(level->TotalNumberOfPieces(), 0);
      level->GetLevelGrid();
    }
  }
  EXPECT_GT(accepted, 100);  // harmless changes, such as another ice count
  EXPECT_LT(accepted, 3000);
}
