#pragma once
#include <memory>
#include <string>

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class CanvasGroup;
class Image;
class Text;
}  // namespace engine

namespace game {

class Animal;
struct Mission;

// The marker over an animal of the herd that the player does not own yet, or that would make a pair
// for breeding. It follows its animal and fades as the rider passes.
class NewAnimalIndicator : public Component {
  COMPONENT(NewAnimalIndicator, Component)
 public:
  void SetTargetAnimal(Animal* animal);
  void Show();  // in the colour of the missions as they stand
  void Hide();
  void Reset();  // back into its pool
  void ChangeColour(Color colour);

  Ref<Animal> targetAnimal;
  // Missions that ask for a kind or for a skin: animals that serve them are marked in another
  // colour. Set when a run starts.
  static std::shared_ptr<Mission> genusCaptureMission, breedCaptureMission;

 protected:
  void OnCreate() override;
  void OnLateUpdate() override;

 private:
  void ReadTexts();
  void Place();

  Vec3 offset{0};  // metres from the animal's seat
  // Metres ahead of the camera's target. Between them a marker fades as the rider passes.
  float fadeStart = 0, offscreenPosition = 0;
  Needed<SceneObject> animRoot;
  Needed<CanvasGroup> canvasGroup;
  Needed<Text> textObject;
  Ref<Image> exclamationMark, arrow;
  Color successColour, failureColour, defaultColour, matchColour;
  std::string newString, matchString;
  float posDif = 0;
};

}  // namespace game
