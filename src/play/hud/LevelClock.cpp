/*
 * Shows the time left and compares each report with the last shown second to choose an effect:
 * added seconds fly in from below, and lost ones beat and tick once time is short. Reset has to
 * come before a level's first report, or the previous level's time would be compared with the new
 * one.
 */
#include "play/hud/LevelClock.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "kit/Motion.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/time/TimerConfiguration.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Play {

void LevelClock::Reset() {
  _shownSeconds.reset();
  _adding.Kill();
  addedTime->Object().SetActive(false);
  Object().SetActive(Metagame::GameFeatures::CountdownTimeEnabled());
}

void LevelClock::Show(float timeRemaining, bool isFrozen, float frozenShareLeft) {
  // Rounding up keeps 0:00 for the moment when the time is gone: 0.2 seconds still show as 0:01,
  // and a negative rest counts as 0.
  const int seconds = static_cast<int>(std::ceil(std::max(timeRemaining, 0.f)));
  const bool isUrgent = seconds <= urgentSeconds;
  time->color = isFrozen ? frozenColor : isUrgent ? urgentColor : normalColor;
  frozenView->SetActive(isFrozen);
  frozenBar->fillAmount = frozenShareLeft;
  // Colour and bar follow every report, but the text and the effects wait for a new whole second.
  if (seconds == _shownSeconds) return;

  time->SetText(fmt::format("{}:{:02}", seconds / 60, seconds % 60));
  const std::optional<int> before = std::exchange(_shownSeconds, seconds);
  // A first report has nothing before it and stays silent. A step from 12 to 42 sends +30 flying.
  if (before && seconds > *before) {
    AnimateAddedTime(seconds - *before);
  } else if (before && isUrgent && seconds > 0) {  // at 0 the loss is heard
    Kit::Pulse(*time);
    if (const auto audio = Presentation::LwkAudioManager::Get()) audio->PlaySoundOneShot({"tick", 0.6f});
  }
}

void LevelClock::AnimateAddedTime(int seconds) {
  const Metagame::TimerConfiguration& timing = *Metagame::GameConfiguration::Get().TimerConfiguration;
  Engine::SceneObject& object = addedTime->Object();
  // The one label serves every flight, so a running one must end before the text and the starting
  // place are set again.
  _adding.Kill();
  addedTime->SetText("+" + std::to_string(seconds));
  addedTime->Box().SetAnchoredPosition({0, -addedTimeWay});
  object.SetLocalScale(0.01f);
  object.SetActive(true);
  _adding =
      Engine::Sequence()
          .Append(Engine::Scale(object, 1, timing.increaseTimerScaleDuration).Ease(Engine::Ease::OutBack))
          .Append(Engine::MoveAnchoredY(addedTime->Box(), 0, timing.increaseTimerMoveDuration)
                      .Ease(Engine::Ease::InBack))
          .OnComplete(this, [this] {
            addedTime->Object().SetActive(false);
            Kit::Pulse(*time);
            if (const auto audio = Presentation::LwkAudioManager::Get()) audio->ExtraTimeAdded();
          });
}

}  // namespace Play
