#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "liveops/race/CarBot.h"

namespace LiveOps {

// One entry of the race on the booster panel's strip, with its place.
class RaceFooterPlayer final : public Engine::Component {
 public:
  struct PlaceColors {
    Engine::Color inner, outline, text;
  };

  Engine::Ref<Engine::Label> playerNameText, playerPositionText;
  Engine::Ref<Engine::Picture> backgroundImage, positionBackgroundCircle, positionBackgroundCircleOutline;
  Engine::Image playerBackgroundSprite, botBackgroundSprite;
  Engine::Color playerNameColor;
  PlaceColors firstColors, nonFirstColors;

  void Setup(const CarBot& data, float delaySeconds);
  void Hide();

 private:
  Engine::Tween _arrival;
};

}  // namespace LiveOps
