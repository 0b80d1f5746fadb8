#pragma once

#include "ads/tracking/IAttProvider.h"
#include "engine/objects/Ref.h"

namespace Ads {

class EditorAttPopupView;

// Plays the tracking question in a development build that previews iOS. It remembers only that it has asked:
// from the next launch on, either answer counts as yes.
class EditorAttProvider final : public IAttProvider, public Engine::Mortal {
 public:
  static constexpr const char* EditorAttPopupPath = "EditorAttPopupCanvas";
  static constexpr const char* PrefsKey = "EditorAttProvider";

  bool IsAttAnswered() const override { return !DoesHandleAtt() || _wasAttShown; }
  bool DoesHandleAtt() const override;
  bool IsAttAccepted() const override;
  std::string Version() const override { return "EditorAttProvider"; }
  void Initialize() override;
  bool ShowAttPopup() override;

 private:
  void Close(bool accepted);

  bool _wasAttShown = false;
  Engine::Ref<EditorAttPopupView> _editorAttPopupView;
};

}  // namespace Ads
