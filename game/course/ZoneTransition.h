#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Renderer;
class Text;
}  // namespace engine

namespace game {

class WorldDef;
struct ZoneDef;

// The border between two zones, in the chunk that ends the first: names the second, and takes the
// rider over.
class ZoneTransition : public Component {
  COMPONENT(ZoneTransition, Component)
 public:
  bool hasBeenPassed = false;
  // For the chunk that ends this zone. Its ground is merged with the chunk, so it is coloured here.
  void Between(const WorldDef& world, const ZoneDef* ending);

 protected:
  void OnEnable() override;
  void OnUpdate() override;

 private:
  const ZoneDef* ZoneAt(int index) const;

  Ref<Renderer> oldGround;
  Ref<Transform> newGround;  // with all below it
  Ref<Text> transitionText;
  int newZoneDef = 0;  // of the world's active zones
};

}  // namespace game
