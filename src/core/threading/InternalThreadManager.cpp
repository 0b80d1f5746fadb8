#include "core/threading/InternalThreadManager.h"

#include "core/utilities/ActionExtensions.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/flow/Workers.h"

namespace QuillonCore {

namespace {

void LogError(std::exception_ptr error) {
  Engine::Log::Exception(error);
}

}  // namespace

void InternalThreadManager::Initialize(ThreadManagerMonoBehaviour& engineUpdatable,
                                       std::function<CancellationToken()> appExitToken,
                                       ErrorLogger errorLogger, bool queueMainThreadCalls) {
  _errorLogger = std::move(errorLogger);
  engineUpdatable.OnUpdate.Add([this] { _executionQueue.Run(MaximumNumberOfTasksPerFrame, LogError); });
  _engineUpdatable = engineUpdatable;
  _queueMainThreadCalls = queueMainThreadCalls;
  if (!appExitToken) {
    throw Engine::ArgumentNullError("appExitToken");
  }
  _appExitToken = std::move(appExitToken);
}

void InternalThreadManager::RunOnMainThread(Engine::Callback<> action) {
  Engine::CallbackList<> actions;
  actions.Add(std::move(action));
  RunOnMainThread(std::move(actions));
}

void InternalThreadManager::RunOnMainThread(Engine::CallbackList<> actions) {
  const bool atOnce = RunsAtOnce();
  if (actions.Empty()) {
    return;
  }
  if (atOnce) {
    Utilities::Extensions::ActionExtensions::SafeInvoke(actions);
  } else {
    _executionQueue.Add([actions] { Utilities::Extensions::ActionExtensions::SafeInvoke(actions); });
  }
}

std::shared_ptr<HandedRoutine> InternalThreadManager::RunOnMainThread(Engine::Routine routine) {
  const bool atOnce = RunsAtOnce();
  if (!routine) {
    return nullptr;
  }
  auto handed = std::make_shared<HandedRoutine>();
  handed->routine = std::move(routine);
  auto start = [this, handed] {
    if (handed->routine) {
      handed->running = _engineUpdatable->StartRoutine(std::move(handed->routine));
    }
  };
  // Without the driver nobody could run it: it waits in the queue for the first frame.
  if (atOnce && _engineUpdatable) {
    start();
  } else {
    _executionQueue.Add(start);
  }
  return handed;
}

void InternalThreadManager::StopRunningOnMainThread(std::shared_ptr<HandedRoutine> routine) {
  const bool atOnce = RunsAtOnce();
  if (!routine) {
    return;
  }
  auto stop = [routine] {
    routine->routine = Engine::Routine();
    routine->running.Stop();
  };
  if (atOnce) {
    stop();
  } else {
    _executionQueue.Add(stop);
  }
}

Engine::Task<void> InternalThreadManager::RunOnParallelThread(std::function<void(CancellationSource)> work,
                                                              CancellationToken token) {
  Engine::TaskSource<void> result;
  StartWork(token, result, [work = std::move(work), result](CancellationSource source) {
    if (work) {
      work(source);
    }
    result.Succeed();
  });
  return result.Get();
}

Engine::Task<void> InternalThreadManager::RunOnParallelThread(
    std::function<Engine::Task<void>(CancellationSource)> work, CancellationToken token) {
  Engine::TaskSource<void> result;
  StartWork(token, result, [this, work = std::move(work), result](CancellationSource source) {
    Engine::Task<void> task = work(source);
    task.OnEnd([this, task, result] {
      EndWork(result, [&] {
        task.Result();
        result.Succeed();
      });
    });
  });
  return result.Get();
}

bool InternalThreadManager::RunsAtOnce() const {
  if (!_mainThreadId) {
    throw Engine::InvalidOperationError("ThreadManager was not initialized properly.");
  }
  return std::this_thread::get_id() == *_mainThreadId && !_queueMainThreadCalls;
}

Engine::CancellationSource InternalThreadManager::LinkedSource(const CancellationToken& token) const {
  if (!_appExitToken) {
    throw Engine::InvalidOperationError("ThreadManager was not initialized properly.");
  }
  return CancellationSource::Linked({token, _appExitToken()});
}

void InternalThreadManager::StartOnPool(std::function<void()> work) {
  Engine::Workers::Run(std::move(work));
}

}  // namespace QuillonCore
