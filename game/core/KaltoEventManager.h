#pragma once
#include <array>
#include <cstring>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/core/Object.h"
#include "game/Game.h"
#include "game/core/KaltoEventKey.h"

namespace game {

// What a message carries: nothing, a KaltoAny, or a record of its own that derives from this.
struct EventData {
  virtual ~EventData() = default;
};

// One value, and perhaps a second payload behind it: KaltoAny(name, KaltoAny(3)).
template <class T>
struct KaltoAny : EventData {
  explicit KaltoAny(T value) : Value(std::move(value)) {}
  template <class U>
  KaltoAny(T value, KaltoAny<U> value2)
      : Value(std::move(value)), Value2(std::make_shared<KaltoAny<U>>(std::move(value2))) {}
  T Value;
  std::shared_ptr<EventData> Value2;
};
KaltoAny(const char*)->KaltoAny<std::string>;
template <class U>
KaltoAny(const char*, KaltoAny<U>) -> KaltoAny<std::string>;

struct EventDataUtils {
  // The value, if there is one of that type.
  template <class T>
  static T GetValue(const EventData* data, T defaultValue) {
    const auto* any = dynamic_cast<const KaltoAny<T>*>(data);
    return any ? any->Value : defaultValue;
  }
  static std::string GetValue(const EventData* data, const char* defaultValue) {
    return GetValue<std::string>(data, defaultValue);
  }
};

// Carries named messages between rooms that must not know each other. A post returns after everyone
// who listens has been called, in the order of registering. A post of a message from inside its own
// callbacks goes to everyone after they all had the first; listeners that come meanwhile count from
// the next post, those that go hear no more.
//   KaltoEventManager::Instance()->Register(KaltoEventKey::SHOP_REFRESH, this, &Shop::Refresh);
//   KaltoEventManager::Instance()->PostNotify(KaltoEventKey::SHOP_REFRESH, KaltoAny(3));
class KaltoEventManager {
 public:
  static KaltoEventManager* Instance();

  // The callback takes a `const EventData*`, null when nothing was sent along, or no argument. It
  // is no longer called once its target is destroyed.
  template <class T, class C, class... A>
  void Register(const std::string& name, T* target, void (C::*call)(A...)) {
    if (target && call) Add(name, target, Id(call), Bind(static_cast<C*>(target), call));
  }
  template <class T, class C, class... A>
  void UnRegister(const std::string& name, T* target, void (C::*call)(A...)) {
    if (target && call) Remove(name, target, Id(call));
  }

  void PostNotify(const std::string& name) { Post(name, nullptr); }
  template <class T>
  void PostNotify(const std::string& name, T data) {
    static_assert(std::is_base_of_v<EventData, T>);
    Post(name, std::make_shared<T>(std::move(data)));
  }

 private:
  using Payload = std::shared_ptr<const EventData>;
  using Callback = std::function<void(const EventData*)>;
  using CallId = std::array<char, 2 * sizeof(void*)>;  // tells the callbacks of one target apart
  struct EventItem {
    Ref<Object> target;
    CallId id;
    Callback call;
    Payload data;  // of the latest post that has to wait
    bool isRemoved = false;
  };
  using Items = std::vector<std::shared_ptr<EventItem>>;
  struct BucketNode {
    Items events, laterAdd, laterExecute;
    bool isLocked = false;
    void NotifyAll(const Payload& data);
    void ExecuteLater();
    void Purge();
  };

  template <class M>
  static CallId Id(M method) {
    static_assert(sizeof(M) == sizeof(CallId));
    CallId id;
    std::memcpy(id.data(), &method, sizeof method);
    return id;
  }
  template <class C, class... A>
  static Callback Bind(C* target, void (C::*call)(A...)) {
    if constexpr (sizeof...(A) == 0)
      return [=](const EventData*) { (target->*call)(); };
    else
      return [=](const EventData* data) { (target->*call)(data); };
  }
  void Add(const std::string& name, Object* target, CallId id, Callback call);
  void Remove(const std::string& name, const Object* target, CallId id);
  void Post(const std::string& name, const Payload& data);

  std::map<std::string, BucketNode> buckets_;
};

}  // namespace game
