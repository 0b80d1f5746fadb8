#pragma once

#include <map>
#include <string>

// The server holds these values from now on, and the game fetches them. Frames run, without time passing,
// until it has told its listeners.
void FetchRemoteValues(std::map<std::string, std::string> values);
