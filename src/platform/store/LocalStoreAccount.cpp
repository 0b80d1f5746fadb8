#include "platform/store/LocalStoreAccount.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/storage/Files.h"
#include "engine/storage/Json.h"

namespace Platform {

void LocalStoreAccount::Open(std::string path) {
  _path = std::move(path);
  _transactions.clear();
  TakeFromDisk();
}

// The disk may come only after the start, with what was paid earlier.
void LocalStoreAccount::TakeFromDisk() {
  if (!Engine::Files::Exists(_path)) return;
  auto earlier = Engine::Json::Read<std::vector<Transaction>>(Engine::Files::ReadAll(_path));
  std::erase_if(earlier, [this](const Transaction& one) {
    return std::ranges::count(_transactions, one.id, &Transaction::id) > 0;
  });
  _transactions.insert(_transactions.begin(), earlier.begin(), earlier.end());
}

const LocalStoreAccount::Transaction* LocalStoreAccount::LatestOf(const std::string& productId) const {
  for (auto one = _transactions.rbegin(); one != _transactions.rend(); ++one) {
    if (one->productId == productId) return &*one;
  }
  return nullptr;
}

void LocalStoreAccount::Pay(const std::string& productId, int trialDays, int days) {
  TakeFromDisk();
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

void LocalStoreAccount::Confirm(std::string transactionId) {
  TakeFromDisk();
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
