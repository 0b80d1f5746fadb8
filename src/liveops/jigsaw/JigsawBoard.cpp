/*
 * Puts the puzzle on screen from the saved record: Build lays a blank for each piece and then adds
 * the placed ones, and AddPiece serves later arrivals too. Faces are cut in a routine of their
 * own, so a piece may be added before it has one; CutFaces hands them out when it ends. Appear,
 * CutFaces and ClearPieces all work through _activePieces.
 */
#include "liveops/jigsaw/JigsawBoard.h"

#include <cmath>

#include "engine/base/Log.h"
#include "engine/flow/Waits.h"
#include "engine/ui/Canvas.h"
#include "engine/values/Format.h"
#include "liveops/jigsaw/JigsawDataManager.h"
#include "liveops/jigsaw/JigsawProperties.h"
#include "presentation/common/PoolManager.h"

namespace LiveOps {

using Engine::Text::Format;
using Loomwick::LWKPoolManager::Scripts::PoolManager;

namespace {

constexpr int BoardCells = JigsawProperties::DEFAULT_PUZZLE_DIMENSION;

}  // namespace

void JigsawBoard::SetVisible(bool visible) {
  // A fade-in still under way is stopped first, or it would switch the blanks and pieces back on
  // after a hide.
  StopRoutine(_appearing);
  bg->Object().SetActive(false);
  fg->Object().SetActive(visible);
  if (visible) _appearing = StartRoutine(Appear());
}

// A few at a time while the view fades in: a hundred new textures are too many for one frame.
Engine::Routine JigsawBoard::Appear() {
  constexpr std::size_t PiecesAFrame = 15;
  for (const auto& piece : _activePieces)
    piece->Object().SetActive(false);
  co_await Engine::EndOfFrame();
  bg->Object().SetActive(true);
  co_await Engine::EndOfFrame();
  // The size is read anew at each step, as pieces can come or go while the routine waits. A
  // hundred pieces take seven frames: six of 15, then the last 10.
  for (std::size_t index = 0; index < _activePieces.size(); ++index) {
    _activePieces[index]->Object().SetActive(true);
    if ((index + 1) % PiecesAFrame == 0) co_await Engine::EndOfFrame();
  }
}

void JigsawBoard::Build(const JigsawDataManager& record, const JigsawProperties& properties) {
  ClearPieces();
  // Comes before the pieces are added, but when a cut is needed they still start with the old
  // faces or none.
  LoadPicture(record, properties);
  for (const JigsawPieceData& data : record.allPiecesData) {
    auto& blank = PoolManager::InstantiatePooledObject<JigsawPiece>(jigsawPiecePrefabBG, &bg->Object());
    blank.Object().SetName(Format("{0},{1}", data.X, data.Y));
    blank.SetPieceData(data, BoardCells);
    blank.Show(JigsawFaces::MaskOf(data.MaskIndex));
    _bgPieces.emplace_back(blank);
  }
  for (const JigsawPieceData& data : record.claimedPiecesData)
    AddPiece(data);
}

JigsawPiece& JigsawBoard::AddPiece(const JigsawPieceData& data) {
  auto& piece = PoolManager::InstantiatePooledObject<JigsawPiece>(jigsawPiecePrefab, &fg->Object());
  piece.Object().SetName(Format("[{0},{1}]", data.X, data.Y));
  piece.SetPieceData(data, BoardCells);
  piece.Show(_faces.Of(data));
  _activePieces.emplace_back(piece);
  return piece;
}

void JigsawBoard::ClearPieces() {
  for (auto* pieces : {&_bgPieces, &_activePieces}) {
    // The list is emptied before its pieces go back, and each drops its image so that the pool
    // doesn't hold on to it.
    for (const auto& piece : std::exchange(*pieces, {})) {
      piece->Show({});
      PoolManager::Return(*piece);
    }
  }
}

void JigsawBoard::LoadPicture(const JigsawDataManager& record, const JigsawProperties& properties) {
  const float pixels = fg->Width() * Engine::Canvas::RootOf(fg->Object())->ScaleFactor();
  // Cell size in screen pixels, rounded up: a board 1001 pixels wide with 10 cells to a side gives
  // 101.
  const Edition wanted{record.lastEventIndex, static_cast<int>(std::ceil(pixels / BoardCells))};
  if (record.allPiecesData.empty() || wanted == _edition) return;
  // Set before the cut starts, so a second call for the same month and size doesn't start it over.
  _edition = wanted;
  StopRoutine(_loading);
  _loading = StartRoutine(CutFaces(&properties, record.allPiecesData));
}

// Takes its own copy of the pieces, since the record may change while this waits. The properties
// are only pointed to and must outlive the routine.
Engine::Routine JigsawBoard::CutFaces(const JigsawProperties* properties,
                                      std::vector<JigsawPieceData> pieces) {
  _isLoading = true;
  try {
    const Engine::Image picture = co_await properties->LoadAssetForEvent(_edition.month);
    _faces = co_await JigsawFaces::Cut(picture, std::move(pieces), BoardCells, _edition.cellPixels);
  } catch (const std::exception& error) {
    Engine::Log::Exception(error, "Jigsaw");
    // Forgetting the edition lets the next LoadPicture try again.
    _edition = {};
  }
  _isLoading = false;
  for (const auto& piece : _activePieces)
    piece->Show(_faces.Of(piece->Data()));
}

}  // namespace LiveOps
