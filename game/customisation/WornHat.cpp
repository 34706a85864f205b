// PlayerCustomizer's hats and costumes.
#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/draw/ModelRenderer.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/scene/World.h"
#include "game/core/save/Cloud.h"
#include "game/customisation/HatDef.h"
#include "game/customisation/HatManager.h"
#include "game/customisation/LassoManager.h"
#include "game/customisation/PlayerCustomizer.h"
#include "game/run/Player.h"
#include "game/screens/GoodsPicture.h"

namespace game {
namespace {

SceneObject* PutOn(SceneObject* original, const Ref<Transform>& anchor, bool owned) {
  SceneObject* part = World::Instantiate(original, anchor->object());
  part->SetName(original->name());
  part->SetLayer(anchor->object()->layer(), true);
  for (ParticleSystem* sparks : part->GetAllInChildren<ParticleSystem>(true))
    sparks->object()->SetActive(owned);
  return part;
}

}  // namespace

CloudInt& PlayerCustomizer::hatIndex() {
  if (!hatIndex_) {
    hatIndex_.emplace("hatIndex", PersistenceType::Latest);
    const int last = static_cast<int>(HatManager::Instance()->hatList.size()) - 1;
    const int worn = *hatIndex_;
    if (worn != std::clamp(worn, 0, std::max(last, 0))) *hatIndex_ = std::clamp(worn, 0, last);
  }
  return *hatIndex_;
}

void PlayerCustomizer::TryOn(int newHatIndex, bool allowRandom) {
  const auto& hats = HatManager::Instance()->hatList;
  if (newHatIndex < 0 || newHatIndex >= static_cast<int>(hats.size())) return;
  equipHatIndex = newHatIndex;
  ActivateHat(hats[newHatIndex], allowRandom);
}
void PlayerCustomizer::SwitchToHat(int newHatIndex, bool save, bool allowRandom) {
  TryOn(newHatIndex, allowRandom);
  if (!LassoManager::Instance()->IsEnable() && HatManager::Instance()->IsHatUnlocked(newHatIndex))
    EquipHat();
  if (save) Cloud::Provider().Storage.Save();
}
void PlayerCustomizer::EquipHat() {
  hatIndex() = equipHatIndex;
  Cloud::Provider().Storage.Save();
}

void PlayerCustomizer::StepOnStage(Vec3 place) {
  const auto player = Player::Instance();
  player->transform()->SetPosition(place);
  player->transform()->SetRotation(FromEuler({0, 180, 0}));
  player->offset->transform()->SetLocalRotation({1, 0, 0, 0});
  player->anim->ResetTrigger("isIdle");
  player->anim->SetTrigger("isInConfig");
}
void PlayerCustomizer::StepDown() {
  if (Player::InstanceExists()) Player::Instance()->anim->SetTrigger("isIdle");
}

bool PlayerCustomizer::randomHatIsActive() {
  const auto& hats = HatManager::Instance()->hatList;
  const auto worn = static_cast<size_t>(hatIndex().Value());
  return worn < hats.size() && hats[worn]->category == HatCategory::randomHatButton;
}
void PlayerCustomizer::RandomHatChange() {
  const auto hats = HatManager::Instance();
  currentRandomHatID = hats->GetRandomUnlockedHatScaledByRarity();
  ActivateHat(hats->hatList[currentRandomHatID], true);
}

void PlayerCustomizer::DestroyCurrentHat() {
  if (!currHatDef) return;
  for (const auto part :
       {&HatDef::chestObject, &HatDef::hipObject, &HatDef::leftHandObject, &HatDef::rightHandObject,
        &HatDef::leftFootObject, &HatDef::rightFootObject})
    if (const auto& worn = (*currHatDef).*part) World::Destroy(worn.get());
  World::Destroy(currHatDef->object());
  for (const auto& mesh : {capeMesh, skirtMesh})
    if (mesh) mesh->SetActive(false);
  currHatDef = nullptr;
}

void PlayerCustomizer::ActivateHat(Ref<HatDef> hat, bool allowRandom) {
  DestroyCurrentHat();
  const auto hats = HatManager::Instance();
  if (!hatAnchor) return;
  hatAnchor->object()->SetActive(true);
  if (hat->category == HatCategory::randomHatButton) {
    if (allowRandom)
      hat = hats->hatList[currentRandomHatID];
    else
      hatAnchor->object()->SetActive(false);
  }
  const bool owned = hats->IsHatUnlocked(hat.get());
  const auto& head = hat->stayOnHead && hatStayOnHeadAnchor ? hatStayOnHeadAnchor : hatAnchor;
  currHatDef = PutOn(hat->object(), head, owned)->Get<HatDef>();
  const auto add = [&](Ref<SceneObject> HatDef::*part, const Ref<Transform>& anchor) {
    if (!((*hat).*part)) return;
    (*currHatDef).*part = anchor ? PutOn(((*hat).*part).get(), anchor, owned) : nullptr;
  };
  add(&HatDef::chestObject, chestAnchor);
  add(&HatDef::hipObject, hipAnchor);
  add(&HatDef::leftHandObject, leftHandAnchor);
  add(&HatDef::rightHandObject, rightHandAnchor);
  add(&HatDef::leftFootObject, leftFootAnchor);
  add(&HatDef::rightFootObject, rightFootAnchor);
  if (capeMesh) capeMesh->SetActive(hat->capeActivated);
  if (skirtMesh) skirtMesh->SetActive(hat->skirtActivated);
  DressBody(*hat);
  // What the player hasn't won yet is worn as a silhouette.
  if (bodyMeshRenderer)
    for (ModelRenderer* part : bodyMeshRenderer->object()->GetAllInChildren<ModelRenderer>(true))
      GoodsPicture::PaintSilhouette(*part, !owned);
}

}  // namespace game
