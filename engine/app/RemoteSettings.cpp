#include "engine/app/RemoteSettings.h"

#include "engine/core/Callbacks.h"

namespace engine {
namespace {

struct State {
  std::function<RemoteSettings::Values()> service;
  RemoteSettings::Values values;
  Callbacks updated;
};
State& S() {  // the service is set while the program's globals are still being made
  static State state;
  return state;
}

}  // namespace

int RemoteSettings::GetInt(const std::string& key, int otherwise) {
  const auto value = S().values.find(key);
  return value == S().values.end() ? otherwise : value->second;
}

void RemoteSettings::OnUpdated(Object* owner, std::function<void()> call) {
  S().updated.Add(owner, std::move(call));
}

void RemoteSettings::ForceUpdate() {
  if (!S().service) return;
  S().values = S().service();
  S().updated.Invoke();
}

void RemoteSettings::SetService(std::function<Values()> service) {
  S().service = std::move(service);
}

}  // namespace engine
