#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/objects/ObjectTemplate.h"
#include "engine/storage/AssetForms.h"
#include "engine/storage/Records.h"
#include "liveops/BaseChallengeProperties.h"
#include "metagame/config/GameConfiguration.h"

// For an event's Register.cpp.

namespace LiveOps {

struct EventEntry {
  std::string name;  // in the gallery, and in the configuration's `onlyEvents`
  std::map<std::string, Engine::ObjectTemplate::Builder> templates;  // those that its records name
  // The scene Gallery/NAME is the real home screen with this event alone, at a level that has it. Below it,
  // Gallery/NAME/Activator, /Main, /Ended and /Debug open those; `views` adds others or replaces these.
  std::string galleryDate;  // one on which it runs, "2026-03-04T12:00"; --date chooses another
  std::map<std::string, std::function<void()>> views;
};

// What AddEvent and AddChests share. `join` puts the event's records into the configuration.
void AddEventEntry(const EventEntry& entry, std::function<void(Metagame::GameConfiguration&)> join,
                   std::function<int()> unlockLevel, bool hasController = true);

// Makes an event known and a part of the game. Its record is assets/records/FOLDER/<Properties>.json.
template <std::derived_from<BaseChallengeProperties> Properties>
void AddEvent(const EventEntry& entry) {
  using Engine::Records;
  Records::Register<Properties, Metagame::ListedChallenge>();
  const auto join = [](Metagame::GameConfiguration& game) {
    if (game.IsChallengeInThisGame<Properties>()) return;
    game.challenges.emplace_back(std::shared_ptr<Metagame::ListedChallenge>(Records::Get<Properties>()));
  };
  AddEventEntry(entry, join, [] { return Records::Get<Properties>()->minimumLevel; });
}

// The same for chests: every record of the type is one. The gallery has only their own `views`.
template <std::derived_from<Metagame::ListedChest> Properties>
void AddChests(const EventEntry& entry, int galleryLevel = 10) {
  Engine::Records::Register<Properties, Metagame::ListedChest>();
  const auto join = [](Metagame::GameConfiguration& game) {
    for (const std::shared_ptr<Metagame::ListedChest> chest : Engine::Records::All<Properties>())
      game.chestChallenges.emplace_back(chest);
  };
  AddEventEntry(
      entry, join, [galleryLevel] { return galleryLevel; }, false);
}

}  // namespace LiveOps
