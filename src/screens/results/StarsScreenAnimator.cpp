/*
 * Plays the stars page: ribbon and time rise into view, the earned stars land one after another,
 * and on request everything leaves again. SetupBeforeShow must run before each
 * StarsScreenSequence, because the moves leave the objects away from their places. Initialize
 * stores those places once, on the first setup.
 */
#include "screens/results/StarsScreenAnimator.h"

#include <algorithm>

#include "engine/flow/Waits.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Screens {

using namespace Engine;

namespace {

// The object's present position is the end of the move: at y 100 it starts from 20 and rises to
// 100.
void AppendRiseIntoView(const Tween& sequence, Group& group) {
  SceneObject& object = group.Object();
  sequence.Append(Fade(group, 1, 0.2f)).Join(MoveLocalY(object, object.LocalPosition().y - 80, 0.2f).From());
}

}  // namespace

void StarsScreenAnimator::Initialize() {
  for (const auto& parent : starsParents)
    _starsParentInitialPosition.push_back(parent->LocalPosition());
  _ribbonInitialPosition = ribbonCanvasGroup->Object().LocalPosition();
  _timeInitialPosition = timeCanvasGroup->Object().LocalPosition();
  _isInitialized = true;
}

void StarsScreenAnimator::SetupBeforeShow() {
  if (!_isInitialized) Initialize();
  timeCanvasGroup->alpha = ribbonCanvasGroup->alpha = canvasGroup->alpha = 0;
  // One index serves the stars, their parents and their particles, so these lists must be at least
  // as long as that of the stars.
  for (std::size_t i = 0; i < stars.size(); ++i) {
    stars[i]->SetAlpha(0);
    stars[i]->Object().SetActive(false);
    starsParents[i]->SetLocalPosition(_starsParentInitialPosition[i]);
    starParticles[i]->SetActive(false);
  }
  ribbonCanvasGroup->Object().SetLocalPosition(_ribbonInitialPosition);
  timeCanvasGroup->Object().SetLocalPosition(_timeInitialPosition);
}

Task<void> StarsScreenAnimator::StarsScreenSequence(int levelStars, bool doDisappearSequence) {
  // Never more than the page has: five earned with three on the page gives three.
  const int count = std::min(levelStars, static_cast<int>(stars.size()));
  const CancellationToken gone = DestroyToken();
  Metagame::LoomwickEventsManager::Get()->OnStarsScreenShow(this);  // the page can be seen from this frame on
  // The first star starts at 0.2 seconds, just as the ribbon has arrived and the time begins to
  // rise.
  co_await Sequence().Append(RibbonTimeAppearSequence()).Insert(0.2f, StarsAppearSequence(count)).Ended();
  if (!doDisappearSequence) co_return;
  co_await Seconds(0.5, gone);
  // Built only now, since the ribbon's and the time's moves are reckoned from where they stand at
  // this moment.
  co_await LeavingSequence(count).Ended();
}

Tween StarsScreenAnimator::RibbonTimeAppearSequence() {
  const Tween sequence = Sequence();
  AppendRiseIntoView(sequence, *ribbonCanvasGroup);
  AppendRiseIntoView(sequence, *timeCanvasGroup);
  return sequence;
}

Tween StarsScreenAnimator::StarsAppearSequence(int levelStars) {
  const Tween sequence = Sequence();
  for (int i = 0; i < levelStars; ++i) {
    SceneObject& star = stars[i]->Object();
    // Each star shrinks from double size to its own. It becomes active only when its turn starts,
    // not when the sequence is built.
    sequence.Append(Scale(star, star.LocalScale() * 2, ElementAnimDuration)
                        .From()
                        .Ease(starsAppearAnimationCurve)
                        .OnStart(this, [this, i] { stars[i]->Object().SetActive(true); }));
    sequence.Join(Fade(*stars[i], 1, 0.2f).OnComplete(this, [this, i] {
      starParticles[i]->SetActive(true);
      PlayStarSound(i);
    }));
  }
  return sequence;
}

void StarsScreenAnimator::PlayStarSound(int index) {
  const auto audio = Presentation::LwkAudioManager::Get();
  // The middle star, index 1, has the big sound; an index above 2 is silent.
  if (index == 0 || index == 2) audio->SmallStar();
  if (index == 1) audio->BigStar();
}

Tween StarsScreenAnimator::LeavingSequence(int levelStars) {
  // The parts overlap: the stars leave at once, ribbon and time from 0.2 seconds, and the page
  // fades between 0.3 and 0.5.
  return Sequence()
      .Insert(0, StarsDisappearSequence(levelStars))
      .Insert(0.2f, RibbonTimeDisappearSequence())
      .Insert(0.3f, Fade(*canvasGroup, 0, 0.2f));
}

Tween StarsScreenAnimator::StarsDisappearSequence(int levelStars) {
  const Tween sequence = Sequence();
  for (int i = 0; i < levelStars; ++i) {
    // The starts are staggered, the third star leaving at 0.2 seconds. The parent is moved, to 200
    // above its stored place, and the star's own position stays untouched.
    sequence.Insert(static_cast<float>(i) * 0.1f,
                    MoveLocalY(*starsParents[i], _starsParentInitialPosition[i].y + 200, ElementAnimDuration)
                        .Ease(starsDisappearAnimationCurve));
  }
  return sequence;
}

Tween StarsScreenAnimator::RibbonTimeDisappearSequence() {
  SceneObject &ribbon = ribbonCanvasGroup->Object(), &time = timeCanvasGroup->Object();
  // Both ribbon targets are reckoned from its place before the sequence: from y 50 it dips to 40,
  // then rises to 70 while the time sinks by 20.
  return Sequence()
      .Append(MoveLocalY(ribbon, ribbon.LocalPosition().y - 10, 0.1f))
      .Append(MoveLocalY(ribbon, ribbon.LocalPosition().y + 20, 0.1f))
      .Join(MoveLocalY(time, time.LocalPosition().y - 20, 0.1f));
}

}  // namespace Screens
