/*
 * Sets the badge's text, picture and skulls by the current level. A level without a badge still
 * gets a text of its own, while the pictures are hidden.
 */
#include "screens/home/LevelBadgeView.h"

#include "metagame/DataManager.h"

namespace Screens {

using Metagame::LevelBadge;

namespace {

const char* BadgeKey(LevelBadge badge) {
  switch (badge) {
    case LevelBadge::NONE:
      return "lwk_home_play_badge_none";
    case LevelBadge::HARD:
      return "lwk_home_play_badge_hard";
    case LevelBadge::EXTRA_HARD:
      return "lwk_home_play_badge_extra_hard";
  }
  throw Engine::OutOfRangeError("levelBadge");
}

}  // namespace

void LevelBadgeView::UpdateView() {
  const LevelBadge badge = Metagame::DataManager::Get()->GetLevelInformationForCurrentLevel().LevelBadge;
  txtLevelBadge->SetLocalizationKey(BadgeKey(badge));
  imgLevelBadge->Object().SetActive(badge != LevelBadge::NONE);
  // NONE gets the hard sprite too, which is not seen because the line above hides the picture.
  imgLevelBadge->image = badge == LevelBadge::EXTRA_HARD ? sprExtraHardBadge : sprHardBadge;
  hardSkullImage->Object().SetActive(badge == LevelBadge::HARD);
  extraHardSkullImage->Object().SetActive(badge == LevelBadge::EXTRA_HARD);
}

}  // namespace Screens
