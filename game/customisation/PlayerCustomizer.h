#pragma once
#include <optional>

#include "engine/draw/ModelRenderer.h"
#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

class HatDef;

// How the rider looks: hat, clothes, skin, lasso.
class PlayerCustomizer : public Singleton<PlayerCustomizer> {
  COMPONENT(PlayerCustomizer, Singleton<PlayerCustomizer>)
 public:
  CloudInt& hatIndex();      // in HatManager's list
  bool randomHatIsActive();  // a new hat for every run
  void RandomHatChange();
  void StepOnStage(Vec3 place);  // to be looked at: faces those who look along z
  void StepDown();
  // Puts a hat on, to look at it; a locked one makes the rider a silhouette. Where there are no
  // lassos to choose from, he keeps one that is his. `allowRandom`: the surprise shows the hat it drew.
  void SwitchToHat(int newHatIndex, bool save, bool allowRandom);
  void TryOn(int newHatIndex, bool allowRandom);  // never keeps it
  void EquipHat();  // keeps the one that was put on last

 protected:
  void OnStart() override;

 private:
  void UpdateModel();
  void ActivateHat(Ref<HatDef> hat, bool allowRandom);
  void DestroyCurrentHat();
  void DressBody(const HatDef& hat);

  std::optional<CloudInt> hatIndex_;
  Ref<ModelRenderer> bodyMeshRenderer;
  Ref<Transform> hatAnchor, hatStayOnHeadAnchor;  // on the head: the first one lifts in a jump
  Ref<Transform> chestAnchor, hipAnchor, leftHandAnchor, rightHandAnchor, leftFootAnchor,
      rightFootAnchor;
  Ref<SceneObject> skirtMesh, capeMesh;
  Ref<HatDef> currHatDef;      // worn, a copy
  int currentRandomHatID = 0;  // drawn for the surprise
  int equipHatIndex = 0;
};

}  // namespace game
