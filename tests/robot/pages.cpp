// Opens every page that the zoo's buttons lead to, and those behind their buttons. While one is
// open something happens; then it must show what it shows when it is opened anew, and lead back.
#include <fmt/format.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>
#include <regex>
#include <set>
#include <string>
#include <vector>

#include "engine/app/Device.h"
#include "engine/app/Input.h"
#include "engine/app/Screen.h"
#include "engine/app/SettingsStore.h"
#include "engine/core/Random.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/economy/EnergyManager.h"
#include "game/core/save/DataManager.h"
#include "game/customisation/BadgeManager.h"
#include "game/customisation/HatManager.h"
#include "game/customisation/LassoManager.h"
#include "game/events/SpecialEventManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/run/GM.h"
#include "game/store/PaymentManager.h"
#include "game/zoo/ZooEnclosureSection.h"
#include "game/zoo/ZooManager.h"
#include "phone/AdView.h"
#include "phone/Dialogs.h"
#include "phone/Phone.h"
#include "tests/Afresh.h"
#include "tests/OwnFolder.h"
#include "tests/robot/Home.h"
#include "tests/robot/Restless.h"

using namespace engine;
using namespace game;
using namespace home;

namespace {

// Walks through the zoo's pages, each reached by a way, which is a list of button paths. The list
// of ways begins with the empty one, the zoo itself, and grows while it is worked through, as
// buttons seen for the first time add longer ways. In the main loop each way gets a fresh copy of
// the data, the event happens there, and what See finds is compared with the same page opened
// anew. FindGifts and CompareRestart have loops of their own, for what leaving a page gives and
// for what a second process still shows. Clock, seed and window are set alike at each start, so
// that differences come from the event as far as possible.
constexpr char kHelp[] = R"(pages finds pages that do not follow what happens while they are open.
  pages DATA WHAT [PROFILE]

  DATA      the folder of a zoo that has much to show, as robot --days 60 leaves it; it stays as it is
  midnight  the day turns
  days      ten days pass, and with them what was on
  zero      a time that is told there runs out; each in its turn
  payment   energy arrives that was paid for long ago
  earnings  coins, energy, tokens, badges and presents come
  login     an account answers late, and the scene is loaded anew
  window    it becomes longer
  values    the publisher has other figures: twice as many of all that is counted online
  switches  he has none any more, and what they switch on is over
  goods     before it opens, a cow and a card are bought that change prices and pay; after a new
            start it must tell the same
  restart   all that is sold is bought and each button tapped; then the game ends, and is started in
            a process of its own: pages, homes and both ships must show the same
  gifts     nothing; it lists buttons that give something for nothing, and whose page, left by the
            back key, does not. What the page calls the player's must come then, too

It lists each page that stays otherwise than it opens. Chance, and what a tap has used up, differ too.
)";

using Way = std::vector<std::string>;  // the buttons that lead there
// A whole number of days, 20873 times 86400 s, so a day in UTC begins here. Start sets the clock
// 120 s earlier.
constexpr int64_t kMidnight = 1803427200;

// The safe area has to follow the size, or the pages would be laid out for the old window.
void Resize(int width, int height) {
  Screen::SetSize(width, height);
  Screen::SetSafeArea({0, 0, static_cast<float>(width), static_cast<float>(height)});
}

// True tells that a home with this path was found; the comma drops what SelectEnclosure itself
// returns.
bool SelectHome(const std::string& path) {
  for (ZooEnclosureSection* home : World::FindAll<ZooEnclosureSection>())
    if (home->object()->Path() == path)
      return ZooAirshipManager::Instance()->GetAirship()->SelectEnclosure(home), true;
  return false;
}
// A step may name a home or a button, and homes are tried first. The first step that is not there
// ends the way; the empty way succeeds at once.
bool Go(const Way& way) {
  return std::all_of(way.begin(), way.end(), [](const std::string& button) {
    const bool isThere = SelectHome(button) || Click(button);
    Pass(2.5f);
    return isThere;
  });
}

