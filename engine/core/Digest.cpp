#include "engine/core/Digest.h"

#include <openssl/evp.h>

#include <stdexcept>

namespace engine {

static std::string HexDigest(const EVP_MD* method, std::string_view bytes) {
  unsigned char sum[EVP_MAX_MD_SIZE];
  unsigned length = 0;
  if (!EVP_Digest(bytes.data(), bytes.size(), sum, &length, method, nullptr))
    throw std::runtime_error("the check sum cannot be made");
  std::string text;
  for (unsigned i = 0; i < length; ++i) {
    text += "0123456789abcdef"[sum[i] >> 4];
    text += "0123456789abcdef"[sum[i] & 15];
  }
  return text;
}

std::string Md5(std::string_view bytes) { return HexDigest(EVP_md5(), bytes); }
std::string Sha256(std::string_view bytes) { return HexDigest(EVP_sha256(), bytes); }

}  // namespace engine
