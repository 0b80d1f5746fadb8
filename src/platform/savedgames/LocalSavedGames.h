#pragma once

#include "platform/StandIn.h"
#include "platform/savedgames/SavedGames.h"

namespace Platform {

// Keeps the account's saved games as files, apart from the game's own: they outlast an installation, and data
// folders that name the same `folder` are devices of one player. A file NAME.unmerged there is a conflict.
class LocalSavedGames final : public SavedGames, public StandIn {
 public:
  static LocalSavedGames& Instance();
  LocalSavedGames();  // through Instance

  std::string folder;  // beside the data folder; also a setting of a profile

  std::string PathOf(const std::string& name) const;
  std::string PathOfUnmerged(const std::string& name) const { return PathOf(name + ".unmerged"); }

  void Activate() override;
  Engine::Task<bool> Authenticate() override;
  bool IsAuthenticated() const override { return _isAuthenticated; }
  Request OpenWithManualConflictResolution(std::string name, ConflictResolver resolver) override;
  Request OpenWithLastKnownGood(std::string name) override;
  Request ReadBinaryData(Metadata opened) override;
  Request CommitUpdate(Metadata opened, std::string description, Engine::Bytes data) override;
  void Delete(const Metadata& opened) override;

 private:
  Request Serve(std::string request, std::function<Version()> work);
  std::string PathOfDescription(const std::string& name) const { return PathOf(name + ".description"); }
  Version Load(const std::string& name) const;
  void Store(const Version& version) const;

  bool _isAuthenticated = false;
};

}  // namespace Platform
