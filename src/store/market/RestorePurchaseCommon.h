#pragma once

#include <utility>

#include "engine/base/Callback.h"

namespace Store {

// Of the notice that ends a restore: each a key, and what it says where the key has no text.
struct RestoreWords {
  using Text = std::pair<const char*, const char*>;
  Text ok{"qn_market_restore_ok", "OK"};
  Text successTitle{"qn_market_restore_success_title", "Success"};
  Text success{"qn_market_restore_success_description", "Restore successful"};
  Text failTitle{"qn_market_restore_fail_title", "Fail"};
  Text fail{"qn_market_restore_fail_description", "Restore Purchases Fail"};
};

// What a "restore purchases" button does: one request at a time, and a notice of how it ended.
class RestorePurchaseCommon {
 public:
  using Action = Engine::Callback<>;

  // The first action runs when the store has answered, one of the others when the notice is closed. False: an
  // earlier request is still under way, and none of them will run.
  static bool RestorePurchasesClicked(Action onFinishRestoreProcessAction = {},
                                      Action onSuccessfulRestore = {}, Action onFailRestore = {},
                                      const RestoreWords& words = {});
};

}  // namespace Store
