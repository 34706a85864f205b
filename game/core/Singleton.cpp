#include "game/core/Singleton.h"

#include "engine/core/Log.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"

namespace game {

Component* FindManager(const ComponentType& type) {
  const auto found = World::FindAll(type, false, 1);
  if (found.empty()) {
    // One with a template of its own, as the colours have, needs no place in each scene.
    if (const SceneObject* own = Templates::Load(type.name, true))
      return World::Instantiate(own)->Get(type);
    Log::Error("An instance of {} is needed in the scene, but there is none.", type.name);
    return nullptr;
  }
  // Managers reach each other while the scene is still being made.
  found[0]->EnsureCreated();
  return found[0];
}

Component* FindOrMakeManager(const ComponentType& type) {
  const auto found = World::FindAll(type, false, SIZE_MAX);
  for (size_t i = 1; i < found.size(); ++i) World::Destroy(found[i]);
  if (found.empty()) return World::Create(fmt::format("Kalto_{0}_Singleton", type.name))->Add(type);
  found[0]->EnsureCreated();
  return found[0];
}

void KeepManager(Component* manager) {
  // One that is part of something else goes with it, and comes again with the next.
  if (!manager->object()->parent()) World::KeepAcrossScenes(manager->object());
}

}  // namespace game
