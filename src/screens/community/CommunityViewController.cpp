/*
 * Draws the community's page from the state of the request system and passes the player's clicks
 * back to it. RefreshView is the centre: focus, a change of connection, the return to the home
 * state, the retry button and the second-by-second countdown all lead there. It brings the
 * requests up to date, then rebuilds badge, cards and the player's own part, or shows the offline
 * state instead. Asking and helping redraw less, so the cards stay in place. Until OnStart has set
 * _initialized, refreshes do nothing.
 */
#include "screens/community/CommunityViewController.h"

#include <algorithm>

#include "engine/flow/Waits.h"
#include "engine/ui/Layout.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/flow/GameFlowState.h"
#include "metagame/time/AppTime.h"
#include "presentation/localization/CountdownText.h"
#include "screens/community/CommunityBadgeController.h"
#include "screens/community/CommunityRequestView.h"
#include "screens/community/CommunityViewLayoutController.h"
#include "screens/home/FooterController.h"

namespace Screens {

using Engine::TimeSpan;
using LiveRequestsSystem::RequestPtr;
using Metagame::AppTime;
using Metagame::GameFlowState;
using enum LiveRequestsSystem::UserLifeRequestState;

// The requests are loaded before anything starts: an update of the lives bank would save over them.
void CommunityViewController::OnCreate() {
  // With the navigation off nothing is loaded or subscribed, and OnStart leaves _initialized
  // false, so later refreshes return at once.
  if (!Metagame::GameFeatures::BottomNavigationEnabled()) return;
  requestSystem->Load();
  canAskButton->onClick.Add(this, &CommunityViewController::OnAskButton);
  canNotAskButton->onClick.Add(this, &CommunityViewController::OnCanNotAskButton);
  RetryButton->onClick.Add(this, &CommunityViewController::OnRetryButton);
  Metagame::LoomwickEventsManager::Get()->OnGameFlowStateChangedEvent.Add(this, [this](GameFlowState state) {
    if (state == GameFlowState::Home) RefreshView();
  });
  AppTime::Get().RegisterToOnlineAppTimeStatusChange(this);
}

void CommunityViewController::OnStart() {
  _initialized = Metagame::GameFeatures::BottomNavigationEnabled();
  Object().SetActive(_initialized);
  RefreshView();
}

void CommunityViewController::OnDestroy() {
  AppTime::Get().RemoveFromOnlineAppTimeStatusChange(this);
}

void CommunityViewController::OnApplicationFocus(bool focus) {
  if (focus) RefreshView();
}

// The reported status is not used, because RefreshView asks the clock itself.
void CommunityViewController::ChangeConnectivityStatus(bool /*status*/) {
  if (hasInternet) RefreshView();
}

bool CommunityViewController::CheckInternet() {
  return AppTime::Get().OnlineTimeConnected();
}

void CommunityViewController::RefreshView() {
  if (!_initialized) return;
  // Comes before UpdateBadge, which looks at the parent chosen here to decide whether the badge
  // may show.
  UpdateViewStatus();
  if (CheckInternet()) {
    // The badge, the cards and the player's part all read what this update changes, so it has to
    // run before them.
    requestSystem->DoUpdate();
    UpdateBadge();
    ClearAndGenerateBotRequests();
    RefreshUserRequestView();
  } else {
    SetupNoInternet();
  }
  communityViewLayoutController->LayoutCommunityView();
}

void CommunityViewController::UpdateViewStatus() {
  Engine::SceneObject* place =
      (Screens::FooterController::IsCommunityUnlocked() ? unlockedParent : lockedParent).Get();
  // The page is moved only when its place has changed, for instance at the first refresh after the
  // unlock. Other refreshes leave the hierarchy alone.
  if (Object().Parent() != place) Object().SetParent(place, false);
}

void CommunityViewController::SetupNoInternet() {
  noInternetContainer->SetActive(true);
  notWaitingForLives->SetActive(false);
  waitingForLives->SetActive(false);
  retryButtonContainer->SetActive(true);
  // Blocked until the animation started below frees it, which keeps the player from retrying again
  // and again.
  RetryButton->interactable = false;
  noInternetAnimator->SetTrigger("Show");
}

// The clock would try again by itself, but only after a while.
void CommunityViewController::OnRetryButton() {
  AppTime::Get().RefreshOnlineTimeOnAppFocus();
  RefreshView();
}

// --- the others' requests ---

void CommunityViewController::UpdateBadge() {
  const auto unanswered = static_cast<int>(std::ranges::count_if(
      requestSystem->BotRequests(), [](const RequestPtr& request) { return !request->UserResponded; }));
  // The number is set even while the page hangs from the locked parent, but the badge stays hidden
  // there. With 3 open requests it reads 3 and appears once the page has moved.
  badgeController->ChangeAmount(unanswered, unanswered > 0 && Object().Parent() != lockedParent.Get());
}

void CommunityViewController::ClearAndGenerateBotRequests() {
  // Walks over a copy of the children, since destroying a card takes it out of the list being
  // read.
  for (Engine::SceneObject* card : std::vector(requestsParent->Children()))
    Engine::DestroyNow(card);
  for (const RequestPtr& request : requestSystem->BotRequests()) {
    // The lambda holds its own pointer to the request, so the card can still answer it after the
    // loop's list has changed.
    Engine::Instantiate<Screens::CommunityRequestView>(requestPrefab, requestsParent)
        .Setup(request, {this, [this, request] { Help(request); }},
               {this, &CommunityViewController::RefreshView});
  }
  // At once: the click that brings the focus follows in the same frame.
  Engine::RebuildLayoutNow(requestsParent->Need<Engine::Rectangle>());
  noRequestsNote->SetActive(requestSystem->BotRequests().empty());
}

void CommunityViewController::Help(const RequestPtr& request) {
  requestSystem->UserHelpedRequest(request);
  UpdateBadge();
  RefreshUserRequestView();  // that update may have brought lives
}

// --- the player's request ---

void CommunityViewController::RefreshUserRequestView() {
  noInternetContainer->SetActive(false);
  retryButtonContainer->SetActive(false);
  // Kept in a field because the countdown and the click on the disabled button both go by it. A
  // change in the request system shows only after this method has run again.
  _state = requestSystem->GetCurrentPlayerRequestState();
  canAskButton->Object().SetActive(_state == CAN_ASK_FOR_LIVES);
  canNotAskButton->Object().SetActive(_state != CAN_ASK_FOR_LIVES);
  canNotAskNoTime->SetActive(_state == IS_FULL_LIVES || _state == LIVE_BANK_FULL);
  canNotAskWithTime->SetActive(_state == IS_WAITING_FOR_THE_NEXT_AVAILABLE_REQUEST_TIME);
  waitingForLives->SetActive(_state == IS_WAITING_FOR_LIVES);
  notWaitingForLives->SetActive(_state != IS_WAITING_FOR_LIVES);
  // Without an open request the filler and the text keep their old values. With 3 answers they
  // become 0.6 and "3/5".
  if (const RequestPtr& own = requestSystem->PlayerRequest()) {
    const int responses = own->GetTheNumberOfResponses();
    filler->fillAmount = float(responses) / LivesPerRequest;
    percentage->SetText(std::to_string(responses) + "/" + std::to_string(LivesPerRequest));
  }
  ShowTime();
}

Engine::Routine CommunityViewController::CountTime() {
  while (true) {
    UpdateTime();
    co_await Engine::RealSeconds(1);
  }
}

void CommunityViewController::UpdateTime() {
  if (!_initialized || !CheckInternet()) return;
  // Strictly below zero, because states without a countdown report exactly zero and would
  // otherwise refresh every second. A request that ends at 12:00:00 shows zero at that moment and
  // causes a refresh on the next tick.
  const bool isDue = TimeLeft() < TimeSpan::Zero() || requestSystem->IsUpdateDue();
  isDue ? RefreshView() : ShowTime();
}

TimeSpan CommunityViewController::TimeLeft() const {
  if (_state == IS_WAITING_FOR_LIVES) return requestSystem->TimeUntilPlayerRequestExpires();
  if (_state != IS_WAITING_FOR_THE_NEXT_AVAILABLE_REQUEST_TIME) return TimeSpan::Zero();
  return requestSystem->TimeUntilPlayerCanGenerateAnotherRequest();
}

void CommunityViewController::ShowTime() {
  using namespace Brisoka::Localization::Helpers;
  // A time that has just run out is shown as zero, not as a negative one.
  const std::string text =
      CountdownText::Of(std::max(TimeLeft(), TimeSpan::Zero()), CountdownStyle::AllUnits);
  for (const auto& label : {timeRemaining, timeRemainingMessage, timeRemainingWaiting})
    label->SetText(text);
}

void CommunityViewController::OnAskButton() {
  // The connection may have gone since the last refresh; then the page turns to its offline state
  // and no request is made.
  if (!CheckInternet()) return RefreshView();
  requestSystem->GeneratePlayerRequest();
  RefreshUserRequestView();
}

void CommunityViewController::OnCanNotAskButton() {
  if (_state == IS_WAITING_FOR_THE_NEXT_AVAILABLE_REQUEST_TIME) anim_cooldown->SetTrigger("Show");
  if (_state == LIVE_BANK_FULL) anim_lives_bank_full->SetTrigger("Show");
  if (_state == IS_FULL_LIVES) anim->SetTrigger("Show");
}

}  // namespace Screens
