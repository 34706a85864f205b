#include "game/core/liveops/LiveOpsDelegateManager.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/app/Device.h"
#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/liveops/LiveOpsManager.h"
#include "game/core/liveops/LiveOpsSDK.h"
#include "game/platform/ServiceSettings.h"
#include "phone/LiveOpsServer.h"

namespace game {

FIELDS(LiveOpsDelegateManager)

std::string LiveOpsDelegateManager::GetCountryCode() {
  std::string code = "GP-" + Localisation::code();
  for (char& c : code)
    if (c >= 'a' && c <= 'z') c = static_cast<char>(c - 32);
  return code;
}

void LiveOpsDelegateManager::Init() {
  const auto self = Instance();
  if (std::exchange(self->isInit, true)) return;
  const LiveOpsSettings& service = ServiceSettings::Get().liveOps;
  phone::LiveOpsServer::StandInFor(service.server, service.appKey, service.signatureWord);
  const bool china = KaltoLocalization::IsChinaChannel();
  LiveOpsInitConfig config;
  config.ReleaseRequestServerURL = service.server;
  config.DebugRequestServerURL = service.debugServer;
  config.SignatureWord = service.signatureWord;
  config.AppKey = service.appKey;
  config.AppVersion = Device::version();
  config.StorePlatform = china ? StorePlatform::CN : StorePlatform::GooglePlay;
  config.Channel = china ? KaltoLocalization::ChannelCode() : "";
  config.Country = china ? KaltoLocalization::ChannelCode() : GetCountryCode();
  Log::Info("Country : {}", config.Country);

  LiveOpsSDK& client = LiveOpsSDK::Instance();
  client.InitWithConfig(config);
  client.SetNormalDelegate([self](LiveOpsEvent status, const Json& data) {
    if (self) self->OnReceiveNormalEventsDeleagate(status, data);
  });
  client.SetPermanentDelegate([self](LiveOpsEvent status, const Json& data) {
    if (self) self->OnReceivePermanentEventsDeleagate(status, data);
  });
  client.SetVipDelegate([self](LiveOpsEvent status, const Json& data) {
    if (self) self->OnReceiveVipEventsDeleagate(status, data);
  });
}

// Not Instance(): answers that come while no zoo is loaded are nobody's.
void LiveOpsDelegateManager::OnReceiveNormalEventsDeleagate(LiveOpsEvent status, const Json& data) {
  if (const auto manager = World::FindFirst<LiveOpsManager>())
    manager->normalController.OnReceiveEventsDeleagate(status, data);
}
void LiveOpsDelegateManager::OnReceivePermanentEventsDeleagate(LiveOpsEvent status,
                                                               const Json& data) {
  if (const auto manager = World::FindFirst<LiveOpsManager>())
    manager->permanentController.OnReceiveEventsDeleagate(status, data);
}
void LiveOpsDelegateManager::OnReceiveVipEventsDeleagate(LiveOpsEvent status, const Json& data) {
  if (const auto manager = World::FindFirst<LiveOpsManager>())
    manager->vipController.OnReceiveEventsDeleagate(status, data);
}

}  // namespace game
