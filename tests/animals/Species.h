#pragma once
#include "game/run/UpgradeContainer.h"
#include "tests/animals/AnimalFixture.h"

// For tests that ride single species.

inline void Upgrade(const game::Animal* animal, game::UpgradeKeys key, float value = 1) {
  animal->animalUpgrades().ApplyModifier(
      std::make_shared<game::UpgradeValueModifier>(game::UpgradeValueModifier{key, value}));
}

enum class End { Thrown, Crashed, StillRiding };
inline const char* const kEnds[] = {"thrown", "crashed", "still riding"};

inline End HowItEnds() {
  switch (game::Player::Instance()->state) {
    case game::PlayerState::riding:
      return End::StillRiding;
    case game::PlayerState::flying:
      return End::Thrown;
    default:
      return End::Crashed;
  }
}
