#pragma once
#include <optional>
#include <vector>

#include "engine/draw/ModelRenderer.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// How the rider looks: hat, clothes, skin, lasso. New players choose it before their first ride.
class PlayerCustomizer : public Singleton<PlayerCustomizer> {
  COMPONENT(PlayerCustomizer, Singleton<PlayerCustomizer>)
 public:
  CloudInt& hatIndex();      // in HatManager's list
  bool randomHatIsActive();  // a new hat for every run
  void RandomHatChange();

  // ---- the look; the caller saves
  CloudInt skinIndex{"skinIndex", PersistenceType::Latest};
  CloudInt clothesIndex{"clothesIndex", PersistenceType::Latest};
  CloudBool isMale{"isMale", PersistenceType::Latest};
  void UpdateModel();
  void SwitchSkin(bool goRight);
  void SwitchClothes(bool goRight);
  void SwitchGender(bool male);
  void RandomGender();
  void RandomSkin();
  void RandomClothes();

  // ---- the choice of a rider
  void StartCustomization();
  void RandomCharacter();             // rolls through some looks
  void SaveAndCloseCustomisation();
  bool customizationActive = false;

 protected:
  void OnStart() override;
  void OnUpdate() override;

 private:
  Routine Roll();

  Ref<ModelRenderer> bodyMeshRenderer;
  Ref<ModelRenderer> ponytailMeshRenderer;       // of women
  std::vector<ModelColors> skins, clothes;       // colours of the rider's model
  int randomChangeCount = 0;                     // looks in one roll
  float randomChangeSpeedStart = 0, randomChangeSpeedDecrease = 0;  // seconds for the first look, and more for each
  Ref<Transform> rotationNode;                   // the turntable
  float rotationSpeedMin = 0, rotationSpeedMax = 0;  // degrees a second: at the start, at a roll
  float rotationDecay = 0;                       // degrees a second, lost in a second
  float rotationSpeed = 0;
  std::optional<CloudInt> hatIndex_;
};

}  // namespace game
