#pragma once
#include <string>

namespace engine {

// The text as a log may show it: JSON values whose keys speak of tokens, keys, receipts or
// signatures become "***", in JSON inside JSON texts too, and a very long text is cut. Works on
// broken JSON as well, for that is what one wants to read in a log.
std::string WithoutSecrets(const std::string& text);

}  // namespace engine
