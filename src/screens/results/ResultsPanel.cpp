/*
 * Runs the classic results page from the win to the return to the level flow. Show resets what the
 * last showing left behind and picks the way in, with or without the celebration; both ways end in
 * AfterShowPanel. That builds the collectables and one animation sequence, whose completion brings
 * the advertisement and enables the continue button. The panel is reused, so stars, views and
 * containers must be reset each time.
 */
#include "screens/results/ResultsPanel.h"

#include <algorithm>

#include "engine/motion/Moves.h"
#include "framework/Debug.h"
#include "framework/EventManager.h"
#include "metagame/challenges/Challenges.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/flow/GoalReachedBehaviours.h"
#include "metagame/level/LevelRuntimeData.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/common/TransformExtensions.h"
#include "screens/LoomwickView.h"
#include "screens/economy/CollectableGroupUIPrefab.h"
#include "screens/leaderboard/LWKLeaderBoardController.h"
#include "screens/results/StarsScreenAnimator.h"

namespace Screens {

using namespace Engine;
using namespace Metagame;

void ResultsPanel::OnCreate() {
  AResultsPanel::OnCreate();
  for (const auto& button : {continueButton, closeButton}) {
    button->onClick.Add(this, [this] {
      HideMrecAd();
      DisablePanel({});
    });
  }
  // Remembered before any animation, because landing moves a star to its parent's origin and the
  // next showing needs the place where it started.
  for (const auto& star : stars)
    _starsStartPos.push_back(star->Object().LocalPosition());
}

SceneObject* ResultsPanel::AddButtonToResults(const ObjectTemplate&, Placement) {
  Quillon::Debug::LogError("Unsupported");
  return nullptr;
}

void ResultsPanel::Show(const Metagame::LevelRuntimeData& levelRuntimeData, Callback<> onResultsPanelClose) {
  LWKLeaderBoardController::Get()->IncreaseStarsAndAddThemToLeaderBoard(levelRuntimeData.Stars);
  BeginShowing(levelRuntimeData, std::move(onResultsPanelClose));
  // Touches the continue button only; OnAppeared enables it again when the sequence has completed.
  SetButtonsInteractable(false);
  ClearCollectables();
  SetDefaultStars();
  // Kept for the whole showing: the tokens decide on the layout here and become views later, in
  // CreateCollectables.
  _eventTokens = LoomwickView::Get()->challenges->ResultsTokens();
  SetupContainers(!_eventTokens.empty() || !levelRuntimeData.GetCollectedCollectables(false).empty());

  const auto& rule = GameConfiguration::Get().AGoalReachedBehaviour;
  // The task runs on by itself after Show returns and reaches AfterShowPanel through the
  // interstitial.
  if (rule && rule->ShouldShowGoalReached(levelRuntimeData)) return ShowCongratulations().Detach();
  ShowInterstitial({this, &ResultsPanel::OpenWithoutCelebration},
                   Ads::InterstitialShowEvent::EndGameBeforeResults);
}

void ResultsPanel::SetDefaultStars() {
  // Undoes the last landing, also one that was killed half way with a star between two places and
  // sizes.
  for (std::size_t i = 0; i < stars.size(); ++i) {
    stars[i]->Object().SetActive(false);
    stars[i]->Object().SetLocalPosition(_starsStartPos[i]);
    stars[i]->Object().SetLocalScale(1);
  }
}

void ResultsPanel::SetupContainers(bool collectedItemsActive) {
  collectedItemsContainer->Object().SetActive(collectedItemsActive);
  starsContainer->SetAnchoredPosition(collectedItemsActive ? starsContainerNormalPosition
                                                           : starsContainerNoCollectablesPosition);
  timerContainer->SetAnchoredPosition(collectedItemsActive ? timerContainerNormalPosition
                                                           : timerContainerNoCollectablesPosition);
}

void ResultsPanel::OpenWithoutCelebration() {
  Presentation::LwkAudioManager::Get()->LevelCompletePopupOpened();
  // An earlier showing that was closed during its celebration may have left the content invisible.
  mainResultScreenCanvas->alpha = 1;
  ShowPanel(-1, true, {this, [this] {
                         // The panel may be closed while it is still opening; the sequence must
                         // not start then.
                         if (IsShowing()) AfterShowPanel(*CurrentLevelRuntimeData);
                       }});
}

// --- appearing ---

void ResultsPanel::AfterShowPanel(const Metagame::LevelRuntimeData& levelData) {
  // Needed on the way through the celebration, which set the alpha to 0.
  mainResultScreenCanvas->alpha = 1;
  CreateCollectables(levelData.GetCollectedCollectables(false));

  _animationSequence = Sequence().Unscaled().OnComplete(this, &ResultsPanel::OnAppeared);
  // The number of pictures is the limit: 5 stars on a page with 3 pictures land 3 times. Without a
  // star the sequence starts with the collectables at 0 seconds.
  const int starCount = std::min(levelData.Stars, static_cast<int>(stars.size()));
  for (int i = 0; i < starCount; ++i)
    AddStarLanding(i);
  // The first comes with the last star.
  for (int step = std::max(starCount - 1, 0); const auto& view : _collectablesView)
    AddCollectableAppearing(view->Transform(), static_cast<float>(step++) * ElementAnimDuration);
}

void ResultsPanel::AddStarLanding(int index) {
  // Append puts each star after the one before, and Join runs its move alongside its scaling. From
  // makes it shrink from 1.5 to the size that SetDefaultStars gave it, while it flies to its
  // parent's origin.
  SceneObject& star = stars[index]->Object();
  _animationSequence
      .Append(Scale(star, 1.5f, ElementAnimDuration)
                  .From()
                  .OnStart(this,
                           [this, index] {
                             // A star appears only when its own turn begins, so those still to
                             // come stay hidden.
                             stars[index]->Object().SetActive(true);
                             StarsScreenAnimator::PlayStarSound(index);
                           }))
      .Join(MoveLocal(star, {}, ElementAnimDuration));
}

void ResultsPanel::AddCollectableAppearing(SceneObject& view, float at) {
  const Tween growth = Scale(view, 0, ElementAnimDuration).From();
  // The view was built inactive, so its growth from nothing has to switch it on.
  growth.OnStart(this, [shown = Ref<SceneObject>(view)] { shown->SetActive(true); });
  _animationSequence.Insert(at, growth);
}

// Runs only when the sequence completes. The advertisement comes before the button is enabled, so
// the layout is settled by the time the player can go on.
void ResultsPanel::OnAppeared() {
  for (const auto& view : _collectablesView)
    view->OnShown();
  ShowMrecAd();
  Quillon::EventManager::Instance().EmitOnCanDistractUser();
  SetButtonsInteractable(true);
}

// --- what was collected ---

void ResultsPanel::ClearCollectables() {
  // The list gives up its references before the objects behind them are destroyed.
  _collectablesView.clear();
  LoomwickCommon::Extensions::TransformExtensions::DestroyChildren(
      collectablesHorizontalLayoutGroup->Object());
}

void ResultsPanel::CreateCollectables(const Collectables& collectablesData) {
  ClearCollectables();
  // Tokens come first in the list and so appear before the collectables.
  for (const Image& token : _eventTokens)
    AddCollectableView(token, 1, true);

  for (const CollectableData& data : collectablesData) {
    // An item with a group icon gets no view of its own here; the loop over the groups shows it.
    if (!data.GroupIcon()) AddCollectableView(data.Icon(), data.AmountCollected(), false);
  }
  for (const Collectables& group : CollectableGroupUIPrefab::GroupsOf(collectablesData))
    AddGroupView(group);
  // Each stays hidden until its own tween starts.
  for (const auto& view : _collectablesView)
    view->Transform().SetActive(false);

  // One token and two collectables make 3 and get a spacing of 46; one more makes 4 and gets 25;
  // from 5 on it is 5.
  const std::size_t count = _eventTokens.size() + collectablesData.size();
  collectablesHorizontalLayoutGroup->spacing = count < 4    ? FourOrLessCollectablesSpacing
                                               : count == 4 ? FourCollectablesSpacing
                                                            : FiveCollectablesSpacing;
  RebuildLayoutNow(collectablesHorizontalLayoutGroup->Box());
}

void ResultsPanel::AddCollectableView(const Image& icon, int amount, bool preserveAspect) {
  auto& view =
      Instantiate<CollectableUIPrefab>(collectableUIPrefab, &collectablesHorizontalLayoutGroup->Object());
  view.Setup(icon, amount, true, preserveAspect);
  _collectablesView.emplace_back(&view);
}

void ResultsPanel::AddGroupView(const Collectables& group) {
  auto& view = Instantiate<CollectableGroupUIPrefab>(collectableGroupUIPrefab,
                                                     &collectablesHorizontalLayoutGroup->Object());
  view.SetupClosed(group);
  _collectablesView.emplace_back(&view);
}

// --- closing ---

void ResultsPanel::DisablePanel(Callback<> callback) {
  // Hiding comes first, so that the screen no longer counts as showing when the level flow takes
  // over.
  HidePanel(std::move(callback));
  ResultsPanelClose();
}

// The close button works while the stars still land; the advertisement at their end must not follow it.
void ResultsPanel::HidePanel(Callback<> callback, float duration) {
  _animationSequence.Kill();
  AResultsPanel::HidePanel(std::move(callback), duration);
}

}  // namespace Screens
