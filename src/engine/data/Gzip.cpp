/*
 * Packs and unpacks whole buffers in memory with zlib. Gzip reserves the worst-case size and
 * finishes in one step, while Gunzip can't know the size beforehand and grows its buffer in a
 * loop, up to the caller's limit. A Finally releases zlib's state on each way out, exceptions
 * included.
 */
#include "engine/data/Gzip.h"

#include <zlib.h>

#include <algorithm>
#include <climits>

#include "engine/base/Errors.h"

namespace Engine {
namespace {

constexpr int GzipWindow = 15 + 16;  // the largest window, in gzip's wrapper

// zlib counts its buffers in uInt. Half of that range leaves room for deflateBound, which may be
// larger than the input, to fit as well.
void CheckSize(ByteView data) {
  if (data.size() > UINT_MAX / 2) {
    throw OverflowError("The data is too large for gzip.");
  }
}

}  // namespace

Bytes Gzip(ByteView data) {
  CheckSize(data);
  z_stream stream{};
  if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipWindow, 8, Z_DEFAULT_STRATEGY) != Z_OK) {
    throw InvalidOperationError("The gzip encoder can't start.");
  }
  Finally end([&] { deflateEnd(&stream); });
  Bytes packed(deflateBound(&stream, data.size()));
  stream.next_in = const_cast<Bytef*>(data.data());
  stream.avail_in = static_cast<uInt>(data.size());
  stream.next_out = packed.data();
  stream.avail_out = static_cast<uInt>(packed.size());
  if (deflate(&stream, Z_FINISH) != Z_STREAM_END) {
    throw InvalidOperationError("The data can't be packed.");
  }
  packed.resize(stream.total_out);
  return packed;
}

Bytes Gunzip(ByteView data, std::size_t largest) {
  CheckSize(data);
  z_stream stream{};
  if (inflateInit2(&stream, GzipWindow) != Z_OK) {
    throw InvalidOperationError("The gzip decoder can't start.");
  }
  Finally end([&] { inflateEnd(&stream); });
  stream.next_in = const_cast<Bytef*>(data.data());
  stream.avail_in = static_cast<uInt>(data.size());

  Bytes result;
  std::size_t size = 0;
  while (true) {
    if (size == result.size()) {
      // One byte beyond the limit is enough to see that there is more.
      std::size_t next = std::max({result.size() * 2, data.size() * 4, std::size_t{1024}});
      // For 100 bytes of input the buffer has 1024 bytes, then 2048, then 4096, but never more
      // than largest + 1.
      result.resize(std::min(next, largest + 1));
    }
    stream.next_out = result.data() + size;
    stream.avail_out = static_cast<uInt>(std::min<std::size_t>(result.size() - size, UINT_MAX));
    std::size_t room = stream.avail_out;
    int status = inflate(&stream, Z_NO_FLUSH);
    size += room - stream.avail_out;
    if (size > largest) {
      throw OverflowError("The unpacked data is larger than " + std::to_string(largest) + " bytes.");
    }
    if (status == Z_STREAM_END) {
      bool another = stream.avail_in >= 2 && stream.next_in[0] == 0x1f && stream.next_in[1] == 0x8b;
      if (!another) {
        break;
      }
      // Keeps next_in and avail_in, so the next member is read on from here and its bytes follow
      // those of the last.
      inflateReset(&stream);
    } else if (status != Z_OK) {
      // Cut off input ends here too: without any progress inflate gives Z_BUF_ERROR.
      throw FormatError("The data is no gzip stream, or it is damaged or cut off.");
    }
  }
  result.resize(size);
  return result;
}

}  // namespace Engine
