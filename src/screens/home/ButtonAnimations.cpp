/*
 * Plays the animations of a list of elements, either together or in turn, and passes over empty
 * references.
 */
#include "screens/home/ButtonAnimations.h"

namespace Screens {

using Quillon::Guarded;

// The list and the text are taken by value because the coroutine can outlast the call; `report` is
// a reference and must live until the end.
Engine::Task<void> AnimateAllTogether(
    std::vector<Engine::Ref<Presentation::IHomeSynchronousAnimation>> elements, std::string failure,
    Quillon::Report& report) {
  std::vector<Engine::Task<void>> together;
  for (const auto& element : elements) {
    if (element) together.push_back(Guarded(failure, element->AnimateSynchronous(), report));
  }
  co_await All(std::move(together));
}

Engine::Task<void> AnimateRewardsInTurn(
    std::vector<Engine::Ref<Presentation::IHomeAutoRewardAnimation>> elements, std::string failure,
    Quillon::Report& report) {
  for (const auto& element : elements) {
    if (element) co_await Guarded(failure, element->AutoAnimateReward(), report);
  }
}

}  // namespace Screens