bool EnterZoo() {
  if (!StartGame()) return false;
  // Closes whatever is open every half second for 20 s, as one such page may follow another. One
  // that cannot be closed makes the start fail.
  for (int i = 0; i < 40; ++i) {  // pages that open by themselves
    Pass(0.5f);
    if (!GoHome()) return false;
  }
  return true;
}
bool GoOn(const std::string& folder, const std::string& profile, int64_t time) {
  // The store is turned away from the old folder first and opened on the new one only after
  // StartAfresh, so settings of the last game do not end up in the next.
  SettingsStore::Open("");
  StartAfresh();
  Device::SetDataFolder(folder);
  SettingsStore::Open(folder + "/settings");
  DataManager::DeleteData();
  phone::Phone::Restart();
  phone::Phone::UseProfile(profile);
  phone::Dialogs::SetAutomatic(0);
  // Clock, seed and size are set before the zoo is entered, so that the game already starts with
  // them.
  Clock::SetUtc(time);
  Random::Seed(3);
  Resize(720, 1280);
  static int starts = 0;
  // Frames gets 1 after the first zoo entered in this process, 2 after the second, and so on; the
  // comma makes the result true whatever it returns.
  return EnterZoo() && (Frames(++starts), true);  // of two clicks in one frame only one counts
}
bool Start(const std::string& data, const std::string& profile) {
  // Static, so one folder serves all starts of this process. It is emptied and filled anew each
  // time, which leaves the given data untouched and wipes what the last way changed.
  static const OwnFolder own("pages");
  SettingsStore::Open("");  // it may still be writing there
  std::filesystem::remove_all(own.path);
  std::filesystem::copy(data, own.path, std::filesystem::copy_options::recursive);
  return GoOn(own.path, profile, kMidnight - 120);
}

// A set, so several buttons with the same path count as one.
std::set<std::string> Buttons() {
  std::set<std::string> all;
  for (const Button* button : Restless::Buttons()) all.insert(button->object()->Path());
  return all;
}
// Words, without the time that is left, and where the buttons are.
std::multiset<std::string> See() {
  // "Ends in 1d 13h" becomes "Ends in #", and so does "Ends in 13:04:05"; otherwise each countdown
  // would differ between two looks.
  static const std::regex time("([0-9]+([dhms]|天|小时|分|秒) ?)+|[0-9]+:[0-9:]+");
  std::multiset<std::string> seen;
  for (const Text* text : World::FindAll<Text>())
    if (text->object()->activeInHierarchy() && !text->text.empty())
      seen.insert(text->object()->Path() + ": " + std::regex_replace(text->text, time, "#"));
  for (const Button* button : Restless::Buttons()) {
    // Places are rounded to steps of 8, so small shifts mostly do not count: centres at 360 and
    // 362 both give 45.
    const Vec2 at = Canvas::ScreenRect(*button->transform()->AsRect()).center() / 8.0f;
    seen.insert(fmt::format("{} at {:.0f} {:.0f}", button->object()->Path(), at.x, at.y));
  }
  return seen;
}
bool Tell(const char* what, const std::multiset<std::string>& some,
          const std::multiset<std::string>& others) {
  std::vector<std::string> only;
  // Both multisets are sorted, as set_difference needs, and it heeds how often a line occurs:
  // three times here and once there leaves two. At most 12 lines are printed, but the result is
  // true for any difference.
  std::set_difference(some.begin(), some.end(), others.begin(), others.end(),
                      std::back_inserter(only));
  constexpr size_t kMost = 12;
  for (size_t i = 0; i < std::min(only.size(), kMost); ++i)
    std::printf("   %s %s\n", what, only[i].c_str());
  return !only.empty();
}

// The orders are written as paid but not delivered before the manager is asked to look for lost
// ones; the other way round it would not find them.
void ReceivePayment() {
  Json orders = phone::Phone::Read("orders.json");
  for (const char* product : {"iap_few_energys", "iap_pile_energys"})
    orders[std::string("late-") + product] = {
        {"productId", product}, {"paid", 0}, {"delivered", false}, {"renews", false}};
  phone::Phone::Write("orders.json", orders);
  PaymentManager::Instance()->QueryLossOrder();
}

