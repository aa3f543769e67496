/*
 * Derives an AES key and an initialisation vector from one Guid's text and runs whole strings
 * through OpenSSL with them. Both directions share Transform, which takes a fresh cipher context
 * per call and changes no member.
 */
#include "framework/api/BaseCrypto.h"

#include "engine/base/Errors.h"
#include "framework/utilities/Hashes.h"

#include <openssl/err.h>
#include <openssl/evp.h>

#include <memory>

namespace Kwex::Tamber {

constexpr std::size_t BlockSize = 16;

/// PBKDF1 with SHA-1.
static std::string DeriveKey(const std::string& password, const std::string& salt)
{
    // The first round hashes password and salt, each later one the digest before it; the key is
    // the first 16 of SHA-1's 20 bytes.
    constexpr int Rounds = 4096;
    std::string digest = password + salt;
    for (int round = 0; round < Rounds; round++)
        digest = Sha1Digest(digest);
    return digest.substr(0, BlockSize);
}

static const unsigned char* BytesOf(std::string_view text)
{
    return reinterpret_cast<const unsigned char*>(text.data());
}

BaseCrypto::BaseCrypto(Guid key)
{
    if (key.IsEmpty())
        throw ArgumentError("[Crypto] Key não pode ser nula ou GUID.Empty.");
    constexpr std::size_t SaltSize = 8;
    const std::string keyText = key.ToDigits();
    InitVectorBytes = keyText.substr(0, BlockSize);
    CipherKey = DeriveKey(keyText, keyText.substr(keyText.size() - SaltSize));
}

std::string BaseCrypto::Encrypt(std::string_view plainBytes) const
{
    return Transform(plainBytes, true);
}

std::string BaseCrypto::Decrypt(std::string_view cipherBytes) const
{
    return Transform(cipherBytes, false);
}

std::string BaseCrypto::Transform(std::string_view bytes, bool encrypts) const
{
    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> cipher(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    // Padding adds at most one block: 20 bytes become 32, in a buffer of 36. Decrypting those 32
    // gives 16 from Update and the last 4 from Final, once the padding is checked.
    std::string result(bytes.size() + BlockSize, '\0');
    auto* const out = reinterpret_cast<unsigned char*>(result.data());
    int whole = 0;
    int last = 0;
    const bool isSound = EVP_CipherInit(cipher.get(), EVP_aes_128_cbc(), BytesOf(CipherKey), BytesOf(InitVectorBytes), encrypts)
        && EVP_CipherUpdate(cipher.get(), out, &whole, BytesOf(bytes), static_cast<int>(bytes.size()))
        && EVP_CipherFinal_ex(cipher.get(), out + whole, &last);
    if (!isSound) {
        // The error queue belongs to the thread, so a leftover could pass for the failure of a
        // later OpenSSL call.
        ERR_clear_error();
        throw FormatError("The body is damaged, or was not encrypted with the response key.");
    }
    result.resize(static_cast<std::size_t>(whole + last));
    return result;
}

} // namespace Kwex::Tamber
