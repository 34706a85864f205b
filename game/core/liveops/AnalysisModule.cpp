#include "game/core/liveops/AnalysisModule.h"

#include <cerrno>
#include <cstring>
#include <nlohmann/json.hpp>

#include "engine/app/Device.h"
#include "engine/app/SafeFile.h"
#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/liveops/LiveOpsUtils.h"
#include "game/core/liveops/NetworkModuleHttp.h"

namespace game {

using ReportWords = LiveOpsConstants;

std::string AnalysisModule::FileName() {
  return Device::dataFolder() + "/LiveOps_AnalysisData.json";
}

AnalysisModule::AnalysisModule(LiveOpsInitConfig config, std::shared_ptr<NetworkModuleHttp> network)
    : config_(std::move(config)), network_(std::move(network)) {
  const auto text = Assets::ReadFile(FileName());
  if (!text) return;
  const Json kept = ParseJson(*text);
  if (!kept.is_object()) {
    SafeFile::KeepAside(FileName());
    return;
  }
  for (const auto& [id, report] : kept.items()) {
    if (!report.is_string()) continue;
    analysisData_[id] = report.get<std::string>();
    resendQueue_.push_back(id);
  }
}

void AnalysisModule::CustomEvent(const std::string& action, const std::string& eventId,
                                 const std::string& iapId) {
  const std::string id =
      LiveOpsUtils::MD5(Device::uniqueId() + std::to_string(LiveOpsUtils::GetTimeStamp(false)));
  const int64_t now = LiveOpsUtils::GetTimeStamp(true);
  const Json payload = {
      {"actionApi", action},
      {"timestamp", now},
      {"sign", NetworkModuleHttp::Sign(config_, action, now, eventId + iapId + id)},
      {"data",
       {{"channel", config_.Channel}, {"eventId", eventId}, {"iapId", iapId}, {"requestId", id}}}};
  analysisData_[id] = payload.dump();
  Save();
  network_->SendCustomEventData(action, payload);
}

void AnalysisModule::CheckAndCommitData() {
  while (!resendQueue_.empty()) {
    const auto kept = analysisData_.find(resendQueue_.front());
    resendQueue_.pop_front();
    const Json payload = kept == analysisData_.end() ? Json() : ParseJson(kept->second);
    if (!payload.is_object()) continue;
    Log::Info("resendData = {}", kept->second);
    network_->SendCustomEventData(TextOf(payload, "actionApi"), payload);
    return;
  }
}

void AnalysisModule::OnReceiveAnalysisetDeleagate(const std::string& text) {
  const Json answer = ParseJson(text);
  if (!answer.is_object()) return;
  const int status = KaltoNumbersUtils::ToInt(TextOf(answer, ReportWords::KEY_CODE),
                                              ReportWords::RUSULT_CODE_FAILED);
  const std::string id =
      TextOf(answer.value(ReportWords::KEY_DATA, Json()), ReportWords::KEY_REQUEST_ID);
  if (status != ReportWords::RESILT_CODE_REMOVE_ANALYSIS_DATA &&
      (status != ReportWords::RUSULT_CODE_SUCCESS || id.empty()))
    return;
  if (analysisData_.erase(id) > 0) Save();
  CheckAndCommitData();
}

void AnalysisModule::Save() const {
  const std::string text = WriteJson(analysisData_, 2);
  if (!SafeFile::WriteQuickly(FileName(), text))
    Log::Error("Reports for the live operations cannot be kept: {}", std::strerror(errno));
}

}  // namespace game
