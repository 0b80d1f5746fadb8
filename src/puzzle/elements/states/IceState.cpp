/*
 * Gives a frozen piece its ice material and layer count, and its former look back once the ice has
 * broken.
 */
#include "puzzle/elements/states/IceState.h"

#include "engine/draw/PictureRenderer.h"
#include "engine/draw/WorldLabel.h"

namespace RUV::Core::GridElements::States {

IceState::IceState(Piece& piece, int pieceConfigurationIceCount,
                   std::shared_ptr<Engine::Material> defaultMaterial,
                   std::shared_ptr<Engine::Material> iceMaterial, Ref<Engine::WorldLabel> iceText,
                   Ref<Engine::SceneObject> iceHighlight)
    : CountedState(piece, pieceConfigurationIceCount),
      _previousMaterial(std::move(defaultMaterial)),
      _iceText(std::move(iceText)),
      _iceHighlight(std::move(iceHighlight)) {
  // Only the first renderer changes material, so the piece must have at least one. The number is
  // written later, when Enter calls UpdateVisuals.
  _piece.MeshRenderers.front()->material = std::move(iceMaterial);
  _iceText->Object().SetActive(true);
}

void IceState::UpdateVisuals() {
  _iceText->text = std::to_string(_left);
}

void IceState::TutorialsFinished() {
  // The highlight is optional, the text isn't.
  if (_iceHighlight) {
    _iceHighlight->SetActive(true);
  }
}

// The ice still shows while it breaks; this state is gone by the time that it has.
void IceState::Exit() {
  // Captures copies instead of this, since the callback outlives the state.
  auto melt = [renderer = _piece.MeshRenderers.front(), material = _previousMaterial, text = _iceText,
               highlight = _iceHighlight] {
    renderer->material = material;
    text->Object().SetActive(false);
    if (highlight) {
      highlight->SetActive(false);
    }
  };
  _piece.PlayIceBreakEffect(Callback<>(&_piece, melt));
}

}  // namespace RUV::Core::GridElements::States
