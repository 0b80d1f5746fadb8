/*
 * Makes a uniquely named folder, writes files into it and removes everything when the object goes.
 */
#include "support/TemporaryFolder.h"

#include <stdlib.h>

#include <filesystem>
#include <fstream>
#include <stdexcept>

namespace fs = std::filesystem;

TemporaryFolder::TemporaryFolder() : _path((fs::temp_directory_path() / "tray-test-XXXXXX").string()) {
  // mkdtemp replaces the X letters in place, so _path holds the real name afterwards.
  if (!::mkdtemp(_path.data())) {
    throw std::runtime_error("No temporary folder could be made.");
  }
}

TemporaryFolder::~TemporaryFolder() {
  // With an error code, a failed removal doesn't throw out of the destructor.
  std::error_code ignored;
  fs::remove_all(_path, ignored);
}

void TemporaryFolder::Write(const std::string& name, const std::string& content) const {
  const fs::path path = fs::path(_path) / name;
  fs::create_directories(path.parent_path());
  std::ofstream(path, std::ios::binary) << content;
}
