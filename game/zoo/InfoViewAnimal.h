#pragma once
#include <string>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/zoo/InfoViewBase.h"

namespace game {

class Animal;
class AnimalVariantMetaBase;
class GoodsPicture;

// What the zoo tells of the selected animal, beside the picture that the player took of it.
class InfoViewAnimal : public InfoViewBase {
  COMPONENT(InfoViewAnimal, InfoViewBase)
 public:
  void OnTabPressed() override;
  void UpdateView() override;
  void OpenLink();  // of an animal from another game
  void PolaroidAsyncRefresh(const AnimalVariantMetaBase* variant);

 protected:
  void Cycle(bool forward) override;  // to the next animal of the enclosure

 private:
  bool IsAnimalCrossPromo(const Animal* animal);  // and keeps its link

  Needed<Button> crossPromoButton;
  std::string currentCrossPromoLink;
  Needed<Text> title;
  Needed<SceneObject> cycleButtons;
  Needed<Image> polaroid;
  Needed<GoodsPicture> likeness;  // while there is no photo
  SpriteRef defaultPolaroid;
  Needed<Text> selfieInstructionText, animalNameText, animalDescText, animalRarityText;
  std::string shownId_;  // whose photo is wanted
};

}  // namespace game
