#pragma once
#include <string>
#include <vector>

#include "engine/draw/ParticleSystem.h"
#include "game/core/Singleton.h"

namespace game {

// One size of the coins that burst out of things.
struct CurrencyEffectDef {
  Ref<ParticleSystem> particle;
  int value = 0;              // coins that one particle stands for
  Vec2 defaultStartSpeed{0};  // of the particles, in a run at its usual speed
};
RECORD(CurrencyEffectDef, particle, value)

// Coins that burst out of things in a run and reach the wallet a moment later.
class CoinEffectsManager : public Singleton<CoinEffectsManager> {
  COMPONENT(CoinEffectsManager, Singleton<CoinEffectsManager>)
 public:
  // From an animal the value counts in proportion to what crates are worth by now.
  void SpawnCurrency(float unscaledValue, Vec3 position, const std::string& source,
                     bool isFromAnimal);
  // What the wallet gets for an animal's trick of that value, without lassos or a lucky day.
  static int PayoutOfTrick(float unscaledValue);

 protected:
  void OnCreate() override;

 private:
  void Burst(int coins);
  Routine AddCurrencyAfterDelay(int value, std::string source);

  std::vector<CurrencyEffectDef> currencies;  // the smallest first
  float addDelay = 0;                         // seconds
  float baseRunSpeed = 25;                    // metres a second
};

}  // namespace game
