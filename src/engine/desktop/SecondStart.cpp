/*
 * Lets two processes signal through one file: Call writes it and waits until HasCalled in the
 * other process removes it, the folder comes free or the time is up.
 */
#include "engine/desktop/SecondStart.h"

#include <chrono>
#include <filesystem>
#include <thread>

#include "engine/base/Errors.h"
#include "engine/base/Run.h"
#include "engine/storage/Files.h"

namespace Engine {

namespace {

std::string CallIn(const std::string& folder) {
  return folder + "/come-forward";
}

bool IsFree(const std::string& folder) {
  try {
    Files::Claim(folder);
    return true;
  } catch (const IoError&) {
    return false;
  }
}

}  // namespace

bool SecondStart::Call(const std::string& folder, double patience) {
  constexpr double Step = 0.05;
  const std::string call = CallIn(folder);
  try {
    Files::WriteAtomically(call, "");
  } catch (const IoError&) {
    return false;
  }
  for (double waited = 0; waited < patience && !IsFree(folder); waited += Step) {
    std::this_thread::sleep_for(std::chrono::duration<double>(Step));
    if (!Files::Exists(call)) {
      return true;
    }
  }
  // Withdraws the unanswered call, or the next game in this folder would take it for a new one.
  Files::Delete(call);
  return false;
}

bool SecondStart::HasCalled() {
  const std::string& folder = Run::Current().Options().dataFolder;
  std::error_code ignored;
  // Removing tells whether the file was there, so looking and answering are one step.
  return !folder.empty() && std::filesystem::remove(CallIn(folder), ignored);
}

}  // namespace Engine
