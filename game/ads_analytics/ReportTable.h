#pragma once
#include <functional>
#include <map>
#include <string>
#include <utility>
#include <vector>

#include "game/Game.h"

namespace game {

// Tells one service, given the values that came with a report. In the texts below "{0}" stands for
// the first of them, "{1}" for the second.
using ReportTo = std::function<void(const std::vector<std::string>& values)>;

ReportTo Campaigns(std::string event, std::string key, std::string value = "1");
ReportTo Campaigns(std::string event, std::vector<std::pair<std::string, std::string>> pairs);
ReportTo Publisher(std::string event, std::string label, std::string value = "1");
ReportTo CampaignsAndPublisher(std::string event, std::string key, std::string value = "1");
// Without what is known of the player.
ReportTo CampaignsPlainly(std::string event,
                          std::vector<std::pair<std::string, std::string>> pairs = {});
// What campaigns know of the player from now on.
ReportTo CampaignProperties(std::vector<std::pair<std::string, std::string>> pairs);
ReportTo Attribution(std::string event);
// Over the event bus, where others may listen too. The key says how the publisher is told: a detail
// is the label for most keys and the value for some.
ReportTo Posted(const char* busKey, std::string event);
ReportTo Posted(const char* busKey, std::string event, std::string detail);
ReportTo Posted(const char* busKey, std::string event, std::string label, std::string value);

// By what the player did. One line each, in the words that the services know.
using ReportRows = std::map<std::string, std::vector<ReportTo>>;
const ReportRows& ReportTable();
ReportRows SaleReports();  // its rows about coins, purchases and offers

}  // namespace game
