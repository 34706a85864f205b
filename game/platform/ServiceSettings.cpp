#include "game/platform/ServiceSettings.h"

#include <nlohmann/json.hpp>

#include "engine/app/DataCheck.h"
#include "engine/core/Assets.h"

namespace game {

static constexpr const char* kServices = "platform/Services";

static ServiceSettings ReadServiceSettings() {
  ServiceSettings settings;
  if (const auto data = Assets::ReadJson(kServices))
    Field<ServiceSettings>::Read(settings, *data, ReadContext(nullptr, nullptr, kServices, ""));
  return settings;
}

const ServiceSettings& ServiceSettings::Get() {
  static const ServiceSettings settings = ReadServiceSettings();
  return settings;
}

[[maybe_unused]] static const bool servicesChecked =
    DataCheck::AddCheck("service settings", [] { ReadServiceSettings(); });

}  // namespace game
