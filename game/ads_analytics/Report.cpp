#include "game/ads_analytics/Report.h"

#include "engine/core/Log.h"
#include "engine/core/Names.h"
#include "game/ads_analytics/CustomAnalytic.h"
#include "game/ads_analytics/CustomAnalyticInformation.h"
#include "game/ads_analytics/ReportTable.h"
#include "game/ads_analytics/SwrveAnalyitcs.h"
#include "game/ads_analytics/SwrveTutorialConstants.h"
#include "game/ads_analytics/SwrveTutorialNewConstants.h"
#include "game/core/KaltoEventManager.h"
#include "game/progression/npsManager.h"

namespace game {
namespace {

using ReportValues = std::vector<std::string>;

std::string Filled(std::string text, const ReportValues& values) {
  for (size_t i = 0; i < values.size(); ++i) {
    const std::string place = fmt::format("{{{}}}", i);
    for (size_t at = text.find(place); at != std::string::npos;
         at = text.find(place, at + values[i].size()))
      text.replace(at, place.size(), values[i]);
  }
  return text;
}
using ReportPairs = std::vector<std::pair<std::string, std::string>>;
std::map<std::string, std::string> Filled(const ReportPairs& pairs, const ReportValues& values) {
  std::map<std::string, std::string> filled;
  for (const auto& [key, value] : pairs) filled[Filled(key, values)] = Filled(value, values);
  return filled;
}

}  // namespace

void ReportWith(const std::string& what, const ReportValues& values) {
  const auto& table = ReportTable();
  const auto row = table.find(what);
  if (row == table.end()) {
    std::vector<std::string> known;
    for (const auto& [name, services] : table) known.push_back(name);
    Log::Error("There is no report \"{}\"{}", what, DidYouMean(what, known));
    return;
  }
  for (const ReportTo& service : row->second) service(values);
}

void ReportLesson(const std::string& step, const std::string& newStep) {
  using Old = SwrveTutorialConstants;
  using New = SwrveTutorialNewConstants;
  SwrveAnalyitcs::CustomEventNew(Old::TUTORIAL_COMPLETION, Old::STEP, step);
  if (!npsManager::IsActive()) return;
  SwrveAnalyitcs::CustomEventNew(New::TUTORIAL_COMPLETION, New::STEP, newStep);
  CustomAnalytic::customEvent(New::TUTORIAL_NORMAL_COMPLETION, New::STEP, newStep);
}

ReportTo Campaigns(std::string event, std::string key, std::string value) {
  return [=](const ReportValues& v) {
    SwrveAnalyitcs::CustomEventNew(Filled(event, v), Filled(key, v), Filled(value, v));
  };
}
ReportTo Campaigns(std::string event, ReportPairs pairs) {
  return [=](const ReportValues& v) {
    SwrveAnalyitcs::CustomEventNew(Filled(event, v), Filled(pairs, v));
  };
}
ReportTo Publisher(std::string event, std::string label, std::string value) {
  return [=](const ReportValues& v) {
    CustomAnalytic::customEvent(Filled(event, v), Filled(label, v), Filled(value, v));
  };
}
ReportTo CampaignsAndPublisher(std::string event, std::string key, std::string value) {
  return [campaigns = Campaigns(event, key, value),
          publisher = Publisher(event, key, value)](const ReportValues& v) {
    campaigns(v);
    publisher(v);
  };
}
ReportTo CampaignsPlainly(std::string event, ReportPairs pairs) {
  return [=](const ReportValues& v) {
    SwrveAnalyitcs::CustomEvent(Filled(event, v), Filled(pairs, v));
  };
}
ReportTo CampaignProperties(ReportPairs pairs) {
  return [=](const ReportValues& v) { SwrveAnalyitcs::UserUpdate(Filled(pairs, v)); };
}
ReportTo Attribution(std::string event) {
  return [=](const ReportValues& v) {
    CustomAnalytic::CustomEventAppsflyer(Filled(event, v),
                                         CustomAnalyticInformation::defaultEventLable, "1");
  };
}
ReportTo Posted(const char* busKey, std::string event) {
  return [=](const ReportValues& v) {
    KaltoEventManager::Instance()->PostNotify(busKey, KaltoAny(Filled(event, v)));
  };
}
ReportTo Posted(const char* busKey, std::string event, std::string detail) {
  return [=](const ReportValues& v) {
    KaltoEventManager::Instance()->PostNotify(
        busKey, KaltoAny(Filled(event, v), KaltoAny(Filled(detail, v))));
  };
}
ReportTo Posted(const char* busKey, std::string event, std::string label, std::string value) {
  return [=](const ReportValues& v) {
    KaltoEventManager::Instance()->PostNotify(
        busKey,
        KaltoAny(CustomAnalyticInformation{Filled(event, v), Filled(label, v), Filled(value, v)}));
  };
}

}  // namespace game
