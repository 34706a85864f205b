// The numbers of the profile's "remoteSettings".
#include "engine/app/RemoteSettings.h"

#include "phone/Phone.h"

namespace phone {

[[maybe_unused]] static const bool served = [] {
  engine::RemoteSettings::SetService([] { return Phone::profile().remoteSettings; });
  return true;
}();

}  // namespace phone
