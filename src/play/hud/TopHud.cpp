/*
 * Runs the bar over a level, with its number, coins, power-up overlay and counters for
 * collectables. The bar starts out invisible, is filled and shown by SetupIndexTimeAndTargets, and
 * is emptied and hidden by OnCloseLevel. UpdateCollectable looks up the counter of a collected
 * kind and sends the sprite flying to it, and the counter changes when the sprite lands. Counters
 * that a level has finished with wait in a spare list for the next one.
 */
#include "play/hud/TopHud.h"

#include <fmt/format.h>

#include "engine/draw/Camera.h"
#include "engine/draw/ParticleEmitter.h"
#include "engine/draw/PictureRenderer.h"
#include "engine/draw/Screen.h"
#include "engine/flow/Waits.h"
#include "engine/motion/Moves.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/SafeArea.h"
#include "framework/Debug.h"
#include "framework/screen/DeviceNotchUtility.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/level/LevelRuntimeData.h"
#include "play/hud/LevelClock.h"
#include "play/powerups/PowerUpOverlay.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/common/RectTransformExtensions.h"
#include "screens/home/LevelBadgeView.h"

namespace Play {

using Engine::Ease;
using Engine::Vector3;
using Metagame::CollectableData;
using Metagame::DataManager;

void TopHud::OnCreate() {
  restartButton->onClick.Add([] { DataManager::Get()->ShowRestartPanel(); });
  if (const auto hub = Metagame::LoomwickEventsManager::Get()) {
    // What a win brings comes with the results.
    hub->OnInventoryChanged.Add(this, [this](auto&) {
      if (DataManager::Get()->CurrentState() != Metagame::GameFlowState::LevelWon) ShowCoins();
    });
    hub->OnLevelOpeningEvent.Add(clock.Get(), &LevelClock::Reset);
  }
  // This must be taken before AdjustToNotches changes the height. As the inset is added to this
  // first value each time, repeated calls do not add up.
  _initialHeight = Need<Engine::Rectangle>().Height();
  AdjustToNotches();
  EnableCanvasGroup(false);
}

void TopHud::AdjustToNotches() {
  const float screen = Engine::Screen::Size().y, inset = Quillon::DeviceNotchUtility::TopNotchHeight();
  const float canvas = Engine::Canvas::RootOf(Object())->UnitSize().y;
  // Turns the inset from screen pixels into canvas units: with a screen of 2400, a canvas of 1920
  // and an inset of 100, the bar grows by 1920 * 100 / 2400 = 80.
  const float height = canvas * inset / screen + _initialHeight;
  Need<Engine::Rectangle>().SetHeight(height);
  const Engine::Rect safe = Engine::SafeArea::Pixels();
  Quillon::Debug::Log(fmt::format(
      "Top bar: screen {}, safe area {} x {} at {}, {}, inset {}, canvas {}; height {}, at first {}", screen,
      safe.width, safe.height, safe.x, safe.y, inset, canvas, height, _initialHeight));
}

Engine::Routine TopHud::SetupIndexTimeAndTargets(
    std::shared_ptr<const Metagame::LevelRuntimeData> levelData) {
  ResetCollectablesViews();
  // The shared pointer keeps the level data alive over this wait, even if the caller has let go of
  // it.
  co_await Engine::EndOfFrame();
  EnableCanvasGroup(true);
  levelNumber->UpdateParameters({std::to_string(levelData->GlobalLevelIndex)}, true);
  levelBadge->UpdateView();
  ShowCoins();
  SetupCollectables(*levelData);
}

Engine::Vector3 TopHud::BoundPos() const {
  using namespace LoomwickCommon::Extensions;
  return RectTransformExtensions::GetWorldPosition(*topHudBound, RectTransformWorldPos::Bottom);
}

void TopHud::OnCloseLevel() {
  ResetCollectablesViews();
  EnableCanvasGroup(false);
}

void TopHud::EnableCanvasGroup(bool enable) {
  canvasGroup->alpha = enable ? 1 : 0;
  // At alpha 0 the bar would still catch touches, so both input flags change along with it.
  canvasGroup->interactable = canvasGroup->blocksTouches = enable;
}

void TopHud::ShowCoins() {
  coins->SetText(std::to_string(DataManager::Get()->GetInventoryAmountOf(Metagame::ConstantsLWK::COINS_KEY)));
}

// The main view and the overlay take turns, so each call needs a later ExitPowerUpMode to bring
// the main view back.
void TopHud::EnterPowerUpMode(const std::string& descriptionKey, Engine::Callback<> onCancelPowerUp) {
  mainView->SetActive(false);
  powerUpOverlay->EnterPowerUpMode(descriptionKey, std::move(onCancelPowerUp));
}

void TopHud::ExitPowerUpMode() {
  mainView->SetActive(true);
  powerUpOverlay->ExitPowerUpMode();
}

// --- collectables ---

// Kinds with a group icon come last, and have one counter for all their icons.
void TopHud::SetupCollectables(const Metagame::LevelRuntimeData& levelData) {
  // Kinds without a group icon get a counter only if they are losable, while the second pass takes
  // every kind that has a group icon.
  for (const CollectableData& one : levelData.GetStartingCollectables()) {
    if (!one.GroupIcon() && one.losableItem) CreateCollectableView(one.Name(), one.Icon());
  }
  for (const CollectableData& one : levelData.GetStartingCollectables()) {
    if (one.GroupIcon()) CreateCollectableView(one.Name(), one.GroupIcon());
  }
}

// It shows when the first token lands on it.
void TopHud::CreateCollectableView(const std::string& kind, const Engine::Image& icon) {
  // Looking up a new kind adds an empty entry, which is filled below from the spare counters or by
  // a new one. A kind that comes up again keeps its counter, which is just set up once more.
  Counter& counter = _counters[kind];
  if (!counter && _spareCounters.empty()) {
    counter = Engine::Instantiate<Screens::CollectableUIPrefab>(collectablePrefab, collectablesParent);
  } else if (!counter) {
    counter = _spareCounters.back();
    _spareCounters.pop_back();
  }
  counter->Setup(icon, 0, false, true);
  // A reused counter still has its old place among its siblings, so moving it last makes the row
  // follow the order of setup.
  counter->Object().MoveLast();
  counter->Object().SetActive(true);
}

void TopHud::ResetCollectablesViews() {
  // The exchange empties the map before the loop and hands over the old entries, so no counter is
  // both in use and spare.
  for (const auto& [kind, counter] : std::exchange(_counters, {})) {
    counter->Object().SetActive(false);
    _spareCounters.push_back(counter);
  }
}

void TopHud::UpdateCollectable(const CollectableData& collectableData, Engine::PictureRenderer& sprite,
                               const Engine::Camera& gameCamera) {
  const auto data = DataManager::Get();
  const auto found = _counters.find(collectableData.Name());
  // A kind that SetupCollectables passed over has no counter, and its sprite is then left alone
  // without a flight.
  if (!data->LevelIsActive() || found == _counters.end()) return;

  // The amount is read at take-off and shown on landing. If two tokens start at counts 3 and 4,
  // the first one shows 3 when it lands, not 4.
  const int amount = collectableData.GroupIcon() ? data->GetGroupCollectedCollectableAmount(collectableData)
                                                 : data->GetCollectedCollectableAmount(collectableData);
  const Counter counter = found->second;
  const auto land = [counter, amount, kind = collectableData.GetCollectableScriptable(),
                     level = std::weak_ptr(data->CurrentLevelRuntimeData())] {
    // Counters are reused between levels, so without this test a late token could write its amount
    // into one that now serves another kind.
    if (level.lock() != DataManager::Get()->CurrentLevelRuntimeData()) return;  // restarted during the flight
    counter->Reveal();
    counter->UpdateAmount(amount);
    if (const auto audio = Presentation::LwkAudioManager::Get())
      audio->PlaySoundOneShot({kind->GetAudioClipOnCollect().Name()});
  };
  AnimateSpriteToUI(sprite, counter->GetCollectableImage()->Object(), gameCamera, 0.6f, {this, land});
}

void TopHud::AnimateSpriteToUI(Engine::PictureRenderer& sprite, Engine::SceneObject& target,
                               const Engine::Camera& gameCamera, float duration,
                               Engine::Callback<> onComplete) {
  Engine::SceneObject& token = sprite.Object();
  // Without a parent, the token no longer moves or disappears with the object it hung on.
  token.SetParent(nullptr);
  sprite.sortingOrder = 1000;

  const Vector3 start = token.Position(), scale = token.LocalScale();
  // The target's position is in screen space, so it is brought into the world at the token's own
  // depth, which keeps the flight at one distance from the camera.
  const Vector3 end = gameCamera.ScreenToWorld(target.Position().XY(), gameCamera.WorldToScreen(start).z);
  const Vector3 bend = (start + end) * 0.5f + Vector3{0, 1.5f};
  // A quadratic curve from start to end, drawn towards bend. At t = 0.5 the weights are 0.25, 0.5
  // and 0.25, so the token passes 0.75 above the middle of the straight line, half of the bend's
  // 1.5.
  const auto fly = [&token, start, bend, end](float t) {
    token.SetPosition(start * ((1 - t) * (1 - t)) + bend * (2 * t * (1 - t)) + end * (t * t));
  };
  // The target swells in a sequence of its own, so the landing callback and the token's removal do
  // not wait for it.
  const auto swell = [&target] {
    Engine::Sequence()
        .Append(Engine::Scale(target, 1.2f, 0.12f).Ease(Ease::OutBack))
        .Append(Engine::Scale(target, 1, 0.1f).Ease(Ease::InSine));
  };
  // With the duration of 0.6 from UpdateCollectable, the token grows for 0.15, shrinks back for
  // 0.1 and then flies for 0.6. The squash inserted at 0.45 therefore falls within the flight.
  Engine::Sequence()
      .Append(Engine::Scale(token, scale * 1.2f, duration / 4).Ease(Ease::OutBack))
      .Append(Engine::Scale(token, scale, duration / 6).Ease(Ease::InBack))
      .Append(Engine::Animate(&token, 0.f, 1.f, duration, fly).Ease(Ease::InOutSine))
      .Insert(0.75f * duration, Engine::Scale(token, {1.2f * scale.x, 0.7f * scale.y, 1}, 0.1f))
      .Insert(0.875f * duration, Engine::Scale(token, scale, 0.1f).Ease(Ease::InQuad))
      .AppendCallback(&target, swell)
      .AppendCallback(std::move(onComplete))
      .AppendCallback(&sprite, [&sprite] {
        // Only the picture goes at once. The object is destroyed with a delay, so that particles
        // already in the air can die out after their emitters stop.
        sprite.SetEnabled(false);
        for (auto* particles : sprite.Object().GetAllInChildren<Engine::ParticleEmitter>())
          particles->Stop();
        Engine::Destroy(&sprite.Object(), 2);
      });
}

}  // namespace Play
