#pragma once

#include "engine/objects/Ref.h"
#include "platform/ads/AdFormat.h"
#include "platform/ads/TestCreative.h"

namespace Platform {

// A test banner or medium rectangle. As a phone's own view would, it lies above all that the game draws.
class TestAdBanner final : public Engine::Component {
 public:
  static constexpr int Order = 35000;

  Engine::Callback<> onClicked;
  AdSpot spot;

  static TestAdBanner& Show(const TestCreative& creative, AdFormat format, const AdSpot& spot);
  static Engine::Vector2 SizeInDp(AdFormat format);

  void FadeInAfter(float seconds);  // touches pass through it until it is there

  Engine::Rect Pixels() const { return _view->WorldBounds(); }

  void LateUpdate() override { Fit(); }

 private:
  Engine::Button& BuildStrip(const TestCreative& creative);
  Engine::Button& BuildRectangle(const TestCreative& creative);
  void Fit();

  AdFormat _format = AdFormat::Banner;
  Engine::Ref<Engine::Rectangle> _view, _strip;
};

}  // namespace Platform
