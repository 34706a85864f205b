#include "game/course/Meteor.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/scene/SceneObject.h"
#include "game/core/sound/AudioGlobal.h"

namespace game {

FIELDS(Meteor, tail)

void Meteor::BeginFall() {
  if (tail) tail->Play();
}
void Meteor::Fall() {
  missile->transform()->SetLocalScale(1 - fallHeight / initialHeight);
  if (tail) tail->transform()->SetPosition(missile->transform()->position());
}
void Meteor::Land() {
  if (tail) tail->Stop();
}
void Meteor::Whoosh() { AudioGlobal::FXWhooshMeteor(missile.get()); }

}  // namespace game
