/*
 * Pins down the seeded generator and the shuffle built on seeds by exact results, so that a change
 * to the arithmetic can't silently alter what a seed produces.
 */
#include <gtest/gtest.h>

#include <limits>
#include <numeric>

#include "presentation/ListExtensions.h"

using Presentation::ListExtensions;
using Presentation::SeededRandom;

TEST(SeededRandom, DrawsTheSameSequenceForEver) {
  SeededRandom random(0);
  EXPECT_EQ(random.Draw(), 1559595546);
  EXPECT_EQ(random.Draw(), 1755192844);
  EXPECT_EQ(random.Draw(), 1649316166);
}

TEST(SeededRandom, TakesEverySeedAndStaysInRange) {
  constexpr int Least = std::numeric_limits<int>::min(), Greatest = std::numeric_limits<int>::max();
  // The least int has no positive counterpart, so simply negating it would overflow.
  for (int seed : {Least, Least + 1, -42, 161803398, 161803399, Greatest}) {
    SeededRandom random(seed);
    for (int i = 0; i < 2000; ++i) {
      const int drawn = random.Next(7);
      // ASSERT ends the test at the first bad draw instead of reporting up to 12000.
      ASSERT_TRUE(drawn >= 0 && drawn < 7) << "seed " << seed;
    }
  }
}

TEST(ListExtensions, ShufflesBySeed) {
  std::vector<int> list(10);
  std::iota(list.begin(), list.end(), 0);
  ListExtensions::ShuffleWithSeed(list, 42);
  EXPECT_EQ(list, (std::vector{0, 9, 4, 2, 5, 7, 3, 8, 1, 6}));

  // Edge cases: an empty list is accepted, and a pair is in its first order after twenty shuffles
  // in a row.
  std::vector<int> two{1, 2}, none;
  for (int seed = 0; seed < 20; ++seed) {
    ListExtensions::ShuffleWithSeed(two, seed);
    ListExtensions::ShuffleWithSeed(none, seed);
  }
  EXPECT_EQ(two, (std::vector{1, 2}));
}
