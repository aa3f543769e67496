#include "backend/api/ResponseEncoder.h"

#include "backend/net/OpenSsl.h"
#include "engine/base/Text.h"

#include <openssl/evp.h>
#include <openssl/sha.h>
#define ZLIB_CONST
#include <zlib.h>

namespace Kwex::Backend {

namespace {

constexpr int DerivationRounds = 4096;
constexpr std::size_t BlockSize = 16;

const unsigned char* Bytes(std::string_view text)
{
    return reinterpret_cast<const unsigned char*>(text.data());
}

std::string Gzip(std::string_view plain)
{
    constexpr int gzipWrapping = 16;
    z_stream stream{};
    if (deflateInit2(&stream, Z_BEST_SPEED, Z_DEFLATED, MAX_WBITS + gzipWrapping, 8, Z_DEFAULT_STRATEGY) != Z_OK)
        throw std::bad_alloc();
    std::string packed(deflateBound(&stream, plain.size()), '\0');
    stream.next_in = Bytes(plain);
    stream.avail_in = static_cast<uInt>(plain.size());
    stream.next_out = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_out = static_cast<uInt>(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

} // namespace

Encoding Encoding::Named(std::string_view name)
{
    if (name != "plain" && name != "gzip" && name != "crypto" && name != "both")
        throw std::invalid_argument("An encoding is plain, gzip, crypto or both.");
    return {name == "gzip" || name == "both", name == "crypto" || name == "both"};
}

ResponseEncoder::ResponseEncoder(std::string_view key) : KeyText(Orbis::ToLowerAscii(key))
{
    std::erase(KeyText, '-');
    if (KeyText.size() != 32)
        throw std::invalid_argument("The setting ResponseKey must be a GUID.");
    // PBKDF1 with SHA-1; the salt is the key text's last eight characters.
    const std::string salted = KeyText + KeyText.substr(24);
    SHA1(Bytes(salted), salted.size(), DerivedKey.data());
    for (int round = 1; round < DerivationRounds; ++round) {
        const auto previous = DerivedKey;
        SHA1(previous.data(), previous.size(), DerivedKey.data());
    }
}

void ResponseEncoder::Encode(Response& response, Encoding encoding) const
{
    if (!encoding.Gzip && !encoding.Crypto)
        return;
    if (encoding.Gzip)
        response.Body = Gzip(response.Body);
    if (encoding.Crypto)
        response.Body = Encrypt(response.Body);
    response.ContentType = "application/octet-stream";
    response.Headers["vexo-response"] = !encoding.Crypto ? "gzip" : encoding.Gzip ? "gzip,crypto" : "crypto";
}

std::string ResponseEncoder::Encrypt(std::string_view plain) const
{
    const auto cipher = Own(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free, "make a cipher");
    std::string encrypted((plain.size() / BlockSize + 1) * BlockSize, '\0');
    auto* const out = reinterpret_cast<unsigned char*>(encrypted.data());
    int written = 0;
    int last = 0;
    CheckOpenSsl(EVP_EncryptInit_ex(cipher.get(), EVP_aes_128_cbc(), nullptr, DerivedKey.data(), Bytes(KeyText)) == 1
            && EVP_EncryptUpdate(cipher.get(), out, &written, Bytes(plain), static_cast<int>(plain.size())) == 1
            && EVP_EncryptFinal_ex(cipher.get(), out + written, &last) == 1,
        "encrypt an answer");
    return encrypted;
}

} // namespace Kwex::Backend
