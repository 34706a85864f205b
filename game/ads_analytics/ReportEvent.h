#pragma once
#include <string>

#include "game/Game.h"

namespace game {

// Tells both the campaigns and the publisher's own count.
void ReportEvent(const std::string& eventId, const std::string& key, const std::string& value);

}  // namespace game
