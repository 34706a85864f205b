#pragma once
// Every file compiles what its headers' own functions call. Nobody here uses the library's
// functions of mathematical physics, nor names of files in JSON.
#include <version>
#undef _GLIBCXX_USE_STD_SPEC_FUNCS
#define JSON_HAS_FILESYSTEM 0

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

// The library's literals ("..."_json), which nobody here uses, would have every file compile a
// second parser. This turns the one that does into a template.
#define _json(...)                 \
  _json(const char*, std::size_t); \
  template <class T>               \
  nlohmann::json ParseLiteral(const T* s, std::size_t n)
#include <nlohmann/json.hpp>
#undef _json

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/World.h"
