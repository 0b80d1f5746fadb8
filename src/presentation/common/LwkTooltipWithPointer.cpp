/*
 * Hangs the bubble on a target, fades it in, holds it for a time that grows with the text, and
 * fades it out. Initialize makes the group transparent before the first Show. The latest Show
 * wins: it kills the sequence of the one before. Afterwards the object stays active with its alpha
 * at 0.
 */
#include "presentation/common/LwkTooltipWithPointer.h"

#include <algorithm>

#include "engine/motion/Views.h"

namespace Presentation {

namespace {

constexpr float BubbleDistance = 60, BubbleShift = 32;
constexpr float FadeSeconds = 0.2f, LeastSeconds = 1, SecondsALetter = 0.1f;

}  // namespace

void LwkTooltipWithPointer::Initialize() {
  canvasGroup->alpha = 0;
}

Engine::Task<void> LwkTooltipWithPointer::Show(LwkTooltipPosition tooltipPosition,
                                               LwkTooltipContentAnchor tooltipAnchor,
                                               std::string localizationKey, std::string localizationFallback,
                                               Engine::Ref<Engine::Rectangle> tooltipTarget, float offset,
                                               float contentSize) {
  // Must come first, or two sequences would fade the same group against each other.
  _sequence.Kill();
  contentText->SetLocalizationKey(localizationKey, localizationFallback);
  content->SetWidth(contentSize);

  const bool above = tooltipPosition == LwkTooltipPosition::Above;
  pointer->Object().SetLocalAngles({0, 0, above ? 180.f : 0.f});
  PutBubble(tooltipAnchor, above ? BubbleDistance : -BubbleDistance);

  rectTransform->Object().SetParent(&tooltipTarget->Object(), false);
  // With a height of 80 and an offset of 10, above puts the top edge 90 over the anchor, so the
  // lower edge is 10 over it. Below mirrors this.
  const float distance = rectTransform->Height() + offset;
  rectTransform->SetPivot({0.5f, above ? 1.f : 0.f});
  rectTransform->SetAnchoredPosition({0, above ? distance : -distance});

  const int letters = contentText->Need<Engine::Label>().CharacterCount();
  const Engine::Tween sequence = Engine::Sequence();
  sequence.OnStart(this, [this] { Object().SetActive(true); });
  // Five letters would give 0.5 seconds and are held for 1; forty are held for 4.
  sequence.Append(Engine::Fade(*canvasGroup, 1, FadeSeconds))
      .AppendInterval(std::max(LeastSeconds, SecondsALetter * static_cast<float>(letters)))
      .Append(Engine::Fade(*canvasGroup, 0, FadeSeconds));
  _sequence = sequence;
  // Waits on the local handle, as another Show may replace _sequence meanwhile.
  co_await sequence.Ended();
}

// The pivot decides which side grows with the width. ExpandToTheLeft fixes the right edge at 32,
// so a width of 300 reaches from -268 to 32.
void LwkTooltipWithPointer::PutBubble(LwkTooltipContentAnchor anchor, float distance) {
  float pivot = 0.5f, shift = content->AnchoredPosition().x;
  switch (anchor) {
    case LwkTooltipContentAnchor::ExpandToTheLeft:
      pivot = 1;
      shift = BubbleShift;
      break;
    case LwkTooltipContentAnchor::ExpandToTheRight:
      pivot = 0;
      shift = -BubbleShift;
      break;
    case LwkTooltipContentAnchor::Center:
      shift = 0;
      break;
  }
  content->SetPivot({pivot, 0.5f});
  content->SetAnchoredPosition({shift, distance});
}

}  // namespace Presentation
