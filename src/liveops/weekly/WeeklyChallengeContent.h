#pragma once

#include <string>

#include "engine/base/Describe.h"
#include "engine/draw/Image.h"
#include "engine/values/Text.h"

namespace LiveOps {

// A designer record: the look of one week. A picture that its atlas lacks is empty.
struct WeeklyChallengeContent {
  std::string AtlasOfWeek;  // a folder of assets/pictures/weekly

  std::string WeekTitleKey() const { return Key("lwk_weekly_challenge_title_"); }
  std::string WeekDescriptionKey() const { return Key("lwk_weekly_challenge_description_"); }
  Engine::Image MainBackgroundOfWeek() const { return Sprite("weeklybg_full"); }
  Engine::Image BannerOfWeek() const { return Sprite("weeklybg_short"); }
  Engine::Image CollectableSprite() const { return Sprite("weekly_icon"); }

 private:
  std::string Key(const char* prefix) const {
    return prefix + Engine::Text::ToLower(AtlasOfWeek, Engine::Culture::Invariant());
  }
  Engine::Image Sprite(const char* name) const {
    return Engine::ImageAtlas{"weekly/" + AtlasOfWeek}.Find(name);
  }
};
BOOST_DESCRIBE_STRUCT(WeeklyChallengeContent, (), (AtlasOfWeek))

}  // namespace LiveOps
