#include "game/core/save/PersistentValue.h"

#include <cmath>
#include <type_traits>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "game/core/save/CloudCurrency.h"
#include "game/core/save/DataManager.h"
#include "game/core/save/ValueText.h"

namespace game {
namespace {

template <class T>
constexpr DataType DataTypeOf() {
  if constexpr (std::is_same_v<T, bool>)
    return DataType::Bool;
  else if constexpr (std::is_same_v<T, int32_t>)
    return DataType::Int;
  else if constexpr (std::is_same_v<T, uint32_t>)
    return DataType::UInt;
  else if constexpr (std::is_same_v<T, float>)
    return DataType::Float;
  else if constexpr (std::is_same_v<T, double>)
    return DataType::Double;
  else
    return DataType::String;
}

// A count that damage has made absurd leaves room for the others that it is added to: the sum would
// turn negative.
template <class T>
T Countable(const T& v) {
  if constexpr (std::is_integral_v<T> && !std::is_same_v<T, bool>) {
    constexpr T kRoom = 10'000'000;
    using Limits = std::numeric_limits<T>;
    return std::clamp<T>(v, std::is_signed_v<T> ? Limits::min() + kRoom : 0, Limits::max() - kRoom);
  } else {
    return v;
  }
}

template <class T>
bool IsGreater(const T& a, const T& b) {
  if constexpr (std::is_same_v<T, std::string>)
    return Utf16Length(a) > Utf16Length(b);
  else
    return a > b;
}

}  // namespace

template <class T>
struct PersistentValue<T>::Shared : IPersistent {
  explicit Shared(std::string key) : key(std::move(key)) {}

  const std::string key;
  T value{}, start{}, defaultValue{};
  PersistenceType type{};
  Merged merged{};
  int64_t setOn = 0;  // the day, of those marked so; until the next save

  void Join() {
    if (attached) return;
    attached = true;
    Load(false);
  }

  SyncableItem& Item() {
    GameData& document = DataManager::Document();
    SyncableItem* item = document.SyncableItems.Find(key);
    if (!item) {
      item = &document.SyncableItems[key];
      const bool latest = type == PersistenceType::Latest;
      *item = {ToValueText(start), ToValueText(defaultValue), DataTypeOf<T>(), type,
               latest ? GameData::kNeverSaved : GameData::StampNow()};
      document.IsDirty = true;
    } else if (item->DataType != DataTypeOf<T>()) {
      Log::Error("Unexpected type at index {0}, expected {1} ", key, ToString(DataTypeOf<T>()));
      item->DataType = DataTypeOf<T>();
    }
    return *item;
  }

  void Flush() override {
    GameData& document = DataManager::Document();
    SyncableItem& item = Item();
    if (merged == Merged::BySum) document.Book(key, kSharedRecord);  // by a build that kept no sums
    item.ValueString = ToValueText(value);
    item.Timestamp = GameData::StampNow();
    if (merged == Merged::BySum) document.Book(key, PersistantCurrency::DeviceID());
    if (setOn != 0)
      document.SyncableCurrencies[key][kDayRecord].Additions = std::exchange(setOn, 0);
    document.IsDirty = true;
  }

  void Load(bool merge) override {
    const std::string& text = Item().ValueString;
    const auto stored = FromValueText<T>(text);
    if (!merge) value = start;
    if (!stored)
      Log::Error("The saved value \"{}\" of {} is no {}", text, key, ToString(DataTypeOf<T>()));
    else if (merged != Merged::ByRule || (merge ? AcceptsMerge(*stored) : Accepts(*stored)))
      value = Countable(*stored);
  }

  void Set(const T& other) {
    if (!Accepts(other)) return;
    Take(other);
  }

  void Take(const T& other) {
    value = other;
    if (merged == Merged::ByDay || merged == Merged::ByLocalDay)
      setOn = (Clock::UtcSeconds() +
               (merged == Merged::ByDay ? 0 : Clock::LocalOffsetMinutes() * int64_t{60})) /
              86400;
  }

  void Reset() override {
    Take(defaultValue);
    Flush();
  }

  bool Accepts(const T& other) const {
    if constexpr (std::is_floating_point_v<T>)
      if (!std::isfinite(other)) return false;  // a sum that went wrong
    return type == PersistenceType::HighestAndLatest || AcceptsMerge(other);
  }
  bool AcceptsMerge(const T& other) const {
    switch (type) {
      case PersistenceType::Latest:
        return true;
      case PersistenceType::Lowest:
        return IsGreater(value, other);
      default:
        return IsGreater(other, value);
    }
  }
};

template <class T>
PersistentValue<T>::PersistentValue(const std::string& key, const T& value, const T& defaultValue,
                                    PersistenceType type, bool isPreInitData)
    : key_(key),
      start_(value),
      default_(defaultValue),
      type_(type),
      isPreInitData_(isPreInitData) {}

template <class T>
typename PersistentValue<T>::Shared& PersistentValue<T>::Joined() const {
  if (!shared_) {
    if (isPreInitData_) {
      shared_ = std::make_shared<Shared>(key_);
    } else {
      std::shared_ptr<IPersistent>& known = DataManager::CloudPrefs()[key_];
      shared_ = std::dynamic_pointer_cast<Shared>(known);
      if (!shared_) known = shared_ = std::make_shared<Shared>(key_);
    }
    shared_->start = start_;
    shared_->defaultValue = default_;
    shared_->type = type_;
    if (merged_ != Merged::ByRule) shared_->merged = merged_;
  }
  shared_->Join();
  return *shared_;
}

template <class T>
const T& PersistentValue<T>::Value() const {
  return Joined().value;
}

template <class T>
void PersistentValue<T>::SetValue(const T& value) {
  Joined().Set(value);
}

template <class T>
void PersistentValue<T>::Reset() {
  Joined().Reset();
}

template class PersistentValue<bool>;
template class PersistentValue<int32_t>;
template class PersistentValue<uint32_t>;
template class PersistentValue<float>;
template class PersistentValue<double>;
template class PersistentValue<std::string>;

}  // namespace game
