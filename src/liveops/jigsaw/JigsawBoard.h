#pragma once

#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "liveops/jigsaw/JigsawFaces.h"
#include "liveops/jigsaw/JigsawPiece.h"

namespace LiveOps {

class JigsawDataManager;
struct JigsawProperties;

// What is seen of the puzzle: a blank for every piece, and above them the pieces that are placed.
class JigsawBoard final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> bg, fg;  // squares; shown only with the main view
  Engine::ObjectTemplate jigsawPiecePrefab, jigsawPiecePrefabBG;

  void SetVisible(bool visible);
  void Build(const JigsawDataManager& record, const JigsawProperties& properties);
  JigsawPiece& AddPiece(const JigsawPieceData& data);
  void ClearPieces();

  // Nothing happens while the faces are those of the month and fit the screen. A failure is logged, and
  // leaves the faces as they were.
  void LoadPicture(const JigsawDataManager& record, const JigsawProperties& properties);
  bool IsLoading() const { return _isLoading; }

 private:
  struct Edition {
    int month = -1, cellPixels = 0;

    bool operator==(const Edition&) const = default;
  };

  Engine::Routine Appear();
  Engine::Routine CutFaces(const JigsawProperties* properties, std::vector<JigsawPieceData> pieces);

  std::vector<Engine::Ref<JigsawPiece>> _bgPieces, _activePieces;
  JigsawFaces _faces;
  Edition _edition;
  Engine::RoutineHandle _loading, _appearing;
  bool _isLoading = false;
};

}  // namespace LiveOps
