#pragma once

#include <vector>

#include "engine/ui/Rectangle.h"
#include "presentation/shared/ChallengeButtonPlacement.h"
#include "presentation/shared/IResultsAppearAnimation.h"

namespace Screens {

class APlayButton;
class SideButton;

// The places for events' buttons on the home or the results screen. Its two columns show, by priority, as
// many of the wanted buttons as fit without reaching the play button's boundaries.
class ButtonScreenManager final : public Engine::Component, public Presentation::IResultsAppearAnimation {
 public:
  using Buttons = std::vector<Engine::Ref<SideButton>>;

  Engine::Ref<Engine::Rectangle> abovePlayButtonParent, weeklyParent, leftSide, rightSide;

  void Initialize(APlayButton& playButton);
  APlayButton& PlayButton() const { return *_playButton; }
  bool IsReady() const { return _isReady; }  // all events have brought their buttons
  void SetIsReady() { _isReady = true; }

  // Both pass over the placements that are no column.
  void PopulateRightAndLeftSide(SideButton& button, Presentation::ChallengeHomeButtonPlacement placement);
  void PopulateRightAndLeftSide(SideButton& button, Presentation::ChallengeResultsButtonPlacement placement);
  const Buttons& GetLeftSideButtons() const { return _leftSideButtons; }
  const Buttons& GetRightSideButtons() const { return _rightSideButtons; }

  // Lays the button's column out anew; throws for a button of neither.
  void TryToEnableDisabled(SideButton& button);
  void RefreshSideViews();

  int AppearPriority() const override { return -1; }
  int MillisecondsDelayAfterAppear() const override { return 0; }
  void SetupBeforeResultsAppear() override;
  Engine::Task<void> ResultsAppearAnimation() override;

 private:
  void EnableSortedButtons(Engine::Rectangle& side, const Buttons& buttons);
  bool OverlapsPlayButton(const Engine::Rectangle& side) const;

  Buttons _leftSideButtons, _rightSideButtons;
  Engine::Ref<APlayButton> _playButton;
  Engine::Vector2 _leftSideScreenPosition, _rightSideScreenPosition;
  bool _isReady = false;
};

}  // namespace Screens
