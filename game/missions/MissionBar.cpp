#include "game/missions/MissionBar.h"

#include "engine/core/Localisation.h"
#include "engine/scene/RectTransform.h"
#include "game/core/Auto.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/missions/MissionRewardScreen.h"
#include "game/screens/UIColor.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(MissionBar, missionIndex, reward, tick, missionStar, rewardBar)
HANDLERS(MissionBar, ButtonPressed)

constexpr float kOutOfSight = 2000;

void MissionBar::OnCreate() { image = Get<Image>(); }

// ---- its looks

void MissionBar::OnEnable() {
  if (!rewardBar) Base::OnEnable();
  const MissionControllerBase* missions = MissionManager::Instance()->GetActiveMissionController();
  const MissionProgress* progress = missions ? missions->GetMissionProgress(missionIndex) : nullptr;
  if (!progress || !progress->missionInstance) return;
  const Mission& mission = *progress->missionInstance;
  offerText->SetText(mission.localizedDescToGo());
  reward->SetText("+" + Localisation::GroupedNumber(mission.missionValue()));
  reward->object()->SetActive(false);
  if (mission.isBossMission())
    SetBossMission();
  else
    SetRegularMission(mission);
  if (mission.status == MissionStatus::complete)
    StartRoutine(MissionComplete());
  else
    SetDefaults();
}

void MissionBar::SetDefaults() {
  offerText->color.a = 1;
  missionStar->object()->SetActive(true);
  if (button) button->SetActive(false);
  tick->object()->SetActive(false);
}

void MissionBar::SetColours(const char* panel, const char* text) {
  if (const auto color = image ? image->Get<UIColor>() : nullptr) color->SetColor(panel);
  for (const auto& words : {offerText, reward})
    if (const auto color = words->Get<UIColor>()) color->SetColor(text);
}
void MissionBar::SetRegularMission(const Mission& mission) {
  SetColours("panelMission", "missionText");
  missionStar->Setup(mission.difficulty, mission.areaReq);
}
void MissionBar::SetBossMission() {
  SetColours("panelMissionBoss", "missionBossText");
  missionStar->SetupBoss();
}

// ---- done

void MissionBar::Pay() const { MissionManager::Instance()->RewardMission(missionIndex); }

void MissionBar::ButtonPressed() {
  Pay();
  StartRoutine(HideBar());
}

Routine MissionBar::MissionComplete() {
  SetDefaults();
  const auto screen = UIController::Instance()->missionRewardScreen;
  if (rewardBar && screen) {
    transform()->SetLocalPosition({0, -kOutOfSight, 0});
    co_await StartRoutine(Auto::MoveTo(transform(), Vec3(0), screen->barInDuration,
                                       Ease::FromType(screen->barInEase), true));
  }
  co_await Auto::WaitUnscaledTime(0.35f);

  const Ref<Transform> mark = tick->transform(), star = missionStar->transform();
  tick->object()->SetActive(true);
  AudioGlobal::UIMissionCompleteTick();
  mark->SetLocalScale(1);
  StartRoutine(Auto::ColorFrom(tick, {1, 1, 1, 0.5f}, 0.15f, {}, true));
  co_await StartRoutine(Auto::ScaleFrom(mark, Vec3(1.3f), 0.2f, Ease::SineIn));
  offerText->color.a = 0.5f;
  star->SetLocalScale(1);
  const MissionControllerBase* missions = MissionManager::Instance()->GetActiveMissionController();
  if (!missions || missions->airshipOwnerType != ZooAirshipType::REGULAR) {
    Pay();
    co_return;
  }

  co_await Auto::Wait(0.2f);
  co_await StartRoutine(Auto::ScaleTo(star, Vec3(1.4f), 0.6f));
  missionStar->object()->SetActive(false);
  star->SetLocalScale(1);
  reward->object()->SetActive(true);
  AudioGlobal::FXCurrency(1, false);
  co_await StartRoutine(Auto::ScaleFrom(reward->transform(), Vec3(0.15f), 0.3f, Ease::BackOut));
  Pay();
}

Routine MissionBar::OffScreen() {
  const auto screen = UIController::Instance()->missionRewardScreen;
  co_await StartRoutine(Auto::MoveTo(transform(), {0, kOutOfSight, 0}, screen->barOutDuration,
                                     Ease::FromType(screen->barOutEase)));
}

}  // namespace game
