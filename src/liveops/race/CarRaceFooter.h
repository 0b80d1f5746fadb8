#pragma once

#include <memory>
#include <vector>

#include "ads/AdVisibilityBan.h"
#include "engine/ui/Button.h"
#include "engine/ui/Group.h"
#include "liveops/race/CarRaceController.h"
#include "liveops/race/RaceCar.h"
#include "liveops/race/RaceFooterPlayer.h"
#include "liveops/views/AChallengeFooter.h"

namespace LiveOps {

// The strip below the booster panel: it starts a race that waits, and lists the places of one that runs.
class CarRaceFooter final : public AChallengeFooter<CarRaceController> {
 public:
  Engine::Ref<Engine::SceneObject> masterParent;
  Engine::Ref<Engine::Button> buttonDependingOnState;
  Engine::Ref<RaceCar> car;
  float winPosition = 0;
  Engine::Ref<Engine::Group> buttonCanvasGroup, joinTextCanvasGroup;
  std::vector<Engine::Ref<RaceFooterPlayer>> raceFooterBots;  // by lane

  void Initialize(CarRaceController& controller) override;
  void BeforeShowPanel() override { Setup(); }
  void AfterClosePanel() override { BanBanners(false); }
  void Update() override;
  void OnDestroy() override { BanBanners(false); }

 private:
  void Setup();
  void SetupRaceInProgress();
  void ShowInvitation(bool show);
  void OnClick();
  void MoveCarAnimation();
  void BanBanners(bool ban) const;

  std::shared_ptr<Ads::AdVisibilityBan> _footerBan =
      std::make_shared<Ads::AdVisibilityBan>("Car Race BoosterPanel footer");
  bool _showsRace = false;
};

}  // namespace LiveOps
