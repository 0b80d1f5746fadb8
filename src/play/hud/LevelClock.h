#pragma once

#include <optional>

#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace Play {

// The time that is left: it beats in the last seconds, and added seconds fly into it.
class LevelClock final : public Engine::Component {
 public:
  Engine::Ref<Engine::Label> time, addedTime;
  Engine::Ref<Engine::SceneObject> frozenView;
  Engine::Ref<Engine::Picture> frozenBar;
  Engine::Color normalColor, urgentColor, frozenColor;
  int urgentSeconds = 10;
  float addedTimeWay = 160;  // it starts that far below

  void Reset();  // before a level's first report; hides the clock of a game without a countdown
  void Show(float timeRemaining, bool isFrozen, float frozenShareLeft);

 private:
  void AnimateAddedTime(int seconds);

  std::optional<int> _shownSeconds;
  Engine::Tween _adding;
};

}  // namespace Play
