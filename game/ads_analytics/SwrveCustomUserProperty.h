#pragma once
#include <string>
#include <vector>

#include "game/core/save/PersistentValue.h"

namespace game {

// What campaigns know of the player, by the names in SwrveUserProperty and SwrveDeepLinkProperty:
// saved whole numbers, each told to the service when it changes. The service chooses by them who
// sees what. Ask for one name always with the same persistence type.
class SwrveCustomUserProperty {
 public:
  static CloudInt GetIntDataByKey(const std::string& key, PersistenceType type);
  static std::string GetUserPropertyValue(const std::string& key, PersistenceType type);
  static void AddUserPropertyValueByKey(const std::string& key, int add, PersistenceType type);
  static void UpdateUserProperty(const std::string& key, int value, PersistenceType type);
  static void ResetUserProperty(const std::string& key, PersistenceType type);  // and saves
  static void UpdateUserSubscribeProperty(const std::string& subscribeId, int count);

  // ---- starts of the program
  void Create();  // counts one; only SwrveAnalyitcs calls it
  static int GetAppTotalStartCount();
  static int GetAppStartCount();       // days on which there was one
  static int GetAppStartDayCount();    // the same, as every event tells it
  static void InitUserUserProperty();  // tells the service all that it may have missed

  // ---- money
  static void OnChangeUsedAmount(double defaultPrice);  // something was paid
  static std::vector<std::string> GetUserUsedAmountList(double total);
  static std::string GetAmountValue(double total);  // the band that it falls into

 private:
  bool isNewDay = false;     // began with this run of the program
  bool noticesWait = false;  // those of subscriptions begin anew too, once they are there
};

}  // namespace game
