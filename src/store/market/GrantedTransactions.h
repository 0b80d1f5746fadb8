#pragma once

#include <string>

namespace Store {

// The latest transactions whose goods the player has got. An entry reaches the disk together with the goods,
// so one that the store delivers again is not granted twice.
class GrantedTransactions {
 public:
  static constexpr const char* SaveKey = "granted-transactions";

  static bool Contains(const std::string& transactionId);
  static void Add(const std::string& transactionId);
};

}  // namespace Store
