#pragma once

#include <string>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"

namespace Platform {

// What the player has paid for at the local store. It has a file of its own, apart from the game's records.
class LocalStoreAccount {
 public:
  struct Transaction {
    std::string id, productId;
    Engine::DateTime paid;
    Engine::DateTime trialEnd, end;  // of a subscription
    bool confirmed = false;
  };

  // Whether an account may be kept there: in the end the file is renamed or written anew, whatever it holds.
  static bool MayLieAt(const std::string& path);
  // A damaged file is set aside, and the account begins anew. One that can't be read now is an error, and
  // stays as it is.
  void Open(std::string path);
  // False once a file had to be set aside: there may be payments of which nothing is known any more.
  bool KnowsAllPayments() const { return _knowsAllPayments; }

  const std::vector<Transaction>& Transactions() const { return _transactions; }  // oldest first
  const Transaction* LatestOf(const std::string& productId) const;

  bool HadTrialOf(const std::string& productId) const { return LatestOf(productId) != nullptr; }
  void Pay(const std::string& productId, int trialDays, int days);
  void Confirm(std::string transactionId);

 private:
  void TakeFromDisk();
  std::vector<Transaction> ReadFromDisk() const;
  void Keep(std::vector<Transaction> transactions);

  std::string _path;
  std::vector<Transaction> _transactions;
  bool _knowsAllPayments = true;
};
BOOST_DESCRIBE_STRUCT(LocalStoreAccount::Transaction, (), (id, productId, paid, trialEnd, end, confirmed))

}  // namespace Platform
