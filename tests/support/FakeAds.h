#pragma once

#include <memory>
#include <string>
#include <vector>

#include "ads/clients/IAdClient.h"
#include "support/Stage.h"

// One placement of a network that does only what the test tells it.
class FakeAd {
 public:
  virtual ~FakeAd() = default;

  std::string id;
  int loads = 0;
  bool loaded = false, onScreen = false, destroyed = false;
  std::int64_t revenue = 0;
  Engine::Vector2 position;
  Engine::Callback<FakeAd&> whenShown;  // inside Show

  void Fill(std::int64_t milliseconds = -1);
  void Fail(bool noFill = true, std::int64_t milliseconds = -1);
  void Reward();
  void Close();
  void Watch();  // to its end
  Ads::IAdClient& Client() { return dynamic_cast<Ads::IAdClient&>(*this); }
};

// The real module, units and wrappers over a back-end of such placements.
//   FakeAds::Start(stage);  // on a small stage; for the whole game {.prepare = FakeAds::Install}
//   FakeAds::Latest("local-rewarded").Fill();
//   ...
//   FakeAds::Latest("local-rewarded").Watch();
class FakeAds {
 public:
  static void Install();
  // With what the module needs of the start-up, and this text as the remote "AdsConfig".
  static void Start(Stage& stage, const std::string& adsConfig = "{}");
  // A video that is there at once and is watched to its end; starts the module when nobody has.
  static void OfferVideo(Stage& stage);

  static FakeAd& Latest(const std::string& unitId);  // throws when none was made
  static int Count(const std::string& unitId);
  static bool IsMuted();
};
