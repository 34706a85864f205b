#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// The stats that enclosure upgrades, babies, lassos and VIP animals change. What each one does and
// where it is kept stands in UpgradeKeys.md beside the animals' tables. Keys of babies begin with
// "baby", those that help in every run with "babyGlobal".
NAMED_ENUM(UpgradeKeys, spawnChance, rideLength, rareSkinChance, smashStrength, special,
           specialCoins, lassooExtraSizeModifier, jumpHigherAndFasterModifier,
           landingOnDoesntHarmLassoo, buckLengthMultiplier, landingBoostLengthModifier,
           spawnGeographyChange, allowCannibalism, canEatEverything, crateValueMultiplier,
           ticketValueMultiplier, moveToLassoo, shockwaveOnBuck, zoomSpeedMultiplier,
           waterSpeedMultiplier, stopperEnergyDeclineRateMultiplier,
           stopperChargeEnergyThresholdModifier, runSpeedModifier, vaulterMidJumpLassoModifier,
           vaulterLargerSmashArea, additionalRareSkins, vaultFallMultiplier, reduceAIAttackRadius,
           resistFireWhenAngry, slowerBurnTime, waterIncreaseRideLength, iceHandlingScaleModifier,
           iceImmune, iceSmashStrengthBonus, lassoSize, lassoStrength,
           animalAffinityRunLengthModifier, bounceCount, jumpHeight, animalImmunityLength,
           babyLassoStartSizeMultiplier, babyLassoStrengthMultiplier, babyRideLengthMultiplier,
           babyRideSlowdownMultiplier, babyRideSpeedMultiplier, babyJumpSpeedMultiplier,
           babyJumpHeightMultiplier, babyCrateValueMultiplier, babyMissionValueMultiplier,
           babyRareSkinChanceMultiplier, babyBreedChanceMultiplier, babyCaptureLengthMultiplier,
           babyBreedCaptureLengthMultiplier, babyPredatorEfficiencyMultiplier,
           babySwoopPeriodMultiplier, babyWaterSpeedMultiplier, babyBurnTimeMultiplier,
           babyIceHandlingScaleMultiplier, babyBuckSizeMultiplier,
           babyGlobalLassoStartSizeMultiplier, babyGlobalLassoStrengthMultiplier,
           babyGlobalRideLengthMultiplier, babyGlobalCrateValueMultiplier,
           babyGlobalMissionValueMultiplier, babyGlobalRareSkinChanceMultiplier,
           babyGlobalBreedChanceMultiplier, babyGlobalCaptureLengthMultiplier,
           babyGlobalBreedCaptureLengthMultiplier, babyGlobalBurnTimeMultiplier,
           babyGlobalIceHandlingScaleMultiplier, babyGlobalSlowerEnergyDrain, slowerEnergyDrain,
           babyGlobalSlowerEnergyDrainOlympus, babyGlobalSlowerEnergyDrainInsect,
           webSlowdownScaleModifier, babyGlobalSlowerEnergyDrainGreatWall, direction, durricane,
           noNarrow, lassoCoinMultiplier, lassoSlowerEnergyDrain)
constexpr size_t kUpgradeKeys = static_cast<size_t>(UpgradeKeys::lassoSlowerEnergyDrain) + 1;

}  // namespace game
