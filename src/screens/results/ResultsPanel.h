#pragma once

#include <vector>

#include "engine/ui/Layout.h"
#include "metagame/collectables/CollectableData.h"
#include "screens/results/AResultsPanel.h"

namespace Screens {

class ICollectableUI;

// The classic results: stars, time and what was collected, on one page that leads back to the level flow. A
// game chooses it by naming its template.
class ResultsPanel final : public AResultsPanel {
 public:
  static constexpr float ElementAnimDuration = 0.3f;
  static constexpr int FourOrLessCollectablesSpacing = 46, FourCollectablesSpacing = 25,
                       FiveCollectablesSpacing = 5;

  std::vector<Engine::Ref<Engine::Picture>> stars;  // each flies from where it was built to its parent
  Engine::ObjectTemplate collectableUIPrefab, collectableGroupUIPrefab;
  Engine::Ref<Engine::HorizontalLayout> collectablesHorizontalLayoutGroup;  // the views' parent
  Engine::Ref<Engine::Rectangle> starsContainer, timerContainer, collectedItemsContainer;
  Engine::Vector2 starsContainerNormalPosition, timerContainerNormalPosition;
  Engine::Vector2 starsContainerNoCollectablesPosition, timerContainerNoCollectablesPosition;

  void OnCreate() override;
  void Show(const Metagame::LevelRuntimeData& levelRuntimeData,
            Engine::Callback<> onResultsPanelClose) override;
  Engine::SceneObject* AddButtonToResults(const Engine::ObjectTemplate& button, Placement placement) override;
  void HidePanel(Engine::Callback<> callback = {}, float duration = -1) override;
  void DisablePanel(Engine::Callback<> callback);
  void SetButtonsInteractable(bool interactable) { continueButton->SetInteractable(interactable); }

 private:
  using Collectables = std::vector<Metagame::CollectableData>;

  void SetDefaultStars();
  void SetupContainers(bool collectedItemsActive);
  void OpenWithoutCelebration();
  void AfterShowPanel(const Metagame::LevelRuntimeData& levelData) override;
  void AddStarLanding(int index);
  void AddCollectableAppearing(Engine::SceneObject& view, float at);
  void OnAppeared();

  void ClearCollectables();
  void CreateCollectables(const Collectables& collectablesData);
  void AddCollectableView(const Engine::Image& icon, int amount, bool preserveAspect);
  void AddGroupView(const Collectables& group);

  std::vector<Engine::Ref<Screens::ICollectableUI>> _collectablesView;
  std::vector<Engine::Vector3> _starsStartPos;
  std::vector<Engine::Image> _eventTokens;  // of this showing
  Engine::Tween _animationSequence;
};

}  // namespace Screens
