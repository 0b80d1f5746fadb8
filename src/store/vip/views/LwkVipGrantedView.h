/*
 * Adds a listener in OnCreate that plays the granted-popup sound whenever the view shows, if an
 * audio manager exists then.
 */
#pragma once

#include "presentation/audio/LwkAudioManager.h"
#include "store/vip/views/VipGrantedView.h"

namespace Store {

// With a fanfare.
class LwkVipGrantedView final : public VipGrantedView {
 public:
  void OnCreate() override {
    VipGrantedView::OnCreate();
    OnShown.Add([] {
      if (const auto audio = Presentation::LwkAudioManager::Get()) audio->VipGrantedPopup();
    });
  }
};

}  // namespace Store
