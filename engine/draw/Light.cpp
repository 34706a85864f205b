#include "engine/draw/Light.h"

namespace engine {

FIELDS(Light, color, intensity, shadows, flatGround, groundHeight, shadowStrength)

static std::vector<Light*> shining;

void Light::OnEnable() { shining.push_back(this); }
void Light::OnDisable() { std::erase(shining, this); }

Light* Light::Sun() {
  Light* sun = nullptr;
  for (Light* l : shining)
    if (!sun || l->intensity > sun->intensity) sun = l;
  return sun;
}

}  // namespace engine
