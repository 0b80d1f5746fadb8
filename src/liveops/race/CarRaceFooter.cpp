#include "liveops/race/CarRaceFooter.h"

#include "ads/AdVisibilityBanManager.h"
#include "engine/motion/Views.h"
#include "liveops/race/CarRaceCarBot.h"
#include "liveops/race/CarRaceMachine.h"

namespace LiveOps {

void CarRaceFooter::Initialize(CarRaceController& controller) {
  AChallengeFooter::Initialize(controller);
  buttonDependingOnState->onClick.Add(this, &CarRaceFooter::OnClick);
}

// On the track that the strip opens, a race can be claimed and the next one started.
void CarRaceFooter::Update() {
  if (ChallengeController && _showsRace != ChallengeController->RaceStarted()) Setup();
}

void CarRaceFooter::Setup() {
  const bool active = ChallengeController->IsActive();
  _showsRace = ChallengeController->RaceStarted();
  BanBanners(active);
  masterParent->SetActive(active);
  car->ParkAt(0);
  for (const auto& entry : raceFooterBots)
    entry->Hide();
  ShowInvitation(!_showsRace);
  if (active && _showsRace) SetupRaceInProgress();
}

void CarRaceFooter::ShowInvitation(bool show) {
  car->Object().SetActive(show);
  for (const auto& group : {buttonCanvasGroup, joinTextCanvasGroup})
    group->alpha = show ? 1 : 0;
}

void CarRaceFooter::SetupRaceInProgress() {
  const CarRaceMachine& machine = *ChallengeController->machine;
  for (std::size_t lane = 0; lane < raceFooterBots.size(); ++lane) {
    const CarRaceCarBot& driver = *machine.carBots.at(lane);
    CarBot entry = driver.GetData();
    entry.rank = machine.PlaceOf(driver) + 1;
    raceFooterBots[lane]->Setup(entry, 0.1f * static_cast<float>(lane));
  }
}

void CarRaceFooter::OnClick() {
  if (_showsRace) return ChallengeController->ShowMainPanel();
  _showsRace = ChallengeController->StartRace(true);
  _showsRace ? MoveCarAnimation() : Setup();
}

void CarRaceFooter::MoveCarAnimation() {
  const Engine::Tween drive = car->DriveTo(winPosition);
  for (const auto& group : {buttonCanvasGroup, joinTextCanvasGroup})
    drive.Insert(0, Engine::Fade(*group, 0, 0.5f));
  drive.OnComplete(this, [this] {
    ShowInvitation(false);
    SetupRaceInProgress();
  });
}

void CarRaceFooter::BanBanners(bool ban) const {
  using Bans = Ads::AdVisibilityBanManager;
  ban ? Bans::AddBan(Quillon::QZAdType::Banner, *_footerBan)
      : Bans::RemoveBan(Quillon::QZAdType::Banner, *_footerBan);
}

}  // namespace LiveOps
