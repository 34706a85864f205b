#pragma once
#include <nlohmann/json_fwd.hpp>

namespace engine {
using Json = nlohmann::ordered_json;  // keeps the order in which keys are written
}
