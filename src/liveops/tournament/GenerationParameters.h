#pragma once

#include <array>
#include "metagame/bots/PlayingHours.h"

namespace LiveOps::Tournament {

struct GenerationParameters {
  // The share of the top score that each bot reaches.
  static constexpr std::array<float, 50> TargetScoreDistributionRatios{
      1,           0.6682243f,  0.45794392f, 0.39719626f, 0.37383178f,
      0.35514018f, 0.3364486f,  0.3317757f,  0.3224299f,  0.317757f,
      0.2990654f,  0.26168224f, 0.22897196f, 0.22429907f, 0.19626167f,
      0.19158879f, 0.18224299f, 0.1682243f,  0.1448598f,  0.13551402f,
      0.13551402f, 0.12149533f, 0.11682241f, 0.11682242f, 0.11682243f,
      0.11214953f, 0.10280374f, 0.08878505f, 0.08878505f, 0.08411215f,
      0.07009346f, 0.07009346f, 0.06074766f, 0.05607477f, 0.04205606f,
      0.04205607f, 0.03738316f, 0.03738317f, 0.03738318f, 0.03271028f,
      0.03271027f, 0.03271028f, 0.01869159f, 0.00934576f, 0.00934577f,
      0.00934578f, 0.00934579f, 0.0046729f,  0,           0};

  static constexpr int WeightedHours = 96;  // in a longer window the bots stand still after these

  // How much is played in an hour since the window's start; all days are alike.
  static constexpr float PlayFrequencyWeightByHour(int hour) { return Metagame::PlayingHours[hour % 24]; }
};

}  // namespace LiveOps::Tournament
