#include "game/debug/RenderTestController.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/draw/MeshCombiner.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/physics/MeshCollider.h"

namespace game {

FIELDS(RenderTestController, buffalos, elephants, giraffes, shadows, walls, pebbles, grass,
       softLight, obstacles, floor, sky, multiCameras, singleCamera, wallRoot, directionalLight)
HANDLERS(RenderTestController, ToggleBuffalos, ToggleElephants, ToggleGiraffes, ToggleBlendShadows,
         ToggleWalls, TogglePebbles, ToggleGrass, ToggleSoftLight, ToggleObstacles, ToggleFloor,
         ToggleSky, ToggleCameras, ToggleShadows, BatchEnvironment)

void RenderTestController::OnCreate() { Clock::SetTargetFrameRate(60); }

void RenderTestController::Toggle(const Objects& objects) {
  for (const auto& object : objects)
    if (object) object->SetActive(!object->activeSelf());
}

void RenderTestController::ToggleCameras() {
  const bool single = multiCameras->activeSelf();
  multiCameras->SetActive(!single);
  singleCamera->SetActive(single);
  Log::Info("{}", single ? "SINGLE CAMERA!" : "MULTI CAMERA!");
}

void RenderTestController::ToggleShadows() {
  auto& kind = directionalLight->shadows;
  kind = kind == LightShadows::None ? LightShadows::Hard : LightShadows::None;
}

void RenderTestController::CombineMeshes(SceneObject* obj) {
  const Vec3 place = obj->transform()->position();
  obj->transform()->SetPosition(Vec3(0));
  std::vector<MeshCombiner::Piece> pieces;
  std::vector<MaterialRef> materials;
  for (const MeshRenderer* part : GetAllInChildren<MeshRenderer>()) {
    if (!part->mesh) continue;
    pieces.push_back({part->mesh.get(), -1, part->transform()->localToWorld(), Color::White()});
    if (materials.empty()) materials = part->sharedMaterials();
    part->object()->SetActive(false);
  }
  auto* whole = obj->GetOrAdd<MeshRenderer>();
  whole->mesh = MeshCombiner::Merge(pieces, obj->name());
  whole->SetSharedMaterials(materials);
  obj->SetActive(true);
  obj->transform()->SetPosition(place);
  obj->GetOrAdd<MeshCollider>()->SetMesh(whole->mesh);
}

}  // namespace game
