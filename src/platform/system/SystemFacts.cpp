#include "platform/system/SystemFacts.h"

#include <link.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <span>

#include "engine/values/Format.h"

namespace Platform {

namespace {

utsname SystemNames() {
  utsname names{};
  uname(&names);
  return names;
}

std::string BuildIdAmong(std::span<const unsigned char> notes, std::size_t alignment) {
  const auto aligned = [alignment](std::size_t size) {
    return (size + alignment - 1) / alignment * alignment;
  };
  for (std::size_t at = 0; at + sizeof(ElfW(Nhdr)) <= notes.size();) {
    const auto& note = *reinterpret_cast<const ElfW(Nhdr)*>(&notes[at]);
    const std::size_t content = aligned(at + sizeof note + note.n_namesz);
    at = aligned(content + note.n_descsz);
    if (note.n_type != NT_GNU_BUILD_ID) continue;
    std::string digits;
    for (const unsigned byte : notes.subspan(content, note.n_descsz)) {
      digits += Engine::Text::Of(byte, "x2");
    }
    return digits;
  }
  return {};
}

}  // namespace

std::string SystemFacts::DeviceName() {
  return SystemNames().nodename;
}

std::string SystemFacts::OperatingSystem() {
  const utsname names = SystemNames();
  return Engine::Text::Format("{0} {1}", +names.sysname, +names.release);
}

std::string SystemFacts::ProcessorType() {
  return SystemNames().machine;
}

int SystemFacts::ProcessorCount() {
  return static_cast<int>(sysconf(_SC_NPROCESSORS_ONLN));
}

std::int64_t SystemFacts::MemoryMegabytes() {
  return std::int64_t{sysconf(_SC_PHYS_PAGES)} * sysconf(_SC_PAGESIZE) / (1 << 20);
}

std::string SystemFacts::BuildId() {
  const auto readProgram = [](dl_phdr_info* program, std::size_t, void* result) {
    for (const ElfW(Phdr) & segment : std::span(program->dlpi_phdr, program->dlpi_phnum)) {
      if (segment.p_type != PT_NOTE) continue;
      const auto* notes = reinterpret_cast<const unsigned char*>(program->dlpi_addr + segment.p_vaddr);
      *static_cast<std::string*>(result) +=
          BuildIdAmong({notes, segment.p_memsz}, segment.p_align == 8 ? 8 : 4);
    }
    return 1;  // the program comes first; its libraries don't matter
  };
  std::string id;
  dl_iterate_phdr(readProgram, &id);
  return id;
}

}  // namespace Platform
