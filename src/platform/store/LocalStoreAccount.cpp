#include "platform/store/LocalStoreAccount.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/Json.h"

namespace Platform {

using Engine::Files;

namespace {

bool Holds(const std::string& path, const std::string& text) {
  try {
    return Files::ReadAll(path) == text;
  } catch (const Engine::IoError&) {
    return false;
  }
}

}  // namespace

bool LocalStoreAccount::MayLieAt(const std::string& path) try {
  if (!Files::Exists(path)) return path.ends_with(".json");
  const std::string text = Files::ReadAll(path);
  if (text.empty()) return true;
  const auto transactions = Engine::Json::Read<std::vector<Transaction>>(text);
  return std::ranges::none_of(transactions, &std::string::empty, &Transaction::productId);
} catch (const Engine::IoError&) {  // it can't be read yet
  return true;
} catch (const Engine::Error&) {
  return false;
}

void LocalStoreAccount::Open(std::string path) {
  _path = std::move(path);
  _transactions.clear();
  try {
    TakeFromDisk();
  } catch (const Engine::IoError& error) {  // the player only hears that the store is closed
    Engine::Log::Exception(error, "Store");
    throw;
  }
}

// The disk may come only after the start, with what was paid earlier.
void LocalStoreAccount::TakeFromDisk() {
  std::vector<Transaction> earlier = ReadFromDisk();
  _knowsAllPayments = !Files::Exists(_path + std::string(Files::DamagedMark) + "1");
  std::erase_if(earlier, [this](const Transaction& one) {
    return std::ranges::count(_transactions, one.id, &Transaction::id) > 0;
  });
  _transactions.insert(_transactions.begin(), earlier.begin(), earlier.end());
}

std::vector<LocalStoreAccount::Transaction> LocalStoreAccount::ReadFromDisk() const {
  if (!Files::Exists(_path)) return {};
  const std::string text = Files::ReadAll(_path);
  try {
    return Engine::Json::Read<std::vector<Transaction>>(text);
  } catch (const Engine::Error& error) {
    Files::SetAside(_path, "The store's list of your payments", error);
    return {};
  }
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

// What could not be written has not happened; what the disk holds has, even if it failed right after.
void LocalStoreAccount::Keep(std::vector<Transaction> transactions) {
  const std::string text = Engine::Json::Write(transactions, {.indented = true});
  try {
    Files::WriteAtomically(_path, text);
  } catch (const Engine::IoError&) {
    if (!Holds(_path, text)) throw;
  }
  _transactions = std::move(transactions);
}

}  // namespace Platform
