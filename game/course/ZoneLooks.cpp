#include "game/course/ZoneLooks.h"

#include "engine/core/Clock.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Light.h"
#include "engine/draw/RenderSettings.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/World.h"
#include "game/course/WorldDef.h"
#include "game/run/Player.h"

namespace game {

FIELDS(ZoneLooks)

const ZoneLook* ZoneLooks::LookOf(int zone) const {
  const auto* world = Get<WorldDef>();
  const auto at = static_cast<size_t>(zone);
  return world && at < world->activeZones.size() ? &world->activeZones[at]->look : nullptr;
}

void ZoneLooks::ShowNow(int zone) {
  const ZoneLook* look = LookOf(zone);
  if (!look) return;
  now_ = *look;
  shown_ = zone;
  if (silhouettes_) World::Destroy(silhouettes_.get());
  if (look->silhouettes) {
    silhouettes_ = World::Instantiate(look->silhouettes.get(), object());
    if (!far_) far_ = Material::Make(ShaderKind::Unlit);
    far_->fog = false;
    for (Renderer* r : silhouettes_->GetAllInChildren<Renderer>(true))
      r->SetSharedMaterials({far_});
  }
  Apply(now_);
}

void ZoneLooks::OnLateUpdate() {
  const int zone = Player::Instance()->currentZone;
  const ZoneLook* look = LookOf(zone);
  if (!look) return;
  if (shown_ < 0) ShowNow(zone);
  const float t = 1 - std::exp(-Clock::dt() * 0.7f);
  for (auto color : {&ZoneLook::fogColor, &ZoneLook::skyTop, &ZoneLook::horizon,
                     &ZoneLook::ambientSky, &ZoneLook::ambientGround, &ZoneLook::sun})
    now_.*color = Lerp(now_.*color, look->*color, t);
  now_.fogStart = Lerp(now_.fogStart, look->fogStart, t);
  now_.fogEnd = Lerp(now_.fogEnd, look->fogEnd, t);
  Apply(now_);
  const Camera* camera = Camera::Main();
  if (!silhouettes_ || !camera) return;
  Vec3 at = camera->transform()->position();
  at.y = 0;
  silhouettes_->transform()->SetPosition(at);
}

void ZoneLooks::Apply(const ZoneLook& look) {
  RenderSettings::fog = true;
  RenderSettings::fogMode = FogMode::Linear;
  RenderSettings::fogColor = look.fogColor;
  RenderSettings::fogStart = look.fogStart;
  RenderSettings::fogEnd = look.fogEnd;
  RenderSettings::ambientSky = look.ambientSky;
  RenderSettings::ambientGround = look.ambientGround;
  if (!sky_) sky_ = Material::Make(ShaderKind::Sky);
  sky_->SetColor("_TopColor", look.skyTop);
  sky_->SetColor("_HorizonColor", look.fogColor);
  RenderSettings::skybox = sky_;
  if (Light* sun = Light::Sun()) sun->color = look.sun;
  if (far_) far_->SetColor("_Color", look.horizon);
}

}  // namespace game
