#pragma once
#include <optional>
#include <vector>

#include "engine/draw/ModelRenderer.h"
#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

class HatDef;
class LassoDef;

// How the rider looks: hat, clothes, skin, lasso. New players choose it before their first ride.
//
//   PlayerCustomizer.cpp  gender, skin and clothes, and the screen that chooses them
//   WornHat.cpp           hats and costumes, and the rider on stage in his shop
//   WornLasso.cpp         lassos
class PlayerCustomizer : public Singleton<PlayerCustomizer> {
  COMPONENT(PlayerCustomizer, Singleton<PlayerCustomizer>)
 public:
  CloudInt& hatIndex();      // in HatManager's list
  bool randomHatIsActive();  // a new hat for every run
  void RandomHatChange();
  void StepOnStage(Vec3 place);  // to be looked at, by a camera that looks along z
  void StepDown();
  // Puts a hat on, to look at it; a locked one makes the rider a silhouette. Where there are no
  // lassos to choose from, a hat that the player has is kept at once. `allowRandom`: the surprise
  // shows what it drew.
  void SwitchToHat(int newHatIndex, bool save, bool allowRandom);
  void TryOn(int newHatIndex, bool allowRandom);  // never keeps it
  void EquipHat();                                // keeps the one that was put on last

  void SwitchToLasso(const std::string& id);  // into the hand, to look at it
  void EquipLasso();                          // keeps that one; its skills hold from now on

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
  void RandomCharacter();  // rolls through some looks
  void SaveAndCloseCustomisation();
  bool customizationActive = false;

 protected:
  void OnStart() override;
  void OnUpdate() override;

 private:
  void ActivateHat(Ref<HatDef> hat, bool allowRandom);
  void DestroyCurrentHat();
  void DressBody(const HatDef& hat);
  Routine Roll();

  Ref<ModelRenderer> bodyMeshRenderer;
  Ref<ModelRenderer> ponytailMeshRenderer;  // of women
  std::vector<ModelColors> skins, clothes;  // colours of the rider's model
  int randomChangeCount = 0;                // looks in one roll
  // Seconds for the first look, and more for each.
  float randomChangeSpeedStart = 0, randomChangeSpeedDecrease = 0;
  Ref<Transform> rotationNode;                       // the turntable
  float rotationSpeedMin = 0, rotationSpeedMax = 0;  // degrees a second: at the start, at a roll
  float rotationDecay = 0;                           // degrees a second, lost in a second
  float rotationSpeed = 0;
  std::optional<CloudInt> hatIndex_;
  Ref<Transform> hatAnchor, hatStayOnHeadAnchor;  // on the head: the first one lifts in a jump
  Ref<Transform> chestAnchor, hipAnchor, leftHandAnchor, rightHandAnchor, leftFootAnchor,
      rightFootAnchor;
  Ref<SceneObject> skirtMesh, capeMesh;
  Ref<HatDef> currHatDef;      // worn, a copy
  int currentRandomHatID = 0;  // drawn for the surprise
  int equipHatIndex = 0;
  Ref<LassoDef> curSelectLassoDef;  // in the hand
};

}  // namespace game
