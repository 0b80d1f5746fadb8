/*
 * Shows the info panel's steps, either at once or faded in one after the other, with the close
 * button locked until the last fade has ended.
 */
#include "liveops/views/ChallengeInfoPanel.h"

#include "engine/motion/Views.h"

namespace LiveOps {

void ChallengeInfoPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  closeButton->onClick.Add(this, [this] { HidePanel(); });
}

void ChallengeInfoPanel::OnShow(bool animated) {
  // A reveal left from an earlier showing would go on changing the steps and could unlock the
  // button too early.
  _reveal.Kill();
  for (const auto& item : listOfItems)
    item->alpha = animated ? 0 : 1;
  closeButton->interactable = !animated;
  ShowPanel(-1, true,
            animated ? Engine::Callback<>(this, &ChallengeInfoPanel::Reveal) : Engine::Callback<>());
}

void ChallengeInfoPanel::Reveal() {
  _reveal = Engine::Sequence().Target(this).Unscaled();
  // Three steps start at 0, 0.2 and 0.4 seconds; with 0.4 seconds for a fade, the button unlocks
  // after 0.8.
  for (float index = 0; const auto& item : listOfItems)
    _reveal.Insert(SecondsApart * index++, Engine::Fade(*item, 1, FadeInSeconds));
  _reveal.OnComplete(this, [this] { closeButton->interactable = true; });
}

}  // namespace LiveOps
