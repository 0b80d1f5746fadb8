#pragma once

#include "liveops/endless/EndlessSaleDataManager.h"
#include "liveops/endless/EndlessSaleProperties.h"
#include "liveops/sales/SaleController.h"

namespace LiveOps {

// A chain of offers that are taken one after the other and begin again at its end.
class EndlessSaleController final
    : public SaleControllerOf<EndlessSaleController, EndlessSaleProperties, EndlessSaleDataManager> {
 public:
  static constexpr const char* PropertiesMissing = "Endless sale Properties is null";
  static constexpr const char* AdBanReason = "Endless Sale";

  std::string AdBansName() const override { return AdBanReason; }
  void DevelopmentReset() override;

  const Metagame::SaleItem& OfferAt(int ahead) const;  // 0: the one that is for sale
  void TakeOffer(const Metagame::SaleItem& item);

 protected:
  bool Sells(const std::string& productId) const override;
  void CountAsTaken(const std::string& productId) override;
  void PayWhatIsOwed() override;

 private:
  int IndexAt(int ahead) const;
};

}  // namespace LiveOps
