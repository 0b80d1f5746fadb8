#pragma once

#include "framework/firebase/IFirebaseInstallations.h"

namespace Analytics {

// Fetches this installation's token and id, waiting for a network as long as it takes.
class FirebaseInstallations final : public Quillon::IFirebaseInstallations {
 public:
  // What counts as the value when the service gives none.
  static constexpr const char *EmptyToken = "EmptyToken", *EmptyId = "EmptyId";
  static constexpr const char* InstallationsIdKey = "firebase-installation-id";
  static constexpr int FetchAttemptCount = 10;
  static constexpr double FetchAttemptDelay = 0.5;  // seconds

  static FirebaseInstallations& Instance();

  const std::string& Token() const override { return _token; }
  const std::string& Id() const override { return _id; }
  Engine::Task<void> InitializeAsync(QuillonCore::Mediator<QuillonCore::ICoreEvent>& mediator) override;

 private:
  static Engine::Task<std::string> Fetch(Engine::Task<std::string> (*request)(), std::string otherwise);

  std::string _token, _id;
};

}  // namespace Analytics
