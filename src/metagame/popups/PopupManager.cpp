/*
 * Collects popups from the registered handlers into a queue and opens them one after another. A
 * pass fills the queue, opens the first popup and sleeps; each reported closing lets the rewards
 * fly, opens the next popup and uses up a turn. The pass wakes when no turn is left and no popup
 * is active, so the queue and its count must change together.
 */
#include "metagame/popups/PopupManager.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "framework/Guarded.h"
#include "metagame/DataManager.h"
#include "metagame/ILoomwickView.h"

namespace Metagame {

using Presentation::IPopup;
using Presentation::IPopupHandler;
using Presentation::SequencePriority;

namespace {

Engine::Ref<ILoomwickView> View() {
  const auto data = DataManager::Get();
  return data ? data->View() : nullptr;
}

}  // namespace

IPopupManager& PopupManager::Instance() {
  static Engine::RunLocal<PopupManager> instance;
  return *instance;
}

Engine::Task<void> PopupManager::InitialisePopupOrder(bool afterChest,
                                                      Presentation::RewardsScreenOrigin origin) {
  // A popup would open beneath that panel and stay over the level. What is due is still due at the next pass.
  if (const auto view = View(); view && view->BoostersAreOnOffer()) co_return;
  _origin = origin;
  const Handlers handlers =
      HandlersOf(afterChest ? SequencePriority::AfterChest : SequencePriority::BeforeChest);

  // What an earlier pass still holds will never close, so nobody must wait for it.
  UseUpTurns(static_cast<int>(popupQueue.size()));
  // Only waiting popups lose their turns: with one open and two waiting the count falls from 3 to
  // 1.
  popupQueue.clear();

  for (const auto& handler : handlers) {
    // Checked again because asking one handler runs foreign code that may end another.
    if (handler) Ask(*handler);
  }
  ShowNextPopup();
  // Both are needed: the count covers rewards still in flight, and the active popup may have come
  // from SetActivePopup(), which counts nothing.
  co_await Engine::Until([this] { return queueCount == 0 && !_activePopup; });
}

PopupManager::Handlers PopupManager::HandlersOf(SequencePriority pass) const {
  Handlers handlers = _popupHandlers;
  std::erase_if(handlers, [pass](const auto& handler) {
    return !handler || handler->Priority() == -1 || handler->SequencePriority() != pass;
  });
  // Lower numbers are asked first; equal ones keep the order in which they were added.
  std::stable_sort(handlers.begin(), handlers.end(),
                   [](const auto& a, const auto& b) { return a->Priority() < b->Priority(); });
  return handlers;
}

void PopupManager::Ask(IPopupHandler& handler) {
  IPopup* popup = nullptr;
  // If the handler throws, popup stays null and the pass goes on with the next handler.
  Quillon::Guarded("A popup can't be made", [&] { popup = handler.HandlePopupToShow(); });
  if (!popup || _activePopup == popup) return;
  if (std::find(popupQueue.begin(), popupQueue.end(), popup) == popupQueue.end()) ForceAddToQueue(popup);
}

void PopupManager::AddPopupHandler(IPopupHandler* handler) {
  std::erase_if(_popupHandlers, [](const auto& known) { return !known; });
  _popupHandlers.emplace_back(handler);
}

void PopupManager::RemovePopupHandler(IPopupHandler* handler) {
  const auto found = std::find(_popupHandlers.begin(), _popupHandlers.end(), handler);
  if (found != _popupHandlers.end()) _popupHandlers.erase(found);
}

void PopupManager::OnPopupClosed(const Rewards& receivedRewards) {
  _activePopup = nullptr;
  GoOnAfter(receivedRewards).Detach();
}

// Takes the rewards by value, because the caller's list may be gone before the animation ends. A
// failed animation is logged and doesn't stop the queue.
Engine::Task<void> PopupManager::GoOnAfter(Rewards receivedRewards) {
  try {
    if (!receivedRewards.empty()) co_await View()->AnimateRewards(receivedRewards, _origin);
  } catch (const std::exception& error) {
    Engine::Log::Exception(error, "PopupManager");
  }
  // The queue may have been cleared while the rewards flew.
  if (queueCount == 0) co_return;
  ShowNextPopup();
  // With A open and B waiting the count is 2. When A closes, B opens and it becomes 1; when B
  // closes, it becomes 0 and the pass ends.
  UseUpTurns(1);
}

void PopupManager::ForceAddToQueue(IPopup* popup) {
  ForceAddToQueue(popup, static_cast<int>(popupQueue.size()));
}

void PopupManager::ForceAddToQueue(IPopup* popup, int index) {
  // An index equal to the size appends. A bad one throws before the queue or the count has
  // changed.
  if (index < 0 || index > static_cast<int>(popupQueue.size())) {
    throw Engine::OutOfRangeError("The popup queue has no place " + std::to_string(index) + ".");
  }
  popupQueue.emplace(popupQueue.begin() + index, popup);
  ++queueCount;
}

// A popup that is gone or can't open gives up its turn: it would never report its closing.
void PopupManager::ShowNextPopup() {
  while (!popupQueue.empty() && !_activePopup) {
    // Set before Show(), so that a popup which closes at once can clear it again.
    _activePopup = popupQueue.front();
    popupQueue.erase(popupQueue.begin());
    if (Quillon::Guarded("A popup can't open", [this] { _activePopup->Show(); })) return;
    _activePopup = nullptr;
    UseUpTurns(1);
  }
}

// Meets both conditions of a sleeping pass. The popup on screen is only forgotten here, not
// closed.
void PopupManager::ClearQueue() {
  _activePopup = nullptr;
  queueCount = 0;
  popupQueue.clear();
}

void PopupManager::UseUpTurns(int count) {
  // Stops at 0, since a popup may clear the queue from within Show(), before the turn of the one
  // before it is used up.
  queueCount = std::max(0, queueCount - count);
}

}  // namespace Metagame
