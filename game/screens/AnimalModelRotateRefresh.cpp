#include "game/screens/AnimalModelRotateRefresh.h"

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "game/animals/Animal.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/course/AnimalSpawner.h"
#include "game/offers/TraderManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/screens/AnimalModelRefresh.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(AnimalModelRotateRefresh, animalDisplayCamera, animalDisplayRoot, animalDistanceFromCamera)

AnimalModelRotateRefresh* AnimalModelRotateRefresh::Create(Transform* parent) {
  SceneObject* made = GamePrefabsLoader::LoadUiPrefabs("AnimalModelRotateRefresh", parent);
  return made ? made->Get<AnimalModelRotateRefresh>().get() : nullptr;
}

void AnimalModelRotateRefresh::OnDestroy() {
  AnimalModelRefresh::TakeOffDisplay(displayAnimal.get());
  World::Destroy(displayAnimalPlatform.get());
}

void AnimalModelRotateRefresh::RefreshAnimalModel(const std::string& animalId,
                                                  Transform* animalModelPos, bool enableRotate,
                                                  bool enableAnimation,
                                                  const std::string& trigger) {
  RefreshAnimalModel(AnimalManager::Instance()->GetAnimalVariant(animalId), animalModelPos,
                     enableRotate, enableAnimation, trigger);
}

void AnimalModelRotateRefresh::RefreshAnimalModel(AnimalVariantMetaBase* variant,
                                                  Transform* animalModelPos, bool enableRotate,
                                                  bool enableAnimation,
                                                  const std::string& trigger) {
  if (!variant) return;
  StopAllRoutines();  // the trick of the animal before it, too
  StartRoutine(Show(variant, animalModelPos, enableRotate, enableAnimation, trigger));
}

void AnimalModelRotateRefresh::MakePlatform() {
  if (displayAnimalPlatform) return;
  const Ref<SceneObject>& original = TraderManager::Instance()->animalDisplayPlatformPrefab;
  displayAnimalPlatform = World::Instantiate(original.get(), animalDisplayRoot.get());
  displayAnimalPlatform->SetLayer(animalDisplayRoot->layer(), true);
  // It is as large as in the world, also below a canvas.
  Transform& place = *displayAnimalPlatform->transform();
  place.SetLocalScale(place.localScale() / animalDisplayRoot->transform()->worldScale());
}

Routine AnimalModelRotateRefresh::Show(Ref<AnimalVariantMetaBase> variant,
                                       Ref<Transform> animalModelPos, bool enableRotate,
                                       bool enableAnimation, std::string trigger) {
  co_await UnscaledSeconds(0.05);  // until the screen is laid out
  const Ref<Camera> eye = UIController::Instance()->uiCamera;
  if (!eye || !animalDisplayCamera || !animalModelPos || !variant) co_return;
  const Transform& display = *animalDisplayCamera->transform();
  const Vec3 point = eye->WorldToScreen(animalModelPos->position());
  const Vec3 towards = display.rotation() * eye->ScreenRay(Vec2(point)).direction;

  MakePlatform();
  Transform& platform = *displayAnimalPlatform->transform();
  if (const auto turning = displayAnimalPlatform->Get<Animator>())
    turning->SetEnabled(enableRotate);
  if (!enableRotate) platform.SetLocalEulerAngles({0, -135, 0});
  platform.SetPosition(display.position() + towards * animalDistanceFromCamera);

  AnimalModelRefresh::TakeOffDisplay(displayAnimal.get());
  displayAnimal =
      AnimalSpawner::Instance()->InstantiateAnimal(variant.get(), true, AnimalAnimationType::zoo);
  if (!displayAnimal) co_return;
  AnimalModelRefresh::PutOnDisplay(displayAnimal.get(), &platform);
  const Ref<Animator> moves = displayAnimal->anim;
  if (!enableAnimation || !moves) co_return;
  if (variant->genusName() != GenusName::sheep) {
    moves->SetTrigger("isResetIdle");
    moves->SetBool("isIdle", true);
  }
  co_await AnimalModelRefresh::PlayAnimalSpecialAnim(moves, Random::Range(0.1f, 2.0f), trigger);
}

}  // namespace game
