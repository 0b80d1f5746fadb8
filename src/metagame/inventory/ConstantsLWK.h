/*
 * Gives code fixed names for the ids by which InventoryManager finds items. A key works only if it
 * equals an id in some item's possibleAssetIds: otherwise Item throws, while GetAmountOf logs and
 * answers 0.
 */
#pragma once

namespace Metagame {

// The keys of the inventory's items.
struct ConstantsLWK {
  static constexpr int MAX_LIVES = 5;
  static constexpr const char* NONE_ID = "none";
  static constexpr const char* COINS_KEY = "coins";
  // InventoryManager::Lives casts the item found under this key, so it must belong to a
  // LivesInventoryItem.
  static constexpr const char* LIVES_KEY = "lives";
  static constexpr const char* LIVES_BANK_KEY = "lives_bank";
  static constexpr const char* POWERUP1_KEY = "powerup1";  // magnet
  static constexpr const char* POWERUP2_KEY = "powerup2";  // bomb
  static constexpr const char* POWERUP3_KEY = "powerup3";  // hammer
  static constexpr const char* FREEZE_KEY = "freeze";
  static constexpr const char* BOOSTER1_KEY = "booster1";
  // Unlike its neighbours, the text doesn't follow the constant's name.
  static constexpr const char* BOOSTER2_KEY = "extra_time_booster";
  static constexpr const char* REVIVE_KEY = "revive";
  static constexpr const char* DOUBLE_WEEKLY_TOKENS_KEY = "double_weekly_tokens";
  static constexpr const char* STAR_CHEST_KEY = "star_chest";
  static constexpr const char* LEVEL_CHEST_KEY = "level_chest";
  static constexpr const char* WINNING_STREAK_KEY = "winning_streak";
  static constexpr const char* VIP_PROMO_KEY = "vip_promo";
};

}  // namespace Metagame
