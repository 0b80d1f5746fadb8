/*
 * Gathers what the computer players thought into texts for a debug page. Log leaves a breadcrumb
 * in any case, and goes on to add a line to the current trick if the module exists and is Ready.
 * TrickHasFinished puts that trick in front of the earlier ones, and RoundHasStarted turns the
 * finished tricks into the last round's log, so a round's last trick has to be finished before the
 * next round starts.
 */
#include "debug/diagnostics/AiLogger.h"

#include <array>

#include "core/utilities/ColorUtilities.h"
#include "framework/Debug.h"
#include "framework/TestDevice.h"

namespace Quillon {

namespace {

// The cast turns a negative seat into a huge number, so one comparison rejects both -1 and 4;
// these give an empty text.
std::string SeatText(int seat) {
  constexpr std::array seats = {"<b>Bottom</b>", "<b>Left</b>", "<b>Top</b>", "<b>Right</b>"};
  return std::size_t(seat) < seats.size() ? seats[seat] : "";
}

std::string InColorOf(AiLogType type, const std::string& text) {
  using Colors = QuillonCore::Utilities::ColorUtilities;
  // In the order of AiLogType's numbers: BidStrategy, 1, takes the second entry, blue. A new type
  // needs its entry at the same place; a type past the end keeps its text uncoloured.
  constexpr std::array byType = {Colors::ToGray,    Colors::ToBlue,   Colors::ToCyan,
                                 Colors::ToGreen,   Colors::ToRed,    Colors::ToGreenDark,
                                 Colors::ToMagenta, Colors::ToYellow, Colors::ToWhite};
  return std::size_t(type) < byType.size() ? byType[std::size_t(type)](text) : text;
}

}  // namespace

void AiLogger::Initialize() {
  SetStatus(TestDevice::Instance().IsEnabled() ? ModuleStatus::Ready : ModuleStatus::Initializing);
}

void AiLogger::Log(const std::string& log, AiLogType aiLogType, int playerId,
                   const std::optional<std::string>& context) {
  Debug::LogBreadcrumb("AI: " + log);
  AiLogger* logger = Instance();
  if (!logger || logger->Status() != ModuleStatus::Ready) return;
  // General lines carry no seat or context, leave the remembered seat alone and don't go to
  // Debug::Log.
  if (aiLogType == AiLogType::General) return logger->UpdateLogString(InColorOf(aiLogType, log) + "\n");

  // After an entry for seat 2, entries without a player are shown under Top as well, until another
  // seat is named.
  if (playerId != SameSeat) logger->_lastID = playerId;
  const std::string text = context == "" ? log : "[" + context.value_or("") + "] " + log;
  const std::string entry = SeatText(logger->_lastID) + " | " + InColorOf(aiLogType, text);
  Debug::Log(entry);
  logger->UpdateLogString(entry + "\n");
}

void AiLogger::TrickHasFinished() {
  // This joins the current trick with the earlier ones, so it must come before the clearing.
  _previousTricks = CurrentRoundLogs();
  _currentTrick.clear();
}

void AiLogger::RoundHasStarted() {
  ++_rounds;
  _lastRoundLogs = std::exchange(_previousTricks, {});
  _currentTrick.clear();
}

}  // namespace Quillon
