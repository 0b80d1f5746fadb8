/*
 * Makes the retry button interactable when its method is called.
 */
#include "presentation/common/RetryButtonAnimationEventListener.h"

namespace Presentation {

void RetryButtonAnimationEventListener::EnableRetryButton() {
  m_RetryButton->interactable = true;
}

}  // namespace Presentation
