#include "game/offers/EpicAniamlManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(EpicAniamlManager)

}  // namespace game
