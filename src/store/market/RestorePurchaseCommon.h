#pragma once

#include "engine/base/Callback.h"

namespace Store {

// What a "restore purchases" button does: one request at a time, and a notice of how it ended.
class RestorePurchaseCommon {
 public:
  using Action = Engine::Callback<>;

  // The first action runs when the store has answered, one of the others when the notice is closed. False: an
  // earlier request is still under way, and none of them will run.
  static bool RestorePurchasesClicked(Action onFinishRestoreProcessAction = {},
                                      Action onSuccessfulRestore = {}, Action onFailRestore = {});
};

}  // namespace Store
