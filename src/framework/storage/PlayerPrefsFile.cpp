/*
 * Finds, reads and measures the preferences file, taking it as XML in which each child element of
 * the root is one entry. Counting and reporting both parse the contents they are given, so a
 * caller can read the file once and use the same text for both. Both throw a FormatError when that
 * text is no XML.
 */
#include "framework/storage/PlayerPrefsFile.h"

#include <algorithm>
#include <pugixml.hpp>
#include <sstream>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Format.h"

namespace Quillon {

using Engine::Files;
using Engine::Text::Format;

namespace {

constexpr std::size_t LongestReport = 65'536;  // bytes

struct Entry {
  std::string name;
  std::size_t size = 0;
};

std::vector<Entry> ReadEntries(const std::string& contents) {
  pugi::xml_document document;
  const auto result = document.load_buffer(contents.data(), contents.size());
  if (!result)
    throw Engine::FormatError(std::string("The preferences file is no XML: ") + result.description());
  std::vector<Entry> entries;
  for (const pugi::xml_node& node : document.document_element().children()) {
    // Comments and loose text between the elements are no entries.
    if (node.type() != pugi::node_element) continue;
    std::ostringstream text;
    // The size is that of the entry's whole markup in bytes, with tag, name and value, and without
    // added indentation.
    node.print(text, "", pugi::format_raw);
    entries.push_back({node.attribute("name").value(), text.str().size()});
  }
  return entries;
}

// Whole characters only.
std::string Shorten(std::string text) {
  if (text.size() <= LongestReport) return text;
  std::size_t end = LongestReport;
  // Steps back over UTF-8 continuation bytes. If a character of three bytes starts at 65,535, the
  // byte at 65,536 belongs to it, so the cut moves to 65,535 and the character is left out whole.
  while (end > 0 && (text[end] & 0xC0) == 0x80)
    --end;
  text.resize(end);
  return text;
}

}  // namespace

std::string PlayerPrefsFile::Path() {
  return Engine::Preferences::FilePath();
}

std::int64_t PlayerPrefsFile::Size() {
  // -1 stands for a size that can't be had; callers test for a negative value.
  return Files::Size(Path()).value_or(-1);
}

std::string PlayerPrefsFile::Contents() {
  // With no file yet, an empty root stands in, which counts as 0 keys where an empty text would
  // fail to parse.
  return Files::Exists(Path()) ? Files::ReadAll(Path()) : "<map/>";
}

int PlayerPrefsFile::CountKeys(const std::string& contents) {
  return static_cast<int>(ReadEntries(contents).size());
}

std::string PlayerPrefsFile::OversizeReport(const std::string& contents, const std::string& keyCount,
                                            const std::string& fileSize, int entries) {
  std::vector<Entry> largest = ReadEntries(contents);
  // Largest first; entries of equal size keep their order in the file.
  std::stable_sort(largest.begin(), largest.end(),
                   [](const Entry& a, const Entry& b) { return a.size > b.size; });
  // A negative number lists nothing. Without the lower bound, -1 would turn into a huge unsigned
  // value and all entries would be listed.
  largest.resize(std::min(largest.size(), static_cast<std::size_t>(std::max(entries, 0))));

  std::string report = "Oversized PlayerPrefs detected:\n";
  report += Format("Total keys: {0}\n", keyCount);
  report += Format("Total size: {0} bytes\n", fileSize);
  report += Format("Top {0} entries:\n", entries);
  for (const Entry& entry : largest)
    report += Format("- {0}: {1} bytes\n", entry.name, static_cast<std::int64_t>(entry.size));
  return Shorten(std::move(report));
}

}  // namespace Quillon
