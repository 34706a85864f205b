#include "game/platform/ServiceSettings.h"

#include <nlohmann/json.hpp>

#include "engine/app/DataCheck.h"
#include "game/platform/SettingsAsset.h"

namespace game {

static constexpr const char* kServices = "platform/Services";

static ServiceSettings ReadServiceSettings() {
  return LoadSettingsAsset<ServiceSettings>(kServices).value_or(ServiceSettings());
}

const ServiceSettings& ServiceSettings::Get() {
  static const ServiceSettings settings = ReadServiceSettings();
  return settings;
}

[[maybe_unused]] static const bool servicesChecked =
    DataCheck::AddCheck("service settings", [] { ReadServiceSettings(); });

}  // namespace game
