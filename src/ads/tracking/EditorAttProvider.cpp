/*
 * Asks the tracking question with a popup of its own. ShowAttPopup opens the view, a click on
 * either button leads to Close, and Close passes the answer on, then stores the mark that
 * IsAttAccepted and the next Initialize look for.
 */
#include "ads/tracking/EditorAttProvider.h"

#include "ads/tracking/EditorAttPopupView.h"
#include "engine/base/Application.h"
#include "engine/objects/Templates.h"
#include "framework/native/Native.h"
#include "framework/storage/DataCacheLite.h"

namespace Ads {

using Quillon::DataCacheLite;

namespace {

struct EditorAttData {
  bool WasAttShown = false;
};
BOOST_DESCRIBE_STRUCT(EditorAttData, (), (WasAttShown))

}  // namespace

bool EditorAttProvider::DoesHandleAtt() const {
  return Engine::Application::Current().isDevelopmentBuild && Quillon::Native::IsIos();
}

bool EditorAttProvider::IsAttAccepted() const {
  return DataCacheLite::HasData(PrefsKey);
}

void EditorAttProvider::Initialize() {
  _wasAttShown = DataCacheLite::LoadData<EditorAttData>(PrefsKey).value_or(EditorAttData()).WasAttShown;
}

bool EditorAttProvider::ShowAttPopup() {
  if (IsAttAccepted()) return false;
  _editorAttPopupView = Engine::Instantiate<EditorAttPopupView>(Engine::Templates::Get(EditorAttPopupPath));
  // A scene change must not take the prompt away, or the close event would never come.
  Engine::KeepAcrossScenes(_editorAttPopupView->Object());
  _editorAttPopupView->OnAllowTracking.Add(this, [this] { Close(true); });
  _editorAttPopupView->OnDenyTracking.Add(this, [this] { Close(false); });
  return true;
}

void EditorAttProvider::Close(bool accepted) {
  // The answer travels only in this event, as the stored data has no place for it.
  OnAttPopupClosed(accepted);
  _wasAttShown = true;
  // The true stands for asked, not for accepted.
  DataCacheLite::SaveData(PrefsKey, EditorAttData{true});
  Engine::DestroyNow(&_editorAttPopupView->Object());
}

}  // namespace Ads
