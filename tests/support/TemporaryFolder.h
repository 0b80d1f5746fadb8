#pragma once

#include <string>

// A folder of its own for a test that needs the disk; gone with all that it holds at the end.
class TemporaryFolder {
 public:
  TemporaryFolder();
  ~TemporaryFolder();
  TemporaryFolder(const TemporaryFolder&) = delete;
  TemporaryFolder& operator=(const TemporaryFolder&) = delete;

  const std::string& Path() const { return _path; }
  void Write(const std::string& name, const std::string& content) const;

 private:
  std::string _path;
};
