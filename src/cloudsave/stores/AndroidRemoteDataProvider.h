/*
 * Declares the remote store used on Android. Calls that take a callback pass it to a private
 * coroutine, which answers when its attempts are over. Saves have no callback; they share one
 * record and one chain of tasks. The coroutines use the members, so the object has to outlive
 * them.
 */
#pragma once

#include <optional>

#include "cloudsave/stores/DataProviders.h"
#include "platform/savedgames/SavedGames.h"

namespace Brisoka::CloudData {

// The record as a saved game of the player's account. Every operation returns at once and tries three times.
class AndroidRemoteDataProvider final : public IRemoteDataProvider {
 public:
  static constexpr const char* FILE_NAME = "saved_games_data";
  // The delay follows the last failed attempt, too: a failed sign-in is reported after at least 3
  // x 1 = 3 seconds.
  static constexpr int AUTHENTICATE_ATTEMPTS = 3, AUTHENTICATE_ATTEMPT_DELAY_SECONDS = 1;
  static constexpr int READING_ATTEMPTS = 3, READING_ATTEMPT_DELAY_SECONDS = 3;
  static constexpr int DELETING_ATTEMPTS = 3, DELETING_ATTEMPT_DELAY_SECONDS = 3;
  // An upload that fails three times holds up the next save for at least 3 x 10 = 30 seconds.
  static constexpr int SAVING_ATTEMPTS = 3, SAVING_ATTEMPT_DELAY_SECONDS = 10;

  explicit AndroidRemoteDataProvider(Platform::SavedGames& client) : _client(client) {}

  bool IsInitialized() const override { return _isInitialized; }
  void Initialize(Engine::Callback<bool> onInitialize) override;
  void GetData(DataCallback dataCallback) override;
  void SaveData(const CloudDataDictionary& cloudDataDictionary) override;
  void ClearData(Engine::Callback<> OnSuccess, Engine::Callback<> OnFail) override;
  bool IsAuthenticated() const override { return _client.IsAuthenticated(); }

 private:
  Engine::Task<void> InitializeAsync(Engine::Callback<bool> onInitialize);
  Engine::Task<bool> SignIn();
  Engine::Task<void> GetDataAsync(DataCallback dataCallback);
  Engine::Task<std::optional<CloudDataDictionary>> Download();
  CloudDataDictionary Parse(Engine::ByteView bytes);
  Engine::Task<void> SaveDataAsync(Engine::Task<void> previous);
  Engine::Task<void> Upload();
  Engine::Task<void> ClearDataAsync(Engine::Callback<> OnSuccess, Engine::Callback<> OnFail);
  Engine::Task<bool> Delete();

  // Not owned; it must outlive this object.
  Platform::SavedGames& _client;
  bool _isInitialized = false;
  std::optional<CloudDataDictionary> _cloudDataDictionary;  // handed over last; none since a clearing
  // The end of the chain, which the next save awaits.
  Engine::Task<void> _currentSavingTask;
};

}  // namespace Brisoka::CloudData
