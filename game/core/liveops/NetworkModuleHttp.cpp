#include "game/core/liveops/NetworkModuleHttp.h"

#include <nlohmann/json.hpp>

#include "engine/app/Http.h"
#include "engine/core/Log.h"
#include "engine/core/Secrets.h"
#include "game/core/liveops/LiveOpsDelegate.h"
#include "game/core/liveops/LiveOpsUtils.h"

namespace game {

std::string NetworkModuleHttp::Sign(const LiveOpsInitConfig& config, const std::string& action,
                                    int64_t timestamp, const std::string& append) {
  return LiveOpsUtils::MD5(config.SignatureWord + config.AppKey + action +
                           std::to_string(timestamp) + config.AppVersion + config.Country +
                           ToString(config.StorePlatform) + config.Channel + append);
}

Json NetworkModuleHttp::CreateRequest(const std::string& action) const {
  return {{"action", action},
          {"gameId", config_.AppKey},
          {"version", config_.AppVersion},
          {"country", config_.Country},
          {"platform", ToString(config_.StorePlatform)}};
}

void NetworkModuleHttp::RequestLiveOpsData(const std::string& action, Json data) {
  const int64_t now = LiveOpsUtils::GetTimeStamp(true);
  Json body = CreateRequest(action);
  body["channel"] = config_.Channel;
  body["timestamp"] = now;
  body["sign"] = Sign(config_, action, now);
  data["channel"] = config_.Channel;
  body["data"] = std::move(data);
  Post(action, body);
}

void NetworkModuleHttp::SendCustomEventData(const std::string& action, const Json& payload) {
  Json body = CreateRequest(action);
  for (const char* key : {"timestamp", "sign", "data"})
    if (const auto found = payload.find(key); found != payload.end()) body[key] = *found;
  Post(action, body);
}

void NetworkModuleHttp::Post(const std::string& action, const Json& body) const {
  LiveOpsDelegate::OnReceiveDataDeleagate(NetworkResult::Waiting, "", action);
  HttpRequest request{.url = config_.ServerURL(),
                      .method = "POST",
                      .body = WriteJson(body),
                      .headers = {{"Content-Type", "application/json"}}};
  Http::Send(std::move(request), [action](const HttpResponse& answer) {
    Log::Info("OnReceiveDeleagate -> status = {0}, action = {1} ,data = {2}", answer.status, action,
              WithoutSecrets(answer.ok() ? answer.body : answer.error));
    LiveOpsDelegate::OnReceiveDataDeleagate(
        answer.ok() ? NetworkResult::Successed : NetworkResult::Failed,
        answer.ok() ? answer.body : "", action);
  });
}

}  // namespace game
