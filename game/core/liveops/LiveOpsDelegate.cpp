#include "game/core/liveops/LiveOpsDelegate.h"

#include <map>
#include <nlohmann/json.hpp>

#include "engine/app/SettingsStore.h"
#include "engine/core/Log.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/liveops/AnalysisModule.h"

namespace game {
namespace {

using Words = LiveOpsConstants;
using Delegate = LiveOpsSDK::ResultDelegate;

std::map<std::string, Delegate>& LiveOpsDelegates() {
  static std::map<std::string, Delegate> all;
  return all;
}

LiveOpsEvent StatusOf(const Json& answer) {
  const auto code = answer.find(Words::KEY_CODE);
  if (code == answer.end()) return LiveOpsEvent::Failed;
  return static_cast<LiveOpsEvent>(
      KaltoNumbersUtils::ToInt(TextOf(*code), Words::RUSULT_CODE_FAILED));
}
Json DataOf(const Json& answer) {
  const auto data = answer.find(Words::KEY_DATA);
  return data != answer.end() && data->is_object() ? *data : Json();
}

// Errors say nothing about what is on offer: they must not take the place of what is known.
bool TellsOffers(LiveOpsEvent status) {
  return status == LiveOpsEvent::Successed || status == LiveOpsEvent::NoActivity ||
         status == LiveOpsEvent::EmptyGoods;
}

void AnswerFromCache(const std::string& key, const Delegate& callback) {
  const std::string text = SettingsStore::GetString(key);
  const Json known = ParseJson(text);
  if (!known.is_object()) {
    callback(LiveOpsEvent::Failed, {});
    return;
  }
  Log::Info("OnReceiveDataDeleagate -> cache : {}", text);
  callback(StatusOf(known), DataOf(known));
}

}  // namespace

void LiveOpsDelegate::SetLiveOpsDelegate(const std::string& action, Delegate callback) {
  if (callback)
    LiveOpsDelegates()[action] = std::move(callback);
  else
    LiveOpsDelegates().erase(action);
}

void LiveOpsDelegate::OnReceiveDataDeleagate(NetworkResult result, const std::string& text,
                                             const std::string& action) {
  AnalysisModule* reports = LiveOpsSDK::Instance().analysisModule();
  const auto found = LiveOpsDelegates().find(action);
  if (found == LiveOpsDelegates().end()) {
    if (reports && result == NetworkResult::Successed) reports->OnReceiveAnalysisetDeleagate(text);
    return;
  }
  const Delegate callback = found->second;  // it may set another
  const std::string key = LIVE_OPS_CACHE_KEY + action;
  if (result == NetworkResult::Waiting) {
    callback(LiveOpsEvent::Waiting, {});
    return;
  }
  if (result == NetworkResult::Failed) {
    AnswerFromCache(key, callback);
    return;
  }
  const Json answer = ParseJson(text);
  if (!answer.is_object()) {
    Log::Warning("The live operations' answer to {} cannot be read", action);
    callback(LiveOpsEvent::Failed, {});
    return;
  }
  const auto data = answer.find(Words::KEY_DATA);
  if (data != answer.end() && !data->is_object() && !data->is_null()) {
    callback(LiveOpsEvent::UnknowsError, {});
    return;
  }
  const LiveOpsEvent status = StatusOf(answer);
  callback(status, DataOf(answer));
  if (TellsOffers(status)) {
    SettingsStore::SetString(key, text);
    SettingsStore::Save();
  }
  if (reports) reports->CheckAndCommitData();
}

}  // namespace game
