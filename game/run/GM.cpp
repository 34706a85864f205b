#include "game/run/GM.h"

#include "engine/core/Log.h"
#include "game/run/AnimalVariantMetaBase.h"

namespace game {

FIELDS(GM)
HANDLERS(GM, TransitionZooToGame, TransitionMapToGame, Pause, Resume, SelfieFromPause, Retry, Go,
         ZooButtonPressed)
[[maybe_unused]] static const bool leadsHome = RegisterHandlers(
    GM::Type(),
    {{"TransitionGameToZoo", MakeHandler(static_cast<void (GM::*)()>(&GM::TransitionGameToZoo))}});

void GM::SetGameState(GameState) { NotBuilt("GM::SetGameState"); }
ActiveWorldState GM::activeWorldState() const {
  NotBuilt("GM::activeWorldState");
  return {};
}
float GM::ShadowDistZoo() {
  NotBuilt("GM::ShadowDistZoo");
  return {};
}
float GM::ShadowDistGame() {
  NotBuilt("GM::ShadowDistGame");
  return {};
}
void GM::Pause() { NotBuilt("GM::Pause"); }
void GM::Resume(bool) { NotBuilt("GM::Resume"); }
void GM::SelfieFromPause() { NotBuilt("GM::SelfieFromPause"); }
bool GM::ShouldDisplaySelfieButton() const {
  NotBuilt("GM::ShouldDisplaySelfieButton");
  return {};
}
void GM::Go() { NotBuilt("GM::Go"); }
void GM::ZooButtonPressed() { NotBuilt("GM::ZooButtonPressed"); }
void GM::TransitionZooToGame() { NotBuilt("GM::TransitionZooToGame"); }
void GM::npsTransitionZooToGame() { NotBuilt("GM::npsTransitionZooToGame"); }
void GM::TransitionMapToGame() { NotBuilt("GM::TransitionMapToGame"); }
bool GM::TransitionToGame() {
  NotBuilt("GM::TransitionToGame");
  return {};
}
void GM::TransitionGameToGame() { NotBuilt("GM::TransitionGameToGame"); }
void GM::TransitionToNormalGame() { NotBuilt("GM::TransitionToNormalGame"); }
void GM::TransitionGameToZoo() { NotBuilt("GM::TransitionGameToZoo"); }
void GM::TransitionGameToZoo(AnimalVariantMetaBase*, bool, bool, bool) {
  NotBuilt("GM::TransitionGameToZoo");
}
void GM::TransitionZooToZoo(ZooAirshipType, std::function<void()>) {
  NotBuilt("GM::TransitionZooToZoo");
}
Routine GM::ZooToZooCoroutine(ZooAirshipType, ZooTransitionReason, std::function<void()>) {
  NotBuilt("GM::ZooToZooCoroutine");
  co_return;
}
void GM::RetryTutorialToAfrica() { NotBuilt("GM::RetryTutorialToAfrica"); }
void GM::Crash(float, const std::string&) { NotBuilt("GM::Crash"); }
void GM::ShowGameOverUI() { NotBuilt("GM::ShowGameOverUI"); }
void GM::EndRun() { NotBuilt("GM::EndRun"); }
void GM::Retry() { NotBuilt("GM::Retry"); }
void GM::updateScore() { NotBuilt("GM::updateScore"); }
void GM::OnCreate() {}
void GM::OnUpdate() {}
Routine GM::EventsOnceFingersAreUp() {
  NotBuilt("GM::EventsOnceFingersAreUp");
  co_return;
}
Routine GM::ResumeCoroutine(bool) {
  NotBuilt("GM::ResumeCoroutine");
  co_return;
}
Routine GM::MapToGame() {
  NotBuilt("GM::MapToGame");
  co_return;
}
Routine GM::ZooToGame() {
  NotBuilt("GM::ZooToGame");
  co_return;
}
Routine GM::ZooToTutorial() {
  NotBuilt("GM::ZooToTutorial");
  co_return;
}
Routine GM::GameToGame() {
  NotBuilt("GM::GameToGame");
  co_return;
}
Routine GM::GameToZoo(Ref<AnimalVariantMetaBase>, bool, bool, bool) {
  NotBuilt("GM::GameToZoo");
  co_return;
}
Routine GM::TutorialToAfrica() {
  NotBuilt("GM::TutorialToAfrica");
  co_return;
}
Routine GM::RetryCoroutine() {
  NotBuilt("GM::RetryCoroutine");
  co_return;
}
Routine GM::OfferReviveLater(float) {
  NotBuilt("GM::OfferReviveLater");
  co_return;
}

}  // namespace game
