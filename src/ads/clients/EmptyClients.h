/*
 * Fulfils the client contracts without any SDK behind them: operations do nothing and the values
 * given back are fixed. AEmptyClient takes its own subclass as Self, which gives every concrete
 * class its own shared object and its own name; AEmptyBannerClient adds the banner operations on
 * top.
 */
#pragma once

#include <memory>

#include "ads/clients/IAdClient.h"
#include "core/utilities/TypeNames.h"
#include "engine/base/Run.h"

namespace Ads {

// Clients that never load and never raise an event. There is one of each.
template <class Self, class Contract>
class AEmptyClient : public Contract {
 public:
  // The ids are ignored. Callers share one object, so what they subscribe to its event lists adds
  // up there, and Destroy leaves it usable for the others.
  static std::shared_ptr<Contract> Create(const std::string& = {}, const std::string& = {}) {
    // A static of the template, hence a separate one for each Self.
    static Engine::RunLocal<std::shared_ptr<Self>> instance;
    if (!*instance) *instance = std::make_shared<Self>();
    return *instance;
  }
  static std::shared_ptr<Contract> CreateNormal(const std::string&, const std::string&) { return Create(); }
  static std::shared_ptr<Contract> CreateFast(const std::string&) { return Create(); }

  std::string AdUnitId() const override { return {}; }
  std::string AmazonAdUnitId() const override { return {}; }
  std::string MediationAdapterClassName() const override {
    return QuillonCore::Utilities::ShortTypeName<Self>();
  }
  void LoadAd() override {}
  using Contract::Show;
  void Show() override {}
  void Destroy() override {}
};

template <class Self, class Contract>
class AEmptyBannerClient : public AEmptyClient<Self, Contract> {
 public:
  void PutOnTop() override {}
  void PutOnBottom() override {}
  void Hide() override {}
  float GetHeightInPixels() const override { return 0; }
  float GetWidthInPixels() const override { return 0; }
};

class EmptyFooterClient final : public AEmptyBannerClient<EmptyFooterClient, IBannerAdClient> {};

class EmptyMrecClient final : public AEmptyBannerClient<EmptyMrecClient, IMrecAdClient> {
 public:
  using AEmptyBannerClient::Show;
  void Show(int, int) override {}
  void SetPosition(int, int) override {}
};

class EmptyInterstitialClient final : public AEmptyClient<EmptyInterstitialClient, IFullscreenAdClient> {
 public:
  // Never true, so a caller that checks before showing does not get as far as Show.
  bool IsLoaded() const override { return false; }
};

class EmptyRewardedClient final : public AEmptyClient<EmptyRewardedClient, IRewardedAdClient> {
 public:
  bool IsLoaded() const override { return false; }
  // One millionth, the smallest amount above zero that this type can report.
  std::int64_t AdRevenue() const override { return 1; }
};

}  // namespace Ads
