#include "store/vip/views/VipGrantedView.h"

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "store/vip/Vip.h"

namespace Store {

void VipGrantedView::Setup(const VipViewContext& context) {
  context.vip.OnVipGranted.Add(this, [this](const std::string&, bool isRestore) {
    if (!isRestore) Show(Origin(), nullptr);
  });
  closeButton->onClick.Add(this, [this] {
    Hide(false);
    QuillonCore::MediatorLocator::ResolveOrRegister<QuillonCore::IVipEvent>(false).Raise(
        QuillonCore::VipGrantedViewClosedEvent{});
  });
}

}  // namespace Store
