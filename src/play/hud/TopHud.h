#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Group.h"
#include "presentation/localization/ALocalizedTextBase.h"
#include "screens/economy/CollectableUIPrefab.h"

namespace Engine {
class Camera;
class PictureRenderer;
}  // namespace Engine
namespace Metagame {
class CollectableData;
class LevelRuntimeData;
}  // namespace Metagame
namespace Screens {
class LevelBadgeView;
}

namespace Play {

class LevelClock;
class PowerUpOverlay;

// The bar above the board: level, time, coins and what has been collected. It grows by the screen's notch.
class TopHud final : public Engine::Component {
 public:
  using LocalizedText = Brisoka::Localization::Components::ALocalizedTextBase;

  Engine::Ref<Engine::Group> canvasGroup;     // all that shows only during a level
  Engine::Ref<Engine::SceneObject> mainView;  // gives way to the power-up's banner
  Engine::Ref<Engine::Rectangle> topHudBound;
  Engine::Ref<Engine::Button> restartButton;
  Engine::Ref<LocalizedText> levelNumber;
  Engine::Ref<Screens::LevelBadgeView> levelBadge;
  Engine::Ref<Engine::Label> coins;
  Engine::Ref<LevelClock> clock;
  Engine::Ref<Engine::SceneObject> collectablesParent;
  Engine::ObjectTemplate collectablePrefab;  // a CollectableUIPrefab
  Engine::Ref<PowerUpOverlay> powerUpOverlay;

  void OnCreate() override;
  void OnStart() override { AdjustToNotches(); }

  Engine::Rectangle& BoundTransform() const { return *topHudBound; }
  Engine::Vector3 BoundPos() const;  // the bar's lower edge, in the board's world

  Engine::Routine SetupIndexTimeAndTargets(std::shared_ptr<const Metagame::LevelRuntimeData> levelData);
  void OnCloseLevel();
  void EnableCanvasGroup(bool enable);

  // The level has counted it already; its sprite leaves the piece for the counter.
  void UpdateCollectable(const Metagame::CollectableData& collectableData, Engine::PictureRenderer& sprite,
                         const Engine::Camera& gameCamera);
  static void AnimateSpriteToUI(Engine::PictureRenderer& sprite, Engine::SceneObject& target,
                                const Engine::Camera& gameCamera, float duration,
                                Engine::Callback<> onComplete);

  void EnterPowerUpMode(const std::string& descriptionKey, Engine::Callback<> onCancelPowerUp);
  void ExitPowerUpMode();

 private:
  using Counter = Engine::Ref<Screens::CollectableUIPrefab>;

  void AdjustToNotches();
  void ShowCoins();
  void SetupCollectables(const Metagame::LevelRuntimeData& levelData);
  void CreateCollectableView(const std::string& kind, const Engine::Image& icon);
  void ResetCollectablesViews();

  std::map<std::string, Counter> _counters;  // by the name of the kind
  std::vector<Counter> _spareCounters;
  float _initialHeight = 0;
};

}  // namespace Play
