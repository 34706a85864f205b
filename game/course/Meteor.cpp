#include "game/course/Meteor.h"

#include "engine/scene/SceneObject.h"
#include "game/core/sound/AudioGlobal.h"

namespace game {

FIELDS(Meteor)

void Meteor::Fall() { missile->transform()->SetLocalScale(1 - fallHeight / initialHeight); }
void Meteor::Whoosh() { AudioGlobal::FXWhooshMeteor(missile.get()); }

}  // namespace game