void Earn() {
  EconomyManager::Instance()->EarnMoney(1'000'000, "", "", true, false);
  EnergyManager::Instance()->EarnEnergy(500, false);
  SpecialEventManager::Instance()->EarnEventTokens(500);
  BadgeManager::Instance()->EarnBadge(200, "");
  SpecialBossManager::Instance()->AddPresent(50, true);
}

// The publisher has other figures: twice as many where there is a number, half as much where it is
// a share of a hundred.
void Change(Json& value, const std::string& name) {
  // A member is judged by its own key, an element of an array by the name of the array:
  // {"percent": [10, 20]} becomes 5 and 10.
  if (value.is_structured()) {
    for (const auto& [key, inner] : value.items()) Change(inner, value.is_object() ? key : name);
    return;
  }
  const bool isShare = name.find("percent") != std::string::npos;
  const auto other = [&](int64_t number) { return isShare ? number / 2 : number * 2; };
  // Integers are divided as integers, so a share of 25 becomes 12. Fractions and truth values stay
  // as they are.
  if (value.is_number_integer()) value = other(value.get<int64_t>());
  if (!value.is_string()) return;
  const std::string text = value;
  // Numbers may also come as text: "500" becomes "1000". Six characters or more, or anything that
  // is not a digit, as in "12.5", leave the text alone.
  if (!text.empty() && text.size() < 6 && text.find_first_not_of("0123456789") == std::string::npos)
    value = std::to_string(other(std::stoll(text)));
}
void ChangeValues() {
  for (auto& [name, value] : phone::Phone::Change().onlineParameters) Change(value, name);
}
// Removes the parameters altogether, so the game has to fall back on what it does without them.
void CloseValues() { phone::Phone::Change().onlineParameters.clear(); }

void BuyHelp() {
  for (const char* product : {"iap_subscribe_unicorn", "iap_cash_cow"}) {
    PaymentManager::Instance()->Purchase(product);
    for (int i = 0; i < 10; ++i) {  // all that they show
      Pass(1);
      GoHome();
    }
  }
}

// ---- what only one way out gives

using Goods = std::array<int64_t, 5>;
// The order has to match that of Owned, as FindGifts takes the names by the same index.
constexpr const char* kGoods[] = {"lassos", "hats", "badges", "animals", "coins"};
Goods Owned() {
  return {LassoManager::Instance()->GetUnlockedLassoCount(),
          HatManager::Instance()->numberOfUnlockedHats(), BadgeManager::Instance()->BadgeCount(),
          ZooManager::Instance()->AnimalCountTotal(), EconomyManager::Instance()->CurrentMoney()};
}

// What comes when a page is left by one of its buttons; empty: by the back key. Films and payments
// are broken off. None: it does not open, leads to a ride, or something is paid there.
std::optional<Goods> Gain(const Way& page, const std::string& button, std::set<std::string>* next) {
  // Counts the goods on the open page, leaves it, waits 9 s in all for what comes, and returns the
  // difference.
  if (!Go(page)) return {};
  const Goods before = Owned();
  phone::Dialogs::SetAutomatic(1);
  if (button.empty() ? !GoHome() : !Click(button)) return {};
  phone::Dialogs::SetAutomatic(1);
  Pass(3);
  if (GM::Instance()->gameState != GameState::Zoo) return {};  // a ride
  // Read after 3 s, before GoHome below closes the page that the button may have opened. At home
  // it stays empty, so no ways are built from there.
  if (next && !AtHome()) *next = Buttons();
  Pass(6);
  GoHome();
  Goods gain = Owned();
  for (size_t i = 0; i < gain.size(); ++i) {
    gain[i] -= before[i];
    // One kind that became fewer is enough: with 500 coins before and 300 after, something was
    // paid, and the whole result is dropped.
    if (gain[i] < 0) return {};
  }
  return gain;
}

