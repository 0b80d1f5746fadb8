/*
 * Holds the footer's height and position for all who lay out around the banner. A height comes
 * from the supplier or SetFooterHeight, is stored in the preferences and then announced on the
 * core mediator and the callback list. Before any of that, the first read falls back on the stored
 * height or the default one. All calls share one State, created at first use.
 */
#include "framework/screen/BannerHeightProvider.h"

#include <optional>

#include "core/bus/MediatorLocator.h"
#include "core/utilities/CameraExtensions.h"
#include "core/utilities/RectTransformExtensions.h"
#include "engine/base/Run.h"
#include "engine/draw/Screen.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Rounding.h"
#include "framework/Debug.h"
#include "framework/native/Native.h"
#include "framework/screen/BannerHeightProviderDebugData.h"

namespace Quillon {

namespace Extensions = QuillonCore::Utilities::Extensions;
using Engine::Preferences;
using QuillonCore::FooterHeightChanged;
using QuillonCore::FooterShowRequest;

namespace {

// A height that no banner can have would squeeze every screen until the ads are there.
int StoredFooterHeightOr(int fallback) {
  // On a screen 2400 pixels high, stored values from 0 to 1200 are accepted; -1 or 1300 gives the
  // fallback, which is not checked itself.
  const int stored = Preferences::GetInt(BannerHeightProvider::CachedFooterHeightKey, fallback);
  return stored >= 0 && static_cast<float>(stored) <= Engine::Screen::Size().y / 2 ? stored : fallback;
}

}  // namespace

struct BannerHeightProvider::State {
  Engine::CallbackList<int> onFooterHeightChanged;
  std::shared_ptr<IBannerHeightSupplier> supplier;
  // Empty until the height is first read or set.
  std::optional<int> footerHeight;
  Position position = Position::Bottom;
  BannerHeightProviderDebugData debugData;
  QuillonCore::Mediator<QuillonCore::ICoreEvent>& coreMediator =
      QuillonCore::MediatorLocator::ResolveOrRegister<QuillonCore::ICoreEvent>(false);

  State() {
    // The history starts with the last run's height, as stored, without the range check.
    if (Preferences::Has(CachedFooterHeightKey)) debugData.Add(Preferences::GetInt(CachedFooterHeightKey));
    // SetFooterHeight raises this message itself, so its changes enter the history this way.
    coreMediator.Subscribe<FooterHeightChanged>(
        [this](const FooterHeightChanged& message) { debugData.Add(message.NewHeight); });
    coreMediator.Subscribe<FooterShowRequest>(
        [this](const FooterShowRequest& request) { position = request.Position; });
  }
};

BannerHeightProvider::State& BannerHeightProvider::Current() {
  static Engine::RunLocal<State> state;
  return *state;
}

Engine::CallbackList<int>& BannerHeightProvider::OnFooterHeightChanged() {
  return Current().onFooterHeightChanged;
}

int BannerHeightProvider::FooterHeight() {
  auto& height = Current().footerHeight;
  // This only fills the memory: nothing is saved or announced for a height worked out here.
  if (!height) {
    height = StoredFooterHeightOr(Engine::RoundToWhole(DefaultHeightInPixels()));
  }
  return *height;
}

void BannerHeightProvider::SetFooterHeight(int height) {
  State& state = Current();
  // An unchanged height is neither saved nor announced again. An empty footerHeight equals no
  // number, so the first height set passes.
  if (state.footerHeight == height) return;
  // The new height is in place before anyone is told, so a listener that calls FooterHeight gets
  // the new value.
  state.footerHeight = height;
  Preferences::SetInt(CachedFooterHeightKey, height);
  state.coreMediator.Raise(FooterHeightChanged{height});
  state.onFooterHeightChanged(height);
  Debug::Log("[BannerHeightProvider]: FooterHeightSet: " + std::to_string(height));
}

void BannerHeightProvider::InjectSupplier(std::shared_ptr<IBannerHeightSupplier> supplier) {
  State& state = Current();
  state.supplier = std::move(supplier);
  // The supplier must not be null. It is subscribed before the first height is set, and State
  // shares its ownership.
  state.supplier->OnFooterHeightChanged.Add(&BannerHeightProvider::SetFooterHeight);
  // The supplier's own height counts only if no usable one is stored: with 150 stored and 0
  // supplied, the height stays 150 until the supplier announces a change.
  SetFooterHeight(StoredFooterHeightOr(state.supplier->FooterHeight()));
}

float BannerHeightProvider::DefaultHeightInPixels() {
  return Native::AdDefaultHeightInPx();
}
float BannerHeightProvider::FooterHeightInWorldUnits(const Engine::Camera& camera) {
  return Extensions::CameraExtensions::TranslatePixelsToWorldUnits(camera, static_cast<float>(FooterHeight()),
                                                                   Engine::Screen::Size().y);
}
float BannerHeightProvider::FooterHeightInRectUnits(const Engine::Rectangle& canvas) {
  return Extensions::RectTransformExtensions::TranslatePixelsToRectUnits(
      canvas, static_cast<float>(FooterHeight()), Engine::Screen::Size().y);
}

BannerHeightProvider::Position BannerHeightProvider::CurrentFooterPosition() {
  return Current().position;
}
void BannerHeightProvider::SetCurrentFooterPosition(Position position) {
  // Unlike a new height, a new position is not announced; readers see it at their next query.
  Current().position = position;
}

std::string BannerHeightProvider::DebugString() {
  return Current().debugData.DebugString();
}

}  // namespace Quillon
