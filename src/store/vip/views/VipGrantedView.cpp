#include "store/vip/views/VipGrantedView.h"

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/Time.h"
#include "store/vip/Vip.h"

namespace Store {

void VipGrantedView::Setup(const VipViewContext& context) {
  context.vip.OnVipGranted.Add(this, [this](const std::string&, bool isRestore) {
    if (isRestore) return;
    // A late payment may come through in a level, which must not run on behind this.
    Engine::Time::SetScale(0);
    Show(Origin(), [] { Engine::Time::SetScale(1); });
  });
  closeButton->onClick.Add(this, [this] {
    Hide(false);
    QuillonCore::MediatorLocator::ResolveOrRegister<QuillonCore::IVipEvent>(false).Raise(
        QuillonCore::VipGrantedViewClosedEvent{});
  });
}

}  // namespace Store
