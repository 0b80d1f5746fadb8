/*
 * Defines the four ad clients that the game drives through MAX: two banners, which own a view on
 * the screen, and two fullscreen ads, which are asked whether they are ready. The banner base
 * creates the view in its constructor, moves and hides it, and removes it in Destroy. Clients are
 * made through Create, which also subscribes them to the SDK's callbacks. Each supplies its own
 * bid to the shared loading code.
 */
#pragma once

#include "ads/max/AClient.h"

namespace Ads::Max {

// Its view exists from its making to Destroy.
template <class Contract>
class ABannerClient : public AClient<Contract> {
 public:
  static constexpr Engine::Color BackgroundColor{0, 0, 0, 0.01f};

  void PutOnTop() final { Move({Platform::AdSpot::Edge::Top}); }
  void PutOnBottom() final { Move({Platform::AdSpot::Edge::Bottom}); }

  void Hide() final {
    // `this->` is needed here, since the base class depends on the template's parameter and its
    // names aren't found otherwise.
    this->Breadcrumb("Hide");
    this->Sdk().Hide(this->_kind.format, this->_adUnitId);
  }

  // An override has to call this one, or both the view and the subscription stay behind.
  void Destroy() override {
    this->Sdk().DestroyView(this->_kind.format, this->_adUnitId);
    AClient<Contract>::Destroy();
  }

 protected:
  ABannerClient(const typename AClient<Contract>::Kind& kind, const std::string& adUnitId,
                const std::string& amazonId)
      : AClient<Contract>(kind, adUnitId, amazonId) {
    // The SDK doesn't refresh a new banner by itself. MaxMediation turns this on again for the
    // footer, after the units have been made.
    this->Sdk().SetAutoRefresh(kind.format, adUnitId, false);
    // The view starts at the bottom until one of the Move calls puts it elsewhere.
    this->Sdk().CreateView(kind.format, adUnitId, {Platform::AdSpot::Edge::Bottom});
    this->Sdk().SetBackgroundColor(adUnitId, BackgroundColor);
  }

  void Move(const Platform::AdSpot& spot) { this->Sdk().Move(this->_kind.format, this->_adUnitId, spot); }
};

class FooterClient final : public ABannerClient<IBannerAdClient> {
 public:
  // Make subscribes the client after building it. One that is built by the constructor alone hears
  // nothing from the SDK.
  static constexpr auto Create = &Make<FooterClient>;
  FooterClient(const std::string& adUnitId, const std::string& amazonId);

  float GetHeightInPixels() const override;
  float GetWidthInPixels() const override;
  void Destroy() override;

 private:
  Platform::BidRequest Bid() const override;
};

class MrecClient final : public ABannerClient<IMrecAdClient> {
 public:
  // The bid uses these as they are, while the pixel getters multiply by the density: at 3 the
  // banner is 900 by 750 pixels.
  static constexpr int Width = 300, Height = 250;  // dp
  static constexpr auto Create = &Make<MrecClient>;
  MrecClient(const std::string& adUnitId, const std::string& amazonId);

  using ABannerClient::Show;
  // This overload would hide the Show without arguments, which the `using` above brings back.
  void Show(int x, int y) override;
  void SetPosition(int x, int y) override;
  float GetHeightInPixels() const override { return Sdk().ScreenDensity() * Height; }
  float GetWidthInPixels() const override { return Sdk().ScreenDensity() * Width; }

 private:
  Platform::BidRequest Bid() const override { return {.width = Width, .height = Height}; }
};

class InterstitialClient final : public AClient<IFullscreenAdClient> {
 public:
  static constexpr auto Create = &Make<InterstitialClient>;
  InterstitialClient(const std::string& adUnitId, const std::string& amazonId);

  // Asks the SDK on each call and keeps no flag that could go stale.
  bool IsLoaded() const override { return Sdk().IsReady(_kind.format, _adUnitId); }

 private:
  Platform::BidRequest Bid() const override { return {.kind = Platform::BidRequest::Kind::Interstitial}; }
  void Handle(const Platform::MaxCallback& callback) override;
};

class RewardedClient final : public AClient<IRewardedAdClient> {
 public:
  static constexpr auto Create = &Make<RewardedClient>;
  RewardedClient(const std::string& adUnitId, const std::string& amazonId);

  bool IsLoaded() const override { return Sdk().IsReady(_kind.format, _adUnitId); }
  std::int64_t AdRevenue() const override { return _adRevenue; }

 private:
  Platform::BidRequest Bid() const override {
    return {.kind = Platform::BidRequest::Kind::Video, .width = 320, .height = 480};
  }
  void Handle(const Platform::MaxCallback& callback) override;

  // In millionths of a dollar, 0 until the first load; a later load replaces it.
  std::int64_t _adRevenue = 0;
};

}  // namespace Ads::Max
