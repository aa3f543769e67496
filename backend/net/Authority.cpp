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

constexpr long SecondsPerDay = 24 * 60 * 60;

template <class Write>
std::string ToPem(Write write)
{
    const auto memory = Own(BIO_new(BIO_s_mem()), BIO_vfree, "make a buffer");
    CheckOpenSsl(write(memory.get()) == 1, "write PEM");
    char* text = nullptr;
    const long length = BIO_get_mem_data(memory.get(), &text);
    return {text, static_cast<std::size_t>(length)};
}

Owned<BIO> Reading(const std::string& pem)
{
    return Own(BIO_new_mem_buf(pem.data(), static_cast<int>(pem.size())), BIO_vfree, "make a buffer");
}

void SetRandomSerial(X509* certificate)
{
    std::uint64_t serial = 0;
    CheckOpenSsl(RAND_bytes(reinterpret_cast<unsigned char*>(&serial), sizeof serial) == 1, "draw a serial number");
    ASN1_INTEGER_set_uint64(X509_get_serialNumber(certificate), serial >> 1);
}

/// Without an issuer the certificate signs itself.
Credentials Make(const char* name, long days, const Extensions& extensions, X509* issuer, EVP_PKEY* issuerKey)
{
    const auto key = Own(EVP_PKEY_Q_keygen(nullptr, nullptr, "EC", "P-256"), EVP_PKEY_free, "make a key");
    const auto owned = Own(X509_new(), X509_free, "make a certificate");
    X509* const certificate = owned.get();
    X509* const signer = issuer ? issuer : certificate;
    X509_set_version(certificate, X509_VERSION_3);
    SetRandomSerial(certificate);
    X509_gmtime_adj(X509_getm_notBefore(certificate), -SecondsPerDay);
    X509_gmtime_adj(X509_getm_notAfter(certificate), days * SecondsPerDay);
    X509_set_pubkey(certificate, key.get());
    X509_NAME_add_entry_by_txt(
        X509_get_subject_name(certificate), "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>(name), -1, -1, 0);
    X509_set_issuer_name(certificate, X509_get_subject_name(signer));

    X509V3_CTX context{};
    X509V3_set_ctx(&context, signer, certificate, nullptr, nullptr, 0);
    for (const auto& [kind, value] : extensions) {
        const auto extension = Own(X509V3_EXT_conf_nid(nullptr, &context, kind, value.c_str()), X509_EXTENSION_free,
            "describe the certificate (is --host an IPv4 address?)");
        X509_add_ext(certificate, extension.get(), -1);
    }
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
    if (std::filesystem::exists(File) && std::filesystem::exists(keyFile)) {
        Root = {Orbis::ReadFile(File), Orbis::ReadFile(keyFile)};
        return;
    }
    const Extensions extensions = {
        {NID_basic_constraints, "critical,CA:TRUE,pathlen:0"},
        {NID_key_usage, "critical,keyCertSign"},
        {NID_subject_key_identifier, "hash"},
    };
    Root = Make("Valdor local authority", 3650, extensions, nullptr, nullptr);
    // The certificate comes last: a start that was killed before it leaves no half of a pair.
    std::filesystem::remove(File);
    Orbis::WriteFileWhole(keyFile, Root.Key);
    Orbis::WriteFileWhole(File, Root.Certificate);
}

Credentials Authority::Issue(const std::string& host) const
{
    const char* const damaged = "read the authority (delete authority.pem to get a new one)";
    const auto issuer = Own(PEM_read_bio_X509(Reading(Root.Certificate).get(), nullptr, nullptr, nullptr), X509_free, damaged);
    const auto key = Own(PEM_read_bio_PrivateKey(Reading(Root.Key).get(), nullptr, nullptr, nullptr), EVP_PKEY_free, damaged);
    const Extensions extensions = {
        {NID_basic_constraints, "critical,CA:FALSE"},
        {NID_key_usage, "critical,digitalSignature"},
        {NID_ext_key_usage, "serverAuth"},
        {NID_authority_key_identifier, "keyid"},
        {NID_subject_alt_name, "DNS:localhost,IP:" + host},
    };
    return Make("Valdor local backend", 365, extensions, issuer.get(), key.get());
}

} // namespace Kwex::Backend
