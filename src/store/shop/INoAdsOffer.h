#pragma once

namespace Store {

// The offer to remove advertisements that the game makes outside the store. Without one the store has none
// either; a scene search finds it.
class INoAdsOffer {
 public:
  virtual ~INoAdsOffer() = default;
  virtual void Completed() = 0;  // the store has sold it
};

}  // namespace Store
