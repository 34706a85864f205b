#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Names.h"

namespace phone {

NAMED_ENUM(ProductKind, NonConsumables, Consumables, AutoSubscription, NoneAutoSubscription)

struct Product {
  std::string nameKey, descKey;  // what the shop calls it, by its terms
  std::string name, desc;        // or in plain words, in a shop with one language
  double price = 0;              // in the profile's currency
  ProductKind kind = ProductKind::NonConsumables;
  double days = 0;   // that a subscription lasts
  int freeDays = 0;  // at the beginning, for players who never had it
};
RECORD(Product, nameKey, descKey, name, desc, price, kind, days, freeDays)

// A message that the publisher shows to players, and where its button leads.
struct Campaign {
  std::string titleKey, textKey, buttonKey;  // terms
  std::string action;
  int every = 1;  // starts of the game in which its event has come; 3: it comes with the third
};
RECORD(Campaign, titleKey, textKey, buttonKey, action, every)

struct Hardware {
  std::string manufacturer;  // "Google"
  int apiLevel = 0;          // of Android: 28 is version 9
  bool hidesNotch = false;   // as its owner has set it; that there is one, the screen says
};
RECORD(Hardware, manufacturer, apiLevel, hidesNotch)

// The time of year in which the publisher holds a seasonal event; another one each year, in turn.
struct Season {
  std::string from, to;  // its first and last day, "1224"
  std::vector<std::string> events;
};
RECORD(Season, from, to, events)

// What players under 18 may. Guests, who have not said how old they are, may play for a while and
// pay nothing.
struct MinorRules {
  int fromHour = 0, toHour = 24;                // in which they may play
  double minutes = 0;                           // a day
  double guestMinutes = 0;                      // in all
  double mostPerPayment = 0, mostPerMonth = 0;  // yuan
};
RECORD(MinorRules, fromHour, toHour, minutes, guestMinutes, mostPerPayment, mostPerMonth)

// The player's phone, and which edition of the game lies on it: assets/phone/profiles/<name>.json.
// One that names a "base" only writes what differs from that.
struct Profile {
  std::string base;
  std::string channelCode;  // of the shop that the game came from; "GooglePlay" is the global one
  std::string language;     // of the phone; empty: that of this machine
  std::string country;
  std::string sim;                                      // the number of its card; empty: none
  std::string simOperator;                              // whose card it is
  std::map<std::string, std::string> configParameters;  // that the services were built with
  std::string userId, nickName;                         // the player's account at the shop
  std::string currency, currencySign;                   // "USD", "$"
  std::vector<std::string> payTypes;  // that the shop takes: wechat, alipay, channel, carriers
  std::map<std::string, engine::Json> onlineParameters;  // switches, counts, texts, whole blocks
  std::vector<Season> seasons;                  // count unless "Special_Event_Data" names an event
  std::vector<std::string> notInSeasons;        // online parameters that are missing meanwhile
  std::map<std::string, int> remoteSettings;    // numbers of the engine's own service
  std::map<std::string, Product> products;      // by the game's product id
  std::map<std::string, Campaign> campaigns;    // by the event that brings them
  std::map<std::string, engine::Json> liveOps;  // what is on sale: see LiveOpsServer
  std::vector<std::string> missingClasses;      // Java classes that this phone lacks
  std::map<std::string, std::string> answers;   // methods that do not answer well: see Answers.h
  Hardware hardware;
  MinorRules minors;
  std::string termsLink, policyLink, moreGamesLink, communityLink;  // empty: there is none
};
RECORD(Profile, base, channelCode, language, country, sim, simOperator, configParameters, userId,
       nickName, currency, currencySign, payTypes, onlineParameters, seasons, notInSeasons,
       remoteSettings, products, campaigns, liveOps, missingClasses, answers, termsLink, policyLink,
       moreGamesLink, communityLink, hardware, minors)

// The phone that stands in for a real one with the publisher's services. What it remembers are
// files that a person can read, in phone/<profile>/ below the data folder.
class Phone {
 public:
  static const Profile& profile();  // as the command line says, or "global"
  static void UseProfile(const std::string& name);
  static Profile ReadProfile(const std::string& name);
  static Profile& Change();  // the same profile, for what the publisher or a test changes in it

  static std::string Folder();
  // An object; empty when there is no such file. A damaged one is kept aside.
  static engine::Json Read(const std::string& file);
  // Whole or not at all. `forGood`: returns once the disk has it, which may take long.
  static bool Write(const std::string& file, const engine::Json& content, bool forGood = false);
  static bool WriteText(const std::string& file, const std::string& text, bool forGood = false);
  static bool MakeFolder(const std::string& folder);  // below Folder(), for this user alone

  // Days that count from today or from this week's Monday: "{today+9}" becomes "20261224". "{hour}"
  // is the present one: "2026122418". All are those of UTC, but for "{localWeek+2}". Of
  // "{eachWeek a|b|c}" every week takes the next word. With `weeks` all of it is so many weeks
  // later.
  static std::string WithDates(std::string text, int weeks = 0);

  // A server that the phone may stand in for: its name ends in ".example".
  static bool IsNobodys(const std::string& address);

  // Runs in a later frame, even when the game's time stands still.
  static void Later(float seconds, std::function<void()> call);
  // Another phone, just switched on: tests begin with it. The files stay.
  static void Restart();
};

}  // namespace phone
