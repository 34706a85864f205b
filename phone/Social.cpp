// A small players' forum: news, a gift a day, and ways back into the game. social.json remembers
// who the player is there.
#include <nlohmann/json.hpp>

#include "engine/app/Device.h"
#include "engine/core/Clock.h"
#include "engine/core/Localisation.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "phone/AdView.h"
#include "phone/Answers.h"
#include "phone/Dialogs.h"
#include "phone/JavaClass.h"
#include "phone/NotificationView.h"
#include "phone/Phone.h"

namespace phone::social {
using engine::Json, engine::Localisation;
namespace {

constexpr const char* kFile = "social.json";
constexpr int64_t kDay = 24 * 60 * 60;
std::string listener, handlerName;

void Tell(const char* event, const Json& more = Json::object()) {
  Json message{{"event", event}};
  message.update(more);
  Answers::Send("forum", listener, handlerName, message, message);
}
void Remember(const char* what, const Json& value) {
  Json all = Phone::Read(kFile);
  all[what] = value;
  Phone::Write(kFile, all);
}
int64_t Today() { return engine::Clock::UtcSeconds() / kDay; }
bool HasGift() { return Phone::Read(kFile).value("lastGift", int64_t{0}) < Today(); }

// Players come in once there is a network. Each day has news, also while the game stays open.
bool isOpen = false;
int64_t toldOn = 0;  // day
void TellNews() {
  if (listener.empty()) return;
  const bool wasOpen = std::exchange(isOpen, engine::Device::networkReachable());
  if (isOpen != wasOpen) Tell("availability", {{"on", isOpen}});
  if (toldOn == Today()) return;
  toldOn = Today();
  Tell("activity", {{"on", HasGift()}});
}

void GiveGift() {
  constexpr int kLassoComes = 5;  // with this gift
  const int gifts = Phone::Read(kFile).value("gifts", 0) + 1;
  Remember("lastGift", Today());
  Remember("gifts", gifts);
  // Half of what visitors bring: a fixed number of coins would soon be worth nothing.
  Json items{{{"name", "gift"}, {"typeId", "coin_baseIn_openBuiness"}, {"value", 1}}};
  if (gifts == kLassoComes) {
    items.push_back({{"name", "gift"}, {"typeId", "kt_lasso_lasso1011"}, {"value", 1}});
    NotificationView::Show(Localisation::Term("lassoNew"), Localisation::Term("lasso1011Name"));
  }
  Tell("rewards", {{"items", items}});
}

void Listen(const std::string& object, const std::string& handler) {
  listener = object;
  handlerName = handler;
  isOpen = false;
  toldOn = 0;
}

void LogIn(const std::string& gameUser) {
  if (!Answers::WillSucceed("loginWithGameUser", true))
    return Tell("login", {{"userId", ""}, {"code", 1}, {"description", "no answer"}});
  const std::string user = "rider-" + gameUser.substr(0, 8);
  Remember("userId", user);
  Tell("login", {{"userId", user}});
}

void Choose(int button, bool gift) {
  if (gift && button == 0) GiveGift();
  Tell("viewDisappeared");
  if (button == (gift ? 1 : 0)) Tell("deepLink", {{"link", "go_store"}});
}

void Show() {
  Tell("viewAppeared");
  const bool gift = HasGift();
  Dialog dialog{
      Localisation::Term("PhoneForum"), Localisation::Term("PhoneForumNews"), {}, nullptr};
  if (gift) dialog.buttons.push_back(Localisation::Term("PhoneForumGift"));
  dialog.buttons.push_back(Localisation::Term("PhoneForumShop"));
  dialog.buttons.push_back(Localisation::Term("PhoneClose"));
  dialog.back = gift ? 2 : 1;
  dialog.answered = [gift](int button) { Choose(button, gift); };
  Dialogs::Show(std::move(dialog));
}

// Every link leads to a film, which the forum shows in its own view.
void OpenLink(const std::string& link) {
  Tell("viewAppeared");
  Tell("soundStart");
  const auto end = [](bool) {
    Tell("soundStop");
    Tell("viewDisappeared");
    toldOn = 0;  // the news are as new as before
  };
  const std::string film = "phone/films/" + link;
  if (Dialogs::automatic() || !engine::Templates::Exists(film))
    end(true);
  else
    AdView::PlayFilm(false, end, film);
}

[[maybe_unused]] const bool defined = [] {
  engine::World::AddPhase(engine::World::kInput, "forum", TellNews);
  JavaClass::Define("com.ktplay.open.KTPlay")
      .Method("isEnabled", [] { return Answers::WillSucceed("forum"); })
      .Method("isLoggedIn", [] { return Phone::Read(kFile).contains("userId"); })
      .Method("setListener", Listen)
      .Method("setNotificationEnabled", [](bool) {})
      .Method("show", Show)
      .Method("showInterstitialNotification",
              [](const std::string& /*place*/) { Tell("noticeFinished"); })  // there is no news
      .Method("openDeepLink", OpenLink)
      .Method("updateVipLevel", [](int level) { Remember("vipLevel", level); })
      .Method("loginWithGameUser", LogIn);
  return true;
}();

}  // namespace
}  // namespace phone::social
