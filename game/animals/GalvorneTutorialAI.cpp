#include "game/animals/GalvorneTutorialAI.h"

#include "game/animals/Animal.h"
#include "game/screens/TutorialController.h"

namespace game {

FIELDS(GalvorneTutorialAI)

Vec3 GalvorneTutorialAI::CalculateTargetVector() {
  const auto tutorial = TutorialController::Instance();
  if (tutorial->activeState != eTutorialState::Active) return Base::CalculateTargetVector();
  if (!targetTransform) return Vec3(0);
  const eTutorialStage stage = tutorial->currentTutorialStage;
  const Vec3 target = targetTransform->position(), here = animal->transform()->position();
  if (isSecondPony && stage < eTutorialStage::STEP_TARGET_BUFF)
    return {-here.x, target.z + 53 - here.z, 0};
  const bool leads = isSecondPony ? stage <= eTutorialStage::STEP_RIDE_BUFF
                                  : stage < eTutorialStage::STEP_STEER_HORSE;
  if (!leads) return Base::CalculateTargetVector();
  const float ahead = isSecondPony ? 37 : 43;
  return {1.3f * (target.x - here.x), target.z + ahead - here.z, 0};
}

}  // namespace game
