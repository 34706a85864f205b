#include "game/animals/Animal.h"

#include "engine/core/Log.h"
#include "game/run/AnimalVariantMetaBase.h"

namespace game {

FIELDS(Animal)

void Animal::HandleFall() { NotBuilt("Animal::HandleFall"); }
bool Animal::ShouldShowShadow() {
  NotBuilt("Animal::ShouldShowShadow");
  return {};
}
void Animal::UpdateAngerTimer() { NotBuilt("Animal::UpdateAngerTimer"); }
void Animal::TurnOrBuck() { NotBuilt("Animal::TurnOrBuck"); }
void Animal::BuckFunction() { NotBuilt("Animal::BuckFunction"); }
void Animal::IceTurning() { NotBuilt("Animal::IceTurning"); }
float Animal::GetRunSpeedBeforeModifiers() {
  NotBuilt("Animal::GetRunSpeedBeforeModifiers");
  return {};
}
void Animal::SetAnimationSpeedScale(float) { NotBuilt("Animal::SetAnimationSpeedScale"); }
void Animal::EnterGoingWild() { NotBuilt("Animal::EnterGoingWild"); }
void Animal::GalvorneBehaviour() { NotBuilt("Animal::GalvorneBehaviour"); }
void Animal::MoveAnimal(float) { NotBuilt("Animal::MoveAnimal"); }
void Animal::CalculateCurrentAngle() { NotBuilt("Animal::CalculateCurrentAngle"); }
void Animal::CenterXVelocity() { NotBuilt("Animal::CenterXVelocity"); }
void Animal::Turn(float) { NotBuilt("Animal::Turn"); }
void Animal::Init(Vec3, float) { NotBuilt("Animal::Init"); }
void Animal::CalculateNewVelocity() { NotBuilt("Animal::CalculateNewVelocity"); }
void Animal::Ride(bool) { NotBuilt("Animal::Ride"); }
void Animal::SmashAnimal(Animal*, bool) { NotBuilt("Animal::SmashAnimal"); }
void Animal::SmashObstacle(Obstacle*) { NotBuilt("Animal::SmashObstacle"); }
void Animal::AnimalCrash(Animal*) { NotBuilt("Animal::AnimalCrash"); }
void Animal::ObstacleCrash(Obstacle*, bool) { NotBuilt("Animal::ObstacleCrash"); }
void Animal::LeaveAnimal(bool, bool) { NotBuilt("Animal::LeaveAnimal"); }
void Animal::GetAngry() { NotBuilt("Animal::GetAngry"); }
void Animal::DryOff(bool) { NotBuilt("Animal::DryOff"); }
void Animal::TriggerEntered(Collider*) { NotBuilt("Animal::TriggerEntered"); }
Routine Animal::LandingBoost() {
  NotBuilt("Animal::LandingBoost");
  co_return;
}
void Animal::ShockwaveKnockback(Vec3) { NotBuilt("Animal::ShockwaveKnockback"); }
void Animal::BounceKnockback(Vec3) { NotBuilt("Animal::BounceKnockback"); }
void Animal::MoveToGround() { NotBuilt("Animal::MoveToGround"); }
void Animal::StartFall(bool, bool, bool) { NotBuilt("Animal::StartFall"); }
Routine Animal::FallPunt(bool, bool) {
  NotBuilt("Animal::FallPunt");
  co_return;
}
void Animal::EnterSpecialObstacle(Collider*, bool) { NotBuilt("Animal::EnterSpecialObstacle"); }
void Animal::StayInSpecialObstacle(Collider*) { NotBuilt("Animal::StayInSpecialObstacle"); }
void Animal::HandleEffectObstacle(EffectObstacleBase*, EVENT_TYPE, bool) {
  NotBuilt("Animal::HandleEffectObstacle");
}
void Animal::HandleEffectObstacle(Water*, EVENT_TYPE, bool) {
  NotBuilt("Animal::HandleEffectObstacle");
}
void Animal::HandleEffectObstacle(Fire*, EVENT_TYPE, bool) {
  NotBuilt("Animal::HandleEffectObstacle");
}
void Animal::HandleEffectObstacle(Ice*, EVENT_TYPE, bool) {
  NotBuilt("Animal::HandleEffectObstacle");
}
void Animal::HandleEffectObstacle(SpiderWeb*, EVENT_TYPE, bool) {
  NotBuilt("Animal::HandleEffectObstacle");
}
float Animal::Stat(UpgradeKeys) const {
  NotBuilt("Animal::Stat");
  return {};
}
float Animal::VipStat(UpgradeKeys) const {
  NotBuilt("Animal::VipStat");
  return {};
}
float Animal::runSpeedUpgraded() const {
  NotBuilt("Animal::runSpeedUpgraded");
  return {};
}
float Animal::AnimSpeedModifier() const {
  NotBuilt("Animal::AnimSpeedModifier");
  return {};
}
bool Animal::IsSteed() const {
  NotBuilt("Animal::IsSteed");
  return {};
}
void Animal::Reset() { NotBuilt("Animal::Reset"); }
void Animal::ResetAnimationTriggers() { NotBuilt("Animal::ResetAnimationTriggers"); }
void Animal::RecycleAnimal() { NotBuilt("Animal::RecycleAnimal"); }
void Animal::SetEaten() { NotBuilt("Animal::SetEaten"); }
void Animal::Target() { NotBuilt("Animal::Target"); }
void Animal::UnTarget(float) { NotBuilt("Animal::UnTarget"); }
void Animal::SetTargetEmission(bool) { NotBuilt("Animal::SetTargetEmission"); }
void Animal::PlayWarning() { NotBuilt("Animal::PlayWarning"); }
void Animal::ForceCenter() { NotBuilt("Animal::ForceCenter"); }
void Animal::AnimalSmashed() { NotBuilt("Animal::AnimalSmashed"); }
void Animal::TeleportOutOfObstacle() { NotBuilt("Animal::TeleportOutOfObstacle"); }
bool Animal::CheckAndStartFall() {
  NotBuilt("Animal::CheckAndStartFall");
  return {};
}
void Animal::ResetIceTimer() { NotBuilt("Animal::ResetIceTimer"); }
void Animal::WebEnter() { NotBuilt("Animal::WebEnter"); }
void Animal::WebStay() { NotBuilt("Animal::WebStay"); }
Routine Animal::Knockback(Vec3, float) {
  NotBuilt("Animal::Knockback");
  co_return;
}
Routine Animal::Bounce(Vec3, float, float) {
  NotBuilt("Animal::Bounce");
  co_return;
}
void Animal::SetBuckAnimTime(float) { NotBuilt("Animal::SetBuckAnimTime"); }
void Animal::BaseTurning() { NotBuilt("Animal::BaseTurning"); }
void Animal::DryOffIce() { NotBuilt("Animal::DryOffIce"); }
void Animal::DryOffWeb() { NotBuilt("Animal::DryOffWeb"); }
void Animal::EnableBlobShadow() { NotBuilt("Animal::EnableBlobShadow"); }
void Animal::DisableBlobShadow() { NotBuilt("Animal::DisableBlobShadow"); }
Threat Animal::IsClearForward(uint32_t) {
  NotBuilt("Animal::IsClearForward");
  return {};
}
Threat Animal::IsClearLeft() {
  NotBuilt("Animal::IsClearLeft");
  return {};
}
Threat Animal::IsClearRight() {
  NotBuilt("Animal::IsClearRight");
  return {};
}
SceneObject* Animal::CheckFromAbove() {
  NotBuilt("Animal::CheckFromAbove");
  return {};
}
void Animal::OnCreate() {}
void Animal::OnEnable() {}
void Animal::OnUpdate() {}
void Animal::OnLateUpdate() {}
void Animal::OnDisable() {}
Animal::Footing Animal::FeelGround() {
  NotBuilt("Animal::FeelGround");
  return {};
}
void Animal::LandBuck() { NotBuilt("Animal::LandBuck"); }
void Animal::EndBucking() { NotBuilt("Animal::EndBucking"); }
Routine Animal::ResetWarning() {
  NotBuilt("Animal::ResetWarning");
  co_return;
}
void Animal::BounceOffUnknownWall(Obstacle*) { NotBuilt("Animal::BounceOffUnknownWall"); }
void Animal::BounceLeft(float, float) { NotBuilt("Animal::BounceLeft"); }
void Animal::BounceRight(float, float) { NotBuilt("Animal::BounceRight"); }
void Animal::SlideAt(float, float) { NotBuilt("Animal::SlideAt"); }
float Animal::HalfFrontWidth() const {
  NotBuilt("Animal::HalfFrontWidth");
  return {};
}
Threat Animal::IsClearSideways(float) {
  NotBuilt("Animal::IsClearSideways");
  return {};
}
void Animal::PutOutFire() { NotBuilt("Animal::PutOutFire"); }
void Animal::PropegateEmissionColor() { NotBuilt("Animal::PropegateEmissionColor"); }
void Animal::PlaceBlobShadow() { NotBuilt("Animal::PlaceBlobShadow"); }
void Animal::CheckWeaponTrails() { NotBuilt("Animal::CheckWeaponTrails"); }
void Animal::ObstacleCrashVerified(Obstacle*) { NotBuilt("Animal::ObstacleCrashVerified"); }
void Animal::Capture() { NotBuilt("Animal::Capture"); }
void Animal::RidingCollision(Collider*) { NotBuilt("Animal::RidingCollision"); }
Routine Animal::AnimalSmashedSequence() {
  NotBuilt("Animal::AnimalSmashedSequence");
  co_return;
}
UpgradeContainer& Animal::animalUpgrades() const { return animalVariantMeta->animalUpgrades(); }

}  // namespace game
