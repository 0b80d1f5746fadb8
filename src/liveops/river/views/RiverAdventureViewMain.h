#pragma once

#include "liveops/views/ChallengeMainPanel.h"

namespace LiveOps {

class RiverAdventureMachine;

// The board of a running adventure; it plays the move of every level won since it was last seen.
class RiverAdventureViewMain final : public ChallengeMainPanel {
 public:
  static constexpr const char* TutorialKey = "showedRiverTutorial";

  Engine::Ref<RiverAdventureMachine> machine;
  Engine::Ref<Engine::Button> infoButton;

  void ShowGenericText() { _genericText = true; }  // at the next opening, in place of the congratulation

 protected:
  void OnAfterInitialize() override;
  void OnBeforeShow() override;
  void OnAfterShow() override;

 private:
  void LetThePlayerAct(
      bool may);  // not while the view may close by itself, nor read what it would close over
  Engine::Routine ActionAfterShow(int lastVisitedIndex);

  bool _genericText = false;
};

}  // namespace LiveOps
