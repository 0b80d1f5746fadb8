/*
 * Fades a short message in and out by itself; a tap while it shows doesn't start it over.
 */
#include "liveops/jigsaw/JigsawInformationPopup.h"

#include "engine/motion/Views.h"

namespace LiveOps {

void JigsawInformationPopup::OnShow(bool isCompleted) {
  constexpr float FadeSeconds = 0.2f, LeavesAfter = 3;
  if (_showing.IsActive()) return;
  playMore->SetActive(!isCompleted);
  completedObject->SetActive(isCompleted);
  _showing = Engine::Sequence()
                 .Target(this)
                 .Unscaled()
                 .Append(Engine::Fade(*group, 1, FadeSeconds))
                 .AppendCallback(this, [this] { SetPressable(true); })
                 .Insert(LeavesAfter, Engine::Fade(*group, 0, FadeSeconds))
                 .OnComplete(this, [this] { SetPressable(false); });
}

void JigsawInformationPopup::Hide() {
  _showing.Kill();
  group->alpha = 0;
  SetPressable(false);
}

}  // namespace LiveOps
