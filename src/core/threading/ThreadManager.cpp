#include "core/threading/ThreadManager.h"

#include "engine/base/Application.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/objects/ObjectTemplate.h"

namespace QuillonCore {

InternalThreadManager& ThreadManager::Instance() {
  static Engine::RunLocal<InternalThreadManager> manager;
  return *manager;
}

void ThreadManager::InitializeAfterAssembliesLoaded() {
  Instance().SetMainThreadId(std::this_thread::get_id());
}

void ThreadManager::InitializeAfterSceneLoad() {
  auto& driver = Engine::MakeKept<ThreadManagerMonoBehaviour>("ThreadManagerMonoBehaviour");
  Instance().Initialize(
      driver, [] { return Engine::Application::Current().ExitToken(); },
      [](std::exception_ptr error) { Engine::Log::Exception(error); }, true);
}

}  // namespace QuillonCore
