#pragma once

#include "engine/objects/Ref.h"

namespace Quillon::Modules::DeleteAccount {

class DeleteAccountPopup;

// The settings' way to the deletion of the account.
class DeleteAccountManager {
 public:
  static constexpr const char* PrefabPath = "DeleteAccountPopup";

  static DeleteAccountManager& Instance();
  void ShowPopup();

 private:
  Engine::Ref<DeleteAccountPopup> _deleteAccountPopup;
};

}  // namespace Quillon::Modules::DeleteAccount
