#include "phone/LiveOpsServer.h"

#include <memory>
#include <nlohmann/json.hpp>

#include "engine/app/Http.h"
#include "engine/core/Digest.h"
#include "phone/Phone.h"

namespace phone {

using engine::Http, engine::HttpRequest, engine::HttpResponse, engine::Json, engine::TextOf;

namespace {
enum Code { kGood = 0, kBadSignature = 1, kWrongGame = 98, kNoMethod = 99, kNothingOn = 100 };
}  // namespace

bool LiveOpsServer::IsSigned(const Json& request) const {
  const Json data = request.value("data", Json::object());
  std::string all = word_ + appKey_;
  for (const char* key : {"action", "timestamp", "version", "country", "platform"})
    all += TextOf(request, key);
  all += TextOf(data, "channel");
  for (const char* key : {"eventId", "iapId", "requestId"}) all += TextOf(data, key);
  return TextOf(request, "sign") == engine::Md5(all);
}

// What is on or comes next, also next week: the game may stay open until then. Null: nothing.
static Json Running(const Json& events, const Json& question) {
  const std::string hour = Phone::WithDates("{hour}");
  const double spent = question.is_object() ? question.value("totalMoney", 0.0) : 0;
  for (const int weeks : {0, 1})
    for (const Json& event : events.is_array() ? events : Json::array({events})) {
      const Json dated = engine::ParseJson(Phone::WithDates(event.dump(), weeks));
      const std::string end = TextOf(dated, "end_time");
      if ((end.empty() || hour < end) && spent >= dated.value("fromMoney", 0.0)) return dated;
    }
  return {};
}

std::string LiveOpsServer::Answer(const std::string& text) {
  const auto answer = [](int code, const Json& data = Json::object()) {
    return Json{{"code", code}, {"data", data}}.dump();
  };
  const Json request = engine::ParseJson(text);
  if (!request.is_object() || !IsSigned(request)) return answer(kBadSignature);
  if (TextOf(request, "gameId") != appKey_) return answer(kWrongGame);
  const std::string action = TextOf(request, "action");
  if (action == "clickEvent" || action == "buyEvent") {
    const std::lock_guard lock(mutex_);
    const std::string id = TextOf(request["data"], "requestId");
    reports_[id] = request;
    return answer(kGood, {{"requestId", id}});
  }
  if (!action.starts_with("get")) return answer(kNoMethod);
  const auto events = events_.find(action);
  const Json event =
      events == events_.end() ? Json() : Running(events->second, request.value("data", Json()));
  return event.is_null() ? answer(kNothingOn) : answer(kGood, event);
}

Json LiveOpsServer::Reports() const {
  const std::lock_guard lock(mutex_);
  Json all = Json::array();
  for (const auto& [id, report] : reports_) all.push_back(report);
  return all;
}

void LiveOpsServer::StandInFor(const std::string& address, const std::string& appKey,
                               const std::string& signatureWord) {
  if (!Phone::IsNobodys(address)) return;
  auto server = std::make_shared<LiveOpsServer>(appKey, signatureWord, Phone::profile().liveOps);
  Http::StandIn(address, [server](const HttpRequest& request, HttpResponse& response) {
    response.status = 200;
    response.body = server->Answer(request.body);
    return true;
  });
}

}  // namespace phone
