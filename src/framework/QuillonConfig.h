#pragma once

#include <string>

#include "engine/base/Describe.h"
#include "framework/PreloadedAssetSingleton.h"

namespace Quillon {

// What the framework's own views and its cross promotion are made of.
struct QuillonConfig : PreloadedAssetSingleton<QuillonConfig> {
  struct CrossPromoData {
    std::string AndroidDatabase, IosDatabase;  // records of the promoted games
  };
  struct PrefabsData {  // names of object templates
    std::string QuillonLoadingScreen;
    std::string AdInteractionBlocker;
    std::string AdsTimersDebugView;
  };

  CrossPromoData CrossPromo;
  PrefabsData Prefabs;
  std::string DefaultFontAsset;
};
BOOST_DESCRIBE_STRUCT(QuillonConfig::CrossPromoData, (), (AndroidDatabase, IosDatabase))
BOOST_DESCRIBE_STRUCT(QuillonConfig::PrefabsData, (),
                      (QuillonLoadingScreen, AdInteractionBlocker, AdsTimersDebugView))
BOOST_DESCRIBE_STRUCT(QuillonConfig, (), (CrossPromo, Prefabs, DefaultFontAsset))

}  // namespace Quillon
