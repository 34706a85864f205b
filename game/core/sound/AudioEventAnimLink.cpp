#include "game/core/sound/AudioEventAnimLink.h"

#include "engine/sound/Sound.h"
#include "game/core/TimeManager.h"

namespace game {

FIELDS(AudioEventAnimLink, events)
HANDLERS(AudioEventAnimLink, PlayAudioWithID, PlayEffect, PlayNoEffect)

void AudioEventAnimLink::OnCreate() {
  for (size_t i = 0; i < events.size(); ++i) effectDict.emplace(events[i].id, static_cast<int>(i));
}

void AudioEventAnimLink::PlayAudioWithID(std::string id) {
  if (const auto found = effectDict.find(id); found != effectDict.end()) PlayEffect(found->second);
}

void AudioEventAnimLink::PlayEffect(int i) {
  if (i >= 0 && i < static_cast<int>(events.size()) && !TimeManager::Instance()->Paused())
    Sound::Post(events[static_cast<size_t>(i)].soundFile);
}

}  // namespace game
