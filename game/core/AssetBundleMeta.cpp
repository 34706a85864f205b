#include "game/core/AssetBundleMeta.h"

namespace game {

FIELDS(AssetBundleMeta, bundlePath, version)

}  // namespace game
