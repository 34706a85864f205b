#include "game/platform/KTPlay.h"

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "engine/core/Secrets.h"
#include "engine/scene/World.h"
#include "game/platform/AndroidCaller.h"
#include "game/platform/SdkAnswer.h"

namespace game {

FIELDS(KTPlay)
HANDLERS(KTPlay, OnForumMessage)

static AndroidCaller forum("com.ktplay.open.KTPlay", false);

bool KTPlay::IsEnabled() { return forum.Call<bool>("isEnabled"); }
bool KTPlay::IsLoggedIn() { return forum.Call<bool>("isLoggedIn"); }
void KTPlay::SetNotificationEnabled(bool enabled) { forum.Call("setNotificationEnabled", enabled); }
void KTPlay::Show() { forum.Call("show"); }
void KTPlay::ShowInterstitialNotification(const std::string& identifier) {
  forum.Call("showInterstitialNotification", identifier);
}
void KTPlay::OpenDeepLink(const std::string& link) { forum.Call("openDeepLink", link); }
void KTPlay::UpdateVipLevel(int level) { forum.Call("updateVipLevel", level); }
void KTPlay::LoginWithGameUser(const std::string& gameUserId) {
  forum.Call("loginWithGameUser", gameUserId);
}
void KTPlay::Listen() {
  if (const KTPlay* object = World::FindFirst<KTPlay>())
    forum.Call("setListener", object->name(), "OnForumMessage");
}

// {"event": "viewAppeared"}, {"event": "deepLink", "link": "go_store"} and so on.
void KTPlay::OnForumMessage(const std::string& message) {
  Log::Info("KTPlay: {}", WithoutSecrets(message));
  const Json object = SdkAnswer::Parse(message);
  const SdkAnswer answer(object);
  const std::string event = answer.Text("event");
  if (event == "viewAppeared") return Tell(viewAppeared);
  if (event == "viewDisappeared") return Tell(viewDisappeared);
  if (event == "soundStart") return Tell(soundStart);
  if (event == "soundStop") return Tell(soundStop);
  if (event == "noticeFinished") return Tell(noticeFinished);
  if (event == "activity") return Tell(activityStatusChanged, answer.Bool("on"));
  if (event == "availability") return Tell(availabilityChanged, answer.Bool("on"));
  if (event == "deepLink") return Tell(deepLink, answer.Text("link"));
  if (event == "login")
    return Tell(loggedIn, answer.Text("userId"), answer.Int("code"), answer.Text("description"));
  if (event != "rewards" || !answer.Has("items")) return;
  std::vector<Reward> rewards;
  for (const Json& item : object["items"])
    rewards.push_back({item.at("name"), item.at("typeId"), item.at("value")});
  Tell(rewardsDispatched, rewards);
}

}  // namespace game
