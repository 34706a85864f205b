#include "game/platform/KaltoLoad.h"

#include "engine/core/Clock.h"
#include "engine/core/Letters.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/screens/Windows.h"

namespace game {

FIELDS(KaltoLoad, txt, staticTxt, backgroudBlue, backgroudBlack)

static Ref<SceneObject> sLoad;  // the one on the screen
static constexpr int kFewLetters = 4;
static constexpr float kPatience = 20;  // seconds

static int CountLetters(const std::string& text) {
  int count = 0;
  for (size_t at = 0; at < text.size(); ++count) NextLetter(text, at);
  return count;
}

void KaltoLoad::ShowKaltoLoad(const std::string& message, LoadType type) {
  if (!sLoad) sLoad = GamePrefabsLoader::LoadUiPrefabs("China/KaltoLoad", Windows::Prompts());
  const auto load = sLoad ? sLoad->Get<KaltoLoad>() : nullptr;
  if (!load) return;
  load->SetText(message);
  load->SetType(type);
}

void KaltoLoad::HideKaltoLoad() {
  if (sLoad) World::Destroy(sLoad.get());
}

void KaltoLoad::OnCreate() {
  const std::string dot = KaltoLocalization::GetStringWithKey("CHINA_LOING_0");
  for (size_t i = 1; i < std::size(loadStr); ++i) loadStr[i] = loadStr[i - 1] + dot;
}

void KaltoLoad::SetText(const std::string& str) {
  waited_ = 0;
  loadingStr = str;
  const bool isShort = CountLetters(str) < kFewLetters;
  staticTxt->SetText(str);
  staticTxt->object()->SetActive(isShort);
  txt->SetText(str + "...");
  txt->object()->SetActive(!isShort);
}

void KaltoLoad::SetType(LoadType type) {
  backgroudBlue->SetActive(type == LoadType::Blue);
  backgroudBlack->SetActive(type == LoadType::Black);
}

// A question of the phone's may be answered at any time.
void KaltoLoad::OnFocus(bool focused) {
  isWatched_ = focused;
  waited_ = 0;
}

void KaltoLoad::OnUpdate() {
  if (isWatched_) waited_ += Clock::unscaledDt();
  if (waited_ >= kPatience) {
    HideKaltoLoad();
    return KaltoEventManager::Instance()->PostNotify(KaltoEventKey::SHOW_NETWORK_ERROR_DIALOG);
  }
  if (times >= MaxTimes) {
    txt->SetText(loadingStr + loadStr[index]);
    index = (index + 1) % std::size(loadStr);
    times = 0;
  }
  ++times;
}

}  // namespace game
