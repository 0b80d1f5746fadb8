/*
 * Puts the given values behind the local config service, starts a fetch and steps frames until the
 * listener has been told, so that a test goes on with the values in force.
 */
#include "support/RemoteValues.h"

#include <gtest/gtest.h>

#include "core/threading/ThreadManager.h"
#include "engine/base/Run.h"
#include "framework/RemoteConfig.h"
#include "platform/firebase/LocalRemoteConfigService.h"

void FetchRemoteValues(std::map<std::string, std::string> values) {
  constexpr int MostFrames = 20;
  auto& service = Platform::LocalRemoteConfigService::Instance();
  service.Serve(values);
  service.PutInForce(std::move(values));  // the server isn't asked while the last fetch is fresh
  QuillonCore::ThreadManager::InitializeAfterAssembliesLoaded();

  // Shared, because the listener keeps its own copy of the pointer while the loop below reads the
  // flag.
  const auto announced = std::make_shared<bool>(false);
  const Engine::Callback<> listener([announced] { *announced = true; });
  auto& remote = Quillon::RemoteConfig::Instance();
  remote.OnConfigFetched.Add(listener);
  remote.BringOnlineAsync().Detach();
  // Stops after 20 frames, so a fetch that never reports fails the expectation below instead of
  // hanging the test.
  for (int frame = 0; frame < MostFrames && !*announced; ++frame)
    Engine::Run::Current().Step(0);
  remote.OnConfigFetched.Remove(listener);
  EXPECT_TRUE(*announced) << "The remote values were not fetched.";
}
