/*
 * Computes SHA-1 and MD5 through one OpenSSL helper that returns raw bytes, which the MD5 function
 * then spells in hexadecimal.
 */
#include "framework/utilities/Hashes.h"

#include "engine/base/Errors.h"
#include "framework/utilities/TextForms.h"

#include <openssl/evp.h>

namespace Kwex::Tamber {

static std::string Digest(std::string_view bytes, const EVP_MD* method)
{
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    // Zero means failure, as where OpenSSL's configuration doesn't provide the method. On success,
    // size holds the digest's real length.
    if (!EVP_Digest(bytes.data(), bytes.size(), digest, &size, method, nullptr))
        throw InvalidOperationError("The system's OpenSSL refuses a hash that stored data and the backend need.");
    return {reinterpret_cast<const char*>(digest), size};
}

std::string Sha1Digest(std::string_view bytes)
{
    return Digest(bytes, EVP_sha1());
}

std::string Md5::ComputeHash(std::string_view text)
{
    return ToHex(Digest(text, EVP_md5()));
}

} // namespace Kwex::Tamber
