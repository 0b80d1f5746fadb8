#pragma once

#include "engine/objects/Ref.h"
#include "platform/ads/TestCreative.h"
#include "platform/popups/Cover.h"

namespace Platform {

// A full-screen test advertisement, above everything but the system's dialogs. An interstitial can be closed
// after a second. A video pays after three, and can be left earlier without pay.
class TestAdPanel final : public Engine::Component {
 public:
  static constexpr int Order = 36000;
  static constexpr float InterstitialSeconds = 1, VideoSeconds = 3;

  Engine::Callback<> onClicked, onRewarded, onClosed;

  static TestAdPanel& Show(const TestCreative& creative, bool pays);
  static TestAdPanel* OnScreen();  // nullptr when none is

  bool IsOver() const { return _watched >= Length(); }
  void Close();  // as the player does: only when they may

  void Update() override;

 private:
  float Length() const { return _pays ? VideoSeconds : InterstitialSeconds; }
  bool MayClose() const { return _pays || IsOver(); }
  void BuildPoster(const TestCreative& creative);
  void BuildControls();
  void ShowProgress();

  Cover _cover;
  bool _pays = false, _closing = false;
  float _watched = 0;  // seconds
  Engine::Ref<Engine::Picture> _progress;
  Engine::Ref<Engine::Label> _countdown;
  Engine::Ref<Engine::Button> _close;
};

}  // namespace Platform
