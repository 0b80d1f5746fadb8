/*
 * Answers what a slot weighs, looks like and scales to, and draws a slot by those weights. A draw
 * asks WeightFor of the slots for one spin, so either the list per spin or the single VIP-or-chest
 * weight decides, not a mix of both.
 */
#include "liveops/wheel/FortuneWheelConfiguration.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Errors.h"
#include "engine/base/Random.h"
#include "liveops/common/WeightedPick.h"

namespace LiveOps {

namespace {

// Any hue, fully saturated, at least half bright.
Engine::Color RandomSliceColour() {
  const float hue = Engine::Random::Range(0.f, 6.f), value = Engine::Random::Range(0.5f, 1.f);
  const auto channel = [&](float shift) {
    // For a hue of 0, red gets |0 - 3| - 1 = 2, clamped to 1, while green and blue get 1 - 1 = 0:
    // pure red, dimmed by value.
    return value * std::clamp(std::abs(std::fmod(hue + shift, 6.f) - 3) - 1, 0.f, 1.f);
  };
  return {channel(0), channel(4), channel(2), 1};
}

}  // namespace

int FortuneWheelSlot::WeightFor(int spin, bool vipOrChestGranted) const {
  if (vipOrChestGranted) return vipOrChestGrantedProbability.slotProbability;
  return spin >= 0 && spin < std::ssize(spinsProbability) ? spinsProbability[spin].slotProbability : 0;
}

Engine::Color FortuneWheelConfiguration::GetSlotColour(int slotIndex) const {
  return slotIndex < std::ssize(forWheelSlots) ? forWheelSlots.at(slotIndex).color : RandomSliceColour();
}

float FortuneWheelConfiguration::GetRewardScale(int slotIndex) const {
  return forWheelSlots.at(slotIndex).rewardScale;
}

int FortuneWheelConfiguration::GetChestIndex() const {
  const auto chests = std::ranges::count_if(forWheelSlots, &FortuneWheelSlot::isChestReward);
  if (chests == 0) throw Engine::Error("No chest reward found in slots list");
  if (chests > 1) throw Engine::Error("Only one chest reward is allowed");
  return static_cast<int>(std::ranges::find_if(forWheelSlots, &FortuneWheelSlot::isChestReward) -
                          forWheelSlots.begin());
}

int FortuneWheelConfiguration::DrawSlot(int spin, bool vipOrChestGranted) const {
  const auto weight = [=](const FortuneWheelSlot& slot) { return slot.WeightFor(spin, vipOrChestGranted); };
  // The pick has to be a reference into forWheelSlots itself, because its distance from data() is
  // the index.
  return static_cast<int>(&WeightedPick(forWheelSlots, weight) - forWheelSlots.data());
}

}  // namespace LiveOps
