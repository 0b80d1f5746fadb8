#pragma once

#include <memory>
#include <string>

#include "core/bus/CoreMessages.h"
#include "engine/base/Callback.h"
#include "framework/screen/IBannerHeightSupplier.h"

namespace Engine {
class Camera;
class Rectangle;
}  // namespace Engine

namespace Quillon {

// The one height of the footer's banner, in pixels. It survives restarts, so that panels stand right before
// the ads module is there.
class BannerHeightProvider {
 public:
  using Position = QuillonCore::FooterShowRequest::FooterPosition;
  static constexpr const char* CachedFooterHeightKey = "Game_LastFooterHeight";

  static Engine::CallbackList<int>& OnFooterHeightChanged();
  static int FooterHeight();
  static void SetFooterHeight(int height);
  // From now on the height follows the supplier. What the last run stored wins at first.
  static void InjectSupplier(std::shared_ptr<IBannerHeightSupplier> supplier);

  static float DefaultHeightInPixels();
  static float FooterHeightInWorldUnits(const Engine::Camera& camera);
  static float FooterHeightInRectUnits(const Engine::Rectangle& canvas);

  static Position CurrentFooterPosition();
  static void SetCurrentFooterPosition(Position position);

  static std::string DebugString();  // all heights with their times

 private:
  struct State;
  static State& Current();
};

}  // namespace Quillon
