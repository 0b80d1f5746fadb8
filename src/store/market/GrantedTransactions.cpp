#include "store/market/GrantedTransactions.h"

#include <algorithm>
#include <vector>

#include "framework/storage/DataCache.h"

namespace Store {

namespace {

// Only those that the store has not heard of yet matter, and it has at most one a product.
constexpr std::size_t MostGrantedTransactions = 100;

std::vector<std::string> LoadGrantedTransactions() {
  using Ids = std::vector<std::string>;
  return Quillon::DataCache::LoadData<Ids>(GrantedTransactions::SaveKey).value_or(Ids());
}

}  // namespace

bool GrantedTransactions::Contains(const std::string& transactionId) {
  return std::ranges::count(LoadGrantedTransactions(), transactionId) > 0;
}

void GrantedTransactions::Add(const std::string& transactionId) {
  auto ids = LoadGrantedTransactions();
  std::erase(ids, transactionId);
  ids.push_back(transactionId);
  if (ids.size() > MostGrantedTransactions) ids.erase(ids.begin());
  Quillon::DataCache::SaveData(SaveKey, ids, false);
}

}  // namespace Store
