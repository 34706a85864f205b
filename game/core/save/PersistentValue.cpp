#include "game/core/save/PersistentValue.h"

#include <type_traits>

#include "engine/core/Log.h"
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
    SyncableItem& item = Item();
    item.ValueString = ToValueText(value);
    item.Timestamp = GameData::StampNow();
    DataManager::Document().IsDirty = true;
  }

  void Load(bool merge) override {
    const std::string& text = Item().ValueString;
    const auto stored = FromValueText<T>(text);
    if (!merge) value = start;
    if (!stored)
      Log::Error("The saved value \"{}\" of {} is no {}", text, key, ToString(DataTypeOf<T>()));
    else if (merge ? AcceptsMerge(*stored) : Accepts(*stored))
      value = *stored;
  }

  void Reset() override {
    value = defaultValue;
    Flush();
  }

  bool Accepts(const T& other) const {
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
                                    PersistenceType type, bool isPreInitData) {
  if (isPreInitData) {
    shared_ = std::make_shared<Shared>(key);
  } else {
    std::shared_ptr<IPersistent>& known = DataManager::CloudPrefs()[key];
    shared_ = std::dynamic_pointer_cast<Shared>(known);
    if (!shared_) known = shared_ = std::make_shared<Shared>(key);
  }
  shared_->start = value;
  shared_->defaultValue = defaultValue;
  shared_->type = type;
  shared_->Join();
}

template <class T>
const T& PersistentValue<T>::Value() const {
  shared_->Join();
  return shared_->value;
}

template <class T>
void PersistentValue<T>::SetValue(const T& value) {
  shared_->Join();
  if (shared_->Accepts(value)) shared_->value = value;
}

template <class T>
void PersistentValue<T>::Reset() {
  shared_->Join();
  shared_->Reset();
}

template <class T>
const std::string& PersistentValue<T>::Key() const {
  return shared_->key;
}

template class PersistentValue<bool>;
template class PersistentValue<int32_t>;
template class PersistentValue<uint32_t>;
template class PersistentValue<float>;
template class PersistentValue<double>;
template class PersistentValue<std::string>;

}  // namespace game
