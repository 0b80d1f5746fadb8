/*
 * Turns a level into a packed entry and back. Fields become bytes and then gzip data; the way back
 * ends with a check of the level. Both ways of unpacking share Read, and turn a standard exception
 * from any step into a report and a null level.
 */
#include "puzzle/remote/RcLevelCompressionDecompression.h"

#include "engine/base/Errors.h"
#include "platform/crashes/CrashReports.h"
#include "puzzle/levels/LevelCheck.h"
#include "puzzle/remote/GZipCompression.h"
#include "puzzle/remote/LevelDataBinaryWriterReaderExtensions.h"

namespace Puzzle {
namespace {

RcLevelCompressionDecompression::Level Read(Engine::ByteView bytes) {
  RuvLevelBinaryReader reader(bytes);
  auto level = LevelDataBinaryWriterReaderExtensions::ReadLevel(reader);
  // ReadLevel takes values as they are, so bytes that read well may still make an unplayable
  // level.
  LevelCheck::Require(*level);
  return level;
}

}  // namespace

RcLevel RcLevelCompressionDecompression::CompressLevel(int index, const LevelDataScriptable& level) {
  RuvLevelBinaryWriter writer;
  LevelDataBinaryWriterReaderExtensions::WriteLevel(writer, level);
  return {index, GZipCompression::Compress(writer.Data())};
}

RcLevelCompressionDecompression::Level RcLevelCompressionDecompression::DecompressLevel(
    const RcLevel& rcLevel) {
  try {
    return Read(GZipCompression::Decompress(rcLevel.c));
  } catch (const std::exception& error) {
    Platform::CrashReports::Current().LogException(error);
    return nullptr;
  }
}

Engine::Task<RcLevelCompressionDecompression::Level> RcLevelCompressionDecompression::DecompressLevelAsync(
    RcLevel rcLevel) {
  try {
    // Awaited inside the try, so a failure on the worker is caught here like one in Read.
    const Engine::Bytes bytes = co_await GZipCompression::DecompressAsync(std::move(rcLevel.c));
    co_return Read(bytes);
  } catch (const std::exception& error) {
    Platform::CrashReports::Current().LogException(error);
    co_return nullptr;
  }
}

}  // namespace Puzzle
