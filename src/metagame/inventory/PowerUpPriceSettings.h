#pragma once

#include <string>

#include "engine/base/Describe.h"
#include "engine/draw/Image.h"
#include "metagame/config/Price.h"

namespace Metagame {

// A designer record, named after its item's key: a pack that is sold for coins. That of the lives refills
// them.
struct PowerUpPriceSettings {
  std::string key;
  Price coinsCost = 250;
  Price packAmount = 1;
  Engine::Image sprite;
  std::string titleKey, descriptionKey;
};
BOOST_DESCRIBE_STRUCT(PowerUpPriceSettings, (),
                      (key, coinsCost, packAmount, sprite, titleKey, descriptionKey))

}  // namespace Metagame
