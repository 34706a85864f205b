#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/scene/Routine.h"
#include "game/ads_analytics/uxlo/Bundle.h"
#include "phone/JavaClass.h"

namespace engine {
class HttpCall;
}

namespace game::UXLO {

template <class T>
concept PropertyNumber = std::is_same_v<T, int> || std::is_same_v<T, int64_t> ||
    std::is_same_v<T, float> || std::is_same_v<T, double>;
template <class T>
concept PropertyValue =
    PropertyNumber<T> || std::is_same_v<T, bool> || std::is_same_v<T, std::string>;

// The client of the service that recommends products. On Android the phone's plugin does the work:
// it keeps events until they are sent, knows sessions and the device. Elsewhere all but
// GetRecommendedBundles does nothing.
//
// `Json` stands for a dictionary, or for a list of anything; null does nothing.
class Client {
 public:
  static constexpr const char *OrvelLibraryName = "uxlo-orvel", *OrvelLibraryVersion = "1.6.0";

  static Client& GetInstance(const std::string& instanceName = "");  // from any thread
  static Client& Instance() { return GetInstance(); }
  explicit Client(std::string instanceName);

  void Init(const std::string& apiKey);
  void init(const std::string& apiKey, const std::string& userId);
  const std::string& InstanceName() const { return instanceName; }

  // ---- the products that are shown
  void BundleViewOpen(Bundle& bundle);
  void BundleViewClose(Bundle& bundle);
  void BundlePurchaseBegin(Bundle& bundle);
  void BundlePurchaseCompleted(Bundle& bundle, const std::string& receipt);
  void BundlePurchaseAborted(Bundle& bundle);
  void BundleConsumed(const Bundle& bundle);
  // Asks what this player may like. The call comes once, and not at all when the service fails.
  Routine GetRecommendedBundles(std::function<void(std::vector<BundleRecommendation>)> onData);

  // ---- events
  void logEvent(const std::string& event) { Forward("logEvent", event); }
  void logEvent(const std::string& event, const Json& properties) {
    Forward("logEvent", event, Dictionary(properties));
  }
  void logEvent(const std::string& event, const Json& properties, bool outOfSession) {
    Forward("logEvent", event, Dictionary(properties), outOfSession);
  }
  void logRevenue(double amount) { Forward("logRevenue", amount); }
  void logRevenue(const std::string& productId, int quantity, double price) {
    Forward("logRevenue", productId, quantity, price);
  }
  void logRevenue(const std::string& productId, int quantity, double price,
                  const std::string& receipt, const std::string& receiptSignature) {
    Forward("logRevenue", productId, quantity, price, receipt, receiptSignature);
  }
  void logRevenue(const std::string& productId, int quantity, double price,
                  const std::string& receipt, const std::string& receiptSignature,
                  const std::string& revenueType, const Json& eventProperties) {
    Forward("logRevenue", productId, quantity, price, receipt, receiptSignature, revenueType,
            Dictionary(eventProperties));
  }
  void uploadEvents() { Forward("uploadEvents"); }
  void startSession() {}
  void endSession() {}

  // ---- settings
  void setLibraryName(const std::string& name) { Forward("setLibraryName", name); }
  void setLibraryVersion(const std::string& version) { Forward("setLibraryVersion", version); }
  void trackSessionEvents(bool enabled) { Forward("trackSessionEvents", enabled); }
  void useAdvertisingIdForDeviceId() { Forward("useAdvertisingIdForDeviceId"); }
  void setServerUrl(const std::string& url) { Forward("setServerUrl", url); }
  void setTrackingOptions(const Json& options);
  void setOffline(bool offline) { Forward("setOffline", offline); }
  void setUserId(const std::string& userId) { Forward("setUserId", userId); }
  void setOptOut(bool enabled) { Forward("setOptOut", enabled); }
  void setMinTimeBetweenSessionsMillis(int64_t milliseconds) {
    Forward("setMinTimeBetweenSessionsMillis", milliseconds);
  }
  void setDeviceId(const std::string& deviceId) { Forward("setDeviceId", deviceId); }
  void regenerateDeviceId() { Forward("regenerateDeviceId"); }
  std::string getDeviceId() const;  // empty: nobody knows
  int64_t getSessionId() const;     // -1: nobody knows
  void enableCoppaControl() { Forward("enableCoppaControl"); }
  void disableCoppaControl() { Forward("disableCoppaControl"); }

  // ---- what the service knows of the player
  void setUserProperties(const Json& all) { Forward("setUserProperties", Dictionary(all)); }
  void setGlobalUserProperties(const Json& all) { setUserProperties(all); }
  void unsetUserProperty(const std::string& name) { Forward("unsetUserProperty", name); }
  void clearUserProperties() { Forward("clearUserProperties"); }
  void SetUserProgressLevel(int level) { setUserProperty("progressLevel", level); }

  template <PropertyValue T>
  void setUserProperty(const std::string& name, const T& value) {
    Forward("setUserProperty", name, value);
  }
  template <PropertyValue T>
  void setUserProperty(const std::string& name, const std::vector<T>& values) {
    Forward("setUserProperty", name, values);
  }
  void setUserProperty(const std::string& name, const Json& values) {
    ForwardJson("setUserProperty", "setUserPropertyList", name, values);
  }
  template <PropertyValue T>  // only if it has none
  void setOnceUserProperty(const std::string& name, const T& value) {
    Forward("setOnceUserProperty", name, value);
  }
  template <PropertyValue T>
  void setOnceUserProperty(const std::string& name, const std::vector<T>& values) {
    Forward("setOnceUserProperty", name, values);
  }
  void setOnceUserProperty(const std::string& name, const Json& values) {
    ForwardJson("setOnceUserPropertyDict", "setOnceUserPropertyList", name, values);
  }
  template <class T>
  void addUserProperty(const std::string& name,
                       const T& value) requires(PropertyNumber<T> ||
                                                std::is_same_v<T, std::string>) {
    Forward("addUserProperty", name, value);
  }
  void addUserProperty(const std::string& name, const Json& values) {
    ForwardJson("addUserPropertyDict", nullptr, name, values);
  }
  template <PropertyValue T>
  void appendUserProperty(const std::string& name, const T& value) {
    Forward("appendUserProperty", name, value);
  }
  template <PropertyValue T>
  void appendUserProperty(const std::string& name, const std::vector<T>& values) {
    Forward("appendUserProperty", name, values);
  }
  void appendUserProperty(const std::string& name, const Json& values) {
    ForwardJson("appendUserPropertyDict", "appendUserPropertyList", name, values);
  }

 private:
  template <class... A>
  void Forward(const char* method, const A&... arguments) const {
    if (logging) Log::Info("{} -> {}", method, Shown({phone::JavaValue(arguments)...}));
    if (pluginClass) pluginClass->Call(method, instanceName, arguments...);
  }
  void TrackForeground() const;
  void ForwardJson(const char* forDictionary, const char* forList, const std::string& name,
                   const Json& values) const;
  std::shared_ptr<HttpCall> AskForRecommendations() const;
  void LogBundle(const char* event, const Json& properties);
  static std::string Dictionary(const Json& properties);
  static std::string Shown(const std::vector<phone::JavaValue>& arguments);

  const phone::JavaClass* pluginClass = nullptr;  // only on Android
  bool logging = false;
  std::string instanceName, apiKey;
};

}  // namespace game::UXLO
