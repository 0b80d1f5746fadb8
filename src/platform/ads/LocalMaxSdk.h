/*
 * Answers the MAX interface with local ads instead of a network. Settings are noted as requests
 * and change nothing else here, while showing, placing and hiding go through Ad() to the LocalAd
 * of that format and unit. Initialization runs as a detached task, so the call returns before
 * IsInitialized() need be true.
 */
#pragma once

#include <map>
#include <set>

#include "platform/StandIn.h"
#include "platform/ads/LocalAd.h"
#include "platform/ads/MaxSdk.h"

namespace Platform {

// Stands in for MAX, over the local network. Settings only go into its list of requests.
class LocalMaxSdk final : public MaxSdk, public StandIn {
 public:
  static constexpr double RefreshSeconds = 30;

  static LocalMaxSdk& Instance();
  LocalMaxSdk() : StandIn("Max") {}

  // The first question for a format creates its empty list, so listeners can be added before any
  // ad exists. The map's nodes stay in place, so the reference holds when other formats are added.
  Engine::CallbackList<const MaxCallback&>& Callbacks(AdFormat format) override { return _callbacks[format]; }

  // The note holds the name of the call; the key itself is dropped, and so is the id below.
  void SetSdkKey(const std::string&) override { Note("SetSdkKey"); }
  void SetUserId(const std::string&) override { Note("SetUserId"); }
  void SetHasUserConsent(bool has) override { NoteSwitch("SetHasUserConsent", has); }
  void SetDoNotSell(bool doNotSell) override { NoteSwitch("SetDoNotSell", doNotSell); }
  void SetMuted(bool muted) override { NoteSwitch("SetMuted", muted); }
  void SetVerboseLogging(bool on) override { NoteSwitch("SetVerboseLogging", on); }
  void SetCreativeDebuggerEnabled(bool on) override { NoteSwitch("SetCreativeDebuggerEnabled", on); }
  void InitializeSdk() override { ComeUp().Detach(); }
  bool IsInitialized() const override { return _isInitialized; }
  std::string Version() const override { return "1.0 (local)"; }
  void ShowMediationDebugger() override;

  // Notes which parameter was set for which unit, without its value: key "a" for unit "b" gives "a
  // b".
  void SetLocalExtraParameter(AdFormat, Id id, const std::string& key, const std::string&) override {
    Note(key + " " + id);
  }
  void Load(AdFormat format, Id id) override;
  bool IsReady(AdFormat format, Id id) const override;
  void Show(AdFormat format, Id id) override { Ad(format, id).Show(); }

  // Creating a view and moving it are the same here, so the spot given last counts.
  void CreateView(AdFormat format, Id id, const AdSpot& spot) override { Move(format, id, spot); }
  void SetBackgroundColor(Id id, Engine::Color) override { Note("SetBackgroundColor " + id); }
  void Move(AdFormat format, Id id, const AdSpot& spot) override { Ad(format, id).MoveTo(spot); }
  void Hide(AdFormat format, Id id) override { Ad(format, id).Hide(); }
  // Erasing the entry destroys the LocalAd, so a reference from Ad() must not be kept across this
  // call. A unit without an entry is no error.
  void DestroyView(AdFormat format, Id id) override { _ads.erase({format, id}); }
  void SetAutoRefresh(AdFormat format, Id id, bool on) override;
  float AdaptiveBannerHeight() const override { return TestAdBanner::SizeInDp(AdFormat::Banner).y; }
  float ScreenDensity() const override;

 private:
  using Key = std::pair<AdFormat, std::string>;

  Engine::Task<void> ComeUp();
  Engine::Task<void> RefreshBanners();
  LocalAd& Ad(AdFormat format, Id id);
  void Report(const Key& key, AdEvent event);
  // Puts the state behind the name: muting is noted as "SetMuted true".
  void NoteSwitch(const std::string& name, bool on) { Note(name + (on ? " true" : " false")); }

  std::map<AdFormat, Engine::CallbackList<const MaxCallback&>> _callbacks;
  // The format is part of the key, so one id under two formats means two ads. References stay
  // valid while other ads come and go.
  std::map<Key, LocalAd> _ads;
  std::set<Key> _refreshing;
  bool _isInitialized = false;
};

}  // namespace Platform