void FindGifts(const std::string& data, const std::string& profile) {
  // Ways of four buttons are still tried, but not made longer.
  constexpr size_t kDeep = 4;  // buttons, one behind the other
  if (!Start(data, profile)) return;
  std::vector<Way> ways;
  std::set<std::string> known;
  // A button is taken up only with the first way on which it is seen. This keeps the search
  // finite, though the same button may be within reach of other pages.
  const auto add = [&](Way page, const std::set<std::string>& buttons) {
    for (const std::string& button : buttons)
      if (known.insert(button).second) {
        page.push_back(button);
        ways.push_back(page);
        page.pop_back();
      }
  };
  add({}, Buttons());
  // Goes by index, as add appends to the list during the loop and would make iterators invalid.
  // For the same reason the way is copied here, and add takes its page by value.
  for (size_t i = 0; i < ways.size(); ++i) {
    Way page = ways[i];
    const std::string button = page.back();
    page.pop_back();
    std::set<std::string> next;
    // Starts from the untouched data each time, since the tap before may have used something up.
    if (!Start(data, profile)) continue;
    const auto taken = Gain(page, button, &next);
    if (ways[i].size() < kDeep) add(ways[i], next);
    // A button in the zoo itself has no page to leave by the back key. For the others the game
    // starts anew, so that both ways out begin with the same goods.
    if (page.empty() || !taken || *taken == Goods{} || !Start(data, profile)) continue;
    // Where the back key gives no result, it counts as having given nothing.
    const Goods left = Gain(page, "", nullptr).value_or(Goods{});
    for (size_t k = 0; k < left.size(); ++k)
      if (left[k] < (*taken)[k])
        std::printf("%s: %+d %s, by the back key %+d\n",
                    fmt::format("{}", fmt::join(ways[i], " > ")).c_str(),
                    static_cast<int>((*taken)[k]), kGoods[k], static_cast<int>(left[k]));
  }
  std::printf("%zu buttons\n", ways.size());
}

// ---- what a game that was closed must know again

using Pages = std::map<std::string, std::multiset<std::string>>;

// Also the homes, open or not: those who live there come and go.
std::multiset<std::string> SeeAll() {
  // Adds homes and the names of pictures to the words and places, so that a changed picture is
  // noticed even where the words are alike.
  std::multiset<std::string> seen = See();
  for (const auto* home : World::FindAll<ZooEnclosureSection>(true))
    seen.insert("home: " + home->object()->Path());
  for (const Image* image : World::FindAll<Image>())
    if (image->sprite && image->object()->Path().starts_with("UI/"))
      seen.insert(image->object()->Path() + " shows " + image->sprite->name);
  return seen;
}

void VisitShips(Pages& pages) {
  const auto ships = ZooAirshipManager::Instance();
  // The regular ship comes last, so the visits that follow begin there if the swap works.
  for (const ZooAirshipType type : {ZooAirshipType::SPACE, ZooAirshipType::REGULAR}) {
    if (GoHome() && ships->lastAirshipLoaded != type) Click("/swapZoo") || Click("/swapZooNodes");
    // The swap takes its time; afterwards a ship that is not the one wanted is left out instead of
    // being noted under the wrong name.
    Pass(20);
    if (!GoHome() || ships->lastAirshipLoaded != type) continue;
    pages[ToString(type)] = SeeAll();
    // The list is asked for anew at each step, so that no pointer to a home is kept over the
    // frames that pass, and the bound follows if homes come or go. The path is copied before the
    // home is opened.
    for (size_t i = 0; i < World::FindAll<ZooEnclosureSection>().size(); ++i) {
      ZooEnclosureSection* home = World::FindAll<ZooEnclosureSection>()[i];
      const std::string name = home->object()->Path();
      ships->GetAirship()->SelectEnclosure(home);
      Pass(3);
      pages[name] = SeeAll();
      GoHome();
    }
  }
}
// All in one game. Where no ways are known yet it finds them, and taps what is there.
Pages Visit(std::vector<Way>& ways) {
  // Decided before the empty way is added, since afterwards the list is never empty. The caller
  // keeps the ways found and can pass them to a later visit.
  const bool finds = ways.empty();
  if (finds) ways.push_back({});
  std::set<std::string> known;
  Pages pages;
  VisitShips(pages);
  for (size_t i = 0; i < ways.size(); ++i) {
    const Way way = ways[i];
    // If a page cannot be left, the game is started again rather than losing the ways that follow.
    // A way that ends in a ride or back at home has no page to note.
    if ((!GoHome() && !EnterZoo()) || !Go(way) || GM::Instance()->gameState != GameState::Zoo ||
        (AtHome() && !way.empty()))
      continue;
    Pass(5);
    pages[fmt::format("{}", fmt::join(way, " > "))] = SeeAll();
    // Ways of no or one button are made longer, so the longest have two.
    if (finds && way.size() < 2)
      for (const std::string& button : Buttons())
        if (known.insert(button).second) {
          ways.push_back(way);
          ways.back().push_back(button);
        }
  }
  GoHome();
  return pages;
}
// The homes that stood there at some time.
std::set<std::string> BuyAll() {
  // Collected after each purchase and not once at the end, so that a home which a later purchase
  // takes away is still remembered.
  std::set<std::string> homes;
  for (const auto& [product, about] : phone::Phone::profile().products) {
    phone::Dialogs::SetAutomatic(0);
    PaymentManager::Instance()->Purchase(product);
    for (int i = 0; i < 4; ++i) {  // all that they show
      Pass(1.5f);
      GoHome();
    }
    for (const auto* home : World::FindAll<ZooEnclosureSection>(true))
      homes.insert(home->object()->Path());
  }
  return homes;
}

