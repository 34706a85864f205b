#pragma once
#include "engine/core/Fields.h"

namespace game {

// How riding feels. The values, their units and what they do stand in assets/run/Player.json.
struct RiderTuning {
  // the finger
  float turnPerInch = 0, hardTurn = 0, hardTurnDrag = 0;
  float flickLength = 0, flickSteepness = 0, pauseCorner = 0;
  // grip
  float steadyTurning = 0, mostSideways = 0;
  // the jump
  float superJumpHeight = 0, superJumpSpeed = 0, wetJumpSpeed = 0, lassoDelay = 0;
  float gravity = 0, gravityBelowGround = 0, deepestFlight = 0;
  float targetSlowdown = 0, searchSlowdown = 0;
  // the landing
  float castTime = 0, pullTime = 0, landingSpeed = 0;
  float shockwaveAhead = 0, buckShockwaveRadius = 0, buckShockwaveAhead = 0;
  // crashes
  float safeMetres = 0, crashGravity = 0, crashSlide = 0, deepestCrash = 0;
  float groundCrashDelay = 0, crashDelay = 0, slideTime = 0;
  float wallSlowdown = 0, wallSlowTime = 0;
  // the start of a run, and the way back into it
  float startHeight = 0, startFrom = 0, startAt = 0, startTime = 0, standUpSpeed = 0;
  float checkpointMetres = 0, reviveReach = 0, reviveStep = 0;
  float restartGain = 0, restartDone = 0;
  float birdStart = 0, birdEnd = 0, birdHeight = 0, birdTime = 0;
};
RECORD(RiderTuning, turnPerInch, hardTurn, hardTurnDrag, flickLength, flickSteepness, pauseCorner,
       steadyTurning, mostSideways, superJumpHeight, superJumpSpeed, wetJumpSpeed, lassoDelay,
       gravity, gravityBelowGround, deepestFlight, targetSlowdown, searchSlowdown, castTime,
       pullTime, landingSpeed, shockwaveAhead, buckShockwaveRadius, buckShockwaveAhead, safeMetres,
       crashGravity, crashSlide, deepestCrash, groundCrashDelay, crashDelay, slideTime,
       wallSlowdown, wallSlowTime, startHeight, startFrom, startAt, startTime, standUpSpeed,
       checkpointMetres, reviveReach, reviveStep, restartGain, restartDone, birdStart, birdEnd,
       birdHeight, birdTime)

}  // namespace game
