#include "phone/Answers.h"

#include <nlohmann/json.hpp>
#include <optional>
#include <random>
#include <set>
#include <vector>

#include "engine/app/Device.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "phone/Phone.h"

namespace phone {
using engine::Json;
namespace {
std::map<std::string, Reply> chosen;
std::optional<unsigned> drawn;  // the seed

// Seconds. Drawn ones overtake each other, and come when the player has gone elsewhere.
float Lateness() {
  static std::mt19937 dice;
  return drawn ? std::uniform_real_distribution<float>(1, 60)(dice) : 5;
}
}  // namespace

void Answers::Set(const std::string& method, Reply reply) { chosen[method] = reply; }

Reply Answers::Of(const std::string& method) {
  if (const auto it = chosen.find(method); it != chosen.end()) return it->second;
  const auto& answers = Phone::profile().answers;
  const auto it = answers.find(method);
  if (it != answers.end()) return engine::Parse<Reply>(it->second).value_or(Reply::Now);
  // What the phone itself asks; and without the service for minors nobody in China may play.
  static const std::set<std::string> kSure{
      "showAlert", "exit",        "showUserPrivateInfoUI",
      "OrvelInit", "OrvelOnline", "OrvelVerifyCertificationInfo"};
  if (!drawn || kSure.contains(method)) return Reply::Now;
  constexpr double kMood = 30;  // seconds for which a service stays as it is
  std::vector<unsigned> seed(method.begin(), method.end());
  seed.push_back(*drawn + static_cast<unsigned>(engine::Clock::unscaledTime() / kMood));
  std::seed_seq own(seed.begin(), seed.end());
  constexpr unsigned kReplies = static_cast<unsigned>(Reply::Twice) + 1, kMoreGood = 4;
  const unsigned reply = std::mt19937(own)() % (kReplies + kMoreGood);
  return reply < kReplies ? static_cast<Reply>(reply) : Reply::Now;
}

void Answers::Draw(unsigned seed) { drawn = seed; }
void Answers::DrawAnew(unsigned seed) {
  if (drawn) drawn = seed;
}

bool Answers::WillSucceed(const std::string& method, bool network) {
  return Of(method) != Reply::Failed && (!network || engine::Device::networkReachable());
}

void Answers::Reset() {
  chosen.clear();
  drawn.reset();
}

void Answers::Check(const std::map<std::string, std::string>& answers, const std::string& file) {
  for (const auto& [method, reply] : answers)
    if (!engine::Parse<Reply>(reply))
      engine::Log::Error("{}: answers.{}: there is no reply \"{}\"", file, method, reply);
}

void Answers::Send(const std::string& method, const std::string& object, const std::string& handler,
                   Json good, const Json& failed, bool network) {
  SendAs(Of(method), object, handler, WillSucceed(method, network) ? good : failed);
}

void Answers::SendAs(Reply reply, const std::string& object, const std::string& handler,
                     const Json& answer) {
  if (reply == Reply::Never || object.empty() || handler.empty()) return;
  std::string text = engine::WriteJson(answer);
  if (reply == Reply::Broken) text.resize(text.size() / 2);
  const auto send = [=] { engine::World::PostMessage(object, handler, text); };
  if (reply == Reply::Later)
    Phone::Later(Lateness(), send);
  else
    send();
  if (reply == Reply::Twice) Phone::Later(Lateness(), send);
}

Json Envelope(int type, int code, const std::string& error) {
  return {{"resulType", type}, {"code", code}, {"error", error}};
}

}  // namespace phone
