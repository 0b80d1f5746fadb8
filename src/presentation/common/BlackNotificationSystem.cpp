/*
 * Fades a group in, holds it and fades it out as one sequence, whose handle also tells whether a
 * toast is still showing. The preset messages take the same path with a hold of one second.
 */
#include "presentation/common/BlackNotificationSystem.h"

#include "engine/motion/Views.h"

namespace Presentation {

void BlackNotificationSystem::ShowNotificationWithText(const std::string& textKey,
                                                       const std::string& textFallback,
                                                       float keepNotificationOnTime) {
  if (_sequence.IsActive()) return;
  notificationText->SetLocalizationKey(textKey, textFallback);
  // With fadeSpeed 0.2 and a hold of 1 the whole toast takes 0.2 + 1 + 0.2 = 1.4 seconds.
  _sequence = Engine::Sequence()
                  .Append(Engine::Fade(*wholeNotificationCanvasGroup, 1, fadeSpeed))
                  .AppendInterval(keepNotificationOnTime)
                  .Append(Engine::Fade(*wholeNotificationCanvasGroup, 0, fadeSpeed))
                  .Unscaled();
}

void BlackNotificationSystem::ShowAdFailedToLoadText() {
  ShowNotificationWithText("lwk_black_notification_video_failed", "Could not load ad", 1);
}

void BlackNotificationSystem::ShowDummyTestText() {
  ShowNotificationWithText("lwk_black_notification_video_unavailable",
                           "Video Unavailable. Check Internet Connection", 1);
}

}  // namespace Presentation
