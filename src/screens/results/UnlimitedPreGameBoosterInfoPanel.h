#pragma once

#include <string>

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/values/TimeSpan.h"
#include "metagame/time/BaseTimerController.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace Screens {

// Slides down over the results to say what a booster does and for how long it is still free.
class UnlimitedPreGameBoosterInfoPanel final : public Engine::Component {
 public:
  struct Texts {
    std::string titleKey, titleFallback, descriptionKey, descriptionFallback;
  };

  Engine::Ref<Engine::Picture> background, preGameBoosterIcon;
  Engine::Ref<Engine::Rectangle> panel;  // held by its top edge, at the top of the screen
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> title, description;
  Engine::Ref<Engine::Label> timerText;
  Engine::Ref<Engine::Button> closeButton;

  void Initialize(const Engine::Canvas& parentCanvas);
  void Show(const Texts& texts, const Engine::Image& icon, Metagame::BaseTimerController& timer);
  void CloseInfoPanel();

 private:
  void SlideTo(Engine::Vector2 position, float dimness);
  void SetShown(bool shown);
  void LetTimerGo();
  void UpdateRemainingTime(Engine::TimeSpan timeRemaining);

  float _backgroundAlpha = 0;
  Engine::Vector2 _anchoredPosition, _anchoredOffscreenPosition;
  Engine::Ref<Metagame::BaseTimerController> _timer;
  Engine::Tween _slide;
};

}  // namespace Screens
