#pragma once
#include <string>

#include "game/Game.h"

namespace game {

// Tells both the campaigns and the publisher's own count.
void ReportEvent(const std::string& eventId, const std::string& key, const std::string& value);

// How far the lessons came. The second name is the step's in the node progression, if that is on.
void ReportLesson(const std::string& step, const std::string& newStep);

}  // namespace game
