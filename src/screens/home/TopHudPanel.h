#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "presentation/shared/RewardsScreenOrigin.h"
#include "screens/home/TopHudCoins.h"
#include "screens/home/TopHudLives.h"

namespace Screens {

// The home screen's top bar: lives and coins, where the game has them, and the way to the settings.
class TopHudPanel final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> horizontalLayoutGroup;
  Engine::Ref<Engine::Button> settingsButton;
  Engine::Ref<Engine::Picture> settingIndicatorIcon;
  Engine::ObjectTemplate topHudCoinsPrefab, topHudLivesPrefab;

  void OnCreate() override;

  void Initialize(Presentation::RewardsScreenOrigin rewardsScreenOrigin);
  void UpdateView();
  void OnLivesChanged();
  void OnChangeUnlimitedLivesState();
  void OnCoinsChanged(int value);
  void OnClickMoreLivesPopup();

 private:
  void OpenSettings();

  Engine::Ref<TopHudLives> _topHudLives;
  Engine::Ref<TopHudCoins> _topHudCoins;
};

}  // namespace Screens
