#include "game/ads_analytics/SwrveAnalyitcs.h"

#include "engine/core/Log.h"

namespace game {

void SwrveAnalyitcs::CustomEvent(const std::string&, const std::map<std::string, std::string>&) {
  engine::NotBuilt("SwrveAnalyitcs::CustomEvent");
}
void SwrveAnalyitcs::UserUpdate(const std::map<std::string, std::string>&) {
  engine::NotBuilt("SwrveAnalyitcs::UserUpdate");
}
void SwrveAnalyitcs::CustomEventNew(const std::string&, const std::string&, const std::string&) {
  engine::NotBuilt("SwrveAnalyitcs::CustomEventNew");
}
void SwrveAnalyitcs::TrigerDeeplink(const std::string&) {
  engine::NotBuilt("SwrveAnalyitcs::TrigerDeeplink");
}
void SwrveAnalyitcs::DelayExecuteTrigerDeeplink() {
  engine::NotBuilt("SwrveAnalyitcs::DelayExecuteTrigerDeeplink");
}

void SwrveAnalyitcs::DelayTrigerDeeplink(const std::string&) {
  engine::NotBuilt("SwrveAnalyitcs::DelayTrigerDeeplink");
}

void SwrveAnalyitcs::Init() { engine::NotBuilt("SwrveAnalyitcs::Init"); }

}  // namespace game
