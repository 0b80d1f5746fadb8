/*
 * Turns a hook's configuration into JSON and back by hand, since its Data holds JSON as a text.
 * Reading throws at the first missing member and may then leave the target partly filled.
 */
#include "framework/storage/InventoryConfig.h"

using Engine::JsonValue;
using Quillon::HookConfig;

namespace {

const JsonValue& Need(const JsonValue& from, const std::string& member) {
  if (const JsonValue* value = from.Find(member)) return *value;
  throw Engine::JsonError("the member \"" + member + "\" is missing");
}

}  // namespace

JsonValue Engine::JsonForm<HookConfig>::Write(const HookConfig& config, const JsonStyle&) {
  JsonValue value;
  value["ItemId"] = config.ItemId;
  value["Hook"] = config.Hook;
  // Empty settings are written as {}, never as an empty text.
  value["Data"] = config.Data.empty() ? "{}" : config.Data;
  return value;
}

void Engine::JsonForm<HookConfig>::Read(const JsonValue& from, HookConfig& to) {
  to.ItemId = Need(from, "ItemId").AsText();
  to.Hook = Need(from, "Hook").AsText();
  to.Data = Need(from, "Data").ToText();
}
