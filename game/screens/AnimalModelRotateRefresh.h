#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Camera;
}

namespace game {

class Animal;
class AnimalVariantMetaBase;

// Shows an animal on a platform before a camera of its own, lined up with a point of the screen.
class AnimalModelRotateRefresh : public Component {
  COMPONENT(AnimalModelRotateRefresh, Component)
 public:
  static AnimalModelRotateRefresh* Create(Transform* parent);  // null without its template
  void SetAnimalDistanceFromCamera(float distance) { animalDistanceFromCamera = distance; }
  // An unknown animal changes nothing. The trigger starts its trick; empty: "isSpecial".
  void RefreshAnimalModel(const std::string& animalId, Transform* animalModelPos, bool enableRotate,
                          bool enableAnimation, const std::string& trigger);
  void RefreshAnimalModel(AnimalVariantMetaBase* animalVariantMeta, Transform* animalModelPos,
                          bool enableRotate, bool enableAnimation, const std::string& trigger);

 protected:
  void OnDestroy() override;

 private:
  Routine Show(Ref<AnimalVariantMetaBase> variant, Ref<Transform> animalModelPos, bool enableRotate,
               bool enableAnimation, std::string trigger);
  void MakePlatform();

  Ref<Camera> animalDisplayCamera;
  Needed<SceneObject> animalDisplayRoot;
  Ref<SceneObject> displayAnimalPlatform;
  Ref<Animal> displayAnimal;
  float animalDistanceFromCamera = 50;  // metres
};

}  // namespace game
