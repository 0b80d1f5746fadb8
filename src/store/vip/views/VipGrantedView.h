#pragma once

#include "store/vip/views/VipView.h"

namespace Store {

// Thanks the player who has just subscribed. It has the close button alone.
class VipGrantedView : public VipView {
 public:
  void Setup(const VipViewContext& context) override;
};

}  // namespace Store
