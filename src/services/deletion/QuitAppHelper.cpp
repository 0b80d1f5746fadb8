#include "services/deletion/QuitAppHelper.h"

#include "engine/base/Application.h"
#include "engine/base/Run.h"
#include "services/deletion/DeleteLocalDataUtilities.h"

namespace Quillon::Modules::DeleteAccount {

void QuitAppHelper::OnStart() {
  quitAppButton->onClick.Add([] { Engine::Application::Current().Quit(); });
  // Whoever starts the game in this scene wants to look at it, and has deleted no account.
  if (Engine::Run::Current().Options().firstScene == SceneName) return;
  DeleteLocalDataUtilities::DeleteLocalData().Detach();
}

}  // namespace Quillon::Modules::DeleteAccount
