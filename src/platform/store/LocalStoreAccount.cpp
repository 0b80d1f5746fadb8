#include "platform/store/LocalStoreAccount.h"

#include <fmt/format.h>

#include "engine/storage/Files.h"
#include "engine/storage/Json.h"

namespace Platform {

void LocalStoreAccount::Open(std::string path) {
  _path = std::move(path);
  if (Engine::Files::Exists(_path))
    _transactions = Engine::Json::Read<std::vector<Transaction>>(Engine::Files::ReadAll(_path));
}

const LocalStoreAccount::Transaction* LocalStoreAccount::LatestOf(const std::string& productId) const {
  for (auto one = _transactions.rbegin(); one != _transactions.rend(); ++one) {
    if (one->productId == productId) return &*one;
  }
  return nullptr;
}

void LocalStoreAccount::Pay(const std::string& productId, int trialDays, int days) {
  const auto now = Engine::DateTime::UtcNow();
  const auto trialEnd = now.AddDays(HadTrialOf(productId) ? 0 : trialDays);
  auto transactions = _transactions;
  transactions.push_back({.id = fmt::format("LOCAL.{}.{}", now.Ticks(), transactions.size() + 1),
                          .productId = productId,
                          .paid = now,
                          .trialEnd = trialEnd,
                          .end = trialEnd.AddDays(days)});
  Keep(std::move(transactions));
}

void LocalStoreAccount::Confirm(const std::string& transactionId) {
  auto transactions = _transactions;
  for (Transaction& one : transactions) {
    if (one.id == transactionId) one.confirmed = true;
  }
  Keep(std::move(transactions));
}

// What could not be written has not happened.
void LocalStoreAccount::Keep(std::vector<Transaction> transactions) {
  Engine::Files::WriteAtomically(_path, Engine::Json::Write(transactions, {.indented = true}));
  _transactions = std::move(transactions);
}

}  // namespace Platform
