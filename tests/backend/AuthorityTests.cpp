#include "backend/net/Authority.h"
#include "backend/net/OpenSsl.h"
#include "engine/base/Files.h"

#include <gtest/gtest.h>
#include <openssl/pem.h>
#include <openssl/x509_vfy.h>

namespace Kwex::Backend {

static Owned<X509> ReadCertificate(const std::string& pem)
{
    const auto memory = Own(BIO_new_mem_buf(pem.data(), static_cast<int>(pem.size())), BIO_vfree, "make a buffer");
    return Own(PEM_read_bio_X509(memory.get(), nullptr, nullptr, nullptr), X509_free, "read a certificate");
}

/// As a player's machine does it whose clock shows that time.
static bool Trusts(const std::string& authority, const std::string& certificate, std::time_t when)
{
    const auto store = Own(X509_STORE_new(), X509_STORE_free, "make a store");
    X509_STORE_add_cert(store.get(), ReadCertificate(authority).get());
    const auto shown = ReadCertificate(certificate);
    const auto check = Own(X509_STORE_CTX_new(), X509_STORE_CTX_free, "make a check");
    X509_STORE_CTX_init(check.get(), store.get(), shown.get(), nullptr);
    X509_STORE_CTX_set_time(check.get(), 0, when);
    return X509_verify_cert(check.get()) == 1;
}

TEST(BackendAuthority, NoClockLocksAPlayerOutAndOldCopiesOfItStillServe)
{
    const Orbis::TemporaryFolder folder;
    const std::filesystem::path file = Authority(folder.Path()).CertificateFile();
    const std::time_t now = std::time(nullptr);

    // One that was made for a year, by a clock that is a month ahead.
    const auto old = ReadCertificate(Orbis::ReadFile(file));
    const std::string keyText = Orbis::ReadFile(folder.Path() / "authority.key");
    const auto keyMemory = Own(BIO_new_mem_buf(keyText.data(), static_cast<int>(keyText.size())), BIO_vfree, "make a buffer");
    const auto key = Own(PEM_read_bio_PrivateKey(keyMemory.get(), nullptr, nullptr, nullptr), EVP_PKEY_free, "read a key");
    X509_gmtime_adj(X509_getm_notBefore(old.get()), 30 * 86400);
    X509_gmtime_adj(X509_getm_notAfter(old.get()), 395 * 86400);
    X509_sign(old.get(), key.get(), EVP_sha256());
    const auto written = Own(BIO_new(BIO_s_mem()), BIO_vfree, "make a buffer");
    PEM_write_bio_X509(written.get(), old.get());
    char* text = nullptr;
    const long length = BIO_get_mem_data(written.get(), &text);
    const std::string copy(text, static_cast<std::size_t>(length));
    Orbis::WriteFileWhole(file, copy);

    const std::string leaf = Authority(folder.Path()).Issue("127.0.0.1").Certificate;
    for (const std::time_t when : {std::time_t(1'000'000'000), now, now + std::time_t(50) * 365 * 86400})
        EXPECT_TRUE(Trusts(Orbis::ReadFile(file), leaf, when)) << when;
    EXPECT_TRUE(Trusts(copy, leaf, now + 60 * 86400));
}

} // namespace Kwex::Backend
