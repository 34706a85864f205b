#include "game/debug/TestUI.h"

#include "engine/core/Random.h"
#include "engine/scene/World.h"

namespace game {

FIELDS(TestUI, bullPrefab, bendyPrefab, bullCountText, bendyCountText)
HANDLERS(TestUI, AddBulls, AddBendy)

void TestUI::Add(const Ref<SceneObject>& prefab, int& count) {
  for (int i = 0; i < 5; ++i) {
    const Vec3 place{Random::Range(-10.0f, 10.0f), 0, Random::Range(-30.0f, 30.0f) + 20};
    World::Instantiate(prefab.get(), place, Quat(1, 0, 0, 0));
    ++count;
  }
  UpdateText();
}

void TestUI::UpdateText() {
  bullCountText->SetText("BULLS: " + std::to_string(bullCount));
  bendyCountText->SetText("BENDY: " + std::to_string(bendyCount));
}

}  // namespace game