// Plays in a process of its own, and gives what it tells.
template <class F>
Json Apart(const std::string& file, F play) {
  // The process splits here. The parent waits until the child has ended, and only then reads the
  // file that the child wrote.
  if (const pid_t game = fork(); game > 0) {
    waitpid(game, nullptr, 0);
    std::ifstream in(file);
    // Without exceptions: if the child broke down and left no file or half of one, the result
    // contains no "ways", which the caller checks.
    return Json::parse(in, nullptr, false);
  }
  // The stream is a temporary and closes at the end of this line, so the file is complete before
  // the process ends. _Exit runs no destructors, so the folders that both processes know are left
  // to the parent.
  std::ofstream(file) << play().dump();
  std::_Exit(0);
}

int CompareRestart(const std::string& data, const std::string& profile) {
  // The first folder lives on from one game to the next, which is the point of the comparison; the
  // second holds what each process reports.
  const OwnFolder own("restart"), notes("notes");
  std::filesystem::copy(data, own.path, std::filesystem::copy_options::recursive);
  const auto play = [&](int64_t time, std::vector<Way> ways) {
    if (!GoOn(own.path, profile, time)) return Json::object();
    std::set<std::string> homes;
    // Without ways this is the first game: it buys, then finds the ways and taps. The second game
    // gets the ways and only looks.
    if (ways.empty()) {
      homes = BuyAll();
      Visit(ways);
      std::erase_if(ways, [](const Way& way) {  // behind the others things are used up
        return way.size() > 1 && way.back().find("Tab") == std::string::npos;
      });
    }
    // Two rounds in the same game, so that what changes by itself can be told from what lasts.
    const Pages once = Visit(ways), again = Visit(ways);
    // The game loses focus as when a player leaves it, its last chance to react, as the process
    // ends soon after.
    World::Focus(false);
    return Json{{"homes", homes},
                {"ways", ways},
                {"once", once},
                {"again", again},
                {"time", Clock::UtcSeconds()}};
  };
  const Json before = Apart(notes.path + "/before", [&] { return play(kMidnight - 40000, {}); });
  if (!before.contains("ways")) return std::printf("the zoo did not open\n"), 1;
  // Goes on at the time at which the first game stopped, so the clock does not run backwards
  // between them.
  const Json after =
      Apart(notes.path + "/after", [&] { return play(before["time"], before["ways"]); });
  if (!after.contains("ways")) return std::printf("it did not open again\n"), 1;

  int lost = 0;
  // A home may stand on either ship, so it counts as lost only if the first round after the
  // restart shows it on neither.
  for (const std::string home : before["homes"]) {
    const std::string seen = "home: " + home;
    const auto stands = [&](const char* ship) {
      const Json& list = after["once"].value(ship, Json::array());
      return std::find(list.begin(), list.end(), seen) != list.end();
    };
    if (stands("SPACE") || stands("REGULAR")) continue;
    std::printf("is gone: %s\n", home.c_str());
    ++lost;
  }
  using Things = std::multiset<std::string>;
  for (const auto& [page, shown] : before["again"].items()) {
    const auto read = [&](const Json& game, const char* when) {
      return game[when].value(page, Json::array()).template get<Things>();
    };
    // Keeps what both rounds of one game show. A hint that reads differently in the second round
    // drops out.
    const auto steady = [&](const Json& game) {  // the rest is chance
      const Things once = read(game, "once"), again = read(game, "again");
      Things both;
      std::set_intersection(once.begin(), once.end(), again.begin(), again.end(),
                            std::inserter(both, both.end()));
      return both;
    };
    // The rounds next to the restart are compared, the last before it with the first after it.
    // Both calls are made before the test, so that both lists are printed.
    const bool lacks = Tell("before:", steady(before), read(after, "once"));
    const bool isNew = Tell("after:", steady(after), read(before, "again"));
    if (lacks || isNew) std::printf("^ %s\n", page.c_str());
  }
  std::printf("%zu pages, %d homes are gone\n", before["again"].size(), lost);
  // Only lost homes count as failure; differences between pages are listed for a reader to judge,
  // since chance plays a part.
  return lost > 0 ? 1 : 0;
}

