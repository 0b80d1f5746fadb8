#pragma once

#include <string>

#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/values/TimeSpan.h"
#include "metagame/time/BaseTimerController.h"

namespace Screens {

// A badge that counts down the time for which an item is unlimited.
class ResultsLimitedTimeRewardView : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> iconImage;
  std::string inventoryItemKey;
  Engine::Ref<Engine::Label> tmp;

  virtual void Initialize();
  virtual void UpdateState(bool state);  // whether it is unlimited now

  const Engine::Image& Icon() const { return iconImage->image; }
  Metagame::BaseTimerController& Timer() const { return *_timer; }

 protected:
  void FollowTimer(bool follow);

  bool Initialized = false;

 private:
  void OnTimeRemainingUpdate(Engine::TimeSpan timeRemaining);
  void ShowTime(Engine::TimeSpan timeRemaining);

  Engine::Ref<Metagame::BaseTimerController> _timer;
};

}  // namespace Screens
