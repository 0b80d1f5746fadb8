#pragma once

#include <utility>
#include <vector>

namespace Quillon::Modules::InAppUpdates {

// When to remind of a version: once for each entry of the table, that many days after the reminder before.
class InAppUpdateStrategy {
 public:
  static constexpr const char* AlreadyUsedIndex = "InAppUpdates-UsedIndex";
  static constexpr const char* SurplusDaysAfterPopupShown = "InAppUpdates-SurplusDays";

  explicit InAppUpdateStrategy(std::vector<int> daysToShow) : _daysToShow(std::move(daysToShow)) {}

  // With the days since the version was found. A reminder that is due counts as shown.
  bool TryShowPopup(int timeDiffSinceLastCheck);
  void SetupData();
  void DeleteData();

 private:
  std::vector<int> _daysToShow;
};

}  // namespace Quillon::Modules::InAppUpdates