// ---- what tells how long it still lasts

// Of "1d 13h", "0h 14m 57s" or "13:04:05"; 0 where no time is told, or none is left.
int64_t SecondsIn(const std::string& text) {
  // The form with colons is tried first and needs hours, minutes and seconds: "13:04:05" gives
  // 47045, while "14:57" gives 0. Otherwise the parts are added: "1d 13h" gives 86400 + 46800 =
  // 133200.
  static const std::regex clock("([0-9]+):([0-9]{2}):([0-9]{2})"),
      part("([0-9]+)(d|h|m|s|天|小时|分|秒)");
  static const std::map<std::string, int64_t> units = {{"d", 86400}, {"h", 3600},   {"m", 60},
                                                       {"s", 1},     {"天", 86400}, {"小时", 3600},
                                                       {"分", 60},   {"秒", 1}};
  std::smatch found;
  if (std::regex_search(text, found, clock))
    return std::stoll(found[1]) * 3600 + std::stoll(found[2]) * 60 + std::stoll(found[3]);
  int64_t sum = 0;
  for (std::sregex_iterator it(text.begin(), text.end(), part), end; it != end; ++it)
    sum += std::stoll((*it)[1]) * units.at((*it)[2]);
  return sum;
}
std::map<std::string, int64_t> Countdowns() {
  std::map<std::string, int64_t> all;
  for (const Text* text : World::FindAll<Text>())
    if (const int64_t left = SecondsIn(text->text); left > 0 && text->object()->activeInHierarchy())
      all.emplace(text->object()->Path(), left);
  return all;
}
// The first that has not run out yet on any page. False: there is none.
bool RunOut() {
  // Static, so it outlasts the restarts between ways, and a countdown seen on several pages is run
  // out once.
  static std::set<std::string> tried;
  const auto all = Countdowns();
  const auto next =
      std::ranges::find_if(all, [](const auto& it) { return !tried.contains(it.first); });
  if (next == all.end()) return false;
  const std::string path = next->first;
  tried.insert(path);
  constexpr int kMost = 30;  // a long time is told in days, then in hours
  // One more than the time shown, so the first turn cannot mistake the unchanged countdown for a
  // new one.
  int64_t before = next->second + 1;
  for (int i = 0; i < kMost; ++i) {
    const auto now = Countdowns();
    const auto left = now.find(path);
    if (left == now.end() || left->second > before) return true;  // or the next time has begun
    before = left->second;
    // Jumps by what the text tells, which may be rounded down: with 1d 5h left and "1d" shown, the
    // next turn reads the remaining hours, and so on to the end.
    Clock::SetUtc(Clock::UtcSeconds() + before);
    Pass(3);
  }
  std::printf("%s never runs out\n", path.c_str());
  return true;
}

