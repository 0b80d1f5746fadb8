#pragma once

namespace Engine {

// For tests: the files that a run without a data folder keeps in memory fail like those of a real disk.
class BadDisk {
 public:
  static void Fail(bool reading, bool writing);
};

}  // namespace Engine
