#pragma once

#include <optional>
#include <string>

#include "liveops/ChallengeControllerOf.h"
#include "liveops/sales/SaleProperties.h"

namespace LiveOps {

// What the weekly sales share. One opens itself once a window, after a level won in this run; from then on it
// has its buttons, until it is completed or the window is over.
class SaleController : public BaseChallengeController {
 public:
  // A product that was paid for and came without its offer, as after a kill. It may come before the sales
  // have started, so it waits in the preferences for the one that sells it.
  static void NoteLateDelivery(const std::string& productId);
  // Its payment may outlast the window, and still counts for that one.
  static void NoteOrder(const std::string& productId);

  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  void UpdateDateData() final;
  void OnShowButtonClick() final;
  bool CanActivatorBeShown() const final;
  Presentation::IPopup* HandlePopupToShow() final;
  void DevelopmentReset() override;
  DateChallengeProperties& Properties() const final;

  void Activate();

 protected:
  virtual Presentation::IPopup* FirstPopup() const;
  virtual bool Sells(const std::string& productId) const = 0;
  void Count(const std::string& productId);  // the player has its goods
  // Only in the record, which may be that of another window. The second: of a window that nothing is known
  // of.
  virtual void CountAsTaken(const std::string& productId) = 0;
  virtual void CountWithoutWindow(const std::string& /*productId*/) {}
  void ForgetPeriod() override;

 private:
  void UpdateEventData();
  void End();
  void CountLateDeliveries();
  std::optional<EventWindow> WindowOfOrder(const std::string& productId) const;  // none: nothing is known

  int _firstLevelIndex = 0;
};

// A sale that knows the types of its two records.
template <class Self, class EventProperties, class Record>
using SaleControllerOf = ChallengeControllerOf<Self, EventProperties, Record, SaleController>;

}  // namespace LiveOps
