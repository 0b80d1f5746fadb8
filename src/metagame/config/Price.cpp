/*
 * Keeps a price in JSON as a bare whole number, with no object around it.
 */
#include "metagame/config/Price.h"

#include "engine/storage/Json.h"

using Engine::JsonValue;
using Metagame::Price;

JsonValue Engine::JsonForm<Price>::Write(const Price& price, const JsonStyle&) {
  return int(price);
}

void Engine::JsonForm<Price>::Read(const JsonValue& from, Price& to) {
  const int amount = Json::FromValue<int>(from);
  // Thrown before the assignment, so a refused -1 leaves the old price; 0 passes.
  if (amount < 0) throw JsonError("the number " + std::to_string(amount) + " is below zero");
  to = amount;
}
