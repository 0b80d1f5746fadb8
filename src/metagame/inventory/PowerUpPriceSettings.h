#pragma once

#include <string>

#include "engine/base/Describe.h"
#include "engine/base/Errors.h"
#include "engine/draw/Image.h"

namespace Metagame {

// A designer record, named after its item's key: a pack that is sold for coins. That of the lives refills
// them.
struct PowerUpPriceSettings {
  std::string key;
  int coinsCost = 0;
  int packAmount = 0;
  Engine::Image sprite;
  std::string titleKey, descriptionKey;

  void Check() const {
    if (coinsCost < 0 || packAmount < 0) throw Engine::Error("a price can't be negative");
  }
};
BOOST_DESCRIBE_STRUCT(PowerUpPriceSettings, (),
                      (key, coinsCost, packAmount, sprite, titleKey, descriptionKey))

}  // namespace Metagame
