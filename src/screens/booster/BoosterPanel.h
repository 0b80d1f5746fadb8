#pragma once

#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "presentation/shared/IPanelStateListener.h"

namespace Screens {

class BoosterToggles;
class BoosterTutorial;
class LevelBadgeView;
class WinningStreakLevelView;

// The last word before a level: boosters to take along, the streak, and what events have to say.
class BoosterPanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  static constexpr float AnimationDuration = 0.15f;

  Engine::Ref<Engine::SceneObject> winningStreakParent;
  Engine::Ref<Engine::Picture> winningStreakFillBar;
  std::vector<Engine::Ref<WinningStreakLevelView>> streakLevelViews;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> levelIndexText;
  Engine::Ref<BoosterToggles> boosterToggles;
  Engine::Ref<BoosterTutorial> tutorial;
  Engine::Ref<LevelBadgeView> levelBadge;
  Engine::Ref<Engine::Button> playButton, closeButton, infoButton;
  // A row above the panel for notches of about 150 x 150, and a column below it for footers up to 880 wide.
  Engine::Ref<Engine::SceneObject> notchesParent, footerParent;

  void OnCreate() override;
  void OnBackButtonPressed() override;

  // One of the two callbacks always runs: behind the panel there may be a paused level, or no screen at all.
  void Show(int nextLevelIndex, bool isWinningStreakActive, int currentWinningStreak,
            Engine::Callback<> onBoostersSelected, Engine::Callback<> onClosedWithoutPlaying);
  bool IsOnOffer() const { return _isOnOffer; }  // from Show until the level or the home screen begins

  // T is an IPanelStateListener with Initialize(controller).
  template <class T, class Controller>
  T& AddProgressNotch(const Engine::ObjectTemplate& notchPrefab, Controller& controller) {
    return AddListener<T>(notchPrefab, controller, *notchesParent, _challengeProgressNotches);
  }
  template <class T, class Controller>
  T& AddFooter(const Engine::ObjectTemplate& footerPrefab, Controller& controller) {
    return AddListener<T>(footerPrefab, controller, *footerParent, _challengeFooters);
  }

 private:
  using Listeners = std::vector<Engine::Ref<Presentation::IPanelStateListener>>;

  template <class T, class Controller>
  static T& AddListener(const Engine::ObjectTemplate& what, Controller& controller,
                        Engine::SceneObject& parent, Listeners& listeners) {
    T& made = Engine::Instantiate<T>(what, &parent);
    made.Initialize(controller);
    listeners.emplace_back(&made);
    return made;
  }
  void CloseWithoutPlaying();
  void Close(Engine::Callback<> then);

  Listeners _challengeProgressNotches, _challengeFooters;
  Engine::Callback<> _onBoostersSelected, _onClosedWithoutPlaying;
  bool _isOnOffer = false;
};

}  // namespace Screens
