/*
 * Keeps cloud saves in a map in memory, so tests can save, load and delete without a network.
 * MockDataCloud passes its calls on to a MockCloud, which owns the values. What is saved can be
 * read back at once, with no need to call Sync first.
 */
#pragma once

#include <map>

#include "cloudsave/datacloud/ICloudProvider.h"
#include "engine/base/Run.h"

class MockCloud final : public Quillon::DataCloudSystem::OnDeviceCloudProvider {
 public:
  // Starting again forgets everything stored.
  void Initialize() override { _values.clear(); }
  void SetData(const std::string& key, const std::string& data) override { _values[key] = data; }
  std::optional<std::string> GetData(const std::string& key) const override {
    // A missing key gives nullopt, which differs from a key saved with an empty string.
    return _values.contains(key) ? std::optional(_values.at(key)) : std::nullopt;
  }
  void RemoveData(const std::string& key) override { _values.erase(key); }
  // The map keeps the ids sorted, so their order doesn't depend on when they were saved.
  std::vector<std::string> GetAllIds() const override {
    std::vector<std::string> ids;
    for (const auto& [id, value] : _values)
      ids.push_back(id);
    return ids;
  }

 private:
  std::map<std::string, std::string> _values;
};

// A data cloud in memory, without queue or revisions.
class MockDataCloud final : public Quillon::IDataCloud {
 public:
  static MockDataCloud& Instance() {
    static Engine::RunLocal<MockDataCloud> instance;
    return *instance;
  }

  // Callers never see the cloud as unavailable here.
  bool IsCloudAvailable() const override { return true; }
  void SaveString(const std::string& id, const std::string& data) override { _cloud.SetData(id, data); }
  std::optional<std::string> LoadString(const std::string& id) const override { return _cloud.GetData(id); }
  void DeleteData(const std::string& id) override { _cloud.RemoveData(id); }
  void Sync() override { _cloud.Synchronize(); }
  std::vector<std::string> GetAllIds() const override { return _cloud.GetAllIds(); }

 private:
  MockCloud _cloud;
};
