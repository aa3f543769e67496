/*
 * Keeps a self-signed authority in the backend folder and signs server certificates with it. The
 * constructor settles the key first, then keeps the stored certificate if it matches that key and
 * the expected end date, or makes another from the same key. Issue reads the authority back from
 * its PEM text and signs a certificate for a new key. Both go through Make, which differs only in
 * who signs.
 */
#include "backend/net/Authority.h"

#include "backend/net/OpenSsl.h"
#include "engine/base/Files.h"

#include <openssl/pem.h>
#include <openssl/rand.h>
#include <openssl/x509v3.h>

#include <vector>

namespace Kwex::Backend {

namespace {

using Extensions = std::vector<std::pair<int, std::string>>;

// A clock that was wrong when they were made, or is now, must not lock anybody out.
constexpr const char* ValidFrom = "20000101000000Z";
// IsCurrent compares stored certificates with this text, so changing it replaces the authority's
// certificate at the next start.
constexpr const char* ValidTo = "99991231235959Z";

template <class Write>
std::string ToPem(Write write)
{
    const auto memory = Own(BIO_new(BIO_s_mem()), BIO_vfree, "make a buffer");
    CheckOpenSsl(write(memory.get()) == 1, "write PEM");
    // The pointer leads into the buffer's own memory, so the text is copied out before the buffer
    // is freed.
    char* text = nullptr;
    const long length = BIO_get_mem_data(memory.get(), &text);
    return {text, static_cast<std::size_t>(length)};
}

// The buffer reads the string in place without copying it, so the string must outlive it.
Owned<BIO> Reading(const std::string& pem)
{
    return Own(BIO_new_mem_buf(pem.data(), static_cast<int>(pem.size())), BIO_vfree, "make a buffer");
}

void SetRandomSerial(X509* certificate)
{
    std::uint64_t serial = 0;
    CheckOpenSsl(RAND_bytes(reinterpret_cast<unsigned char*>(&serial), sizeof serial) == 1, "draw a serial number");
    // Dropping one bit keeps the serial below 2^63, which fits in eight encoded bytes; with the
    // top bit set, a ninth, a leading zero, would be needed.
    ASN1_INTEGER_set_uint64(X509_get_serialNumber(certificate), serial >> 1);
}

Owned<EVP_PKEY> NewKey()
{
    return Own(EVP_PKEY_Q_keygen(nullptr, nullptr, "EC", "P-256"), EVP_PKEY_free, "make a key");
}

Owned<EVP_PKEY> ReadKey(const std::string& pem)
{
    return Own(PEM_read_bio_PrivateKey(Reading(pem).get(), nullptr, nullptr, nullptr), EVP_PKEY_free,
        "read the authority's key (delete authority.key to get a new one)");
}

/// False also for a damaged one, and for that of another key.
bool IsCurrent(const std::string& pem, const Owned<EVP_PKEY>& key)
{
    // Held without Own, because a null result is an answer here and not a failure.
    const Owned<X509> certificate(PEM_read_bio_X509(Reading(pem).get(), nullptr, nullptr, nullptr), X509_free);
    if (!certificate || X509_check_private_key(certificate.get(), key.get()) != 1)
        return false;
    const ASN1_TIME* const end = X509_get0_notAfter(certificate.get());
    // A date from 2050 on is stored with a four-digit year, so its bytes can be compared directly
    // with ValidTo.
    return std::string_view(reinterpret_cast<const char*>(end->data), static_cast<std::size_t>(end->length)) == ValidTo;
}

/// Without an issuer the certificate signs itself.
Credentials Make(const char* name, const Owned<EVP_PKEY>& key, const Extensions& extensions, X509* issuer, EVP_PKEY* issuerKey)
{
    const auto owned = Own(X509_new(), X509_free, "make a certificate");
    X509* const certificate = owned.get();
    X509* const signer = issuer ? issuer : certificate;
    X509_set_version(certificate, X509_VERSION_3);
    SetRandomSerial(certificate);
    ASN1_TIME_set_string_X509(X509_getm_notBefore(certificate), ValidFrom);
    ASN1_TIME_set_string_X509(X509_getm_notAfter(certificate), ValidTo);
    X509_set_pubkey(certificate, key.get());
    X509_NAME_add_entry_by_txt(
        X509_get_subject_name(certificate), "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>(name), -1, -1, 0);
    // The subject must be named before this line: a certificate that signs itself copies its own
    // name here.
    X509_set_issuer_name(certificate, X509_get_subject_name(signer));

    X509V3_CTX context{};
    X509V3_set_ctx(&context, signer, certificate, nullptr, nullptr, 0);
    // The public key must already be set, since the "hash" identifier is computed from it.
    for (const auto& [kind, value] : extensions) {
        const auto extension = Own(X509V3_EXT_conf_nid(nullptr, &context, kind, value.c_str()), X509_EXTENSION_free,
            "describe the certificate (is --host an IPv4 address?)");
        X509_add_ext(certificate, extension.get(), -1);
    }
    // Signing comes last because the signature covers all that was set above. It returns the
    // signature's length, hence the test for more than 0.
    CheckOpenSsl(X509_sign(certificate, issuer ? issuerKey : key.get(), EVP_sha256()) > 0, "sign a certificate");
    return {
        ToPem([&](BIO* out) { return PEM_write_bio_X509(out, certificate); }),
        ToPem([&](BIO* out) { return PEM_write_bio_PrivateKey(out, key.get(), nullptr, nullptr, 0, nullptr, nullptr); }),
    };
}

} // namespace

Authority::Authority(const std::filesystem::path& folder) : File(folder / "authority.pem")
{
    const std::filesystem::path keyFile = folder / "authority.key";
    const bool hasKey = std::filesystem::exists(keyFile);
    const Owned<EVP_PKEY> key = hasKey ? ReadKey(Orbis::ReadFile(keyFile)) : NewKey();
    if (hasKey && std::filesystem::exists(File)) {
        Root = {Orbis::ReadFile(File), Orbis::ReadFile(keyFile)};
        if (IsCurrent(Root.Certificate, key))
            return;
    }
    // With pathlen:0 the authority can sign server certificates but no further authorities. The
    // subject key identifier is what "keyid" in Issue refers to.
    const Extensions extensions = {
        {NID_basic_constraints, "critical,CA:TRUE,pathlen:0"},
        {NID_key_usage, "critical,keyCertSign"},
        {NID_subject_key_identifier, "hash"},
    };
    // The key outlasts its certificates, so players who have copied an older one still get in.
    Root = Make("Valdor local authority", key, extensions, nullptr, nullptr);
    // The key is written before the certificate: if the program stops in between, the next start
    // finds the key and makes a certificate for it.
    if (!hasKey)
        Orbis::WriteFileWhole(keyFile, Root.Key);
    Orbis::WriteFileWhole(File, Root.Certificate);
}

Credentials Authority::Issue(const std::string& host) const
{
    const auto issuer
        = Own(PEM_read_bio_X509(Reading(Root.Certificate).get(), nullptr, nullptr, nullptr), X509_free, "read the authority");
    const Extensions extensions = {
        {NID_basic_constraints, "critical,CA:FALSE"},
        {NID_key_usage, "critical,digitalSignature"},
        {NID_ext_key_usage, "serverAuth"},
        {NID_authority_key_identifier, "keyid"},
        {NID_subject_alt_name, "DNS:localhost,IP:" + host},
    };
    return Make("Valdor local backend", NewKey(), extensions, issuer.get(), ReadKey(Root.Key).get());
}

} // namespace Kwex::Backend
