#include "game/core/KaltoEventManager.h"

#include "engine/core/Log.h"

namespace game {
static constexpr int kMostRounds = 100;  // of posts from a message's own callbacks

KaltoEventManager* KaltoEventManager::Instance() {
  static KaltoEventManager instance;
  return &instance;
}

void KaltoEventManager::Add(const std::string& name, Object* target, CallId id, Callback call) {
  BucketNode& bucket = buckets_[name];
  if (!bucket.isLocked) bucket.Purge();
  auto item = std::make_shared<EventItem>(EventItem{target, id, std::move(call), nullptr});
  (bucket.isLocked ? bucket.laterAdd : bucket.events).push_back(std::move(item));
}

void KaltoEventManager::Remove(const std::string& name, const Object* target, CallId id) {
  const auto found = buckets_.find(name);
  if (found == buckets_.end()) return;
  BucketNode& bucket = found->second;
  for (const Items* items : {&bucket.events, &bucket.laterAdd})
    for (const auto& item : *items)
      if (item->target.get() == target && item->id == id) item->isRemoved = true;
  if (!bucket.isLocked) bucket.Purge();
}

void KaltoEventManager::Post(const std::string& name, const Payload& data) {
  if (const auto found = buckets_.find(name); found != buckets_.end())
    found->second.NotifyAll(data);
}

void KaltoEventManager::BucketNode::Purge() {
  std::erase_if(events, [](const auto& item) { return item->isRemoved || !item->target; });
}

static void Execute(const auto& item, const EventData* data) {
  if (item.isRemoved || !item.target) return;
  try {
    item.call(data);
  } catch (...) {
    Log::Exception("message");
  }
}

void KaltoEventManager::BucketNode::NotifyAll(const Payload& data) {
  if (isLocked) {
    for (const auto& item : events) {
      item->data = data;
      laterExecute.push_back(item);
    }
    return;
  }
  isLocked = true;
  for (const auto& item : events) Execute(*item, data.get());
  ExecuteLater();
  events.insert(events.end(), laterAdd.begin(), laterAdd.end());
  laterAdd.clear();
  Purge();
  isLocked = false;
}

void KaltoEventManager::BucketNode::ExecuteLater() {
  for (int round = 0; !laterExecute.empty(); ++round) {
    if (round == kMostRounds) {
      Log::Error("A message is posted from its own callbacks without end");
      laterExecute.clear();
      return;
    }
    // What is posted from here on belongs to the next round.
    std::vector<std::pair<std::shared_ptr<EventItem>, Payload>> now;
    for (const auto& item : laterExecute) now.emplace_back(item, item->data);
    laterExecute.clear();
    for (const auto& [item, data] : now) Execute(*item, data.get());
  }
}

}  // namespace game
