#include "game/platform/AndroidCaller.h"

#include "engine/app/Device.h"
#include "engine/core/Log.h"

namespace game {

const phone::JavaClass* AndroidCaller::Java() {
  if (Device::platform() != Platform::Android) return nullptr;
  const phone::JavaClass* found = phone::JavaClass::Find(name_);
  if (!found && !warned_) {
    warned_ = true;
    Log::Warning("{}.", name_);
  }
  return found;
}

}  // namespace game