// Those with nullptr are handled by main itself and must not be called through this map.
const std::map<std::string, void (*)()> kEvents = {
    {"zero", nullptr},
    {"gifts", nullptr},
    {"restart", nullptr},
    {"midnight", [] { Clock::SetUtc(kMidnight - 2); }},
    {"days", [] { Clock::SetUtc(kMidnight + 10 * 86400); }},
    {"payment", ReceivePayment},
    {"earnings", Earn},
    {"login", [] { EnterZoo(); }},
    {"values", ChangeValues},
    {"switches", CloseValues},
    {"window", [] { Resize(1080, 2340); }},
    {"goods", BuyHelp}};

}  // namespace

int main(int count, char** words) {
  // Writes line by line, also into a file: otherwise text still waiting at a fork could appear
  // twice, and that of a child be lost at _Exit.
  std::setvbuf(stdout, nullptr, _IOLBF, BUFSIZ);
  const auto event = count > 2 ? kEvents.find(words[2]) : kEvents.end();
  // An event can be found only if there are more than two words, so words[1] exists when it is
  // read.
  if (event == kEvents.end() || !std::filesystem::exists(std::string(words[1]) + "/settings")) {
    std::printf("%s", kHelp);
    return 2;
  }
  const std::string data = words[1], profile = count > 3 ? words[3] : "global";
  if (event->first == "restart") return CompareRestart(data, profile);
  if (event->first == "gifts") {
    FindGifts(data, profile);
    World::Reset();
    return 0;
  }
  // For goods the purchase comes before the page opens; the other events happen while it is open.
  const bool isBefore = event->first == "goods";
  std::vector<Way> ways{{}};
  std::set<std::string> known;
  int shut = 0;
  for (size_t i = 0; i < ways.size(); ++i) {
    // Copied, as the list grows below and its elements may move.
    const Way way = ways[i];
    const std::string name = fmt::format("{}", fmt::join(way, " > "));
    if (!Start(data, profile)) continue;
    if (isBefore) event->second();
    if (!Go(way) || (AtHome() && !way.empty()) || GM::Instance()->gameState != GameState::Zoo)
      continue;  // no page
    // Homes are not buttons, so they are added by hand, those of two kinds standing for the rest.
    // Go opens them by their path.
    if (way.empty())
      for (const char* genus : {"buffalo", "zebra"})
        for (const auto* home : World::FindAll<ZooEnclosureSection>())
          if (ToString(home->genus) == genus && known.insert(home->object()->Path()).second)
            ways.push_back({home->object()->Path()});
    if (way.size() < 2)
      for (const std::string& button : Buttons())
        if (known.insert(button).second) {
          ways.push_back(way);
          ways.back().push_back(button);
        }
    if (event->first == "zero") {
      if (!RunOut()) continue;
      // The same way comes again right after this one until RunOut finds nothing new: a page with
      // two countdowns is visited three times.
      ways.insert(ways.begin() + static_cast<long>(i) + 1, way);  // for its other times
    } else if (!isBefore) {
      event->second();
    }
    // Gives the page time to follow, and after "midnight" lets the two seconds before it pass.
    Pass(8);
    const auto stayed = See();
    if (!GoHome()) {
      std::printf("%s: no way back\n", name.c_str());
      ++shut;
      continue;
    }
    Pass(1);
    // For a login the way back is all that is tested. For goods EnterZoo starts the game again
    // first, so that the page must tell the same from what was saved.
    if (event->first == "login" || (isBefore && !EnterZoo()) || !GoHome() || !Go(way)) continue;
    Pass(3);
    const auto anew = See();
    if (stayed == anew) continue;
    std::printf("%s\n", name.c_str());
    Tell("stays:", stayed, anew);
    Tell("opens:", anew, stayed);
  }
  std::printf("%zu ways, %d without a way back\n", ways.size(), shut);
  World::Reset();
  // Pages that differ are only printed; a page without a way back makes the run fail.
  return shut > 0 ? 1 : 0;
}
