#pragma once
#include <string>
#include <vector>

#include "engine/draw/Material.h"
#include "game/core/Singleton.h"

namespace engine {
class Light;
}

namespace game {

class WorldLight;
class WorldLightGroup;

// The light, sky and fog of each world and airship: exactly one rig is on.
class WorldLightController : public Singleton<WorldLightController> {
  COMPONENT(WorldLightController, Singleton<WorldLightController>)
 public:
  struct CustomLightPair {
    std::string id;
    Ref<WorldLight> light;
  };

  void SwitchLights(int area);  // -1: the zoo of the airship that was loaded last
  void SwitchLights_Custom(const std::string& id);
  void TurnOffLights();
  WorldLightGroup* GetWorldLightGroup(int area) const;  // the first one; null when there is none
  WorldLight* ActiveWorldLight() const;                 // switched on last; null when none is

  MaterialRef defaultSkybox;
  Color defaultFogColour;
  Ref<Light> zooMainLight;  // always casts shadows

 private:
  std::vector<Ref<WorldLightGroup>> worldLightGroups;
  std::vector<CustomLightPair> customLights;
  Ref<WorldLight> activeLight;
};

}  // namespace game
