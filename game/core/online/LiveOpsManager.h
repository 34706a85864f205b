#pragma once
#include "game/core/liveops/LiveOpsManager.h"
