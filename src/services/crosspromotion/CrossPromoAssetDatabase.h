#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/draw/Image.h"

namespace Quillon {
struct QuillonConfig;
}

namespace Quillon::CrossPromotion {

// One of the maker's other games.
struct GameEntry {
  std::string Id;        // its package
  std::string IconName;  // only for entries from remote configuration
  Engine::Image Icon;
  std::string TrackId;  // what the other platform's store knows it by
  std::string AppName, AppAction;

  bool IsEmpty() const { return Id.empty(); }
  std::string ToString() const;
};
BOOST_DESCRIBE_STRUCT(GameEntry, (), (Id, IconName, Icon, TrackId, AppName, AppAction))

using SharedEntry = std::shared_ptr<const GameEntry>;
using GameEntries = std::vector<SharedEntry>;  // as they were written, some may be absent

// The promoted games in the designers' order.
struct CrossPromoAssetDatabase {
  static const CrossPromoAssetDatabase& OfThisPlatform(const QuillonConfig& config);

  const GameEntries& Entries() const { return register_; }
  const GameEntry& operator[](std::size_t position) const { return *register_.at(position); }
  const GameEntry& operator[](const std::string& id) const;  // KeyNotFoundError

  GameEntries register_;
};
BOOST_DESCRIBE_STRUCT(CrossPromoAssetDatabase, (), (register_))

SharedEntry FindEntry(const GameEntries& entries,
                      const std::string& id);  // the first; absent when there is none

}  // namespace Quillon::CrossPromotion
