#pragma once

#include <string>

#include "engine/base/Describe.h"
#include "engine/motion/Tween.h"

namespace Engine {
class Label;
}

namespace Metagame {

// Designer records: how an item's amount is written, and how the text counts up.
class RewardAmountString {
 public:
  virtual ~RewardAmountString() = default;
  virtual std::string RewardString(int amount) const = 0;
  // Counts evenly; paused, for a sequence to take.
  virtual Engine::Tween UpdateRewardStringAnimation(Engine::Label& target, int prevAmount, int newAmount,
                                                    float duration) const;
};

// "1200"
class CoinAmountString final : public RewardAmountString {
 public:
  std::string RewardString(int amount) const override { return std::to_string(amount); }
};
BOOST_DESCRIBE_STRUCT(CoinAmountString, (), ())

// "x3"
class CountableAmountString final : public RewardAmountString {
 public:
  std::string RewardString(int amount) const override { return "x" + std::to_string(amount); }
};
BOOST_DESCRIBE_STRUCT(CountableAmountString, (), ())

// Minutes: "45 min", "1h 30m". The text swells, changes and shrinks; that plays by itself.
class UnlimitedRewardString final : public RewardAmountString {
 public:
  std::string RewardString(int amount) const override;
  Engine::Tween UpdateRewardStringAnimation(Engine::Label& target, int prevAmount, int newAmount,
                                            float duration) const override;
};
BOOST_DESCRIBE_STRUCT(UnlimitedRewardString, (), ())

}  // namespace Metagame
