#pragma once

#include <optional>

#include "engine/flow/Task.h"
#include "platform/ads/TestAdBanner.h"

namespace Platform {

// One placement on the local network, as either mediation holds it. Every event comes on a later frame than
// its cause, and none after its end.
class LocalAd final : public Engine::Mortal {
 public:
  struct LoadResult {
    std::string error;
    bool wasNoFill = false;
    std::int64_t milliseconds = 0;
  };

  LocalAd(AdFormat format, std::string adUnitId, Engine::Callback<AdEvent> listener)
      : _format(format), _adUnitId(std::move(adUnitId)), _listener(std::move(listener)) {}
  ~LocalAd() override { RemoveView(); }

  AdFormat Format() const { return _format; }
  bool IsLoaded() const { return _isLoaded; }  // a full-screen one: until it is shown
  bool IsOnScreen() const { return bool(_view); }
  std::string CreativeId() const { return _creative ? _creative->id : ""; }
  const LoadResult& LastLoad() const { return _lastLoad; }

  void Load();
  void Show();  // a banner: as soon as there is one

  // Banners.
  void Hide();
  void MoveTo(const AdSpot& spot);

 private:
  static Engine::Task<void> Fetch(Engine::Ref<LocalAd> ad);
  static Engine::Task<void> Play(Engine::Ref<LocalAd> ad);
  void UpdateView();
  void RemoveView();
  void Tell(AdEvent event);
  Engine::Callback<> Telling(AdEvent event);

  AdFormat _format;
  std::string _adUnitId;
  Engine::Callback<AdEvent> _listener;
  std::optional<TestCreative> _creative;
  LoadResult _lastLoad;
  AdSpot _spot;
  Engine::Ref<TestAdBanner> _view;
  double _comesAt = 0;  // not seen sooner
  bool _isLoading = false, _isLoaded = false, _isWanted = false, _hasPaid = false;
};

}  // namespace Platform
